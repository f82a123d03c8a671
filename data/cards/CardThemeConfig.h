#pragma once

#include "data/ConfigRow.h"
#include "data/Ids.h"

// A card theme's row in the configuration.
class CardThemeConfig final : public ConfigRow<CardThemeConfig> {
public:
    using ConfigRow::ConfigRow;

    READ_PROPERTY(CardThemesID, CardThemesID, theme) = number("CardThemeID");
    // The bowl that the theme belongs to.
    READ_PROPERTY(FishbowlID, FishbowlID, bowl) = number("AquariumID");
    READ_PROPERTY(int, Price, price) = number("Price");
};
