#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace pack {

// The folder for artwork of 1.6 pixels to a point.
inline const std::string Artwork = "768x1280/";

struct Box {
    int x = 0, y = 0, width = 0, height = 0;
};

// Premultiplied pixels, rows from the top; each is red, green, blue, alpha from the lowest byte up. A picture of
// fineness 2 holds two pixels along each one of its size, for screens that are finer than the artwork; boxes count its
// size.
struct Picture {
    int width = 0, height = 0, fineness = 1;
    std::vector<uint32_t> pixels;

    Picture() = default;
    Picture(int width, int height, int fineness = 1)
        : width(width)
        , height(height)
        , fineness(fineness)
        , pixels(size_t(columns()) * size_t(rows()))
    { }

    int columns() const { return width * fineness; }
    int rows() const { return height * fineness; }
    uint32_t& at(int column, int row) { return pixels[size_t(row) * size_t(columns()) + size_t(column)]; }
    uint32_t at(int column, int row) const { return pixels[size_t(row) * size_t(columns()) + size_t(column)]; }

    Picture cut(Box box) const;
    // Lays a part of the same fineness over this one.
    void put(const Picture& part, int x, int y);
};

// The fineness of all that has edges to see; what fills the screen with water does without.
inline constexpr int Fine = 2;

// The smallest box around all that shows within another; one empty pixel when nothing does.
Box inkOf(const Picture& picture, Box within);

// Between our pixels and cairo's, which keep blue in the lowest byte.
void swapRedAndBlue(std::vector<uint32_t>& pixels);

// The stage's own form: loads fastest, no loss.
std::string packed(const Picture& picture);

// For pictures that other programs read too.
std::string png(const Picture& picture);

// For large pictures without transparent parts: a tenth of the size; quality 0 to 100.
std::string webp(const Picture& picture, float quality);

}
