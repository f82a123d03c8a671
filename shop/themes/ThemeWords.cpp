#include "shop/themes/ThemeWords.h"

#include "kit/Words.h"
#include "kit/counters/GoldSprite.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

Placed<Node> themePrice(const CardThemeData* theme)
{
    return row(4_px,
        { picture("CommonResources/goldSuperSm.png"),
            digits(std::to_string(theme->getUnlockPrice()), "ThemesLayer/goldNum/", -3_px) });
}

Placed<Picture> themeBowl(CardThemesID theme)
{
    return picture(format("CommonResources/aquariumTop%d.png", int(theme)));
}

void showThemesHead(Popup* popup)
{
    auto [width, height] = popup->getVisibleSize();
    liveCaption("Themes_Title").fit(400_px).on(popup->panel(), 2).at(width / 2, height - 47_px);
    auto gold = put(GoldSprite::create(GoldSpFrom::Themes)).anchor(0.5f, 0.5f).on(popup->panel());
    if (!gold)
        return;
    Size size = gold->getContentSize(), window = windowSize();
    gold.at(popup->inPanel(
        { window.width - 0.7f * size.width, window.height - 1.5f * size.height - notched(0.0f, 40_px) }));
}
