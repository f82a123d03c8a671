#pragma once

#include "framework/core/Property.h"
#include "kit/rewards/RewardItem.h"

enum class BonusType { Gold, Shells, RemoveAds, Bombs, Fish, Crystals };

// One reward of a BonusLayer, with its amount below it. The amount of a fish is its id.
class BonusNode : public RewardItem {
public:
    static BonusNode* create(BonusType type, int amount) { return stage::make<BonusNode>(type, amount); }
    void init(BonusType type, int amount);

    PROPERTY(BonusType, BonusType, m_type) {};
    PROPERTY(int, BonusNum, m_amount) = 0;

private:
    void showFishNode();
};
