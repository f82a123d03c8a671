#pragma once

#include "tools/pack/Picture.h"

namespace pack {

// Places boxes side by side without overlaps, `gap` pixels apart and away from the edge, on an area as small as it
// finds, at most 2048 wide. Answers the area's size; 0 when they do not fit.
Box layOut(std::vector<Box>& boxes, int gap = 2, int highest = 4096);

}
