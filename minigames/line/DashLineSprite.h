#pragma once

#include "framework/core/Property.h"
#include "stage/nodes/DrawNode.h"

// A straight line of white dashes that shine on the water.
class DashLineSprite : public stage::DrawNode {
public:
    static DashLineSprite* create(float radius) { return stage::make<DashLineSprite>(radius); }
    void init(float radius);

    // Replaces the line. One no longer than a dash is not drawn.
    void updateDrawPos(stage::Point from, stage::Point to);

    // Half a dash's thickness, from the next line on.
    PROPERTY(float, LineRadius, m_radius) = 0;
};
