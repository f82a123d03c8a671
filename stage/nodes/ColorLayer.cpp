/*
 * Fills a layer with one colour, which init() splits into the node's colour and opacity; draw()
 * gets both back through the paint.
 */
#include "stage/nodes/ColorLayer.h"

#include "stage/draw/Canvas.h"
#include "stage/loop/View.h"

namespace stage {

ColorLayer* ColorLayer::create(ColorAlpha color) { return create(color, windowSize()); }
ColorLayer* ColorLayer::create(ColorAlpha color, Size size) { return make<ColorLayer>(color, size); }

void ColorLayer::init(ColorAlpha color, Size size)
{
    Layer::init();
    setColor(color.solid());
    setOpacity(color.a);
    setContentSize(size);
}

void ColorLayer::draw(Canvas& canvas, const Paint& paint) { canvas.fill(paint, bounds()); }

}
