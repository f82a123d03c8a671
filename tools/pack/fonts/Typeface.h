#pragma once

#include "tools/pack/Outline.h"

#include <ft2build.h>
#include FT_FREETYPE_H

namespace pack {

// A few font files that stand in for each other: every letter comes from the first one that has it.
class Typeface {
public:
    // Names as `Job::read` takes them, with spaces between. "file#2" is the third font of a collection; "file~.04"
    // makes its letters thicker and rounder by this share of the em.
    Typeface(Job& job, const std::string& files);
    ~Typeface();
    Typeface(const Typeface&) = delete;

    bool has(char32_t letter) const { return fontOf(letter); }

    // The shape of a text, its letters joined, stacked and kerned as its script asks.
    std::optional<Outline> outline(const std::u32string& text, float em, float spacing = 0);

private:
    struct Font {
        FT_Face face;
        float swell;
    };
    const Font* fontOf(char32_t letter) const;

    Job& m_job;
    FT_Library m_library = nullptr;
    std::vector<Font> m_fonts;
};

}
