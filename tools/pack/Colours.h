#pragma once

#include <string>

namespace pack {

// Turns the hue of every colour in an SVG text by the same angle in degrees; saturation and lightness stay.
std::string turnHue(const std::string& svg, float degrees);

// Turns every colour into silver of the same lightness.
std::string silver(const std::string& svg);

// Gives every colour in an SVG text the same value.
std::string paint(const std::string& svg, const std::string& colour);

}
