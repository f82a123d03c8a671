#pragma once

#include "stage/base/Geometry.h"
#include "stage/base/Object.h"

#include <span>
#include <string_view>
#include <vector>

namespace stage {

class Canvas;
struct Paint;

// The colours of a text set from a font file, and what lies below it. All lengths in points.
struct TextLook {
    ColorAlpha color;
    ColorAlpha shadow { 0, 0, 0, 0 };
    Point shadowOffset;
    float shadowBlur = 0;
    ColorAlpha outline { 0, 0, 0, 0 };
    float outlineWidth = 0;
};

// Letters of one design and size, as a label needs them.
class Typeface : public Object {
public:
    struct Letter {
        // Left end at the top of its line.
        Point pen;
        unsigned glyph;
        // How far it moves the pen.
        float advance;
    };

    // The size of its letters, and from one line to the next.
    virtual float em() const = 0;
    virtual float lineHeight() const = 0;
    // How far each character moves the pen, with so much space behind it; 0 for marks and for what the font lacks.
    virtual void measure(std::u32string_view text, float spacing, std::vector<float>& advances) = 0;
    // Appends the letters of one line as they stand from left to right, the first at the place given.
    virtual void write(std::u32string_view line, Point start, float spacing, std::vector<Letter>& letters) = 0;
    virtual void draw(Canvas& canvas, const Paint& paint, std::span<const Letter> letters, const TextLook& look) = 0;
};

}
