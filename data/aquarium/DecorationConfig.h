#pragma once

#include "data/ConfigRow.h"
#include "data/Ids.h"
#include "stage/base/Geometry.h"

class DecorationConfig final : public ConfigRow<DecorationConfig> {
public:
    using ConfigRow::ConfigRow;

    stage::Size getDecorationSizeConfig() const { return { width, height }; }

    // Saves say "DecorationsID".
    READ_PROPERTY(DecorationsID, DecorationsID, id) = number("DecorationID");
    READ_PROPERTY(int, UnlockLevel, unlockLevel) = number("UnlockLevel");
    // In gold, or crystals (map events).
    READ_PROPERTY(int, Price, price) = number("Price");
    // Experience for the bowl that it stands in.
    READ_PROPERTY(int, BonusExpNum, experience) = number("BonusExpNum");
    READ_PROPERTY(float, Widht, width) = number("Width");
    READ_PROPERTY(float, Height, height) = number("Height");
};
