#pragma once

#include "kit/popups/Popup.h"

// The bar at the top of a screen that fills the window, on its panel. Without a notch a third of it is out of sight.
quorvane::Placed<stage::Node> topBar(Popup* screen, int z);
// The height of what stands on it, in the window.
float topBarLine();
