#pragma once

#include "tools/pack/Packer.h"

#include <optional>

namespace pack {

// Makes the bitmap fonts of content/fonts/ with the letters that content/texts/ uses, and copies the font files.
void addFonts(Packer& packer);

// The font files that draw a language, for a `Typeface`. `thickness` is 800 or 900.
std::optional<std::string> fontFiles(Job& job, const std::string& language, const std::string& thickness = "900");

}
