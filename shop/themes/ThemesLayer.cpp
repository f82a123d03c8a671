/*
 * Lists the card themes in a scrolling grid and answers a press by the theme's status: a tip for a
 * locked one, the buy popup for one on sale, a switch for an owned one not yet in use. Magnifiers
 * report through a notification and open the large view. The cells draw from the theme records, so
 * a change to those has to be followed by checkRefreshCardsView(), which also runs whenever the
 * popup is entered.
 */
#include "shop/themes/ThemesLayer.h"

#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/aquarium/FishbowlData.h"
#include "framework/core/QVNumber.h"
#include "framework/widgets/QVMenu.h"
#include "framework/widgets/QVScrollLayer.h"
#include "kit/CellList.h"
#include "kit/Words.h"
#include "media/GameSound.h"
#include "shop/themes/BuyThemesLayer.h"
#include "shop/themes/ThemeRules.h"
#include "shop/themes/ThemeWords.h"
#include "shop/themes/ThemesCardHelpSprite.h"
#include "shop/themes/ThemesDiplayLayer.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr double BetweenSwitches = 0.2;

Size ThemesLayer::getScrollBonusSize() { return { 650_px, 746_px }; }

// A gray tab takes the other picture and a wording of its own: "ThemesLayer/cf" becomes
// "ThemesLayer/cf_Gray".
static Node* tab(std::string words, bool gray)
{
    return buttonFace(gray ? "ThemesLayer/tapControlBG.png" : "ThemesLayer/tapControl.png",
        wording(gray ? words + "_Gray" : words), 0.56f);
}

Node* ThemesLayer::getCardFaceSprite(bool gray) { return tab("ThemesLayer/cf", gray); }
Node* ThemesLayer::getCardBackSprite(bool gray) { return tab("ThemesLayer/cb", gray); }

void ThemesLayer::init()
{
    // Its heroes stay clear of the counter.
    Point place = windowCentre() - Point { 0, 20_px };
    HeroPopup::init({ .picture = "AlertLayer/Themes/ListBG.webp", .place = place, .menuZ = 2 });
    showHead(title("Themes_Title"));
    showThemesGold(this);
    showList();
    observe(kThemesCardTouchVaild, [this](Object* number) { magnifierPressed(number); });
}

void ThemesLayer::showList()
{
    auto list = put(QVScrollLayer::createList(getScrollBonusSize())).on(panel()).anchor(0.5f, 1).at(belowTop(312));
    m_cellMenu = listMenu(list).cascadingOpacity();
    // Theme numbers start at 1. A number without a record gives no cell, and only the cells made
    // are placed, so it leaves no gap.
    for (int id = 1; id <= gameConfig()->getAllCardThemesConfigCount(); ++id) {
        auto* theme = gameUser()->getCardThemeDataForID(CardThemesID(id));
        if (auto cell = put(ThemesCardFaceItem::create(theme, [=, this] { cellPressed(theme); })).on(m_cellMenu))
            m_cells.push_back(cell);
    }
    placeCells(list, { m_cells.begin(), m_cells.end() },
        { .above = 20_px, .gap = 14_px, .below = 6_px, .columns = 3, .columnStep = 208_px });
}

// Also when a popup that was pushed over it has gone.
void ThemesLayer::entered()
{
    Popup::entered();
    checkRefreshCardsView();
}

void ThemesLayer::checkRefreshCardsView()
{
    for (auto* cell : m_cells)
        cell->checkRefreshView();
}

void ThemesLayer::dismiss()
{
    if (isMoving())
        return;
    m_tip.close();
    Popup::dismiss();
    m_cellMenu->run(fadeOut(0.3));
}

// --- Taps

void ThemesLayer::cellPressed(CardThemeData* theme)
{
    if (m_switching || isMoving())
        return;
    playSound(SoundEffect::TipsShow);
    if (theme->getCardThemeStatus() == CardThemeStatus::Locked)
        return showTipsNode(theme->getCardThemesID());
    m_tip.close();
    if (theme->getCardThemeStatus() == CardThemeStatus::ForSale)
        pushAlert(BuyThemesLayer::create(theme));
    else if (theme->getCardThemesID() != gameUser()->getCardThemesID())
        switchTo(theme->getCardThemesID());
}

void ThemesLayer::switchTo(CardThemesID theme)
{
    // Presses on cells are ignored for the next 0.2 s. The theme is put to use before the refresh,
    // because the cells take their look from the records.
    m_switching = true;
    useTheme(theme);
    checkRefreshCardsView();
    run(sequence(wait(BetweenSwitches), call([this] { m_switching = false; })));
}

void ThemesLayer::magnifierPressed(Object* number)
{
    m_tip.close();
    // The notification hands over a plain Object; one of another type is dropped without a sound.
    auto* theme = as<QVNumber>(number);
    if (!theme)
        return;
    playSound(SoundEffect::Button);
    pushAlert(ThemesDiplayLayer::create(gameUser()->getCardThemeDataForID(CardThemesID(theme->intValue()))));
}

// --- Which bowl unlocks a theme

void ThemesLayer::showTipsNode(CardThemesID theme)
{
    // The title is also the key of the bowl's text. Without one there is no bowl to name, so no
    // tip appears.
    std::string bowl = FishbowlData::getTitleStr(theme);
    if (bowl.empty())
        return;
    auto tip = picture("ThemesLayer/tipsBG.png").cascadingOpacity().on(panel(), 10).within(0.5f, 0.55f);
    std::string name = std::string(gameText(bowl)) + " " + std::string(gameText("Themes_Tips_Des2"));
    caption("Themes_Tips_Des").scale(0.86f).fit(533_px).opacity(230).on(tip).within(0.5f, 0.72f);
    readingRow(12_px, { themeBowl(theme).scale(0.65f), label(name).scale(0.86f).fit(464_px).opacity(230) })
        .on(tip)
        .within(0.5f, 0.34f);
    // Fades in and grows from 0.52 to full size in 0.1 s while moving 40 px, drifts 45 px more in
    // 0.8 s, then fades for 1 s: 1.9 s and 85 px in all.
    m_tip.show(tip.opacity(0).scale(0.52f).run(sequence(
        together(fadeIn(0.1), scaleTo(0.1, 1), moveBy(0.1, { 0, 40_px })), moveBy(0.8, { 0, 45_px }), fadeOut(1))));
}
