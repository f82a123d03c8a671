#pragma once

#include <vector>

namespace pack {

struct Box {
    int x = 0, y = 0, width = 0, height = 0;
};

// Places boxes side by side without overlaps, `gap` pixels apart and away from the edge, on an area as small as it
// finds. Answers the area's size.
Box layOut(std::vector<Box>& boxes, int gap = 2);

}
