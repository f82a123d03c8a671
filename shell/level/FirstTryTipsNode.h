#pragma once

#include "stage/nodes/Node.h"

// The banner that tells, while the cards are dealt, that winning at the first try pays shells.
class FirstTryTipsNode : public stage::Node {
public:
    static FirstTryTipsNode* create() { return stage::make<FirstTryTipsNode>(); }
    void init();

    // Drops in from above the window, stays a moment, and removes itself.
    void dropIn();
};
