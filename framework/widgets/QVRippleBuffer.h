#pragma once

#include "stage/base/Object.h"

#include <vector>

namespace QVRipple {

// The heights of a water's surface at the points of its grid, row by row from the top.
class QVRippleBuffer final : public stage::Object {
public:
    static QVRippleBuffer* create() { return stage::pooled(new QVRippleBuffer); }

    std::vector<std::vector<float>> rows;
};

}
