#pragma once

#include "data/events/FrogData.h"

inline constexpr int TopFrogCell = 10;

// A video has been watched. In one step: pays the cell on offer, offers the next, and starts its wait; the last cell
// ends the day. Null when the pack has paid the cell meanwhile.
const FrogCellData* payFrogCell();
