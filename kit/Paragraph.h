#pragma once

#include "framework/widgets/Placing.h"
#include "kit/Ink.h"

// A text in even lines that take at most this width on the screen. What cannot wrap shrinks instead.
quorvane::Placed<quorvane::QVLabelBMFont> paragraph(
    std::string_view textId, quorvane::LabelStyle style, float width, float scale = 1, float spacing = 0);
