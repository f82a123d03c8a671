#pragma once

#include "kit/rewards/RewardItem.h"

// Rewards side by side around the row's place; many of them shrink to fit the window.
class RewardRow : public stage::Node {
public:
    static RewardRow* create(const std::vector<RewardItem*>& items) { return stage::make<RewardRow>(items); }
    void init(const std::vector<RewardItem*>& items);

    // One after the other, from this delay on.
    void popIn(float delay, SoundEffect sound);
    // Answers the seconds after which the counters should change.
    float flyToCorner();

private:
    std::vector<stage::Ref<RewardItem>> m_items;
};
