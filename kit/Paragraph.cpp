#include "kit/Paragraph.h"

#include "kit/EvenLines.h"

using namespace quorvane;

Placed<QVLabelBMFont> paragraph(std::string_view textId, LabelStyle style, float width, float scale, float spacing)
{
    return evenLines(caption(textId, style).lines(width / scale, spacing), width / scale)
        .scale(scale)
        .fit(width / scale);
}
