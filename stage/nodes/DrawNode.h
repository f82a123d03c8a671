#pragma once

#include "stage/draw/Canvas.h"
#include "stage/nodes/Node.h"

namespace stage {

// Lines drawn in code, in the node's own space. The node's opacity and colour apply on top.
class DrawNode : public Node {
public:
    static DrawNode* create() { return make<DrawNode>(); }

    void clear() { m_segments.clear(); }
    // With round ends.
    void drawSegment(Point from, Point to, float radius, FloatColor color)
    {
        m_segments.push_back({ from, to, radius, color });
    }

    void setBlend(Blend blend) { m_blend = blend; }
    Blend getBlend() const { return m_blend; }

    void draw(Canvas& canvas, const Paint& paint) override;

private:
    struct Segment {
        Point from;
        Point to;
        float radius;
        FloatColor color;
    };
    std::vector<Segment> m_segments;
    Blend m_blend = Blend::Normal;
};

}
