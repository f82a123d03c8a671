#pragma once

#include "stage/base/Geometry.h"

// The warm brown of all plain text on paper: panels, bubbles, tips.
inline constexpr stage::Color InkOnPaper { 107, 61, 30 };
