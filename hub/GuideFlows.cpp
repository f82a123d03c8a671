/*
 * Opens guides over the hub and turns what the player presses in them into the hub's own actions.
 * This object is handed to GuideLayer as the delegate, so a press and the end of a guide come back
 * to the two switches below. A chain that opened a guide stands still meanwhile, so the ways out
 * lead to another run or to finish(). Guides shown without the banner rely on those ways out to
 * bring it back.
 */
#include "hub/GuideFlows.h"

#include "ads/QVAdController.h"
#include "aquarium/bowls/AquariumLayer.h"
#include "aquarium/fishshop/BuyFishLayer.h"
#include "aquarium/fishshop/FishShopLayer.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "data/minigames/MiniGameData.h"
#include "data/tutorial/GuideMark.h"
#include "events/mapevents/MapEventsShopLayer.h"
#include "hub/MainMenuLayer.h"
#include "kit/guides/GuideLayer.h"

using namespace quorvane;
using namespace stage;

// The back key asks this and does nothing while a guide is up.
bool GuideFlows::isShowing() const { return m_hub.childByTag(GuideLayer::Tag); }
bool GuideFlows::show(GuideKind guide, Point target) { return GuideLayer::open(guide, &m_hub, this, target); }

bool GuideFlows::showWithoutBanner(GuideKind guide)
{
    // The banner goes only once a guide is open, since without one no press would bring it back.
    if (!show(guide))
        return false;
    QVAdController::dismissBannerAd();
    return true;
}

void GuideFlows::showEventsFishFullTips(FishID id)
{
    // An id of 0 or a guide without data gives null, and nothing is shown. The id is put into the
    // data before the layer opens with it.
    if (auto* guide = id ? GuideLayer::dataFor(GuideKind::NoRoomForFish) : nullptr) {
        guide->setEventsFishID(id);
        GuideLayer::open(guide, &m_hub, this);
    }
}

void GuideFlows::showEventsDecorationFullTips(DecorationsID id)
{
    if (auto* guide = id ? GuideLayer::dataFor(GuideKind::NoRoomForDecoration) : nullptr) {
        guide->setMapEventsDecoID(id);
        GuideLayer::open(guide, &m_hub, this);
    }
}

void GuideFlows::guideLayerDidPressItem(GuideLayerItem item, FishID fish)
{
    auto* marks = guideMark();
    using enum GuideLayerItem;
    switch (item) {
    case FirstFishTab:
        // Opened without the clown fish, which the next press, FirstFishCell, shows.
        return openFishShop(FishShopSelectedType::Normal, false);
    case FirstFishCell:
        if (auto* shop = m_hub.popups().find<FishShopLayer>())
            shop->showClownFish();
        // Fish 1 is the first fish, and its popup opens even if the shop is not found.
        return m_hub.showBuyFishLayer(1, true);
    case FirstFishBought:
        if (auto* popup = m_hub.popups().find<BuyFishLayer>())
            popup->dismiss();
        m_hub.bowl().showBuyFishAction(fish);
        return;
    case Play:
        return m_hub.playGame();
    case DecorationsTab:
        marks->setFishRedPoint(false);
        openFishShop(FishShopSelectedType::Decorations);
        // EntryChain::decorationsGuide() has already finished the chain, so only the flag and the
        // banner are left to settle.
        return endDecorationsGuide();
    case MiniGamesTab:
        // The bars stay locked until the end of this guide starts a run of the chain and that run
        // gets to its end.
        m_hub.bottomBar()->bottomLayerIsLock();
        miniGameData()->setIsDisplayRedPoint(false);
        marks->setMiniGameRedPoint(false);
        return m_hub.bottomBar()->checkReviewItem(MainBottomItemType::MiniGames);
    // Shares the rest with NoRoomFishTab; only the red point is its own.
    case SecondFishTab:
        marks->setFishRedPoint(false);
        [[fallthrough]];
    case NoRoomFishTab:
        openFishShop(FishShopSelectedType::Normal);
        return finishAfter(0.3);
    case FishbowlsTab:
        openFishbowls(FishbowlType::Normal);
        return finishAfter(0.3);
    case MapEventsBowlsTab:
        return openFishbowls(FishbowlType::MapEvents);
    case MapEventsBowl:
        return moveToMapEventsBowl();
    case MapEventsShop:
        return m_hub.showMapEventsShopLayer();
    case MapEventsFishCell:
        if (auto* shop = m_hub.popups().find<MapEventsShopLayer>())
            shop->showSelectedtedFishForGuide();
        return;
    case MapEventsFishBought:
        if (auto* shop = m_hub.popups().find<MapEventsShopLayer>())
            shop->layerDismiss();
        m_hub.bowl().showBuyEventsFishAction(fish);
        // One second outlasts the 0.8 after which welcome() flies the experience, so that has
        // started when the chain is finished.
        return finishAfter(1);
    default:
        break;
    }
}

void GuideFlows::guideLayerDidEndGuide(GuideLayerItem item)
{
    using enum GuideLayerItem;
    switch (item) {
    case Play:
    case MiniGamesTab:
    case Confirmed:
        // The chain was waiting for this guide, so it is run directly. goOn() would do nothing if
        // the chain were already done.
        return m_hub.chain().run();
    case DecorationsTab:
        return endDecorationsGuide();
    case MapEventsShop:
        // Without room in the bowl nothing was bought, and closing the shop ends no chain.
        if (auto* shop = m_hub.popups().find<MapEventsShopLayer>(); shop && !shop->getIsDismissing())
            finish();
        return;
    case StartMiniGame:
        if (auto* scene = m_hub.getDelegate())
            scene->MainMenuLayerDelegate_PlayMiniGame();
        return;
    default:
        break;
    }
}

// The screen first: selecting its tab would open it on its usual page.
void GuideFlows::openFishShop(FishShopSelectedType page, bool showClownFish)
{
    m_hub.showFishShopLayer(showClownFish, page);
    m_hub.bottomBar()->checkReviewItem(MainBottomItemType::FishShop);
}

void GuideFlows::openFishbowls(FishbowlType page)
{
    guideMark()->setAquariumRedPoint(false);
    // The page is opened before the tab is selected, as in openFishShop().
    m_hub.showAquariumLayer(page);
    m_hub.bottomBar()->checkReviewItem(MainBottomItemType::Fishbowls);
}

void GuideFlows::moveToMapEventsBowl()
{
    // The old bowl must be noted before the next line replaces it; the other way round, both ids
    // would name the new bowl. Both are saved before the change is shown.
    gameUser()->setLastFishbowlID(gameUser()->getFishbowlID());
    gameUser()->setFishbowlID(MapEventsBowl);
    DataSource::saveDataSource();
    m_hub.bowl().startChangeAquariumAction();
}

void GuideFlows::endDecorationsGuide()
{
    m_hub.chain().isDecorationUnlockShown = false;
    QVAdController::showBannerAd(BannersInTurn);
}

void GuideFlows::finish()
{
    // Unlocks the bars and lets the fish be touched, for a guide that leaves the player on a
    // screen where no further step should open.
    m_hub.chain().finish();
    QVAdController::showBannerAd(BannersInTurn);
}

void GuideFlows::finishAfter(double seconds)
{
    m_hub.after(seconds, [this] { finish(); });
}
