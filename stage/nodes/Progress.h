#pragma once

#include "stage/draw/Canvas.h"
#include "stage/draw/Sheets.h"
#include "stage/nodes/Node.h"

namespace stage {

// A picture of which 0 to 100 percent are uncovered.
class Progress : public Node {
public:
    Progress() { setAnchor({ 0.5f, 0.5f }); }
    bool init(Frame* frame);

    void setPercentage(float percentage);

protected:
    // 0 to 1
    float share() const { return m_percentage / 100; }
    Ref<Frame> m_frame;

private:
    float m_percentage = 0;
};

// Clockwise from the top. The node's rotation moves the start, and a mirrored node uncovers the other way round.
class RadialProgress : public Progress {
public:
    static RadialProgress* create(std::string_view name) { return make<RadialProgress>(findFrame(name)); }
    void draw(Canvas& canvas, const Paint& paint) override;
};

// A bar that grows from its midpoint, a fraction of the size. The rate says for each axis how much of it the progress
// takes: 0 leaves it whole.
class BarProgress : public Progress {
public:
    static BarProgress* create(std::string_view name) { return make<BarProgress>(findFrame(name)); }
    void setMidpoint(Point fraction) { m_midpoint = fraction; }
    void setRate(Point rate) { m_rate = rate; }
    void draw(Canvas& canvas, const Paint& paint) override;

private:
    Point m_midpoint { 0.5f, 0.5f };
    Point m_rate { 1, 1 };
};

}
