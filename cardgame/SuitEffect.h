#pragma once

#include "framework/widgets/Placing.h"
#include "stage/skeleton/SkeletonNode.h"

// What a card sets off as it lands on a suit pile: the sound for so many in a row, and a burst that removes itself.
quorvane::Placed<stage::SkeletonNode> suitEffect(int combo);
