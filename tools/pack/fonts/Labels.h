#pragma once

#include "tools/pack/Drawings.h"
#include "tools/pack/fonts/Typeface.h"

namespace pack {

constexpr float Capitals = 0.705f; // their height in ems
constexpr float LetterSpacing = 0.4f; // pixels

// Letters in the colours of a style, as a whole SVG document.
struct Label {
    std::string svg;
    Size size;
    float x = 0, y = 0; // where the start of the baseline lies in the picture
};

// Draws letters with drawings/label.svg. A style's words are `em` (pixels), `top` and `bottom` (ink), `line` (outline),
// `outline` and `drop` (its width and how far it hangs down, in shares of the em).
class LabelStyle {
public:
    LabelStyle(Job& job, const Words& words);

    float em() const { return value("em"); }
    bool outlined() const { return value("outline") > 0; }

    // Just large enough for the ink.
    Label glyph(const Outline& shape) const;

    // With the capitals in the middle of a box that is higher than they need: captions in all languages stand alike.
    Label caption(const Outline& shape) const;

    // As wide as the sign advances, so that counters are set as tight as texts; its outline reaches over the box.
    Label digit(const Outline& shape) const;

private:
    float value(const std::string& word) const { return numberIn(m_words, word); }
    Label draw(const Outline& shape, float left, float top, float right, float bottom) const;

    Words m_words;
    std::string m_drawing;
};

}
