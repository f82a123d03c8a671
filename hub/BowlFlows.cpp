#include "hub/BowlFlows.h"

#include "data/DataSource.h"
#include "data/GameUser.h"
#include "framework/core/QVRandomHelper.h"
#include "hub/MainMenuLayer.h"
#include "media/GameSound.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr int GoldForFeeding = 2;

// --- Something new

// The bars stay locked until its experience flies; with a new star, until the entry chain has announced that.
void BowlFlows::welcome(Callback flyExperience)
{
    gameUser()->setUserDataChanged(true);
    m_hub.bottomBar()->bottomLayerIsLock();
    if (m_hub.topBar()->checkForceUserWaittingAction())
        m_hub.chain().reopen();
    m_hub.after(0.8, [=, this] {
        flyExperience();
        m_hub.bottomBar()->bottomLayerIsUnlock();
    });
}

bool BowlFlows::showBuyFishAction(FishID id)
{
    if (!id)
        return false;
    if (m_hub.bottomBar()->getCurSelectedBottomItem() != MainBottomItemType::Play)
        m_hub.bottomBar()->checkReviewItem(MainBottomItemType::Play);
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
    auto [width, height] = windowSize();
    int rank = decoration->getRankIndex();
    Point place { rank == 1 ? width / 2
                            : float(QVRandomHelper::randomIntBetween(int(0.15f * width), int(0.85f * width))),
        height / 2 - 240 };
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
    if (auto* bowl = gameUser()->getInUseFishbowlData(); !bowl || bowl->checkFishIsFull()) {
        m_hub.guides().showEventsFishFullTips(id);
        return false;
    }
    fish->setDidBuyFish(true);
    return showBuyFishAction(id);
}

void BowlFlows::showStoredEventsFishAction(FishID id)
{
    if (showBuyEventsFishAction(id))
        gameUser()->addSaveFishNum(id, -1);
}

// --- Another bowl

void BowlFlows::behindCurtain(Callback then)
{
    auto* scene = m_hub.getDelegate();
    m_hub.after(scene ? scene->MainMenuLayerDelegate_DisplayTransitionsAction() : 0, std::move(then));
}

void BowlFlows::startChangeAquariumAction()
{
    gameUser()->setUserDataChanged(true);
    behindCurtain([this] { m_hub.bottomBar()->checkReviewItem(MainBottomItemType::Play); });
    if (auto* scene = m_hub.getDelegate())
        scene->MainMenuLayerDelegate_HiddenAllFishSprite();
    post("GameBgDidChanged");
}

// --- Feeding

void BowlFlows::startFeedFishAction()
{
    if (std::exchange(m_feeding, true))
        return;
    gameUser()->addFeedFishOneTouchCount();
    if (gameUser()->getFeedFishOneTouchCount() < FeedFishItemSprite::Feedings) {
        m_hub.bottomBar()->updateFeedFishNumLabel();
    } else {
        gameUser()->feedingFishEnd();
        m_hub.bottomBar()->checkFeedFishItemView();
    }
    Point food { windowSize().width * QVRandomHelper::randomFloatBetween(0.3f, 0.7f),
        windowSize().height * QVRandomHelper::randomFloatBetween(0.4f, 0.55f) };
    flash(GameAnimationType::FeedFish, "active", 2.34).on(&m_hub, 1).at(food);
    auto landed = [=, this] {
        m_feeding = false;
        if (auto* scene = m_hub.getDelegate())
            scene->MainMenuLayerDelegate_FeedFish(food);
        m_hub.topBar()->startFeedGoldAction(GoldForFeeding, food + Point { 0, 30 }, 0.5f);
    };
    m_hub.run(sequence(wait(0.2), sound(SoundEffect::FeedFish), wait(0.37), call(landed)));
}
