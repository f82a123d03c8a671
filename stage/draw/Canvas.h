#pragma once

#include "stage/base/Geometry.h"
#include "stage/draw/Frame.h"
#include "stage/draw/Renderer.h"

#include <memory>
#include <span>
#include <vector>

namespace stage {

// A plane seen in perspective: maps its points to x, y and depth divisor w, all multiplied by w; rows one after
// another.
struct Lens {
    float m[9] = { 1, 0, 0, 0, 1, 0, 0, 0, 1 };
    // First the other one, then this.
    Lens after(const Lens& first) const;
    Lens after(const Transform& first) const;
    // Where a point of the plane is seen.
    void put(Point p, Vertex& vertex) const
    {
        vertex.x = m[0] * p.x + m[1] * p.y + m[2];
        vertex.y = m[3] * p.x + m[4] * p.y + m[5];
        vertex.w = m[6] * p.x + m[7] * p.y + m[8];
    }
};

// How a node's picture comes onto the canvas: its place, and the tint and opacity it is shown with.
struct Paint {
    Transform transform;
    // Null on a flat plane, else applied after the transform.
    const Lens* lens = nullptr;
    Color color;
    uint8_t opacity = 255;
};

// Collects what the nodes draw, in their order, and sends it at the end of the frame: neighbouring quads of one texture
// and blending go out as one call.
class Canvas {
public:
    // A rectangle of the node's own space, textured with the corners' coordinates (as Frame::corners()). A null texture
    // is plain white.
    void quad(
        const Paint& paint, Texture* texture, const Rect& rect, const Point (&corners)[4], Blend blend = Blend::Normal);
    void frame(
        const Paint& paint, const Frame& frame, bool flipX = false, bool flipY = false, Blend blend = Blend::Normal);
    void fill(const Paint& paint, const Rect& rect, Blend blend = Blend::Normal);
    // Any triangles, their points already in the node's own space; colours are multiplied by the paint's.
    struct Corner {
        Point place;
        Point texture;
        FloatColor color;
    };
    void triangles(const Paint& paint, Texture* texture, std::span<const Corner> corners,
        std::span<const uint16_t> indices, Blend blend = Blend::Normal);
    // Room for quads that the caller writes himself, four vertices each: lower left, lower right, upper left, upper
    // right. The vertices stay valid until the next call.
    Vertex* quads(Texture* texture, int count, Blend blend = Blend::Normal)
    {
        if (m_changed || texture != m_batches.back().texture || blend != m_batches.back().blend)
            startBatch(texture, blend);
        int first = m_count;
        m_count += count;
        if (m_count > m_capacity)
            grow();
        return &m_vertices[size_t(first) * 4];
    }

    // A line of a width in pixels of the window, with straight ends.
    void line(const Paint& paint, Point from, Point to, float pixels);

    // For the quads that follow; null is the usual program.
    void setShading(Shading* shading);

    // Runs at its place in the order, after everything queued before it. GL state is put back afterwards.
    void command(std::function<void()> command);

    // A rectangle in window points; nested ones cut each other.
    void pushScissor(const Rect& world);
    void popScissor();
    std::optional<Rect> scissor() const;

    // What is drawn between the first two calls is the shape, whatever its alpha; what follows shows only inside it.
    void beginStencil();
    void useStencil();
    void endStencil();

    // Draws everything collected and begins anew. Without a GL context it only begins anew.
    void send(const Target& target = Target::window());
    // Of the last frame sent.
    int drawCalls() const { return m_drawCalls; }

private:
    void startBatch(Texture* texture, Blend blend);
    void grow();
    bool isSeen(const Paint& paint, Blend blend) const;

    std::vector<Batch> m_batches;
    std::unique_ptr<Vertex[]> m_vertices;
    // In quads.
    int m_count = 0;
    int m_capacity = 0;
    // The next quad needs a look at its batch, because clipping has changed or there is none yet.
    bool m_changed = true;
    Clip m_clip;
    Ref<Shading> m_shading;
    std::vector<Rect> m_scissors;
    // Stencils begun inside a shape only add to it.
    int m_insideShape = 0;
    int m_drawCalls = 0;
};

}
