/*
 * Shows a chain of rewards as a scrolling list in a popup, with a countdown above it, and lets the
 * player take them in order. A cell reports its claim in two steps: when the prize is shown, the
 * next cell is unlocked; when the cell has shrunk away, it leaves m_cells, the claim is recorded
 * and the gap is closed. The last cell reports its fish and leaves the popup instead.
 * m_contentHeight runs ahead of the list's own size, which follows when a closing scroll is over.
 * On the first showing the list scrolls from its end to its beginning.
 */
#include "events/treasure/EndlessTreasureLayer.h"

#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/events/TreasureRules.h"
#include "events/Prize.h"
#include "events/RewardFlight.h"
#include "kit/CellList.h"
#include "kit/Countdown.h"
#include "kit/Motions.h"
#include "kit/Turning.h"
#include "kit/Words.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "shop/StoreWords.h"

#include <ranges>

using namespace quorvane;
using namespace stage;

// The bar's order is above the list's, so cells scroll away beneath the top bar and the floor.
enum { ListZ = 2, BarZ, MenuZ, TipZ = 50 };
static constexpr FishID Pirate = 1007;
// Marks the wait in closeGap, so that a further gap can stop the one still running.
static constexpr int ClosingTag = 1;
// Points a second.
static constexpr float RevealSpeed = 700, ClosingSpeed = 350;
static constexpr float ScrollRate = 3.2f;

static int lastCell() { return gameConfig()->getAllEndlessCellCont(); }

// --- What stands where

void EndlessTreasureLayer::init()
{
    Popup::init({ .shadow = 1, .menuZ = MenuZ, .animation = QVAlertAnimation::PopQuick });
    // Set before the countdown and the cells are built, since both read it.
    m_treasure = endlessTreasureData();
    auto [width, height] = getVisibleSize();
    picture("AlertLayer/Shop/EndlessTreasureBG.webp")
        .scale(QVResolutionHelper::getBackgroundContentScale())
        .on(panel())
        .anchor(0.5f, 0)
        .at(width / 2, 0);
    // Covers the list's lower edge.
    picture("EndlessTreasureLayer/floor.png").on(panel(), BarZ).anchor(0.5f, 0).at(width / 2, 0);

    float cornerY = height - notched(47_px, 93_px);
    closeButton(width - 50_px, cornerY, "CommonResources/closeRed.png");
    Point listTop = showTopBar();
    showTopTimeSprite(cornerY);

    m_list = put(QVScrollLayer::createList({ width, height - notched(330_px, 400_px) }, this))
                 .on(panel(), ListZ)
                 .anchor(0.5f, 1)
                 .at(listTop);
    showAllCellSprite();
    // The product is not looked at: the cells still in the chain are told, and each finds out
    // itself whether it was taken.
    onPurchase(this, [this](IAPProduct*) {
        for (auto [id, cell] : m_cells)
            cell->didPurchaseProduct();
    });
}

Point EndlessTreasureLayer::showTopBar()
{
    auto [width, height] = getVisibleSize();
    Point top { width / 2, height + notched(60_px, 0_px) };
    Point middle = top - Point { 0, 223_px / 2 };
    picture("AlertLayer/Shop/EndlessTreasureTopBG.webp").on(panel(), BarZ).anchor(0.5f, 1).at(top);
    rig("GameEffect/EndlessTr_Top_FatherDay/EndlessTr_Top_FatherDay").on(panel(), BarZ).at(middle);
    // He faces the chest, on the side that the time leaves free.
    turnedInArabic(turnedRound(fishPicture(Pirate, 170_px)))
        .on(panel(), BarZ)
        .at(middle + Point { 190_px, -44_px })
        .mirrored();
    auto plate = picture("EndlessTreasureLayer/topBG.png")
                     .cascadingOpacity()
                     .on(panel(), BarZ)
                     .at(middle - Point { 0, 157_px });
    caption("EndlessTreasure_Title", LabelStyle::Title).scale(0.8f).fit(410_px).on(plate).within(0.5f, 0.6f);
    return middle - Point { 0, 220_px };
}

void EndlessTreasureLayer::showTopTimeSprite(float y)
{
    // Without a server time the answer is empty, not a number counted from 0. With an end at 5000
    // and a present time of 4400, 600 are left.
    auto left = [this]() -> std::optional<double> {
        double now = gameUser()->getCurrentLocalServerTime();
        return now > 0 ? std::optional(m_treasure->getBonusCoolTime().at(now) - now) : std::nullopt;
    };
    auto plate
        = picture("EndlessTreasureLayer/timeBG.png").cascadingOpacity().on(panel(), BarZ).at(146_px, y).mirrored();
    if (!plate)
        return;
    Point middle = plate->getContentSize().centre();
    rig(GameAnimationType::Clock).scale(0.9f).on(plate, 1).at(middle - Point { 100_px, -2 }).mirrored();
    countdown({ .digits = "EndlessTreasureLayer/timeNum/",
                  .gap = -2,
                  .signs = { 'S', 'W' },
                  .left = left,
                  .ended = [this] { m_treasure->setEndlessTrStatus(EndlessTrStatus::Over); } })
        .on(plate)
        .at(middle + Point { 16_px, 1 })
        .mirrored();
}

void EndlessTreasureLayer::showAllCellSprite()
{
    for (int id = m_treasure->getCurEndlessTrCellID(); id <= lastCell(); ++id) {
        auto* data = m_treasure->getEndlessTrCellData(id);
        if (auto* made = data->getCellStatus() == EndlessTrCellStatus::Claimed ? nullptr : EndlessCell::create(data)) {
            made->setDelegate(this);
            // Earlier cells lie above later ones: with a last id of 10, cell 3 gets order 7 and
            // cell 4 gets 6.
            m_cells[id] = put(made).on(m_list, lastCell() - id);
        }
    }
    // There is room for one more below the last.
    float below = m_cells.empty() ? 0 : m_cells.begin()->second->getContentSize().height;
    auto cells = std::views::values(m_cells);
    placeCells(m_list, { cells.begin(), cells.end() }, { .above = 12.5f, .below = below });
    m_contentHeight = m_list->getContentSize().height;
    // Offset zero shows the lower end of the content, where the last prize stands; panelArrived
    // scrolls on from there.
    if (!m_treasure->getDidDisplayAllBonus())
        m_list->setContentOffset({}, false);
    updateCellSpriteVisable();
}

EndlessCell* EndlessTreasureLayer::cell(int id) const
{
    auto found = m_cells.find(id);
    return found == m_cells.end() ? nullptr : found->second;
}

// The margin is for the cell that slides up after a claim.
void EndlessTreasureLayer::updateCellSpriteVisable()
{
    // Both checks are needed: scroll callbacks share this method with the set-up, and an empty map
    // has no first cell to measure.
    if (m_list && !m_cells.empty())
        m_list->showOnlyInView(m_list->getContainer(), m_cells.begin()->second->getContentSize().height);
}

// --- The first time, the chain runs by from its last prize to its first

void EndlessTreasureLayer::panelArrived()
{
    updateCellSpriteVisable();
    if (m_treasure->getDidDisplayAllBonus())
        return;
    // Noted before the scroll starts, so a reveal that is cut short is not played again.
    m_treasure->setDidDisplayAllBonus(true);
    m_treasure->setEndlessTrStatus(EndlessTrStatus::Shown);
    layerIsLock();
    m_revealing = true;
    // This offset brings the content's top to the view's top: a view of 800 and a content of 2000
    // give -1200.
    m_list->setContentOffset({ 0, m_list->getBoundSize().height - m_contentHeight },
        QVScrollLayerOffsetAnimation::EaseInOut, RevealSpeed, ScrollRate);
}

void EndlessTreasureLayer::scrollLayerDidContentOffsetAnimationDone()
{
    // The scroll in closeGap ends here too. Only the reveal may unlock at this point, as closeGap
    // unlocks by its own wait.
    if (std::exchange(m_revealing, false))
        layerIsUnlock();
}

// --- Locking and leaving

void EndlessTreasureLayer::setLocked(bool locked)
{
    Popup::setLocked(locked);
    // canClose() reads this, so the popup also refuses to close while it is locked.
    m_locked = locked;
    m_list->setTouchEnabled(!locked);
    for (auto [id, cell] : m_cells)
        cell->setTouchEnable(!locked);
}

void EndlessTreasureLayer::goAway()
{
    m_tip.close();
    dismiss();
}

// --- A tap on a locked cell

void EndlessTreasureLayer::endlessCellDelegate_ShowTips()
{
    m_tip.show(risingTip(gameText("EndlessTreasure_Unlock_Tips")).on(panel(), TipZ).within(0.5f, 0.45f));
    playSound(SoundEffect::TipsShow);
}

// --- A claim

void EndlessTreasureLayer::endlessCellDelegate_showBonusSprite(
    int cellID, Point from, int shells, int gold, bool removeAd)
{
    if (cellID >= lastCell())
        return;
    // Comes before the check for an empty prize, so that a claim which pays nothing still opens
    // the next cell.
    if (auto* next = cell(cellID + 1))
        next->showUnlockAction();
    if (!shells && !gold && !removeAd)
        return;

    Point middle = inPanel(from) + Point { 0, 100 }, aside { removeAd ? 75.0f : 50.0f, 0 };
    // This flight announces gold and shells together, so the gold's flight below must not announce
    // again. The amounts are captured by copy because the callback outlives this call.
    fly(EndlessCell::getBonusGoldSprite(shells, false).on(panel(), BarZ).at(middle - aside),
        { .fading = [=] { Prize { .gold = gold, .shells = shells }.announce(); } });
    if (removeAd)
        fly(picture("EndlessTreasureLayer/removeAd.png").on(panel(), BarZ).at(middle), { .delay = 0.1 });
    fly(EndlessCell::getBonusGoldSprite(gold, true).on(panel(), BarZ).at(middle + aside),
        { .delay = removeAd ? 0.2 : 0.1, .heard = true });
}

void EndlessTreasureLayer::endlessCellDelegate_CellClaimDone(int cellID)
{
    auto* claimed = m_cells.extract(cellID).mapped();
    claimed->removeFromParent();
    // Only the fish's cell is still open. No frame passes between this and the report.
    auto* data = m_treasure->getEndlessTrCellData(cellID);
    // The record is updated before the gap closes or the popup leaves, so neither depends on an
    // animation to save the claim.
    takeCell(m_treasure, data);
    if (cellID < lastCell())
        return closeGap(claimed->getContentSize().height);
    // canClose() stays false while this is set, so it is cleared before leaving.
    m_locked = false;
    report(data->getEventsFishID());
    layerDismiss();
}

void EndlessTreasureLayer::closeGap(float height)
{
    Size view = m_list->getBoundSize();
    // With a view of 800, a content of 1000 that loses 150 becomes 850 and still scrolls, to
    // offset -50. Losing 300 would leave 700, so the cells move up by 300 instead.
    m_contentHeight -= height;
    bool scrolls = m_contentHeight >= view.height;
    double seconds = height / ClosingSpeed;
    if (scrolls) {
        Point top { 0, view.height - m_contentHeight };
        // The time is taken from the real distance, since the player may have scrolled away from
        // the top: 350 points take one second.
        seconds = m_list->getContentOffset().distanceTo(top) / ClosingSpeed;
        m_list->setContentOffset(top, QVScrollLayerOffsetAnimation::SineOut, ClosingSpeed, ScrollRate);
    } else {
        // The content is as small as it gets, so the cells move in it.
        m_contentHeight = view.height;
        for (auto [id, cell] : m_cells)
            cell->run(moveBy(seconds, { 0, height }).eased(sineOut));
    }
    // The last gap still closes when the store answers right after a tap.
    stopAction(ClosingTag);
    // The content shrinks only after the scroll, which needs the old height to move in. Cells
    // hidden until now may have come into view, so visibility is worked out again before
    // unlocking.
    run(sequence(wait(seconds), call([=, this] {
        if (scrolls)
            m_list->setContentSize({ view.width, m_contentHeight });
        updateCellSpriteVisable();
        layerIsUnlock();
    })).tagged(ClosingTag));
}
