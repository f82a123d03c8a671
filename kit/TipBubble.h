#pragma once

#include "stage/nodes/Node.h"

// Springs up from its anchor, mostly its tail, and answers the seconds until it stands. The sound comes at once.
double popUpBubble(stage::Node* bubble, double growing = 0.3, double delay = 0);

// The one bubble that a screen or a button has open at a time, as a member of it.
class TipBubble {
public:
    bool isOpen() const { return m_bubble; }
    // For a bubble that is where it belongs already, and has a movement of its own. One that is still open goes at
    // once; null shows no other.
    void show(stage::Node* bubble);
    // Also makes the bubble pop up, and closes it after the last of these seconds.
    void open(stage::Node* bubble, double growing = 0.15, double staying = 3);
    void close();

private:
    stage::Ref<stage::Node> m_bubble;
};
