/*
 * Ticks the registered nodes once a step, except paused ones. A removed node leaves a null behind,
 * which step() passes over and clears away at its end.
 */
#include "stage/loop/Ticker.h"

#include "stage/loop/Loop.h"
#include "stage/nodes/Node.h"

#include <algorithm>

namespace stage {

Ticker& Ticker::shared()
{
    static auto* ticker = new Ticker;
    return *ticker;
}

void Ticker::remove(Node* node)
{
    // Places stay put, because a tick may take nodes from the stage.
    std::replace(m_nodes.begin(), m_nodes.end(), node, static_cast<Node*>(nullptr));
}

void Ticker::step(double seconds)
{
    unsigned long now = Loop::shared().frameNumber();
    // Nodes added by a tick wait for the next step.
    size_t count = m_nodes.size();
    for (size_t i = 0; i < count; ++i) {
        Node* node = m_nodes[i];
        if (node && !node->isPaused())
            node->tick(node->m_enteredFrame == now ? 0 : float(seconds));
    }
    std::erase(m_nodes, nullptr);
}

}
