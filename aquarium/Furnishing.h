#pragma once

#include "kit/Ink.h"
#include "kit/popups/Popup.h"

// What several of the aquarium's screens are furnished with.

// The bar at the top of a screen that fills the window, on its panel. Without a notch a third of it is out of sight.
quorvane::Placed<stage::Node> topBar(Popup* screen, int z);
// The fish shop's awning in the same place, and how it flaps when a screen opens.
quorvane::Placed<stage::Node> awning(Popup* screen, int z);
stage::Step awningFlap();
// Where the counter hangs on it, in the window.
stage::Point shopCounterPlace();

// A text that wraps at this width on the screen. What cannot wrap shrinks instead.
quorvane::Placed<quorvane::QVLabelBMFont> paragraph(
    std::string_view textId, quorvane::LabelStyle style, float width, float scale = 1, float spacing = 0);
// Two texts with a number between them, and a space on each side of it.
std::string numberBetween(std::string_view beforeId, int number, std::string_view afterId);

// "+12" and "-12" as a sale shows them.
quorvane::Placed<quorvane::QVLabelSpriteFrame> gain(int amount);
quorvane::Placed<quorvane::QVLabelSpriteFrame> loss(int amount);
// An amount with the picture of what it counts behind it.
quorvane::Placed<stage::Node> amountOf(stage::Node* amount, std::string_view icon, float gapShare = 0.05f);
