/*
 * Keeps no amount of its own; a press shows only on the icon, which shrinks to 0.92 and back.
 */
#pragma once

#include "kit/counters/Counter.h"

// The player's crystals.
class CrystalSprite : public Counter {
public:
    static CrystalSprite* create(bool withPlus) { return stage::make<CrystalSprite>(withPlus); }
    bool init(bool withPlus);

    void crystalNumDidChange();
    void selectedAction() { m_icon->setScale(0.92f); }
    void unselectedAction() { m_icon->setScale(1); }
};
