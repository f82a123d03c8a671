/*
 * Wraps a centred Arial label in a placing handle and builds text buttons from that same label, so
 * both can be positioned by chained calls.
 */
#pragma once

#include "framework/widgets/Placing.h"
#include "stage/nodes/MenuItem.h"

// The developer's screens write in the stage's default font.

inline quorvane::Placed<stage::FontLabel> plainText(std::string_view text, float size)
{
    return quorvane::put(stage::FontLabel::create("Arial", size, text, stage::Align::Centre)).anchor(0.5f, 0.5f);
}

inline quorvane::Placed<stage::LabelItem> plainButton(std::string_view text, float size, stage::Callback pressed)
{
    return stage::LabelItem::create(plainText(text, size), std::move(pressed));
}
