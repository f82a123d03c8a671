#pragma once

#include "framework/core/Property.h"

namespace stage {
class Dictionary;
}

using CardThemesID = int;
inline constexpr CardThemesID UnderseaWorld = 1, PirateTreasure = 2, CoralIsland = 3, Farm = 4, Temple = 5, Pyramid = 6;

// A card theme's row in the configuration.
class CardThemeConfig final : public stage::Object {
public:
    // Null for a null row.
    static CardThemeConfig* create(const stage::Dictionary* row);

    READ_PROPERTY(CardThemesID, CardThemesID, theme) = 0;
    // The bowl that the theme belongs to.
    READ_PROPERTY(int, FishbowlID, bowl) = 0;
    READ_PROPERTY(int, Price, price) = 0;
};
