/*
 * Moves nodes over time: straight, in jumps, along a curve or through a list of points. Travel
 * does the bookkeeping in start, update and stop, while the subclasses only supply way(), the
 * offset from the starting place at a progress, and remake(), which builds another action of their
 * own class. Moves to a place register on the node per axis, and update checks that registration
 * before it moves an axis. The functions at the end wrap each kind into a Step.
 */
#include "stage/actions/Travel.h"

#include "stage/actions/Actions.h"
#include "stage/nodes/Node.h"

namespace stage {

void Travel::start(Node* node)
{
    TimedAction::start(node);
    // m_placed is where this action last left the node; update takes a difference from it as a
    // push from outside.
    m_from = m_placed = node->getPosition();
    // For By the goal is already the way to go, for To it is a place and has to be made relative.
    m_change = m_kind == To ? m_goal - m_from : m_goal;
    m_pushed = 0;
    // Overwriting the pointer is what takes the axis away from an older move. By moves do not
    // register and so add up with others.
    if (m_kind == To && m_axes & X)
        node->m_moverX = this;
    if (m_kind == To && m_axes & Y)
        node->m_moverY = this;
}

void Travel::stop()
{
    // A later move may have taken the axis over by now; its registration must stay.
    if (node()->m_moverX == this)
        node()->m_moverX = nullptr;
    if (node()->m_moverY == this)
        node()->m_moverY = nullptr;
}

void Travel::update(float progress)
{
    Point now = node()->getPosition();
    // Somebody else has moved the node since: the whole way moves with it.
    if (now.x != m_placed.x)
        m_pushed |= X;
    if (now.y != m_placed.y)
        m_pushed |= Y;
    // Moving from 0 to 100, the node was left at 50 and is found at 60: m_from becomes 10, and the
    // move ends at 110.
    m_from += now - m_placed;

    Point next = m_from + way(progress);
    // Sums of floats may miss the goal slightly, so an axis that nobody pushed lands on m_goal
    // itself. A pushed axis keeps its shifted end.
    if (progress == 1 && m_kind == To)
        next = { m_pushed & X ? next.x : m_goal.x, m_pushed & Y ? next.y : m_goal.y };
    bool movesX = m_axes & X && (m_kind == By || node()->m_moverX == this);
    bool movesY = m_axes & Y && (m_kind == By || node()->m_moverY == this);
    // An axis that this action does not move keeps its present value, which also keeps it from
    // counting as pushed next time.
    m_placed = { movesX ? next.x : now.x, movesY ? next.y : now.y };
    if (m_placed != now)
        node()->setPosition(m_placed);
}

// Only a relative way can be reversed without knowing the start. Going through remake keeps the
// subclass, so a Jump returns with the same height and number of jumps.
Ref<Action> Travel::backwards() const { return m_kind == By ? remake(-m_goal) : nullptr; }

Ref<Action> Travel::remake(Point goal) const { return Ref<Action>::adopt(new Travel(length(), m_kind, goal, m_axes)); }

namespace {

class Jump : public Travel {
public:
    Jump(double seconds, Kind kind, Point goal, float height, int jumps)
        : Travel(seconds, kind, goal)
        , m_height(height)
        , m_jumps(jumps)
    { }

protected:
    Point way(float progress) const override
    {
        if (progress == 1)
            return change();
        // arc runs from 0 to 1 within each jump. With 2 jumps, progress 0.25 gives arc 0.5, and 4
        // * 0.5 * 0.5 = 1 puts the node at full height.
        float arc = std::fmod(progress * float(m_jumps), 1.0f);
        return change() * progress + Point { 0, m_height * 4 * arc * (1 - arc) };
    }
    Ref<Action> remake(Point goal) const override
    {
        return Ref<Action>::adopt(new Jump(length(), kind(), goal, m_height, m_jumps));
    }

private:
    float m_height;
    int m_jumps;
};

class CurvedWay : public Travel {
public:
    CurvedWay(double seconds, Point control1, Point control2, Point end)
        : Travel(seconds, To, end)
        , m_control1(control1)
        , m_control2(control2)
    { }
    void start(Node* node) override
    {
        Travel::start(node);
        // The control points are given as places; way() needs them relative to the start, so they
        // are worked out anew at each start.
        m_first = m_control1 - node->getPosition();
        m_second = m_control2 - node->getPosition();
    }

protected:
    Point way(float p) const override
    {
        float q = 1 - p;
        // A cubic Bézier curve. Its first point is the start, which is the zero offset, so that
        // term drops out.
        return m_first * (3 * q * q * p) + m_second * (3 * q * p * p) + change() * (p * p * p);
    }
    Ref<Action> remake(Point goal) const override
    {
        return Ref<Action>::adopt(new CurvedWay(length(), m_control1, m_control2, goal));
    }

private:
    Point m_control1, m_control2, m_first, m_second;
};

class Path : public Travel {
public:
    // points must not be empty. The base is initialised before the members, so back() is read
    // before the vector is moved away.
    Path(double seconds, std::vector<Point> points, float tension)
        : Travel(seconds, To, points.back())
        , m_points(std::move(points))
        , m_tension(tension)
    { }
    void start(Node* node) override
    {
        Travel::start(node);
        Point here = node->getPosition();
        m_stops.assign(1, {});
        for (Point point : m_points) {
            // Leading points equal to the starting place are left out, as they would make legs on
            // which the node stands still.
            if (m_stops.size() > 1 || point != here)
                m_stops.push_back(point - here);
        }
    }

protected:
    Point way(float progress) const override
    {
        int legs = int(m_stops.size()) - 1;
        // No legs remain when all points equal the starting place; change() is then zero.
        if (legs < 1 || progress == 1)
            return change();
        // Each leg gets the same share of the time, however long it is. With 3 legs, progress 0.5
        // is leg 1 at p = 0.5. The clamp keeps progress outside 0 to 1 on the first or last leg.
        int leg = std::clamp(int(progress * float(legs)), 0, legs - 1);
        float p = progress * float(legs) - float(leg), p2 = p * p, p3 = p2 * p;
        Point a = m_stops[leg], b = m_stops[leg + 1];
        // The first and last stops have no neighbour on one side and stand in for it themselves.
        Point before = m_stops[std::max(leg - 1, 0)], after = m_stops[std::min(leg + 2, legs)];
        // Tension 0 gives a Catmull-Rom spline; tension 1 makes the pull 0, so the node goes
        // straight between stops and slows to rest at each.
        float pull = (1 - m_tension) / 2;
        return a * (2 * p3 - 3 * p2 + 1) + b * (3 * p2 - 2 * p3) + (b - before) * (pull * (p3 - 2 * p2 + p))
            + (after - a) * (pull * (p3 - p2));
    }
    Ref<Action> remake(Point) const override { return Ref<Action>::adopt(new Path(length(), m_points, m_tension)); }

private:
    std::vector<Point> m_points;
    std::vector<Point> m_stops;
    float m_tension;
};

}

static Step travel(Travel* travel) { return Ref<Action>::adopt(travel); }

Step moveTo(double seconds, Point end) { return travel(new Travel(seconds, Travel::To, end)); }
Step moveBy(double seconds, Point way) { return travel(new Travel(seconds, Travel::By, way)); }
// The 0 for the other axis is never used, since update moves only the axes in the mask.
Step moveXTo(double seconds, float x) { return travel(new Travel(seconds, Travel::To, { x, 0 }, Travel::X)); }
Step moveYTo(double seconds, float y) { return travel(new Travel(seconds, Travel::To, { 0, y }, Travel::Y)); }
Step jumpTo(double seconds, Point end, float height, int jumps)
{
    return travel(new Jump(seconds, Travel::To, end, height, jumps));
}
Step jumpBy(double seconds, Point way, float height, int jumps)
{
    return travel(new Jump(seconds, Travel::By, way, height, jumps));
}
Step curveTo(double seconds, Point control1, Point control2, Point end)
{
    return travel(new CurvedWay(seconds, control1, control2, end));
}

Step pathThrough(double seconds, const std::vector<Point>& points, float tension)
{
    // An empty list has no last point to travel to, so the step only takes up the time.
    return points.empty() ? wait(seconds) : travel(new Path(seconds, points, tension));
}

}
