#pragma once

#include "framework/core/Property.h"
#include "stage/base/Text.h"
#include "stage/nodes/Node.h"

// A white line of dashes through corners in the node's own space. The dashes can travel.
class QVDashLine : public stage::Node {
public:
    // Width in pixels, dash and gap in points; the speed is percent of a dash and its gap a second.
    static QVDashLine* create(
        stage::Point from, stage::Point to, float width, float length, float stipple, float speed);
    static QVDashLine* create(float width, float length, float stipple, float speed);

    void addPath(stage::Point point) { m_path.push_back(point); }
    void startAnimation() { setUpdating(true); }
    void stopAnimation() { setUpdating(false); }

    void update(float seconds) override;
    void draw(stage::Canvas& canvas, const stage::Paint& paint) override;

    PROPERTY(float, Width, m_width) = 1;
    PROPERTY(float, Length, m_length) = 0;
    PROPERTY(float, Stipple, m_gap) = 0;
    PROPERTY(float, Speed, m_speed) = 0;

private:
    std::vector<stage::Point> m_path;
    // Where the path begins in a dash and its gap, in percent.
    float m_phase = 0;
};

// A place on a grid and a direction, from a text like "3,4,1".
class QVDashLinePos : public stage::Object {
public:
    static QVDashLinePos* create(stage::Text* text) { return stage::make<QVDashLinePos>(text); }
    bool init(stage::Text* text);

    READ_PROPERTY(int, Row, m_row) = 0;
    READ_PROPERTY(int, Col, m_column) = 0;
    READ_PROPERTY(int, Direction, m_direction) = 0;
};
