#pragma once

#include "stage/nodes/Layer.h"

namespace stage {

// One colour over its size. Its alpha is its opacity.
class ColorLayer : public Layer {
public:
    static ColorLayer* create(ColorAlpha color);
    static ColorLayer* create(ColorAlpha color, Size size);
    void init(ColorAlpha color, Size size);
    void draw(Canvas& canvas, const Paint& paint) override;
};

}
