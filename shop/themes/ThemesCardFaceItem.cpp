#include "shop/themes/ThemesCardFaceItem.h"

#include "data/DataSource.h"
#include "data/GameUser.h"
#include "kit/Words.h"
#include "shop/themes/ThemeRules.h"
#include "shop/themes/ThemeWords.h"
#include "shop/themes/ThemesCardHelpSprite.h"

using namespace quorvane;
using namespace stage;

static constexpr Color Clear { 255, 255, 255 }, LockedCards { 160, 160, 160 }, LockedGround { 150, 150, 150 };

bool ThemesCardFaceItem::init(CardThemeData* theme, Callback pressed)
{
    Size size { 173_px, 220_px };
    if (!theme || !ShrinkingItem::init(size, std::move(pressed)))
        return false;
    m_theme = theme;
    updateThemeStatus(theme);
    setCascadesOpacity(true);
    m_look = put(Node::create()).size(size).cascadingOpacity().on(this);
    m_cards = picture(theme->getFileName()).scale(0.85f).on(this, 2).within(0.5f, 0.53f);
    put(ThemesCardHelpSprite::create(getCardThemesID())).on(this, 3).at(20_px, size.height - 10_px);
    checkRefreshView();
    return true;
}

void ThemesCardFaceItem::checkRefreshView()
{
    auto status = m_theme->getCardThemeStatus();
    if (getCardThemesID() == gameUser()->getCardThemesID())
        showLook(Look::InUse);
    else if (status == CardThemeStatus::ForSale)
        showLook(Look::ForSale);
    else
        showLook(status == CardThemeStatus::Locked ? Look::Locked : Look::Owned);
}

void ThemesCardFaceItem::hiddenSelectedSprite() { leaveLook(Look::InUse); }
void ThemesCardFaceItem::hiddenGoldPrice() { leaveLook(Look::ForSale); }
void ThemesCardFaceItem::hiddenUnlockNode() { leaveLook(Look::Locked); }

void ThemesCardFaceItem::leaveLook(Look look)
{
    if (m_shown == look)
        showLook(Look::Owned);
}

void ThemesCardFaceItem::showLook(Look look)
{
    m_shown = look;
    m_look->removeAllChildren();
    put(m_cards).color(Clear);
    if (look == Look::InUse)
        return showSelectedSprite();
    auto ground = picture("ThemesLayer/cellBG.png").on(m_look).centred();
    if (look == Look::ForSale) {
        showGoldPrice();
    } else if (look == Look::Locked) {
        ground.color(LockedGround);
        put(m_cards).color(LockedCards);
        showUnlockNode();
    }
}

void ThemesCardFaceItem::showSelectedSprite()
{
    picture("ThemesLayer/cellSelectedBG.png").on(m_look).centred();
    picture("ThemesLayer/selected.png").on(m_look).within(0.5f, 0.07f);
}

void ThemesCardFaceItem::showGoldPrice()
{
    picture("ThemesLayer/line.png").on(m_look).within(0.5f, 0.18f);
    themePrice(m_theme).scale(0.8f).on(m_look).within(0.5f, 0.07f);
}

void ThemesCardFaceItem::showUnlockNode()
{
    readingRow(6_px,
        { caption("Themes_Unlock").opacity(203).scale(0.66f).fit(160_px), themeBowl(getCardThemesID()).scale(0.5f) })
        .on(m_look)
        .within(0.5f, 0.09f);
}
