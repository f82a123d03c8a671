/*
 * Builds the hub's two bars, starts the entry chain once the hub has finished entering, and pays
 * out pending gold. init() wires the bars and popup rows and locks the bottom bar; entryFinished()
 * then runs the chain, which later calls push further. Gold waits in the user data until
 * flyPendingGold() takes it, and the length of its flight decides when the chain runs again.
 * Requests to play or to store decorations are handed to the scene through m_delegate, and are
 * dropped while it is null.
 */
#include "hub/MainMenuLayer.h"

#include "ads/QVAdController.h"
#include "aquarium/sale/SaleFishLayer.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/tutorial/GuideMark.h"
#include "kit/Words.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

static constexpr int GoldForFeeding = 2;

static Point bottomBarPlace() { return MainBottomLayer::placeAbove(QVAdController::getBannerAdHeight()); }

bool MainMenuLayer::init(MainMenuFrom from)
{
    QVAdLayer::init();
    m_from = from;
    m_top = put(MainTopLayer::create()).on(this, 3);
    m_bottom = put(MainBottomLayer::create()).on(this, 2).at(bottomBarPlace());
    if (!m_top || !m_bottom)
        return false;
    m_top->setPosition(topBarPlace(m_top->getContentSize().height));
    m_top->setDelegate(this);
    m_bottom->setDelegate(this);
    addPopupRows();
    observe(kDidTouchedFishnet, [this](Object* bowl) {
        if (auto* id = as<QVNumber>(bowl))
            m_bowl.showSaleFishLayer(id->intValue());
    });

    // Comes after the delegates are set, because the bottom bar's lock reaches the top bar through
    // mainBottomDelegate_IsLock().
    m_bottom->bottomLayerIsLock();
    // Must follow the lock: showMiniMapLayer() unlocks the bar on this path, and a later lock
    // would undo that.
    if (from == MainMenuFrom::MiniGame)
        m_bottom->forceSelectedMiniGameItem();
    setKeysEnabled(true);
    return true;
}

void MainMenuLayer::entryFinished()
{
    QVAdLayer::entryFinished();
    m_chain.run();
}

void MainMenuLayer::unloadResources()
{
    m_top->stopAllActions();
    m_top->stopAllUpdate();
    m_bottom->stopAllActions();
    m_bottom->stopAllUpdate();
}

void MainMenuLayer::bottomLayerChangeToAdUI()
{
    // Serves the change to ads and the change back alike, since the place is worked out anew from
    // the banner's current height.
    m_bottom->run(moveTo(0.5, bottomBarPlace()));
    if (auto* sale = m_popups.find<SaleFishLayer>())
        sale->bottomBgChangeToUI();
}

void MainMenuLayer::showSelectedDecorationSp(DecorationSprite* decoration)
{
    // Putting it away could undo the very star that the entry chain is waiting for.
    if (m_chain.isDone())
        m_bottom->showSelectedDecorationSp(decoration);
}

bool MainMenuLayer::isDidShowAlertLayer()
{
    checkHiddenStarTipsSprite();
    return m_popups.common();
}

void MainMenuLayer::after(double seconds, Callback then) { run(sequence(wait(seconds), call(std::move(then)))); }

void MainMenuLayer::playGame()
{
    if (m_delegate)
        m_delegate->MainMenuLayerDelegate_PlayGame();
}

void MainMenuLayer::lockAndPlayGame()
{
    m_bottom->bottomLayerIsLock();
    m_bottom->setIsForceLock(true);
    playGame();
}

float MainMenuLayer::flyPendingGold(std::optional<Point> from)
{
    int amount = gameUser()->getGoldChangeNum();
    if (amount <= 0)
        return 0;
    // Cleared before the flight starts, so a second call during it finds 0 and does not pay the
    // same gold again.
    gameUser()->setGoldChangeNum(0);
    float seconds = from ? m_top->checkStarGoldActionForPos(amount, *from) : m_top->checkStarGoldAction(amount);
    // The top bar is busy with another flight.
    if (seconds == 0) {
        // With 50 pending and no flight possible, the 50 are added at once and the counter is told
        // by the notification; the caller gets 0 seconds.
        gameUser()->addGoldCoinsNum(amount);
        post(kGoldNumDidChanged);
    }
    return seconds;
}

bool MainMenuLayer::goldFlyChangeAction()
{
    // Checked here because 0 seconds from flyPendingGold() can also mean gold that was credited
    // without a flight. In that case the chain must still run and the answer is still true.
    if (gameUser()->getGoldChangeNum() <= 0)
        return false;
    m_chain.runSoon(flyPendingGold(std::nullopt));
    return true;
}

void MainMenuLayer::startFeedBonusAction(Point from) { m_top->startFeedGoldAction(GoldForFeeding, from, 0.5f); }

void MainMenuLayer::mainTopLayerDelegate_AddExpActionDone()
{
    // After the first fish, the next guide follows its experience.
    if (!guideMark()->getDidGuideHomePlayGame())
        m_chain.run();
}

void MainMenuLayer::mainBottomDelegate_SavedDecorations(int tag, Point target, DecorationOPItemType operation)
{
    if (m_delegate)
        m_delegate->MainMenuLayerDelegate_SavedDecorations(tag, target, operation);
}

Point MainMenuLayer::alertLayerDelegateGetTargetPos(QVAlertLayer*, int tab, float delay)
{
    return m_bottom->receiveAt(MainBottomItemType(tab), delay);
}
