/*
 * Packs letter masks in rows, left to right and top to bottom, onto a shared square texture, and
 * hands back where each one lies. When a page is full a new one takes its place; spots given out
 * earlier hold the old page by their own reference.
 */
#include "stage/fonts/GlyphAtlas.h"

#include <algorithm>

namespace stage {

static constexpr int PageSize = 1024;
// Keeps a letter's filtered edge clear of its neighbours.
static constexpr int Gap = 1;

GlyphAtlas& GlyphAtlas::shared()
{
    static auto* atlas = new GlyphAtlas;
    return *atlas;
}

GlyphAtlas::Spot GlyphAtlas::add(const Mask& mask)
{
    int width = mask.width + 2 * Gap, height = mask.height + 2 * Gap;
    if (width > PageSize || height > PageSize)
        return {};
    // With 1015 pixels of the row used, a letter 12 wide with its gaps would end at 1027, so it
    // opens a new row below the tallest letter of this one.
    if (m_x + width > PageSize) {
        m_x = 0;
        m_y += m_rowHeight;
        m_rowHeight = 0;
    }
    if (!m_page || m_y + height > PageSize) {
        m_page
            = Ref<Texture>::adopt(new Texture({ PageSize, PageSize, std::vector<uint8_t>(PageSize * PageSize * 4) }));
        m_x = m_y = m_rowHeight = 0;
    }

    Pixels pixels { width, height, std::vector<uint8_t>(size_t(width) * height * 4) };
    for (int y = 0; y < mask.height; ++y) {
        for (int x = 0; x < mask.width; ++x)
            std::fill_n(&pixels.rgba[(size_t(y + Gap) * width + x + Gap) * 4], 4, mask.cover[y * mask.width + x]);
    }
    m_page->put(m_x, m_y, pixels);

    auto place = [this](int x, int y) { return Point { float(m_x + Gap + x), float(m_y + Gap + y) } / PageSize; };
    Spot spot { m_page, { place(0, mask.height), place(mask.width, mask.height), place(0, 0), place(mask.width, 0) } };
    m_x += width;
    m_rowHeight = std::max(m_rowHeight, height);
    return spot;
}

}
