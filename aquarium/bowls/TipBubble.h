#pragma once

#include "stage/nodes/Node.h"

// The one bubble that a button has open at a time, as a member of it. It closes by itself after three seconds.
class TipBubble {
public:
    bool isOpen() const { return m_bubble; }
    // A child of the button, which grows in so many seconds. One that is still open goes at once.
    void open(stage::Node* bubble, double seconds);
    void close();

private:
    stage::Ref<stage::Node> m_bubble;
};
