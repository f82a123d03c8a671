#include "stage/nodes/DrawNode.h"

#include "stage/loop/View.h"

#include <array>
#include <cmath>
#include <numbers>

namespace stage {

namespace {

// The outline of every segment: a half circle at its end, then one at its start. Each point stands twice, at the inner
// and at the outer side of the soft edge.
struct Outline {
    static constexpr int Sides = 10;
    static constexpr int Points = 2 * (Sides + 1);

    // From straight ahead, seen along the segment.
    std::array<Point, Points> ways;
    std::array<uint16_t, (3 * Points - 2) * 3> triangles;

    Outline()
    {
        for (int i = 0; i < Points; ++i) {
            float angle = std::numbers::pi_v<float> * float(i <= Sides ? i : i - 1) / Sides;
            ways[i] = { std::sin(angle), -std::cos(angle) };
        }
        auto* next = triangles.data();
        auto add = [&](int a, int b, int c) {
            for (int corner : { a, b, c })
                *next++ = uint16_t(corner);
        };
        for (int i = 0; i < Points; ++i) {
            int inner = 2 * i, following = 2 * ((i + 1) % Points);
            add(inner, inner + 1, following);
            add(following, inner + 1, following + 1);
        }
        for (int i = 1; i + 1 < Points; ++i)
            add(0, 2 * i, 2 * i + 2);
    }
};

}

void DrawNode::draw(Canvas& canvas, const Paint& paint)
{
    static const Outline outline;
    // The edge fades out over one pixel.
    float scale = std::sqrt(std::abs(paint.transform.determinant())) * View::shared().pixelsPerPoint();
    float halfPixel = scale > 0 ? 0.5f / scale : 0;
    for (const auto& [from, to, radius, color] : m_segments) {
        float length = from.distanceTo(to), soft = std::min(halfPixel, radius);
        Point along = length > 0 ? (to - from) / length : Point { 1, 0 };
        std::array<Canvas::Corner, 2 * Outline::Points> corners;
        for (int i = 0; i < Outline::Points; ++i) {
            Point centre = i <= Outline::Sides ? to : from, way = outline.ways[i];
            way = along * way.x + Point { -along.y, along.x } * way.y;
            corners[2 * i] = { centre + way * (radius - soft), {}, color };
            corners[2 * i + 1] = { centre + way * (radius + soft), {}, { color.r, color.g, color.b, 0 } };
        }
        canvas.triangles(paint, nullptr, corners, outline.triangles, m_blend);
    }
}

}
