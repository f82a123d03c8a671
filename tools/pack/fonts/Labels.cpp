/*
 * Turns the outline of some letters into an SVG document by filling the places of a drawing with
 * the style's words and the measures of the shape. The public methods differ only in the box they
 * choose round the letters; a shared last step rounds it to whole pixels and fills the drawing.
 * Coordinates count from the start of the baseline, with y growing downwards, so capitals lie at
 * negative heights.
 */
#include "tools/pack/fonts/Labels.h"

#include <algorithm>
#include <cmath>

namespace pack {

LabelStyle::LabelStyle(Job& job, const Words& words)
    : m_words(words)
{
    // A missing word is reported, but the style is still built, and the word then counts as 0
    // wherever a number is read.
    for (const char* word : { "em", "top", "bottom", "line", "outline", "drop" })
        if (!words.contains(word))
            job.fail("a label style lacks the word '" + std::string(word) + "'");
    if (const std::string* file = job.read("drawings/label.svg"))
        m_drawing = file->substr(file->find("<svg"));
}

Label LabelStyle::glyph(const Outline& shape) const
{
    // A stroke lies half inside and half outside the shape, hence the division. With em 40,
    // outline 0.1, drop 0.05 and no swell, the box grows by 2 on each side and by 2 more below.
    float edge = (value("outline") * em() + shape.swell) / 2, drop = value("drop") * em();
    return draw(shape, shape.left - edge, shape.top - edge, shape.right + edge, shape.bottom + edge + drop);
}

Label LabelStyle::caption(const Outline& shape) const
{
    float edge = (value("outline") * em() + shape.swell) / 2, drop = value("drop") * em();
    // The middle of the capitals, moved down by half the drop: (2 - 28.2) / 2 = -13.1 for em 40
    // and drop 0.05. The box reaches equally far up and down from there, at least 1.3 em in all,
    // and grows only for taller ink.
    float middle = (drop - Capitals * em()) / 2;
    float half = std::max({ 0.65f * em(), middle - shape.top + edge, shape.bottom + edge + drop - middle });
    return draw(shape, shape.left - edge, middle - half, shape.right + edge, middle + half);
}

Label LabelStyle::digit(const Outline& shape) const
{
    float middle = (value("drop") - Capitals) / 2 * em();
    return draw(shape, -1, middle - em() / 2, shape.advance + 1, middle + em() / 2);
}

Label LabelStyle::draw(const Outline& shape, float left, float top, float right, float bottom) const
{
    Label label;
    // Rounding outwards keeps the ink inside and puts the baseline start on a whole pixel. From
    // -2.3 to 20.4, x becomes 3 and the width 24.
    label.x = -std::floor(left);
    label.y = -std::floor(top);
    label.size = { std::ceil(right) + label.x, std::ceil(bottom) + label.y };
    auto filled = m_words;
    filled["label"] = shape.path;
    filled["x"] = std::to_string(label.x);
    filled["y"] = std::to_string(label.y);
    filled["width"] = std::to_string(label.size.width);
    filled["height"] = std::to_string(label.size.height);
    filled["cap"] = std::to_string(Capitals * em());
    filled["weight"] = std::to_string(value("outline") * em() + shape.swell);
    filled["swell"] = std::to_string(shape.swell);
    filled["drop"] = std::to_string(value("drop") * em());
    // The callback answers with a string for each place, never null, so the result can be taken
    // without a check.
    label.svg = *fillPlaces(m_drawing, [&](const std::string& place) { return wordIn(filled, place); });
    return label;
}

}
