#pragma once

#include "kit/ShrinkingItem.h"

// One of the five stars of a rating: a numbered place, and the star that lights it.
class RateUsStarItem : public ShrinkingItem {
public:
    static RateUsStarItem* create(int index, stage::Callback pressed)
    {
        return stage::make<RateUsStarItem>(index, std::move(pressed));
    }
    bool init(int index, stage::Callback pressed);

    void light(bool lit, bool pop);
    bool getDidSelected() const { return m_star->isVisible(); }

private:
    stage::Node* m_star = nullptr;
};
