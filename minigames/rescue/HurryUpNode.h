#pragma once

#include "kit/TipBubble.h"

// The trapped fish asks for water, and for haste, in turns. The bubble's tail is at its position.
class HurryUpNode : public stage::Node {
public:
    static HurryUpNode* create() { return stage::make<HurryUpNode>(); }
    // Unless he is at it.
    void startDisplayHurryUp();
    void stopDisplayHurryUp();

private:
    void showhurryUp();

    TipBubble m_bubble;
    bool m_showsText = false;
};
