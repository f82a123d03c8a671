/*
 * Turns a decoration's height in the window into depth, stacking order and shade, and moves places
 * into the permitted area. The limits are taken from the window once, on construction, so another
 * window size needs a new object.
 */
#include "aquarium/DecorationFloor.h"

#include "kit/Words.h"
#include "stage/loop/View.h"

#include <algorithm>
#include <cmath>

using namespace quorvane;
using namespace stage;

static constexpr int FrontZ = 1000;
static constexpr float Bright = 255, Darkest = 100;
// Above the corners' lower edge.
static constexpr float HighestFoot = 62;

DecorationFloor::DecorationFloor()
{
    auto [width, height] = windowSize();
    m_width = width;
    m_lower = authored(270, 232);
    m_upper = height - notched(110_px, 180_px);
    m_corner = { 150_px, height - notched(410_px, 480_px) };
}

// Heights stop counting a quarter of the decoration's own height below the upper limit, which
// keeps depth() under 1.
float DecorationFloor::belowTop(float y, float height) const { return std::min(y, m_upper - height / 4); }
float DecorationFloor::aboveFront(float y, float height) const { return std::max(belowTop(y, height) - m_lower, 0.0f); }

float DecorationFloor::depth(float y, float height) const { return aboveFront(y, height) / (m_upper - m_lower); }
// One unit further up is one step further behind: 1000 at the lower limit, 800 when 200 above it,
// and never below 0.
int DecorationFloor::z(float y, float height) const { return std::max(int(FrontZ - aboveFront(y, height)), 0); }

Color DecorationFloor::shade(float y, float height) const
{
    float start = 300_px;
    float share = y <= start ? 0 : std::abs(belowTop(y, height) - start) / (m_upper - start);
    // Towards the blue of the water.
    float lost = share * (Bright - Darkest);
    // Red loses most and blue least. At a share of 0.5, lost is 77.5 and the colour is 177, 208,
    // 239.
    return { uint8_t(Bright - lost), uint8_t(Bright - 0.6f * lost), uint8_t(Bright - 0.2f * lost) };
}

Point DecorationFloor::within(Point place, Size size) const
{
    // The place is the foot, so the whole height must fit below the upper limit; otherwise the
    // foot is raised to the lower limit at least.
    float y = place.y + size.height > m_upper ? m_upper - size.height : std::max(place.y, m_lower);
    return outOfCorners({ std::clamp(place.x, 0.0f, m_width), y }, size.width);
}

Point DecorationFloor::outOfCorners(Point place, float width) const
{
    if (place.y < m_corner.y)
        return place;
    // Half the width is added so that the edge clears the corner, not just the middle: 150 and a
    // width of 80 give 190.
    if (place.x <= m_corner.x)
        place.x = m_corner.x + width / 2;
    else if (place.x >= m_width - m_corner.x)
        place.x = m_width - m_corner.x - width / 2;
    // This limit also holds between the corners, where x stays as it was.
    return { place.x, std::min(place.y, m_corner.y + HighestFoot) };
}
