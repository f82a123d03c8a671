#pragma once

#include "stage/draw/Pixels.h"

#include <span>

namespace desktop {

// Each pixel is the mean of so many times so many.
stage::Pixels shrunk(stage::Pixels picture, int times);

// Pictures of one size in rows, side by side. Those that do not fit go to "FILE-2.png" and so on.
bool writeSheets(const std::string& file, std::span<const stage::Pixels> pictures, int columns, int rows);

}
