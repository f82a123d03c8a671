// Stands in until Canvas.cpp lands: delete this file with it.
#include "stage/draw/Canvas.h"

namespace stage {
const Blend Blend::Normal { 1, 0x0303 };
Lens Lens::after(const Lens&) const { return {}; }
Lens Lens::after(const Transform&) const { return {}; }
void Canvas::quad(const Paint&, const Texture*, const Rect&, const Point (&)[4], Blend) { }
}
