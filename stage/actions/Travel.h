#pragma once

#include "stage/actions/Action.h"
#include "stage/base/Geometry.h"

namespace stage {

// The base of everything that moves a node. Each update adds its share to wherever the node is, so that a finger or
// another move is not fought; undisturbed, the end is exact. Of two moves to a place on one node the one started later
// takes over, while the older one runs on without moving it.
class Travel : public TimedAction {
public:
    enum Kind { To, By };
    enum Axes { X = 1, Y = 2, Both = 3 };

    Travel(double seconds, Kind kind, Point goal, Axes axes = Both)
        : TimedAction(seconds)
        , m_goal(goal)
        , m_kind(kind)
        , m_axes(axes)
    { }
    void start(Node* node) override;
    void update(float progress) override;
    void stop() override;
    Ref<Action> copy() const override { return remake(m_goal); }
    Ref<Action> backwards() const override;

protected:
    // From the place where the node stood when this began.
    Point change() const { return m_change; }
    // The way gone at a progress; it ends at change().
    virtual Point way(float progress) const { return m_change * progress; }
    Kind kind() const { return m_kind; }
    virtual Ref<Action> remake(Point goal) const;

private:
    Point m_goal;
    Point m_change;
    Point m_from;
    Point m_placed;
    Kind m_kind;
    Axes m_axes;
    int m_pushed = 0;
};

}
