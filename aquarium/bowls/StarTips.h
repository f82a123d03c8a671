#pragma once

#include "data/aquarium/FishbowlData.h"
#include "framework/widgets/Placing.h"

// The bubble that tells what a bowl's next star needs and brings, or that it has them all. Its anchor is its tail,
// which is near its left end unless it hangs at the window's right.
quorvane::Placed<stage::Picture> starTips(const FishbowlData* bowl, bool atTheRight);
