#pragma once

#include <string>

namespace pack {

// Turns the hue of every colour in an SVG text by the same angle in degrees; saturation and lightness stay.
std::string turnHue(const std::string& svg, float degrees);

// Gives every colour in an SVG text the same value.
std::string paint(const std::string& svg, const std::string& colour);

}
