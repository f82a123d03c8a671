/*
 * Holds the schedules of all nodes in one list that owns them, while each node's life lists its
 * own by pointer, for find(). Dropping only marks an entry and takes it from the node's list,
 * because step() may be walking through the common one; the end of the step deletes what is
 * marked.
 */
#include "stage/loop/Scheduler.h"

#include "stage/actions/Action.h"
#include "stage/loop/Loop.h"

#include <algorithm>
#include <cmath>

namespace stage {

Scheduler& Scheduler::shared()
{
    static auto* scheduler = new Scheduler;
    return *scheduler;
}

Schedule* Scheduler::find(const Node* node, std::string_view name) const
{
    if (!node->m_life)
        return nullptr;
    for (Schedule* schedule : node->m_life->schedules) {
        if (schedule->name == name)
            return schedule;
    }
    return nullptr;
}

void Scheduler::add(Node* node, std::string_view name, double interval, bool once, std::function<void(float)> callback)
{
    if (Schedule* known = find(node, name)) {
        // Its callback may be the one that is running: replace the entry, not the function under its feet.
        drop(known);
    }
    m_schedules.push_back(std::make_unique<Schedule>(
        Schedule { node, std::string(name), std::move(callback), interval, 0, once, Loop::shared().frameNumber() }));
    node->life().schedules.push_back(m_schedules.back().get());
}

void Scheduler::drop(Schedule* schedule)
{
    if (schedule->dropped)
        return;
    schedule->dropped = true;
    m_untidy = true;
    std::erase(schedule->node->life().schedules, schedule);
}

void Scheduler::step(double seconds)
{
    unsigned long now = Loop::shared().frameNumber();
    // Callbacks may add entries; these lie behind the count and wait. The vector may move then,
    // but each entry has its own place in memory, so the reference below holds.
    size_t count = m_schedules.size();
    for (size_t i = 0; i < count; ++i) {
        Schedule& schedule = *m_schedules[i];
        Node* node = schedule.node;
        // A dropped entry comes first in the test, as its node may be gone.
        if (schedule.dropped || !node->isOnStage() || node->isPaused() || schedule.since == now
            || node->m_enteredFrame == now)
            continue;
        schedule.elapsed += seconds;
        if (schedule.elapsed < schedule.interval - Action::Tolerance)
            continue;
        Ref<Node> kept(node);
        // With an interval of 0.5 and 1.3 elapsed, the callback gets 1.3, and 0.3 counts towards
        // the next call.
        float passed = float(schedule.elapsed);
        // At most one call a frame; whole intervals that were missed are dropped.
        schedule.elapsed
            = schedule.interval > 0 ? std::fmod(schedule.elapsed - schedule.interval, schedule.interval) : 0;
        // Before the call, so that find() no longer reports the entry to its own callback.
        if (schedule.once)
            drop(&schedule);
        schedule.callback(passed);
    }
    if (m_untidy) {
        m_untidy = false;
        auto finished = std::stable_partition(
            m_schedules.begin(), m_schedules.end(), [](const auto& schedule) { return !schedule->dropped; });
        // These die when the function returns, with m_schedules whole again: destroying a callback
        // can run destructors that add or drop schedules.
        std::vector<std::unique_ptr<Schedule>> leaving(
            std::make_move_iterator(finished), std::make_move_iterator(m_schedules.end()));
        m_schedules.erase(finished, m_schedules.end());
    }
}

}
