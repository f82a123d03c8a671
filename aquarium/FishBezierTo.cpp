/*
 * Wraps a curve action and turns the node along the way it has just moved. Progress is passed on
 * to the curve, and the tilt comes from the positions before and after that step.
 */
#include "aquarium/FishBezierTo.h"

#include "stage/actions/Actions.h"
#include "stage/nodes/Node.h"

#include <algorithm>
#include <cmath>
#include <numbers>

using namespace stage;

static constexpr float SteepestTilt = 70;

FishBezierTo* FishBezierTo::create(double seconds, Point control1, Point control2, Point end)
{
    return pooled(new FishBezierTo(curveTo(seconds, control1, control2, end)));
}

FishBezierTo::FishBezierTo(const Step& curve)
    : TimedAction(curve->length())
    , m_curve(curve)
{ }

std::optional<float> FishBezierTo::tiltFor(Point way)
{
    // A vertical way would divide by zero, so it gets the steepest tilt outright.
    if (way.x == 0)
        return way.y == 0 ? std::nullopt : std::optional(std::copysign(SteepestTilt, -way.y));
    // The slope itself counts as the angle, so that a fish leans a little more than its way does.
    return std::clamp(-way.y / way.x * 180 / std::numbers::pi_v<float>, -SteepestTilt, SteepestTilt);
}

void FishBezierTo::start(Node* node)
{
    TimedAction::start(node);
    m_curve->start(node);
}

void FishBezierTo::update(float progress)
{
    if (!node())
        return;
    Point before = node()->getPosition();
    m_curve->seek(progress * length());
    // An update that moves nothing keeps the last rotation.
    if (auto tilt = tiltFor(node()->getPosition() - before))
        node()->setRotation(*tilt);
}
