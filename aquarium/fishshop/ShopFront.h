#pragma once

#include "kit/popups/Popup.h"

// The top of the fish shop's screens: a bar with its name; answers the awning that hangs from it.
quorvane::Placed<stage::Node> shopFront(Popup* screen, int z);
// When a screen opens.
stage::Step awningFlap();
// Where the counter stands on that bar, in the window.
stage::Point shopCounterPlace();
