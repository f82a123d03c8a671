/*
 * Shows a theme's cards in front of a turning light, with the price on a plate below and one
 * button. The base checks the theme and prepares the popup first; the button is then chosen from
 * the theme's status.
 */
#include "shop/themes/BuyThemesLayer.h"

#include "media/GameAnimationHelper.h"
#include "media/GameAnimationType.h"
#include "shop/themes/ThemeWords.h"

using namespace quorvane;
using namespace stage;

bool BuyThemesLayer::init(CardThemeData* theme)
{
    if (!ThemePopup::init(theme))
        return false;
    Point cards = stageMiddle() + Point { 0, 30_px };
    rig(GameAnimationType::AquariumUnlockLight, "idle_Blue").scale(0.7f).on(panel()).at(cards);
    picture(theme->getFileName()).on(panel(), 2).at(cards);
    auto plate = picture("ThemesLayer/priceBG.png").cascadingOpacity().on(panel(), 2).at(cards - Point { 0, 214_px });
    themePrice(theme).on(plate).within(0.5f, 0.53f);
    checkRefresView();
    return true;
}

void BuyThemesLayer::checkRefresView()
{
    // Asked anew at each call, so a changed status changes the button. Any status other than
    // ForSale gets the select button.
    if (theme()->getCardThemeStatus() == CardThemeStatus::ForSale)
        showBuyItemSprite(caption("Themes_Buy", LabelStyle::WhiteOnGreen).fit(240_px));
    else
        showSelectItemSprite();
}
