#pragma once

#include "stage/base/Object.h"

namespace stage {

class Action;
struct Curve;

// An action on its way into a node or a longer action: node->run(sequence(wait(1), fadeOut(0.2f).eased(sineOut))).
// It is the action and no recipe for it: two nodes that do the same at a time need one each.
class Step {
public:
    Step();
    Step(Action* action);
    Step(Ref<Action> action);
    ~Step();
    Step(const Step&);
    Step& operator=(const Step&);

    // The same with its progress bent by a curve.
    Step eased(const Curve& curve) const;
    // Another one of the same, for another node to run at the same time.
    Step copy() const;
    // The number by which a node finds and stops it.
    Step tagged(int tag) const;

    Action* get() const { return m_action; }
    Action* operator->() const { return m_action; }
    explicit operator bool() const { return m_action; }

private:
    Ref<Action> m_action;
};

}
