#pragma once

#include "kit/popups/Popup.h"

// What several of the aquarium's screens are furnished with.

// The bar at the top of a screen that fills the window, on its panel. Without a notch a third of it is out of sight.
quorvane::Placed<stage::Node> topBar(Popup* screen, int z);
// The height of what stands on it, in the window.
float topBarLine();
// The fish shop's bar with its name; answers the awning that hangs from it.
quorvane::Placed<stage::Node> shopFront(Popup* screen, int z);
// When a screen opens.
stage::Step awningFlap();
// Where the counter stands on that bar, in the window.
stage::Point shopCounterPlace();

// The word "new" on a label as long as it is.
quorvane::Placed<stage::Node> newBadge();

// Scales a thing so that it just fits the room, but to no more than `largest`.
quorvane::Placed<stage::Node> fitted(stage::Node* thing, stage::Size room, float largest = 1);

// Two texts with a number between them, and a space on each side of it.
std::string numberBetween(std::string_view beforeId, int number, std::string_view afterId);

// "+12" and "-12" as a sale shows them.
quorvane::Placed<quorvane::QVLabelSpriteFrame> gain(int amount);
quorvane::Placed<quorvane::QVLabelSpriteFrame> loss(int amount);
