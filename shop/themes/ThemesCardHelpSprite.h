#pragma once

#include "data/cards/CardThemeData.h"
#include "stage/nodes/Node.h"

// Posted with the theme's number as a QVNumber.
inline constexpr char kThemesCardTouchVaild[] = "ThemesCardTouchVaild";

// The magnifier on a theme's cell. The cell does not feel its touches.
class ThemesCardHelpSprite : public stage::Node {
public:
    static ThemesCardHelpSprite* create(CardThemesID theme) { return stage::make<ThemesCardHelpSprite>(theme); }
    void init(CardThemesID theme);

    READ_PROPERTY(CardThemesID, CardThemesID, m_theme) = UnderseaWorld;
};
