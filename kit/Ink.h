#pragma once

#include "stage/base/Geometry.h"

// Plain text on the paper of a panel.
inline constexpr stage::Color InkOnPaper { 60, 118, 175 };
