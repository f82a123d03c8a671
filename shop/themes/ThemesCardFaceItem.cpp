/*
 * Draws one theme in the list as a pressable cell with four looks: in use, for sale, locked or
 * owned. The view, the lock and the help mark are made once in init(), while the background and
 * the foot sit in m_look and are rebuilt by showLook(). checkRefreshView() picks the look from the
 * user's chosen theme and the theme's status, and m_shown remembers it for the hidden...()
 * methods.
 */
#include "shop/themes/ThemesCardFaceItem.h"

#include "data/GameUser.h"
#include "kit/Words.h"
#include "shop/themes/ThemeRules.h"
#include "shop/themes/ThemeWords.h"
#include "shop/themes/ThemesCardHelpSprite.h"

using namespace quorvane;
using namespace stage;

static constexpr Color Clear { 255, 255, 255 }, Shaded { 140, 140, 200 };
// Authored pixels above the cell's lower edge.
static constexpr float ViewLine = 210, FootLine = 46;

static Node* plainWord(const char* textId, float room)
{
    constexpr float Scale = 0.82f;
    constexpr Color Violet { 81, 39, 165 };
    return caption(textId, LabelStyle::Plain).color(Violet).scale(Scale).fit(room);
}

bool ThemesCardFaceItem::init(CardThemeData* theme, Callback pressed)
{
    Size size { 200_px, 346_px };
    // The theme is tested first, so without one the callback is not moved away and nothing is
    // built.
    if (!theme || !ShrinkingItem::init(size, std::move(pressed)))
        return false;
    m_theme = theme;
    // Before checkRefreshView(), which would otherwise draw an outdated status, such as locked
    // when the bowl is already open.
    updateThemeStatus(theme);
    // Lies lowest, under the view at 1, the lock at 2 and the help mark at 3, so a background
    // added later does not cover them.
    m_look = put(Node::create()).size(size).cascadingOpacity().on(this);
    m_view = picture(format("ThemesLayer/home_%d.png", int(getCardThemesID())))
                 .cascading()
                 .on(this, 1)
                 .at(size.width / 2, authored(ViewLine));
    // Hangs on the view, whose colour cascades, so the card is shaded together with its home.
    picture(theme->getFileName()).scale(0.6f).on(m_view).within(0.5f, 0.47f);
    m_lock = picture("ThemesLayer/lock.png").on(this, 2).at(size.width / 2, authored(ViewLine) - 10_px);
    put(ThemesCardHelpSprite::create(getCardThemesID())).on(this, 3).at(28_px, size.height - 26_px);
    checkRefreshView();
    return true;
}

void ThemesCardFaceItem::checkRefreshView()
{
    auto status = m_theme->getCardThemeStatus();
    // Being in use outranks the status, so the chosen theme never shows a price or a lock.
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

// Only the look that is being shown can be left. On a cell that is for sale, hiddenGoldPrice()
// leads to the owned look, while hiddenUnlockNode() does nothing. The theme's own status is not
// touched.
void ThemesCardFaceItem::leaveLook(Look look)
{
    if (m_shown == look)
        showLook(Look::Owned);
}

void ThemesCardFaceItem::showLook(Look look)
{
    m_shown = look;
    // Takes away the old background and foot together. The view and the lock stand outside m_look,
    // so they stay and only change colour or visibility.
    m_look->removeAllChildren();
    bool locked = look == Look::Locked;
    put(m_view).color(locked ? Shaded : Clear);
    put(m_lock).visible(locked);
    picture(look == Look::InUse ? "ThemesLayer/cellSelectedBG.png" : "ThemesLayer/cellBG.png").on(m_look).centred();
    if (look == Look::InUse)
        showSelectedSprite();
    else if (look == Look::ForSale)
        showGoldPrice();
    else if (locked)
        showUnlockNode();
    else
        showAtFoot(plainWord("Themes_Select_btn", 170_px));
}

void ThemesCardFaceItem::showAtFoot(Node* node)
{
    // Goes into m_look, so the next showLook() removes it.
    put(node).on(m_look).at(getContentSize().width / 2, authored(FootLine));
}

void ThemesCardFaceItem::showSelectedSprite() { showAtFoot(picture("ThemesLayer/selected.png")); }
void ThemesCardFaceItem::showGoldPrice() { showAtFoot(themePrice(m_theme).scale(0.85f)); }

void ThemesCardFaceItem::showUnlockNode()
{
    // The word is kept to 124 authored pixels to leave room in the row for the bowl that opens
    // this theme.
    showAtFoot(readingRow(4_px, { plainWord("Themes_Unlock", 124_px), themeBowl(getCardThemesID()).scale(0.5f) }));
}
