#pragma once

#include "stage/nodes/Layer.h"

namespace stage {

// From one colour and alpha to another along a direction; (0, 1) has the first colour at the bottom.
class GradientLayer : public Layer {
public:
    static GradientLayer* create(ColorAlpha from, ColorAlpha to, Point direction = { 0, -1 });
    bool init(ColorAlpha from, ColorAlpha to, Point direction);
    void draw(Canvas& canvas, const Paint& paint) override;

private:
    ColorAlpha m_from;
    ColorAlpha m_to;
    Point m_direction;
};

}
