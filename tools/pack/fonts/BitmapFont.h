#pragma once

#include "tools/pack/fonts/Labels.h"

#include <sstream>

namespace pack {

// A bitmap font in the making: the letters of one style on one picture, and the text that tells where they lie.
class BitmapFont {
public:
    // `words` as LabelStyle takes them, `files` as Typeface does.
    BitmapFont(Job& job, const std::string& name, Words words, const std::string& files);

    // Adds a sign that shows these letters: itself, or a cluster.
    bool add(char32_t sign, const std::u32string& letters);

    // Moves two signs that stand side by side as near as the font's designer meant.
    void kern(char32_t left, char32_t right);

    bool write();

private:
    struct Glyph {
        char32_t sign;
        float x, y; // from the pen on the baseline to the picture's corner
        Picture picture;
    };
    bool draw(char32_t sign, const Label& label);

    Job& m_job;
    std::string m_name;
    Typeface m_typeface;
    LabelStyle m_whole, m_silhouette, m_ink;
    std::map<char32_t, float> m_advances;
    std::vector<Glyph> m_glyphs;
    std::ostringstream m_kernings;
};

}
