#pragma once

#include "stage/base/Geometry.h"

// The warm brown of all plain text on paper: panels, bubbles, tips.
inline constexpr stage::Color InkOnPaper { 107, 61, 30 };

// What dims the screen behind a popup or a guide: black would turn the sand to mud.
constexpr stage::ColorAlpha deepWater(uint8_t alpha = 0) { return { 0, 24, 132, alpha }; }
