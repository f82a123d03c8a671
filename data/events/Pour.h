#pragma once

#include <algorithm>

// Items won by playing go into an event's step as far as they fit; the rest waits for the next step. True when the step
// is full.
inline bool pour(int& waiting, int& shown, int& moved, int target)
{
    moved = std::min(waiting, target - shown);
    shown += moved;
    waiting -= moved;
    return shown >= target;
}
