#pragma once

#include "data/ConfigRow.h"
#include "data/Ids.h"

using CardThemesID = int;
inline constexpr CardThemesID UnderseaWorld = 1, PirateTreasure = 2, CoralIsland = 3, Farm = 4, Temple = 5, Pyramid = 6;

// A card theme's row in the configuration.
class CardThemeConfig final : public ConfigRow<CardThemeConfig> {
public:
    using ConfigRow::ConfigRow;

    READ_PROPERTY(CardThemesID, CardThemesID, theme) = number("CardThemeID");
    // The bowl that the theme belongs to.
    READ_PROPERTY(FishbowlID, FishbowlID, bowl) = number("AquariumID");
    READ_PROPERTY(int, Price, price) = number("Price");
};
