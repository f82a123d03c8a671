#include "shop/themes/ThemeWords.h"

#include "kit/Words.h"
#include "kit/counters/GoldSprite.h"

using namespace quorvane;
using namespace stage;

Placed<Node> themePrice(const CardThemeData* theme)
{
    return row(8_px,
        { picture("ThemesLayer/coin.png"),
            digits(std::to_string(theme->getUnlockPrice()), "ThemesLayer/goldNum/", -3_px) });
}

Placed<Picture> themeBowl(CardThemesID theme)
{
    return picture(format("CommonResources/aquariumTop%d.png", int(theme)));
}

void showThemesHead(Popup* popup)
{
    auto [width, height] = popup->getVisibleSize();
    liveCaption("Themes_Title", LabelStyle::Title)
        .scale(0.86f)
        .fit(480_px / 0.86f)
        .on(popup->panel(), 2)
        .at(width / 2, height - 208_px);
    Point corner = counterSpot(156_px, 52_px, 122_px);
    put(GoldSprite::create(GoldSpFrom::Themes)).anchor(0.5f, 0.5f).on(popup->panel()).at(popup->inPanel(corner));
}
