#pragma once

#include "framework/widgets/Placing.h"
#include "kit/Ink.h"

// A text in as few lines as this width on the screen allows. They are alike in length, so that no word stands alone on
// the last one, and a second sentence begins a line where it can. What cannot wrap shrinks instead.
quorvane::Placed<quorvane::QVLabelBMFont> paragraph(
    std::string_view textId, quorvane::LabelStyle style, float width, float scale = 1, float spacing = 0);
// The same for a label that you have made yourself.
quorvane::Placed<quorvane::QVLabelBMFont> paragraph(
    quorvane::QVLabelBMFont* words, float width, float scale = 1, float spacing = 0);
