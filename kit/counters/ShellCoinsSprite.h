/*
 * Keeps no count of its own; shellNumDidChanged fetches it from the profile each time.
 */
#pragma once

#include "kit/counters/Counter.h"

// The player's shells.
class ShellCoinsSprite : public Counter {
public:
    static ShellCoinsSprite* create() { return stage::make<ShellCoinsSprite>(); }
    bool init();

    void shellNumDidChanged();
    void showSelected(float scale) { m_icon->setScale(scale); }
};
