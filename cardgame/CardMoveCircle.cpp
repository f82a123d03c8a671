/*
 * Moves a node round a circle by adding a fixed angle each frame and working out its place anew
 * from the centre, then turns it along the way it has just gone.
 */
#include "cardgame/CardMoveCircle.h"

#include "stage/loop/Loop.h"

#include <numbers>

using namespace stage;

// In radians. Over 2 seconds at 60 frames a second this makes about 0.105 a frame, or 6 degrees.
static constexpr float TwoRounds = 4 * std::numbers::pi_v<float>;

Step CardMoveCircle::create(double seconds, Point centre, float radius, bool clockwise)
{
    return Ref<Action>::adopt(new CardMoveCircle(seconds, centre, radius, clockwise));
}

CardMoveCircle::CardMoveCircle(double seconds, Point centre, float radius, bool clockwise)
    : TimedAction(seconds)
    , m_centre(centre)
    , m_radius(radius)
    , m_clockwise(clockwise)
    , m_step(TwoRounds * float(Loop::shared().getFrameInterval() / seconds))
{ }

void CardMoveCircle::update(float)
{
    m_angle += m_clockwise ? m_step : -m_step;
    Point last = node()->getPosition();
    Point next = m_centre + Point { std::sin(m_angle), std::cos(m_angle) } * m_radius;
    node()->setPosition(next);
    // Taking the difference the other way round keeps a card that goes anticlockwise from lying
    // upside down.
    Point way = m_clockwise ? next - last : last - next;
    node()->setRotation(-degrees(std::atan2(way.y, way.x)));
}
