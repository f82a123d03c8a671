/*
 * Declares menu items that each hold one counter, made in create() and reached through counter().
 * The gold item passes its animations on to that counter, and the crystal item can carry a red
 * point.
 */
#pragma once

#include "kit/ShrinkingItem.h"
#include "kit/counters/GoldSprite.h"

// A counter as a button for a menu. Its icon shrinks while it is held.
class CounterItem : public ShrinkingItem {
public:
    bool init(Counter* counter, stage::Callback pressed);
    Counter* counter() const { return m_counter; }

private:
    // Null until init() has succeeded.
    Counter* m_counter = nullptr;
};

class GoldItemSprite : public CounterItem {
public:
    static GoldItemSprite* create(stage::Callback pressed, GoldSpFrom from = GoldSpFrom::Hub);

    // The cast holds because create() puts in a GoldSprite; init() itself would take any counter.
    GoldSprite* gold() const { return static_cast<GoldSprite*>(counter()); }
    float showClaimGoldAction(int amount, stage::Point from) { return gold()->showClaimGoldAction(amount, from); }
    float showSingleGoldAction(int amount, stage::Point from, float delay)
    {
        return gold()->showSingleGoldAction(amount, from, delay);
    }
};

class ShellItemSprite : public CounterItem {
public:
    static ShellItemSprite* create(stage::Callback pressed);
};

class CrystalItemSprite : public CounterItem {
public:
    static CrystalItemSprite* create(stage::Callback pressed);

    void showRedPointSprite();
    void hiddenRedPointSprite();

private:
    // Null while no point is shown, which is how showRedPointSprite() knows whether to add one.
    stage::Node* m_redPoint = nullptr;
};
