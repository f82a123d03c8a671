/*
 * Draws a line of dashes along a chain of corners and lets the dashes travel. While the node is
 * updating, update() advances the phase, a percentage of one dash and its gap, and draw() turns it
 * into points. The distance walked is carried from one segment to the next, so the pattern goes on
 * round the corners. A small parser for grid places given as text stands beside it.
 */
#include "framework/widgets/QVDashLine.h"

#include "framework/core/QVStringUtil.h"
#include "stage/draw/Canvas.h"

#include <cmath>

using namespace stage;

// Points. Finer dashes are none.
static constexpr float FinestPeriod = 0.1f;

QVDashLine* QVDashLine::create(float width, float length, float stipple, float speed)
{
    auto* line = make<QVDashLine>();
    line->setWidth(width);
    line->setLength(length);
    line->setStipple(stipple);
    line->setSpeed(speed);
    return line;
}

QVDashLine* QVDashLine::create(Point from, Point to, float width, float length, float stipple, float speed)
{
    auto* line = create(width, length, stipple, speed);
    line->addPath(from);
    line->addPath(to);
    return line;
}

void QVDashLine::update(float seconds)
{
    m_phase = std::fmod(m_phase + m_speed * seconds, 100.0f);
    // fmod keeps the sign of the phase, so dashes that travel backwards come out below 0: -30
    // becomes 70.
    if (m_phase < 0)
        m_phase += 100;
}

void QVDashLine::draw(Canvas& canvas, const Paint& paint)
{
    float period = m_length + m_gap;
    // Put as a negation so that NaN is turned away too. The loop below divides by the period and
    // steps by it.
    if (!(period >= FinestPeriod))
        return;
    // How much of the first dash and its gap lies before the path.
    float before = m_phase * period / 100, walked = 0;
    for (size_t i = 1; i < m_path.size(); ++i) {
        Point from = m_path[i - 1], to = m_path[i];
        float length = from.distanceTo(to);
        if (length <= 0)
            return;
        // With dashes of 6, gaps of 4 and a phase of 50, before is 5: dash 0 runs from -5 to 1 and
        // is cut to 0 to 1, and the next starts at 5.
        for (auto dash = int((walked + before) / period);; ++dash) {
            float start = float(dash) * period - before - walked;
            if (start >= length)
                break;
            float end = std::min(start + m_length, length);
            if (end > 0 && end > start)
                canvas.line(
                    paint, from.towards(to, std::max(start, 0.0f) / length), from.towards(to, end / length), m_width);
        }
        walked += length;
    }
}

bool QVDashLinePos::init(Text* text)
{
    auto numbers = stage::each<Text>(quorvane::QVStringUtil::componentsSeparatedByString(text, ","));
    auto number = [&](size_t index) {
        // A number left out counts as 0. The clamp comes before the cast, as a double beyond the
        // range of int has no defined conversion.
        return index < numbers.size() ? int(std::clamp(readNumber(numbers[index]->str()), -1e9, 1e9)) : 0;
    };
    m_row = number(0);
    m_column = number(1);
    m_direction = number(2);
    return !numbers.empty();
}
