#include "tools/pack/Colours.h"

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <functional>

namespace pack {

// Calls `change` for every "#rgb" and "#rrggbb" that is the whole value of an attribute; links to ids are left alone.
static std::string eachColour(const std::string& svg, const std::function<std::string(int r, int g, int b)>& change)
{
    std::string out;
    size_t from = 0;
    for (size_t at; (at = svg.find("=\"#", from)) != std::string::npos;) {
        size_t start = at + 2, end = svg.find('"', start);
        out.append(svg, from, start - from);
        std::string value = svg.substr(start, end - start);
        bool link = svg.compare(at - 4, 4, "href") == 0;
        if (!link && value.size() == 4)
            value = { '#', value[1], value[1], value[2], value[2], value[3], value[3] };
        int rgb = 0;
        if (!link && value.size() == 7 && std::sscanf(value.c_str(), "#%x", reinterpret_cast<unsigned*>(&rgb)) == 1)
            value = change(rgb >> 16, rgb >> 8 & 255, rgb & 255);
        out += value;
        from = end;
    }
    return out.append(svg, from);
}

static std::string colourText(int r, int g, int b)
{
    char text[8];
    std::snprintf(text, sizeof text, "#%02x%02x%02x", r & 255, g & 255, b & 255);
    return text;
}

std::string turnHue(const std::string& svg, float degrees)
{
    return eachColour(svg, [degrees](int r, int g, int b) {
        float high = float(std::max({ r, g, b })), low = float(std::min({ r, g, b })), span = high - low;
        float hue = 0;
        if (span > 0)
            hue = high == float(r) ? float(g - b) / span
                : high == float(g) ? 2 + float(b - r) / span
                                   : 4 + float(r - g) / span;
        hue += degrees / 60;
        // Each channel climbs to `high`, stays for a third of the circle and falls back to `low`.
        auto channel = [&](float shift) {
            float k = std::fmod(hue + shift + 12, 6.f);
            return int(std::lround(high - span * std::clamp(std::min(k, 4 - k), 0.f, 1.f)));
        };
        return colourText(channel(5), channel(3), channel(1));
    });
}

std::string silver(const std::string& svg)
{
    return eachColour(svg, [](int r, int g, int b) {
        // Gold is light to the eye where its blue is low; a mean of all three would come out dull.
        int light = std::min(255, (r * 5 + g * 4 + b) / 10 + 12);
        return colourText(light * 86 / 100, light * 92 / 100, light);
    });
}

std::string paint(const std::string& svg, const std::string& colour)
{
    return eachColour(svg, [&colour](int, int, int) { return colour; });
}

}
