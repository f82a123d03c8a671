/*
 * Gives the theme popups their background, heading, gold counter and single button. Derived
 * classes choose the button through the protected show methods, which all go through showItem(). A
 * press leads to buy() or select(), which apply the theme rules and then dismiss the popup, or to
 * a plain close.
 */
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
    if (!theme)
        return false;
    std::string panel = format("AlertLayer/Themes/ThemeBG_%d.webp", int(theme->getCardThemesID()));
    HeroPopup::init({ .picture = panel });
    m_theme = theme;
    showHead(title("Themes_Title"));
    showThemesGold(this);
    return true;
}

Point ThemePopup::stageMiddle() const { return { getVisibleSize().width / 2, 440_px }; }
Point ThemePopup::getItemPos() const { return { getVisibleSize().width / 2, 120_px }; }

// The member is cleared as the button leaves the menu, so no pointer to a removed button remains.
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
    // buyTheme() both checks the gold and pays. When the gold is short this popup stays open, and
    // the list beneath it, if it is a ThemesLayer, shows the message.
    if (buyTheme(m_theme))
        layerDismiss();
    else if (auto* themes = as<ThemesLayer>(getParentLayer()))
        themes->showGoldNotEnoughLayer();
}

void ThemePopup::select()
{
    playSound(SoundEffect::Button);
    // Nothing is paid or checked here: the select button must be shown only for themes the player
    // may use.
    useTheme(m_theme->getCardThemesID());
    layerDismiss();
}
