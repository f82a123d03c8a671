#pragma once

#include "stage/draw/Batch.h"
#include "stage/draw/Program.h"

#include <array>
#include <span>

namespace stage {

struct Lens;

// What is drawn onto: the host's surface, or a texture.
struct Target {
    unsigned framebuffer = 0;
    // In pixels, from the lower left.
    Rect area;
    // The same area in points.
    Size points;
    // Rows of a texture begin at the top.
    bool isTexture = false;
    // Premultiplied.
    FloatColor background;

    // The window, over black.
    static Target window();
};

// Sends to the graphics card what canvases have collected, in as few calls as its order allows.
class Renderer {
public:
    static Renderer& shared();

    // Without a GL context nothing is drawn. Answers the number of draw calls.
    int send(const Target& target, std::span<Batch> batches, std::span<Vertex> vertices);

    // Within a canvas's command: brings points of the node's own space onto the surface, as a GL matrix.
    std::array<float, 16> matrix(const Transform& transform, const Lens* lens = nullptr) const;

private:
    // Batches that take turns between a few textures go out together: a card's face, rank and mark come from different
    // sheets, and so do those of the next card.
    static constexpr int MostPages = 4;
    struct Call {
        const Batch* look;
        std::array<Texture*, MostPages> pages;
        int pageCount;
        // In quads.
        int first;
        int end;
    };

    Renderer();
    void plan(std::span<Batch> batches, std::span<Vertex> vertices);
    static size_t takeTurns(std::span<const Batch> batches, Call& call);
    void draw(std::span<const Vertex> vertices);
    void build();
    void setState() const;
    void apply(const Clip& clip) const;
    void use(const Call& call);

    Target m_target;
    std::vector<Call> m_calls;
    // For calls with one texture, and with several.
    Ref<Program> m_single;
    Ref<Program> m_mixed;
    Texture m_white;
    unsigned m_vertices = 0;
    unsigned m_indices = 0;
    unsigned m_context = 0;
};

}
