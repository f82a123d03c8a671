#pragma once

#include "stage/draw/Program.h"
#include "stage/draw/Texture.h"

#include <functional>
#include <optional>

namespace stage {

// GL's factors for source and destination.
struct Blend {
    unsigned source;
    unsigned destination;
    bool operator==(const Blend&) const = default;

    // Colours are premultiplied throughout.
    static const Blend Normal;
    static const Blend Add;
};

inline constexpr Blend Blend::Normal { 1, 0x0303 };
inline constexpr Blend Blend::Add { 1, 1 };

struct Vertex {
    // x and y are multiplied by w, so that turned pictures are textured in perspective.
    float x, y, w;
    float u, v;
    uint8_t color[4];
};

// Where drawing shows.
struct Clip {
    // Shape raises the stencil by one where it is drawn, Erase lowers it again.
    enum Use : uint8_t { Show, Shape, Erase };

    // In window points.
    std::optional<Rect> scissor;
    uint8_t depth = 0;
    Use use = Show;
    bool operator==(const Clip&) const = default;
};

// Neighbouring quads drawn alike, up to the next batch's first; or one command.
struct Batch {
    Ref<Texture> texture;
    Blend blend;
    Clip clip;
    // Null for the usual one.
    Ref<Shading> shading;
    int first;
    std::function<void()> command;
};

}
