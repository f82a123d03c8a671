#pragma once

#include "data/ConfigRow.h"
#include "data/Ids.h"
#include "stage/base/Geometry.h"

class FishConfig final : public ConfigRow<FishConfig> {
public:
    using ConfigRow::ConfigRow;

    stage::Size getFishSizeConfig() const { return { width, height }; }
    // The id of its name in the game's texts.
    std::string getTextKeyStr() const { return stage::format("Fish%d", id); }

    READ_PROPERTY(FishID, FishID, id) = number("FishID");
    // The bowl with which a rare fish opens.
    READ_PROPERTY(FishbowlID, UnlockFishbowlID, unlockBowl) = number("UnlockFishbowlID");
    READ_PROPERTY(int, UnlockLevel, unlockLevel) = number("UnlockLevel");
    // In gold, shells (rare fish) or crystals (map events).
    READ_PROPERTY(int, Price, price) = number("Price");
    // Experience for the bowl that it lives in.
    READ_PROPERTY(int, BonusExpNum, experience) = number("BonusExpNum");
    READ_PROPERTY(float, Width, width) = number("Width");
    READ_PROPERTY(float, Height, height) = number("Height");
};
