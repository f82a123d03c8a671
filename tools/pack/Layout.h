#pragma once

#include "tools/pack/Picture.h"

namespace pack {

// Places boxes side by side without overlaps, `gap` pixels apart and away from the edge, on an area as small as it
// finds. Answers the area's size.
Box layOut(std::vector<Box>& boxes, int gap = 2);

}
