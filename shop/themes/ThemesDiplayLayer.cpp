/*
 * Shows one theme's detail picture and picks the button by the status in its record, which
 * checkRefresView() reads anew on each call: locked, for sale at its price, or owned.
 */
#include "shop/themes/ThemesDiplayLayer.h"

#include "shop/themes/ThemeWords.h"

using namespace quorvane;

bool ThemesDiplayLayer::init(CardThemeData* theme)
{
    if (!ThemePopup::init(theme))
        return false;
    picture(theme->getDetailFileName()).on(panel()).at(stageMiddle());
    checkRefresView();
    return true;
}

void ThemesDiplayLayer::checkRefresView()
{
    switch (theme()->getCardThemeStatus()) {
    case CardThemeStatus::Locked:
        showOkItemSprite();
        break;
    case CardThemeStatus::ForSale:
        showBuyItemSprite(themePrice(theme()));
        break;
    case CardThemeStatus::Owned:
        showSelectItemSprite();
        break;
    }
}
