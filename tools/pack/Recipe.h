#pragma once

#include "stage/base/Geometry.h"
#include "tools/pack/Words.h"

namespace pack {

using stage::Size;

// One entry of a list of drawings: what it is called, how large it is and how it is drawn.
struct Recipe {
    std::string name;
    Size size; // 0 for "auto", the drawing's own
    std::string text;
    std::string where; // "file:line", to begin a message with
    Words words = {}; // known to all its layers
};

// Reads a list of recipes, which content/README.md describes. Null after reporting a fault.
std::optional<std::vector<Recipe>> recipes(Job& job, const std::string& file);

}
