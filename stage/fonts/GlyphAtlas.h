#pragma once

#include "stage/draw/Texture.h"

#include <cstdint>
#include <vector>

namespace stage {

// The shapes of one letter: how much of each pixel it covers, rows from the top.
struct Mask {
    int width = 0;
    int height = 0;
    std::vector<uint8_t> cover;
};

// Letters drawn from font files, white on shared textures, so that texts of different fonts and sizes go out together.
class GlyphAtlas {
public:
    static GlyphAtlas& shared();

    struct Spot {
        // Null when the letter is larger than a page.
        Ref<Texture> page;
        Point corners[4];
    };
    Spot add(const Mask& mask);

private:
    Ref<Texture> m_page;
    // The row that is being filled.
    int m_x = 0;
    int m_y = 0;
    int m_rowHeight = 0;
};

}
