#pragma once

#include "kit/counters/Counter.h"

// Which kind of screen shows the counter. Only the hub's has a plus.
enum class GoldSpFrom { Hub, Themes, Bonus, Plain, Shop };

// The player's gold. Whoever pays some has it fly in from a point of the window; each such call answers the seconds
// until it is over.
class GoldSprite : public Counter {
public:
    static GoldSprite* create(GoldSpFrom from) { return stage::make<GoldSprite>(from); }
    bool init(GoldSpFrom from);

    // Adds the amount to the profile at once, and posts nothing. The number counts up as the coins arrive.
    float showClaimGoldAction(int amount, stage::Point from);
    // The same for gold that has been added already.
    float showClaimGoldUIAction(int amount, stage::Point from);
    // Adds it too; one coin jumps out after the delay.
    float showSingleGoldAction(int amount, stage::Point from, float delay);

    // What a coin does on arrival: a step of the number, or all the way, and a sparkle.
    void showGoldAnimation(bool counting);
    void updateGoldlLabelAnimation(bool counting);
    void goldNumDidChange();
    void claimGoldActionDone();
    void showSelected(float scale) { m_icon->setScale(scale); }

private:
    void arrange(float inset);

    double m_shown = 0;
    double m_target = 0;
    // What the last claim has to count through.
    double m_distance = 0;
};
