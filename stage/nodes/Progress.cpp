/*
 * Draws the uncovered part of a frame, either as a fan of triangles around the centre or as a quad
 * cut to size. setPercentage() clamps, so both draw methods can count on a share from 0 to 1. They
 * use m_frame unchecked, so init() must have succeeded first.
 */
#include "stage/nodes/Progress.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace stage {

static constexpr float FullTurn = 2 * std::numbers::pi_v<float>;

bool Progress::init(Frame* frame)
{
    if (!frame)
        return false;
    m_frame = frame;
    setContentSize(frame->size());
    return true;
}

void Progress::setPercentage(float percentage) { m_percentage = std::clamp(percentage, 0.0f, 100.0f); }

void RadialProgress::draw(Canvas& canvas, const Paint& paint)
{
    if (share() <= 0)
        return;
    if (share() >= 1)
        return canvas.frame(paint, *m_frame);

    // A fan around the centre: from the top over the corners that lie on the way to where the hand points.
    const Rect& part = m_frame->part();
    Point centre = m_frame->size().centre();
    float end = share() * FullTurn;
    // Where a ray from the centre meets the border; angles run clockwise from the top, so sine
    // gives x. The nearer side decides: in a full frame of 100 by 100, angle 0 gives (50, 100).
    // The 1e-6 avoids dividing by zero.
    auto edge = [&](float angle) {
        Point way { std::sin(angle), std::cos(angle) };
        float x = way.x > 0 ? part.right() - centre.x : centre.x - part.x;
        float y = way.y > 0 ? part.top() - centre.y : centre.y - part.y;
        float length = std::min(x / std::max(std::abs(way.x), 1e-6f), y / std::max(std::abs(way.y), 1e-6f));
        return centre + way * std::max(length, 0.0f);
    };
    // At most the centre, the start, four corners and the end; that makes five triangles, or 15
    // indices.
    std::array<Canvas::Corner, 7> corners;
    size_t count = 0;
    auto add = [&](Point place) { corners[count++] = { place, m_frame->textureAt(place), {} }; };
    add(centre);
    add(edge(0));
    for (Point corner :
        { Point { part.right(), part.top() }, { part.right(), part.y }, { part.x, part.y }, { part.x, part.top() } }) {
        // The arguments are swapped to match edge(). At half, the two right corners lie before the
        // end, which gives five points and three triangles.
        float angle = std::atan2(corner.x - centre.x, corner.y - centre.y);
        if ((angle < 0 ? angle + FullTurn : angle) < end)
            add(corner);
    }
    add(edge(end));

    std::array<uint16_t, 15> fan;
    size_t length = 0;
    for (size_t i = 1; i + 1 < count; ++i) {
        for (size_t index : { size_t(0), i, i + 1 })
            fan[length++] = uint16_t(index);
    }
    canvas.triangles(paint, m_frame->texture(), std::span(corners).first(count), std::span(fan).first(length));
}

void BarProgress::draw(Canvas& canvas, const Paint& paint)
{
    Size size = m_frame->size();
    float width = 1 - m_rate.x * (1 - share()), height = 1 - m_rate.y * (1 - share());
    // For a width of 200, a rate of 1 and a share of 0.25, a midpoint of 0.5 shows 75 to 125, and
    // a midpoint of 0 shows 0 to 50.
    Rect shown { m_midpoint.x * (1 - width) * size.width, m_midpoint.y * (1 - height) * size.height, width * size.width,
        height * size.height };
    Rect place = shown.cut(m_frame->part());
    if (place.width <= 0 || place.height <= 0)
        return;
    canvas.quad(paint, m_frame->texture(), place,
        { m_frame->textureAt(place.origin()), m_frame->textureAt({ place.right(), place.y }),
            m_frame->textureAt({ place.x, place.top() }), m_frame->textureAt({ place.right(), place.top() }) });
}

}
