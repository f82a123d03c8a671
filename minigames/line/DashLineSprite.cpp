/*
 * Redraws the whole line on each update, placing dashes by length from the start.
 */
#include "minigames/line/DashLineSprite.h"

using namespace stage;

static constexpr float Dash = 15, Gap = 15;

void DashLineSprite::init(float radius)
{
    m_radius = radius;
    setBlend(Blend::Add);
}

void DashLineSprite::updateDrawPos(Point from, Point to)
{
    clear();
    float length = from.distanceTo(to);
    if (length <= Dash)
        return;
    for (float start = 0; start < length; start += Dash + Gap) {
        // The last dash is cut at the end: a length of 40 gives 0 to 15 and 30 to 40.
        float end = std::min(start + Dash, length);
        drawSegment(from.towards(to, start / length), from.towards(to, end / length), m_radius, { 1, 1, 1, 1 });
    }
}
