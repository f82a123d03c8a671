#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace pack {

// The folder for artwork of 1.6 pixels to a point.
inline const std::string artwork = "768x1280/";

// Premultiplied pixels, rows from the top; each is red, green, blue, alpha from the lowest byte up.
struct Picture {
    int width = 0, height = 0;
    std::vector<uint32_t> pixels;

    Picture() = default;
    Picture(int width, int height)
        : width(width)
        , height(height)
        , pixels(size_t(width) * size_t(height))
    { }

    uint32_t& at(int x, int y) { return pixels[size_t(y) * size_t(width) + size_t(x)]; }
    uint32_t at(int x, int y) const { return pixels[size_t(y) * size_t(width) + size_t(x)]; }
};

struct Box {
    int x = 0, y = 0, width = 0, height = 0;
};

// The smallest box around all that shows within another; one empty pixel when nothing does.
Box inkOf(const Picture& picture, Box within);
Picture cut(const Picture& picture, Box box);

// The stage's own form: loads fastest, no loss.
std::string packed(const Picture& picture);

// For pictures that other programs read too.
std::string png(const Picture& picture);

// For large pictures without transparent parts: a tenth of the size; quality 0 to 100.
std::string webp(const Picture& picture, float quality);

}
