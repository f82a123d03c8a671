/*
 * Ties a node to the shared services that act on it over time: actions, schedules, notifications,
 * frame ticks and touch listeners. What these keep for a node lies in its Life, which life() makes
 * on first need, so the other methods take a null m_life as "nothing there". Ticker is told of a
 * node only while it is both ticking and on the stage; setTicking() keeps that rule here, enter()
 * and leave() keep it when the node moves.
 */
#include "stage/loop/Ticker.h"
#include "stage/nodes/Node.h"

#include "stage/base/Notifications.h"
#include "stage/input/Touch.h"
#include "stage/loop/ActionRunner.h"
#include "stage/loop/Scheduler.h"

#include <cmath>

namespace stage {

static constexpr std::string_view UpdateName = "update";

static int livingNodes = 0;

int Node::living() { return livingNodes; }

Node::Node() { ++livingNodes; }

Node::~Node()
{
    --livingNodes;
    stopAllActions();
    unscheduleAll();
    if (m_ticking && m_onStage)
        Ticker::shared().remove(this);
    // Children may outlive the node through other references, so they must not keep a pointer to
    // it.
    for (auto& child : m_children)
        child->m_parent = nullptr;
    if (m_life) {
        for (auto& listener : m_life->listeners)
            listener->m_node = nullptr;
        // The observer registered is the Life, not the node, so removal has to name the same
        // address.
        if (m_life->observes)
            Notifications::shared().removeAll(m_life.get());
    }
}

Node::Life& Node::life()
{
    if (!m_life)
        m_life = std::make_unique<Life>();
    return *m_life;
}

void Node::cleanUp()
{
    stopAllActions();
    unscheduleAll();
    // Walks a copy, which stays valid if a child's clean-up changes the list of children.
    for (auto& child : std::vector(m_children))
        child->cleanUp();
}

// Null starts nothing and is handed back as null.
Action* Node::run(const Step& step)
{
    if (step)
        ActionRunner::shared().start(this, step.get());
    return step.get();
}

void Node::stopAction(Action* action)
{
    if (!m_life)
        return;
    // A copy again: stopping an action may change the node's own list during the loop.
    for (RunningAction* running : std::vector(m_life->actions)) {
        if (running->action == action)
            return ActionRunner::shared().stop(running);
    }
}

void Node::stopAction(int tag) { stopAction(findAction(tag)); }

void Node::stopAllActions()
{
    if (!m_life)
        return;
    for (RunningAction* running : std::vector(m_life->actions))
        ActionRunner::shared().stop(running);
}

Action* Node::findAction(int tag) const
{
    if (m_life) {
        for (RunningAction* running : m_life->actions) {
            if (running->action->getTag() == tag)
                return running->action;
        }
    }
    return nullptr;
}

int Node::actionCount() const { return m_life ? int(m_life->actions.size()) : 0; }

void Node::schedule(std::string_view name, double interval, std::function<void(float)> callback)
{
    Scheduler::shared().add(this, name, interval, false, std::move(callback));
}

void Node::everySixtieth(std::string_view name, std::function<void()> step)
{
    // Two frames of 1/40 s show the sum: 1.5 rounds to 2 steps and leaves late at -0.5; then -0.5
    // + 1.5 - 2 is -1, so whole takes one step off and one runs. That makes three steps in 0.05 s.
    schedule(name, 0, [this, name = std::string(name), step = std::move(step), late = 0.0](float seconds) mutable {
        auto& scheduler = Scheduler::shared();
        auto* running = scheduler.find(this, name);
        // The first frame after a return takes no time, and has its step. So has one that is a little short or long:
        // what it is short or long by waits until that is a whole step.
        double length = seconds > 0 ? seconds * 60 : 1, due = std::round(length), whole;
        late = std::modf(late + length - due, &whole);
        // A step may unschedule this name or schedule it anew; the steps still due are then
        // dropped, as find() no longer gives the same schedule.
        for (due += whole; due > 0 && scheduler.find(this, name) == running; --due)
            step();
    });
}

void Node::scheduleOnce(std::string_view name, double delay, std::function<void()> callback)
{
    Scheduler::shared().add(this, name, delay, true, [callback = std::move(callback)](float) { callback(); });
}

void Node::unschedule(std::string_view name)
{
    if (Schedule* schedule = Scheduler::shared().find(this, name))
        Scheduler::shared().drop(schedule);
}

void Node::unscheduleAll()
{
    if (!m_life)
        return;
    for (Schedule* schedule : std::vector(m_life->schedules))
        Scheduler::shared().drop(schedule);
}

bool Node::isScheduled(std::string_view name) const { return Scheduler::shared().find(this, name); }

// Switching on twice keeps the schedule that is already running.
void Node::setUpdating(bool on)
{
    if (!on)
        unschedule(UpdateName);
    else if (!isScheduled(UpdateName))
        schedule(UpdateName, 0, [this](float seconds) { update(seconds); });
}

// Stays registered while the node is off the stage; what is posted in that time is dropped, not
// kept for later.
void Node::observe(std::string_view name, Callback callback)
{
    observeAlways(name, [this, callback = std::move(callback)](Object* posted) {
        if (m_onStage)
            callback(posted);
    });
}

void Node::observeAlways(std::string_view name, Callback callback)
{
    life().observes = true;
    // One callback for a name: a new one replaces the old, whichever of the two observe methods
    // set it.
    Notifications::shared().remove(m_life.get(), name);
    Notifications::shared().observe(m_life.get(), name, std::move(callback));
}

void Node::setTicking(bool on)
{
    if (m_ticking == on)
        return;
    m_ticking = on;
    if (m_onStage && on)
        Ticker::shared().add(this);
    else if (m_onStage)
        Ticker::shared().remove(this);
}

void Node::listen(TouchListener* listener)
{
    if (!listener || listener->m_node == this)
        return;
    // Holds the listener across the move, in which its former node gives up its reference.
    Ref<TouchListener> kept(listener);
    if (listener->m_node)
        listener->m_node->stopListening(listener);
    listener->m_node = this;
    life().listeners.emplace_back(listener);
}

void Node::stopListening(TouchListener* listener)
{
    if (!listener || listener->m_node != this)
        return;
    listener->m_node = nullptr;
    // Its own callback may be running.
    keepForFrame(listener);
    // m_life exists here, since listen() sets m_node and fills the list together.
    std::erase(m_life->listeners, listener);
}

const std::vector<Ref<TouchListener>>& Node::listeners() const
{
    // One shared empty list, so that asking does not make a Life.
    static const std::vector<Ref<TouchListener>> none;
    return m_life ? m_life->listeners : none;
}

}
