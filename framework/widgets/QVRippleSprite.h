#pragma once

#include "framework/widgets/QVRippleBuffer.h"
#include "stage/nodes/RipplePicture.h"

// The first bowl's background as water, on a grid of this cell size.
class QVRippleSprite : public stage::RipplePicture {
public:
    static QVRippleSprite* create(float step) { return stage::make<QVRippleSprite>(step); }
    bool init(float step);

    // A touch in window points.
    void doTouch(stage::Point point, float depth, float radius) { touch(ownPoint(point), depth, radius); }
    // As it is now.
    QVRipple::QVRippleBuffer* copySurface() const;
};
