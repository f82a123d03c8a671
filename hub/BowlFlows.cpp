/*
 * Carries out purchases, sales, changes of bowl and feeding for the hub. A purchase goes into
 * gameUser() first, because the scene is shown what the record yields, and then welcome() locks
 * the bottom bar and flies the experience. An event's fish must pass a test for room before it
 * joins that path in showBuyFishAction(). The scene is fetched and tested for null at each use, so
 * records change even when there is none to show it. Delayed steps run on m_hub.
 */
#include "hub/BowlFlows.h"

#include "aquarium/DecorationFloor.h"
#include "aquarium/bowls/AquariumLayer.h"
#include "aquarium/bowls/ChangeAquariumLayer.h"
#include "aquarium/sale/SaleFishLayer.h"
#include "aquarium/sale/SaleTipsLayer.h"
#include "daily/bonus/DailyBonusRules.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/SaveNow.h"
#include "framework/core/QVRandomHelper.h"
#include "hub/MainMenuLayer.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// --- Something new

// The bars stay locked until its experience flies; with a new star, until the entry chain has announced that.
void BowlFlows::welcome(Callback flyExperience)
{
    markChanged();
    m_hub.bottomBar()->bottomLayerIsLock();
    // When a new star is due, reopen() cancels a queued run and marks the chain as not done, so
    // that goOn() has an effect again. It starts no run itself.
    if (m_hub.topBar()->checkForceUserWaittingAction())
        m_hub.chain().reopen();
    m_hub.after(0.8, [=, this] {
        flyExperience();
        m_hub.bottomBar()->bottomLayerIsUnlock();
    });
}

bool BowlFlows::showBuyFishAction(FishID id)
{
    // An id of 0 means no fish, and returns before anything has changed.
    if (!id)
        return false;
    // Comes before the attempt to add the fish, so a refusal leaves the player on Play. The bars
    // are still free then, as only welcome() locks them.
    backToPlay();
    auto* fish = gameUser()->addFishToFishbowl(id);
    if (!fish)
        return false;
    welcome([this] {
        m_hub.topBar()->startAquariumStarAction();
        m_hub.bottomBar()->checkShowFeedFishItem();
    });
    if (auto* scene = m_hub.getDelegate())
        scene->MainMenuLayerDelegate_ShowNewFishAction(fish);
    return true;
}

bool BowlFlows::showBuyDecorationsAction(DecorationsID id)
{
    if (!id)
        return false;
    m_hub.bottomBar()->checkReviewItem(MainBottomItemType::Play);
    auto* decoration = gameUser()->addNewDecorationToFishbowl(id);
    if (!decoration)
        return false;
    // The decoration of rank 1 stands in the middle and the others at random between 15% and 85%
    // of the width. At a width of 1000 that is 500, or a place from 150 to 850.
    float width = windowSize().width;
    int rank = decoration->getRankIndex();
    Point place { rank == 1 ? width / 2
                            : float(QVRandomHelper::randomIntBetween(int(0.15f * width), int(0.85f * width))),
        DecorationFloor().landing() };
    // The place is captured by value, so the experience flies from the same random spot that the
    // scene is given below.
    welcome([=, this] { m_hub.topBar()->startAquariumStarActionForDecrations(place); });
    if (auto* scene = m_hub.getDelegate())
        scene->MainMenuLayerDelegate_ShowNewDecorationsAction(rank, place);
    return true;
}

bool BowlFlows::showBuyEventsFishAction(FishID id)
{
    auto* fish = gameUser()->getFishDataInAllFishForID(id);
    if (!fish)
        return false;
    // Having no bowl in use counts as a full one. The test comes before setDidBuyFish(), so a fish
    // without room is not marked as bought.
    if (auto* bowl = gameUser()->getInUseFishbowlData(); !bowl || bowl->checkFishIsFull()) {
        m_hub.guides().showEventsFishFullTips(id);
        return false;
    }
    fish->setDidBuyFish(true);
    return showBuyFishAction(id);
}

void BowlFlows::showStoredEventsFishAction(FishID id)
{
    // The fish leaves the store first, for the bowl saves what it shows.
    gameUser()->addSaveFishNum(id, -1);
    // An unknown fish, a full bowl and a refused add all end in false, and the count is restored:
    // 3 becomes 2 and then 3 again.
    if (!showBuyEventsFishAction(id))
        gameUser()->addSaveFishNum(id, 1);
}

void BowlFlows::showEventsFishUnlockLayer(FishID id, Callback secure)
{
    auto* popup = m_hub.prepare<EventsFishUnlockLayer>(id);
    // The popup's presses, its purchase and its question where to fly come back through the
    // private overrides of this class.
    if (popup)
        popup->setEventsFishDelegate(this);
    else
        gameUser()->addSaveFishNum(id, 1);
    // Comes after the fallback above, so whatever it saves includes a fish that went into the
    // store.
    secure();
    m_hub.popups().show(popup);
}

// Passing bookDailyBonus as `secure` books the day only after the fish has been handed over.
void BowlFlows::claimDailyBonusFish(FishID id) { showEventsFishUnlockLayer(id, bookDailyBonus); }

void BowlFlows::eventsFishLayerDelegateDidPressMenuItem(EventsFishUnlockLayer*, FishID fish, int code)
{
    if (code == EventsFishUnlockLayer::BowlIsFull)
        m_hub.guides().showEventsFishFullTips(fish);
}

Point BowlFlows::eventsFishLayerDelegateGetTargetPos(EventsFishUnlockLayer*, int tab, float delay)
{
    return m_hub.bottomBar()->receiveAt(MainBottomItemType(tab), delay);
}

// --- Selling and storing

static bool isInUse(const SaleFishLayer* sale) { return sale->getFishbowlID() == gameUser()->getFishbowlID(); }

void BowlFlows::showSaleFishLayer(FishbowlID id)
{
    // If the sale popup doesn't open, the bowls stay visible. Otherwise they are hidden and not
    // dismissed, so that the sale popup's press can bring them back.
    if (!id || !m_hub.open<SaleFishLayer>(id))
        return;
    if (auto* bowls = m_hub.popups().find<AquariumLayer>())
        bowls->setVisible(false);
}

void BowlFlows::saleConfirmed(SaleTipsLayer* question, int code)
{
    auto* scene = m_hub.getDelegate();
    // Selling a decoration needs no sale popup: the scene does it, by the tag that the question
    // carries.
    if (code == SaleTipsLayer::SellDecoration) {
        if (scene)
            scene->MainMenuLayerDelegate_SavedDecorations(
                question->getDecorationsTag(), {}, DecorationOPItemType::Sell);
        return;
    }
    auto* sale = m_hub.popups().find<SaleFishLayer>();
    if (!sale)
        return;
    // The scene shows only the bowl in use, so its fish are hidden for a sale from that bowl
    // alone. saleEnded() applies the same test before showing them.
    if (scene && isInUse(sale))
        scene->MainMenuLayerDelegate_HiddenAllFishSprite();
    // Any code that is neither SellDecoration nor SellFish counts as storing.
    if (code == SaleTipsLayer::SellFish)
        sale->startSaleFishAction();
    else
        sale->startStoredFishAction();
}

void BowlFlows::saleEnded(SaleFishLayer* sale)
{
    // With this flag the player goes back to the bowls popup, so the hub's bars are not refreshed.
    if (sale->getDisplayAquarium())
        return;
    if (auto* scene = m_hub.getDelegate(); scene && isInUse(sale))
        scene->MainMenuLayerDelegate_ShowAllFishSprite();
    m_hub.topBar()->refreshAquariumView();
    m_hub.bottomBar()->checkReviewItem(MainBottomItemType::Play);
    if (!sale->getFishSale())
        m_hub.bottomBar()->showFishStoredAction();
}

// --- Another bowl

void BowlFlows::backToPlay()
{
    if (m_hub.bottomBar()->getCurSelectedBottomItem() != MainBottomItemType::Play)
        m_hub.bottomBar()->checkReviewItem(MainBottomItemType::Play);
}

void BowlFlows::behindCurtain(Callback then)
{
    auto* scene = m_hub.getDelegate();
    // The back key does nothing while the lock is on. It is lifted before then() runs, so a popup
    // opened there can be closed with the key.
    m_hub.setDidLock(true);
    m_hub.after(scene ? scene->MainMenuLayerDelegate_DisplayTransitionsAction() : 0, [=, this] {
        m_hub.setDidLock(false);
        then();
    });
}

void BowlFlows::startChangeAquariumAction()
{
    markChanged();
    // Only the popup and the return to Play wait for the curtain. Hiding the fish and posting the
    // new background happen at once.
    behindCurtain([this] {
        m_hub.popups().show(ChangeAquariumLayer::create());
        m_hub.bottomBar()->checkReviewItem(MainBottomItemType::Play);
    });
    if (auto* scene = m_hub.getDelegate())
        scene->MainMenuLayerDelegate_HiddenAllFishSprite();
    post(kGameBgDidChanged);
}

// --- Feeding

void BowlFlows::startFeedFishAction()
{
    // Stays set until the food has landed, after waits of 0.2 and 0.37 seconds. A press in between
    // is dropped before it is counted.
    if (std::exchange(m_feeding, true))
        return;
    gameUser()->addFeedFishOneTouchCount();
    // Asking starts the wait after the last one.
    if (gameUser()->checkFeedFishEnable())
        m_hub.bottomBar()->updateFeedFishNumLabel();
    else
        m_hub.bottomBar()->checkFeedFishItemView();
    // On a screen of 1000 by 2000 the food lands at x from 300 to 700 and y from 800 to 1100.
    Point food { windowSize().width * QVRandomHelper::randomFloatBetween(0.3f, 0.7f),
        windowSize().height * QVRandomHelper::randomFloatBetween(0.4f, 0.55f) };
    flash(GameAnimationType::FeedFish, "active", 2.34).on(&m_hub, 1).at(food);
    auto landed = [=, this] {
        m_feeding = false;
        if (auto* scene = m_hub.getDelegate())
            scene->MainMenuLayerDelegate_FeedFish(food);
        m_hub.startFeedBonusAction(food + Point { 0, 30 });
    };
    m_hub.run(sequence(wait(0.2), sound(SoundEffect::FeedFish), wait(0.37), call(landed)));
}
