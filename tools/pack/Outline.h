#pragma once

#include "tools/pack/Packer.h"

#include <optional>

namespace pack {

// The shape of a text as SVG path data, from the start of its baseline, at the given em; y grows downwards.
struct Outline {
    std::string path;
    float advance = 0;
    float left = 0, top = 0, right = 0, bottom = 0; // box of the ink
    float swell = 0; // width of a round stroke that belongs to the ink
};

// `font` is a file as `Job::read` takes it, like "packages/@fontsource/nunito/files/nunito-latin-900-normal.woff".
// Null after reporting a missing font or letter. Letters stand side by side, kerned, `spacing` apart.
std::optional<Outline> outline(Job& job, const std::string& font, const std::string& text, float em, float spacing = 0);

}
