#pragma once

#include "kit/popups/Popup.h"

// A capsule machine to look at. It has no play and no button, and nothing in the game opens it.
class GashaponLayer : public Popup {
public:
    static GashaponLayer* create() { return stage::make<GashaponLayer>(); }
    void init();

    // In a loop, in place of one that plays. Answers the seconds of a round, 0 without its files.
    float showGashaponGoldAnimation();
    void hiddenGashaponGoldAnimation() { panel()->removeChild(std::exchange(m_gold, nullptr)); }

private:
    stage::Node* m_machine = nullptr;
    stage::Node* m_gold = nullptr;
};
