#pragma once

#include "stage/base/Geometry.h"

namespace quorvane {

// How fast a finger still moves what it drags, when it lifts.
class FingerSpeed {
public:
    void begin();
    // What the last move of the finger has moved.
    void move(stage::Point way);
    // Points a second: the last move, over the time from its beginning until now.
    stage::Point lift() const;

private:
    stage::Point m_way;
    double m_time = 0;
    double m_timeBefore = 0;
};

}
