#pragma once

#include "data/ConfigRow.h"
#include "data/Ids.h"

class FishBowlConfig final : public ConfigRow<FishBowlConfig> {
public:
    using ConfigRow::ConfigRow;

    READ_PROPERTY(FishbowlID, FishbowlID, id) = number("FishbowlID");
    READ_PROPERTY(int, FishMaxCapacity, capacity) = number("FishMaxCapacity");
    // Experience from the star before to this one.
    READ_PROPERTY(int, StarExpNum1, star1) = number("StarExpNum1");
    READ_PROPERTY(int, StarExpNum2, star2) = number("StarExpNum2");
    READ_PROPERTY(int, StarExpNum3, star3) = number("StarExpNum3");
    // Stars in all bowls together that open this one.
    READ_PROPERTY(int, UnlockStarNum, unlockStars) = number("UnlockStarNum");
};
