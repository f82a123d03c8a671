/*
 * Gives timed actions their clock and lets a curve bend the time of another action. advance() sums
 * seconds and turns them into a progress for update(); an eased action keeps that clock itself and
 * places its inner action by seek(). A Step may be empty, which its methods here let pass.
 */
#include "stage/actions/Action.h"

#include "stage/actions/Curves.h"
#include "stage/loop/ActionRunner.h"

#include <algorithm>

namespace stage {

bool Action::interrupted() { return ActionRunner::shared().interrupted(); }

void TimedAction::start(Node* node)
{
    Action::start(node);
    m_elapsed = 0;
}

TimeLeft TimedAction::advance(double seconds)
{
    m_elapsed += seconds;
    // With a length of 0.3, an elapsed 0.29995 already counts as the end: update(1) runs and the
    // answer is -0.00005, with which the next step of a sequence begins.
    if (m_elapsed >= m_length - Tolerance) {
        update(1);
        return m_elapsed - m_length;
    }
    // A step before this one may have ended a trace early.
    update(float(std::max(m_elapsed, 0.0) / m_length));
    return {};
}

namespace {

class Eased : public TimedAction {
public:
    // The base is initialised first, so the length is read before inner is moved away.
    Eased(Ref<Action> inner, Curve curve)
        : TimedAction(inner->length())
        , m_inner(std::move(inner))
        , m_curve(curve)
    { }
    void start(Node* node) override
    {
        TimedAction::start(node);
        m_inner->start(node);
    }
    void update(float progress) override { m_inner->seek(m_curve(progress) * length()); }
    void stop() override { m_inner->stop(); }
    bool takesTime() const override { return m_inner->takesTime(); }
    Ref<Action> copy() const override { return Ref<Action>::adopt(new Eased(m_inner->copy(), m_curve)); }
    Ref<Action> backwards() const override
    {
        auto inner = m_inner->backwards();
        return inner ? Ref<Action>::adopt(new Eased(inner, m_curve)) : nullptr;
    }

private:
    Ref<Action> m_inner;
    Curve m_curve;
};

}

Step::Step() = default;
Step::Step(Action* action)
    : m_action(action)
{ }
Step::Step(Ref<Action> action)
    : m_action(std::move(action))
{ }
Step::Step(const Step&) = default;
Step& Step::operator=(const Step&) = default;
Step::~Step() = default;

Step Step::eased(const Curve& curve) const
{
    // What never ends has no progress to bend.
    if (!m_action || m_action->length() == Action::Endless)
        return *this;
    return Ref<Action>::adopt(new Eased(m_action, curve));
}

// A copied action starts with tag -1, so the tag is carried over here.
Step Step::copy() const { return m_action ? Step(m_action->copy()).tagged(m_action->getTag()) : Step(); }

// Marks the action itself, so other steps that hold it have the tag too.
Step Step::tagged(int tag) const
{
    if (m_action)
        m_action->setTag(tag);
    return *this;
}

}
