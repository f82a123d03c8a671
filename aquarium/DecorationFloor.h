#pragma once

#include "stage/base/Geometry.h"

// Where decorations may stand in the window, and the depth that their height there stands for: the higher, the smaller,
// the darker and the further behind. Places are those of a decoration's foot; `height` is its own, unscaled.
class DecorationFloor {
public:
    DecorationFloor();

    // 0 at the lower limit, towards 1 at the upper one.
    float depth(float y, float height) const;
    int z(float y, float height) const;
    stage::Color shade(float y, float height) const;

    // The height at which a bought one lands: on the sand, whatever the window's height.
    float landing() const { return m_lower + 15; }
    // Where one of this size on the screen comes to stand when it is let go.
    stage::Point within(stage::Point place, stage::Size size) const;
    // The upper corners belong to the hub's buttons.
    stage::Point outOfCorners(stage::Point place, float width) const;

private:
    float belowTop(float y, float height) const;
    float aboveFront(float y, float height) const;

    float m_width;
    float m_lower;
    float m_upper;
    stage::Point m_corner;
};
