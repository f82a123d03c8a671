#include "shop/themes/ThemesDiplayLayer.h"

#include "shop/themes/ThemeWords.h"

using namespace quorvane;

bool ThemesDiplayLayer::init(CardThemeData* theme)
{
    if (!ThemePopup::init(theme))
        return false;
    auto [width, height] = getVisibleSize();
    picture(theme->getDetailFileName()).on(panel()).at(width / 2, height - 260_px);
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
