#pragma once

#include "stage/nodes/Label.h"

namespace stage {

// Counts the frames that it is drawn in, and says how many there are a second.
class FrameRate : public Label {
public:
    static FrameRate* create() { return make<FrameRate>(); }
    bool init();
    void draw(Canvas& canvas, const Paint& paint) override;

private:
    int m_frames = 0;
    double m_since = 0;
};

}
