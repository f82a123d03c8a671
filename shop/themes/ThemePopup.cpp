#include "shop/themes/ThemePopup.h"

#include "kit/Words.h"
#include "media/GameSound.h"
#include "shop/themes/ThemeRules.h"
#include "shop/themes/ThemeWords.h"
#include "shop/themes/ThemesLayer.h"

using namespace quorvane;
using namespace stage;

static constexpr char Button[] = "ThemesLayer/btn.png";

bool ThemePopup::init(CardThemeData* theme)
{
    if (!theme || !Popup::init({ .picture = "AlertLayer/DailyChallengeHelpLayerBG.pvr.ccz" }))
        return false;
    m_theme = theme;
    auto [width, height] = getVisibleSize();
    showThemesHead(this);
    closeButton(0.93f * width, height - 48_px);
    return true;
}

Point ThemePopup::getItemPos() const { return { getVisibleSize().width / 2, getVisibleSize().height - 479_px }; }

void ThemePopup::hiddenItemSprite() { menu()->removeChild(std::exchange(m_button, nullptr)); }

void ThemePopup::showItem(Node* button)
{
    hiddenItemSprite();
    m_button = put(button).on(menu()).at(getItemPos());
}

void ThemePopup::showOkItemSprite()
{
    showItem(captionButton(Button, "NewStar_Ok_Btn", [this] { close(); }));
}

void ThemePopup::showBuyItemSprite(Node* content)
{
    auto pressed = [this] { buy(); };
    showItem(captionButton(Button, content, pressed, 15));
}

void ThemePopup::showSelectItemSprite()
{
    auto pressed = [this] { select(); };
    showItem(captionButton(Button, "Themes_Select_btn", pressed, 20));
}

void ThemePopup::buy()
{
    playSound(SoundEffect::Button);
    if (buyTheme(m_theme))
        layerDismiss();
    else if (auto* themes = as<ThemesLayer>(getParentLayer()))
        themes->showGoldNotEnoughLayer();
}

void ThemePopup::select()
{
    playSound(SoundEffect::Button);
    useTheme(m_theme->getCardThemesID());
    layerDismiss();
}
