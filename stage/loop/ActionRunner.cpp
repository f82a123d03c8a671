/*
 * Steps the actions of all nodes, in the order of their start. A running action is listed here and
 * in its node's life, and start and stop change both. Stopping only marks the entry here; step
 * removes marked ones after its loop, so indexes hold while actions start or stop others.
 */
#include "stage/loop/ActionRunner.h"

#include "stage/loop/Loop.h"

#include <algorithm>

namespace stage {

ActionRunner& ActionRunner::shared()
{
    static auto* runner = new ActionRunner;
    return *runner;
}

void ActionRunner::start(Node* node, Action* action)
{
    m_running.push_back(std::make_unique<RunningAction>(RunningAction { node, action, Loop::shared().frameNumber() }));
    node->life().actions.push_back(m_running.back().get());
}

void ActionRunner::stop(RunningAction* running)
{
    if (running->stopped)
        return;
    running->stopped = true;
    m_untidy = true;
    std::erase(running->node->life().actions, running);
    // The chain being stepped ends when its step has returned.
    if (running != m_stepping)
        end(*running);
}

void ActionRunner::end(RunningAction& running)
{
    // An action that never began is not stopped, and clearing the flag keeps a second call from
    // stopping it again.
    if (running.begun)
        running.action->stop();
    running.begun = false;
}

void ActionRunner::step(double seconds)
{
    unsigned long now = Loop::shared().frameNumber();
    // Those started meanwhile wait for the next frame.
    size_t count = m_running.size();
    for (size_t i = 0; i < count; ++i) {
        // Stays valid when a new action makes the list grow, since the entries lie on the heap.
        RunningAction& running = *m_running[i];
        Node* node = running.node;
        if (running.stopped || !node->isOnStage() || node->isPaused())
            continue;
        // The action may remove its own node, which has to outlive the step.
        Ref<Node> kept(node);
        m_stepping = &running;
        if (!running.begun) {
            running.begun = true;
            running.action->start(node);
        }
        // Time before the first frame does not count: such an action advances by 0 seconds.
        bool fresh = running.since == now || node->m_enteredFrame == now;
        bool done(running.action->advance(fresh ? 0 : seconds));
        // Cleared before stop, which otherwise would leave out the end.
        m_stepping = nullptr;
        if (running.stopped)
            end(running);
        else if (done)
            stop(&running);
    }
    if (m_untidy) {
        m_untidy = false;
        auto finished = std::stable_partition(
            m_running.begin(), m_running.end(), [](const auto& running) { return !running->stopped; });
        // Let go of them when the list is whole again: a dying action may start or stop others.
        std::vector<std::unique_ptr<RunningAction>> leaving(
            std::make_move_iterator(finished), std::make_move_iterator(m_running.end()));
        m_running.erase(finished, m_running.end());
    }
}

}
