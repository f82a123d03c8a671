#pragma once

#include "data/events/CollectionData.h"
#include "events/Prize.h"

// What a filled step pays; nothing for an unknown type.
Prize stepPrize(CollectionBonusType type, int amount, int multiple);

// The turntable's pointer swings so many degrees to either side.
inline constexpr float PointerReach = 81;
int multipleAt(float degrees);

// What the level has collected so far, and each item that it still collects.
void multiplyLevelItems(CollectionData* collection, int multiple);
