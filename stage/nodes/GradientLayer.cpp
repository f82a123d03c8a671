/*
 * Draws a rectangle whose four corners are coloured by how far each lies along the direction, and
 * leaves the blending between them to the triangles.
 */
#include "stage/nodes/GradientLayer.h"

#include "stage/draw/Canvas.h"

#include <array>
#include <cmath>

namespace stage {

GradientLayer* GradientLayer::create(ColorAlpha from, ColorAlpha to, Point direction)
{
    return make<GradientLayer>(from, to, direction);
}

bool GradientLayer::init(ColorAlpha from, ColorAlpha to, Point direction)
{
    m_from = from;
    m_to = to;
    m_direction = direction;
    return Layer::init();
}

void GradientLayer::draw(Canvas& canvas, const Paint& paint)
{
    float length = m_direction.length();
    // Only the way counts, not its length; a zero direction becomes upwards.
    Point way = length > 0 ? m_direction / length : Point { 0, 1 };
    // From the first corner that the direction meets to the last.
    float reach = std::abs(way.x) + std::abs(way.y);
    Rect area = bounds();
    auto corner = [&](float x, float y) -> Canvas::Corner {
        // From 0 to 1. For (0, -1) the upper corners get -1 / 1 / 2 + 0.5 = 0, the first colour,
        // and the lower ones 1, the second.
        float share = ((x * 2 - 1) * way.x + (y * 2 - 1) * way.y) / reach / 2 + 0.5f;
        auto between = [share](uint8_t from, uint8_t to) { return (float(from) + float(to - from) * share) / 255; };
        FloatColor color { between(m_from.r, m_to.r), between(m_from.g, m_to.g), between(m_from.b, m_to.b),
            between(m_from.a, m_to.a) };
        return { { x * area.width, y * area.height }, {}, color };
    };
    static constexpr uint16_t indices[] = { 0, 1, 2, 2, 1, 3 };
    canvas.triangles(paint, nullptr, std::array { corner(0, 0), corner(1, 0), corner(0, 1), corner(1, 1) }, indices);
}

}
