/*
 * Turns rectangles, lines and triangles into quads of four vertices and groups them into batches,
 * which send() hands to the renderer. The drawing methods get their room from quads(), which goes
 * on with the last batch unless texture, blending or m_changed sends it to startBatch(). Whatever
 * alters clipping or shading must set m_changed, or the next quads join a batch with the old
 * state. Scissors and stencils nest, so their calls have to be paired.
 */
#include "stage/draw/Canvas.h"

#include "stage/loop/View.h"

#include <cmath>
#include <cstring>

namespace stage {

Lens Lens::after(const Lens& first) const
{
    Lens result;
    for (int row = 0; row < 9; row += 3) {
        for (int column = 0; column < 3; ++column)
            result.m[row + column]
                = m[row] * first.m[column] + m[row + 1] * first.m[column + 3] + m[row + 2] * first.m[column + 6];
    }
    return result;
}

// The transform becomes a matrix with the last row 0, 0, 1, so w is still 1 when this lens is
// applied.
Lens Lens::after(const Transform& t) const { return after(Lens { { t.a, t.c, t.tx, t.b, t.d, t.ty, 0, 0, 1 } }); }

// A product in which 255 stands for one, rounded to nearest: 128 and 128 give (16384 + 127) / 255
// = 64.
static uint8_t share(unsigned value, unsigned of255) { return uint8_t((value * of255 + 127) / 255); }

// The paint's colour premultiplied by its opacity, as the source factor of 1 in Blend::Normal
// needs it.
struct Tint {
    uint8_t color[4];
    explicit Tint(const Paint& paint)
        : color { share(paint.color.r, paint.opacity), share(paint.color.g, paint.opacity),
            share(paint.color.b, paint.opacity), paint.opacity }
    { }
};

static inline void write(Vertex& vertex, float x, float y, float w, Point texture, const Tint& tint)
{
    vertex.x = x;
    vertex.y = y;
    vertex.w = w;
    vertex.u = texture.x;
    vertex.v = texture.y;
    std::memcpy(vertex.color, tint.color, sizeof tint.color);
}

static inline void write(Vertex& vertex, const Paint& paint, Point own, Point texture, const Tint& tint)
{
    Point p = paint.transform(own);
    write(vertex, p.x, p.y, 1, texture, tint);
    if (paint.lens)
        paint.lens->put(p, vertex);
}

// What is faded out entirely is left out, unless it is a shape or blended in a way of its own.
bool Canvas::isSeen(const Paint& paint, Blend blend) const
{
    // Opacity 0 makes all four channels of the tint 0, but another blend can still change the
    // target through its destination factor.
    return paint.opacity || m_clip.use == Clip::Shape || (blend != Blend::Normal && blend != Blend::Add);
}

void Canvas::quad(const Paint& paint, Texture* texture, const Rect& rect, const Point (&corners)[4], Blend blend)
{
    if (!isSeen(paint, blend))
        return;
    Vertex* vertices = quads(texture, 1, blend);
    Tint tint(paint);
    if (paint.lens) {
        write(vertices[0], paint, rect.origin(), corners[0], tint);
        write(vertices[1], paint, { rect.right(), rect.y }, corners[1], tint);
        write(vertices[2], paint, { rect.x, rect.top() }, corners[2], tint);
        write(vertices[3], paint, { rect.right(), rect.top() }, corners[3], tint);
        return;
    }
    // Without a lens the rectangle stays a parallelogram, so one transformed origin and two side
    // vectors give all four corners.
    const Transform& t = paint.transform;
    Point origin = t(rect.origin());
    Point across { t.a * rect.width, t.b * rect.width };
    Point up { t.c * rect.height, t.d * rect.height };
    write(vertices[0], origin.x, origin.y, 1, corners[0], tint);
    write(vertices[1], origin.x + across.x, origin.y + across.y, 1, corners[1], tint);
    write(vertices[2], origin.x + up.x, origin.y + up.y, 1, corners[2], tint);
    write(vertices[3], origin.x + across.x + up.x, origin.y + across.y + up.y, 1, corners[3], tint);
}

void Canvas::frame(const Paint& paint, const Frame& frame, bool flipX, bool flipY, Blend blend)
{
    if (!flipX && !flipY)
        return quad(paint, frame.texture(), frame.part(), frame.corners(), blend);
    // The untrimmed picture is flipped as a whole.
    Rect part = frame.part();
    // In a picture 100 wide, a part from 10 to 40 moves to 100 - 40 = 60.
    if (flipX)
        part.x = frame.size().width - part.right();
    if (flipY)
        part.y = frame.size().height - part.top();
    auto& from = frame.corners();
    // In a corner's number bit 0 means right and bit 1 upper, so an exclusive or mirrors it: flipX
    // alone takes corners 1, 0, 3, 2.
    int swap = flipX + 2 * flipY;
    quad(paint, frame.texture(), part, { from[swap], from[1 ^ swap], from[2 ^ swap], from[3 ^ swap] }, blend);
}

void Canvas::fill(const Paint& paint, const Rect& rect, Blend blend)
{
    quad(paint, nullptr, rect, { {}, {}, {}, {} }, blend);
}

void Canvas::line(const Paint& paint, Point from, Point to, float pixels)
{
    Point way = to - from;
    // The root of the determinant is the transform's mean scale. Dividing by it keeps the width in
    // window pixels: 2 pixels at 2 per point and scale 4 make 0.25 units.
    float length = way.length(), scale = std::sqrt(std::abs(paint.transform.determinant()));
    if (length == 0 || scale == 0)
        return;
    float width = pixels / View::shared().pixelsPerPoint() / scale;
    // Along x, with its middle on the axis.
    Paint along = paint;
    // Turns the x axis onto the line's direction and moves the origin to its start, before the
    // node's own transform.
    along.transform = paint.transform
        * Transform { way.x / length, way.y / length, -way.y / length, way.x / length, from.x, from.y };
    fill(along, { 0, -width / 2, length, width });
}

static constexpr int None = -1;

// The one corner of a triangle that another one lacks; none when they differ by more or not at all.
static int cornerOutside(const uint16_t* other, const uint16_t* triangle)
{
    int outside = None;
    for (int i = 0; i < 3; ++i) {
        if (std::find(other, other + 3, triangle[i]) != other + 3)
            continue;
        // A second missing corner means that the triangles share no side.
        if (outside != None)
            return None;
        outside = i;
    }
    return outside;
}

void Canvas::triangles(const Paint& paint, Texture* texture, std::span<const Corner> corners,
    std::span<const uint16_t> indices, Blend blend)
{
    if (!isSeen(paint, blend))
        return;
    auto put = [&](Vertex& vertex, const Corner& corner) {
        auto part = [](float value) { return uint8_t(std::lround(std::clamp(value, 0.0f, 1.0f) * 255)); };
        // Corner and paint are multiplied before Tint premultiplies, so that opacity enters the
        // colour only once.
        Paint own = paint;
        own.opacity = share(part(corner.color.a), paint.opacity);
        own.color = { share(part(corner.color.r), paint.color.r), share(part(corner.color.g), paint.color.g),
            share(part(corner.color.b), paint.color.b) };
        write(vertex, own, corner.place, corner.texture, Tint(own));
    };
    // Everything is sent as quads: two triangles with a common side make one, any other repeats its last corner.
    for (size_t i = 0; i + 2 < indices.size(); i += 3) {
        const uint16_t* one = &indices[i];
        uint16_t quad[4] = { one[0], one[1], one[2], one[2] };
        int odd = i + 5 < indices.size() ? cornerOutside(one + 3, one) : None;
        // Both directions must yield a corner: after 0 1 2, the triangle 1 2 2 lacks 0 but brings
        // nothing new, and 3 + None would pick a wrong index.
        if (odd != None && cornerOutside(one, one + 3) != None) {
            // The common side goes in the middle, the two single corners at the ends: 0 1 2 and 2
            // 1 3 make 0 1 2 3.
            quad[0] = one[odd];
            quad[1] = one[(odd + 1) % 3];
            quad[2] = one[(odd + 2) % 3];
            quad[3] = one[3 + cornerOutside(one, one + 3)];
            // With the loop's own step this passes over the second triangle, which is already in
            // the quad.
            i += 3;
        }
        Vertex* vertices = quads(texture, 1, blend);
        for (int k = 0; k < 4; ++k)
            put(vertices[k], corners[quad[k]]);
    }
}

void Canvas::startBatch(Texture* texture, Blend blend)
{
    m_changed = false;
    if (!m_batches.empty()) {
        Batch& last = m_batches.back();
        if (!last.command) {
            // The state may have changed and come back without a quad between, as when a scissor
            // is pushed and popped; the batch then simply goes on.
            if (last.texture == texture && last.blend == blend && last.clip == m_clip && last.shading == m_shading)
                return;
            if (last.first == m_count)
                m_batches.pop_back();
        }
    }
    if (texture)
        texture->markShown();
    // m_count is still the number before the new quads, because quads() raises it only after this
    // call.
    m_batches.push_back({ texture, blend, m_clip, m_shading, m_count, {} });
}

void Canvas::grow()
{
    static constexpr int FirstCapacity = 1024;
    // m_count already includes the new quads, so a request for more than double the capacity fits
    // too.
    int capacity = std::max({ FirstCapacity, m_capacity * 2, m_count });
    auto vertices = std::make_unique_for_overwrite<Vertex[]>(size_t(capacity) * 4);
    // The old capacity is all there is to copy, as the new quads are not written yet.
    if (m_capacity)
        std::memcpy(vertices.get(), m_vertices.get(), size_t(m_capacity) * 4 * sizeof(Vertex));
    m_vertices = std::move(vertices);
    m_capacity = capacity;
}

void Canvas::setShading(Shading* shading)
{
    m_shading = shading;
    m_changed = true;
}

void Canvas::command(std::function<void()> command)
{
    m_batches.push_back({ {}, Blend::Normal, m_clip, {}, m_count, std::move(command) });
    // The command's batch has a null texture and Normal blending, so without this a plain fill
    // would be added to it.
    m_changed = true;
}

void Canvas::pushScissor(const Rect& world)
{
    // Each entry is already cut by those around it, so the last one alone gives the clip.
    m_scissors.push_back(m_scissors.empty() ? world : m_scissors.back().cut(world));
    m_clip.scissor = m_scissors.back();
    m_changed = true;
}

void Canvas::popScissor()
{
    // Needs an earlier pushScissor(); the list must not be empty.
    m_scissors.pop_back();
    m_clip.scissor = scissor();
    m_changed = true;
}

std::optional<Rect> Canvas::scissor() const
{
    return m_scissors.empty() ? std::nullopt : std::optional(m_scissors.back());
}

void Canvas::beginStencil()
{
    // Inner stencils are only counted, so that their useStencil() and endStencil() are passed over
    // as well.
    if (m_clip.use == Clip::Shape) {
        ++m_insideShape;
        return;
    }
    m_clip.use = Clip::Shape;
    m_changed = true;
}

void Canvas::useStencil()
{
    if (m_insideShape)
        return;
    m_clip.use = Clip::Show;
    // The shape has raised the stencil by one, and the depth follows.
    ++m_clip.depth;
    m_changed = true;
}

void Canvas::endStencil()
{
    if (m_insideShape) {
        --m_insideShape;
        return;
    }
    // Back to the depth at which the shape was drawn, so that the erasing fill is queued with the
    // same one.
    --m_clip.depth;
    m_clip.use = Clip::Erase;
    // Set before the fill to give it a batch with Erase, and again after it to keep later quads
    // out of that batch.
    m_changed = true;
    static constexpr float Far = 1e4f;
    fill({}, { -Far, -Far, 2 * Far, 2 * Far });
    m_clip.use = Clip::Show;
    m_changed = true;
}

void Canvas::send(const Target& target)
{
    m_drawCalls = Renderer::shared().send(target, m_batches, { m_vertices.get(), size_t(m_count) * 4 });
    m_batches.clear();
    m_count = 0;
    // quads() looks at the last batch unless this is set, and the list is empty now. Clipping and
    // shading carry over to the next frame.
    m_changed = true;
}

}
