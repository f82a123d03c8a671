#include "shop/themes/BuyThemesLayer.h"

#include "media/GameAnimationHelper.h"
#include "shop/themes/ThemeWords.h"

using namespace quorvane;

bool BuyThemesLayer::init(CardThemeData* theme)
{
    if (!ThemePopup::init(theme))
        return false;
    auto [width, height] = getVisibleSize();
    rig(GameAnimationType::AquariumUnlockLight, "idle_Blue").scale(0.7f).on(panel()).at(width / 2, height - 251_px);
    picture(theme->getFileName()).on(panel(), 2).at(width / 2, height - 228_px);
    themePrice(theme).on(panel(), 1).at(width / 2, height - 369_px);
    checkRefresView();
    return true;
}

void BuyThemesLayer::checkRefresView()
{
    if (theme()->getCardThemeStatus() == CardThemeStatus::ForSale)
        showBuyItemSprite(caption("Themes_Buy", LabelStyle::WhiteOnGreen).fit(240_px));
    else
        showSelectItemSprite();
}
