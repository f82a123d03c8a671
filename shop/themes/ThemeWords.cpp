/*
 * Makes the price row, the bowl's picture and the gold counter for the theme popups.
 */
#include "shop/themes/ThemeWords.h"

#include "kit/Words.h"
#include "kit/counters/GoldSprite.h"

using namespace quorvane;
using namespace stage;

Placed<Node> themePrice(const CardThemeData* theme)
{
    return readingRow(8_px,
        { picture("ThemesLayer/coin.png"),
            digits(std::to_string(theme->getUnlockPrice()), "ThemesLayer/goldNum/", -3_px) });
}

Placed<Picture> themeBowl(CardThemesID theme)
{
    return picture(format("CommonResources/aquariumTop%d.png", int(theme)));
}

void showThemesGold(Popup* popup)
{
    Point corner = counterSpot(156_px, 52_px, 122_px);
    // The corner is a place in the window, but the counter hangs on the panel, so the place is
    // converted.
    put(GoldSprite::create(GoldSpFrom::Themes)).anchor(0.5f, 0.5f).on(popup->panel()).at(popup->inPanel(corner));
}
