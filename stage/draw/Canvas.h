#pragma once

#include "stage/base/Geometry.h"

#include <functional>
#include <optional>
#include <span>

namespace stage {

class Texture;
class Frame;

// A plane seen in perspective: maps its points to x, y and depth divisor w.
struct Lens {
    float m[9] = { 1, 0, 0, 0, 1, 0, 0, 0, 1 };
    // First the other one, then this.
    Lens after(const Lens& first) const;
    Lens after(const Transform& first) const;
};

// How a node's picture comes onto the canvas: its place, and the tint and opacity it is shown with.
struct Paint {
    Transform transform;
    // Null on a flat plane.
    const Lens* lens = nullptr;
    Color color;
    uint8_t opacity = 255;
};

struct Blend {
    unsigned source;
    unsigned destination;
    bool operator==(const Blend&) const = default;

    // Colours are premultiplied throughout.
    static const Blend Normal;
    static const Blend Add;
};

struct Vertex {
    // x and y are multiplied by w, so that turned pictures are textured in perspective.
    float x, y, w;
    float u, v;
    uint8_t color[4];
};

// Collects what the nodes draw, in their order, and sends it at the end of the frame: neighbouring quads of one texture
// and blending go out as one call.
class Canvas {
public:
    virtual ~Canvas() = default;

    // A rectangle of the node's own space, textured with the corners' coordinates (as Frame::corners()). A null texture
    // is plain white.
    void quad(const Paint& paint, const Texture* texture, const Rect& rect, const Point (&corners)[4],
        Blend blend = Blend::Normal);
    void frame(
        const Paint& paint, const Frame& frame, bool flipX = false, bool flipY = false, Blend blend = Blend::Normal);
    // Any triangles, their points already in the node's own space; colours are multiplied by the paint's.
    struct Corner {
        Point place;
        Point texture;
        FloatColor color;
    };
    void triangles(const Paint& paint, const Texture* texture, std::span<const Corner> corners,
        std::span<const uint16_t> indices, Blend blend = Blend::Normal);
    // Room for quads that the caller writes himself, four vertices each: lower left, lower right, upper left, upper
    // right. The vertices stay valid until the next call.
    Vertex* quads(const Texture* texture, int count, Blend blend = Blend::Normal);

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

    int drawCalls() const;
};

}
