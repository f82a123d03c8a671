// What follows the reports of the aquarium's popups: one row for each class.

#include "hub/MainMenuLayer.h"

#include "aquarium/bowls/AquariumLayer.h"
#include "aquarium/bowls/ChangeAquariumLayer.h"
#include "aquarium/bowls/NewStarsLayer.h"
#include "aquarium/fishshop/BuyDecorationsLayer.h"
#include "aquarium/fishshop/BuyFishLayer.h"
#include "aquarium/fishshop/CommonLayer.h"
#include "aquarium/fishshop/FishShopLayer.h"
#include "aquarium/sale/SaleFishLayer.h"
#include "aquarium/sale/SaleTipsLayer.h"
#include "aquarium/unlocks/FishUnlockLayer.h"
#include "aquarium/unlocks/UniqueFishUnLockLayer.h"
#include "events/mapevents/MapEventsShopLayer.h"

using namespace stage;

// clang-format off
void MainMenuLayer::addAquariumRows()
{
    // --- Bowls

    m_popups.on<AquariumLayer>({ .pressed = [this](auto*, int code) {
        // OtherBowl arrives with the new bowl already in use. SameBowl changes nothing, so it only
        // draws the curtain and returns to Play.
        if (code == AquariumLayer::OtherBowl)
            m_bowl.startChangeAquariumAction();
        else if (code == AquariumLayer::SameBowl)
            m_bowl.behindCurtain([this] { m_bottom->checkReviewItem(MainBottomItemType::Play); });
    } });
    m_popups.on<ChangeAquariumLayer>({ .dismissed = [this](ChangeAquariumLayer* popup) {
        if (!popup->getGuideChangeAquarium())
            return m_chain.goOn();
        // Set before the run that reads it in EntryChain::guides(). runSoon() is used because
        // goOn() would start nothing once the chain is done.
        m_chain.isAquariumShopGuidePending = true;
        m_chain.runSoon();
    } });
    m_popups.on<NewStarsLayer>({ .dismissed = [this](auto*) { m_chain.goOn(); } });

    // --- Buying

    m_popups.on<FishShopLayer>({ .pressed = [this](FishShopLayer* shop, int code) {
        // The two named codes must be tested first, since any other code is taken for an id. Code
        // 7 means decoration 7 on the decorations page and fish 7 on the others.
        if (code == FishShopLayer::ShellsHelp)
            showSeaShellHelpLayer();
        else if (code == FishShopLayer::OpenStore)
            showShopLayer();
        else if (shop->getFishShopSelectedType() == FishShopSelectedType::Decorations)
            showBuyDecorationLayer(code);
        else
            showBuyFishLayer(code, false);
    } });
    // Registered for the base class, so one row serves the popups for fish and for decorations.
    // The cast below tells them apart.
    m_popups.on<BuyLayer>({
        .pressed = [this](BuyLayer* popup, int code) {
            // Any code but NeedsRoom leads to the store.
            if (code != BuyLayer::NeedsRoom)
                return showShopLayer();
            showCommonLayer(as<BuyFishLayer>(popup) ? CommonLayerType::NoRoomForFish : CommonLayerType::NoRoomForDecoration);
        },
        .dismissed = [this](BuyLayer* popup) {
            // The popup may have been opened without the shop, so the shop is looked up and may be
            // null.
            if (auto* shop = m_popups.find<FishShopLayer>(); shop && popup->getIsNeedRefreshNew())
                shop->refreshNewSprite();
        },
    });
    m_popups.on<CommonLayer>({ .pressed = [this](auto*, int code) {
        if (code == CommonLayer::Play)
            lockAndPlayGame();
    } });

    // --- Selling and storing

    m_popups.on<SaleFishLayer>({
        .pressed = [this](SaleFishLayer* sale, int) {
            auto* bowls = m_popups.find<AquariumLayer>();
            // showSaleFishLayer() has hidden the bowls. They come back only if the sale popup asks
            // for them and they aren't moving.
            if (sale->getDisplayAquarium() && bowls && !bowls->isMoving())
                bowls->setVisible(true);
        },
        .dismissed = [this](SaleFishLayer* sale) { m_bowl.saleEnded(sale); },
    });
    m_popups.on<SaleTipsLayer>({ .pressed = [this](SaleTipsLayer* question, int code) {
        // Goes before dismiss(), because saleConfirmed() still reads the decoration's tag from the
        // question.
        m_bowl.saleConfirmed(question, code);
        question->dismiss();
    } });

    // --- What is new in the shop

    m_popups.on<FishUnlockLayer>({
        .pressed = [this](auto*, int) { m_bowl.backToPlay(); },
        .dismissed = [this](FishUnlockLayer* popup) {
            // With |= a popup that has no guide to offer can't wipe out an earlier request: true
            // stays true until guides() uses it.
            m_chain.isSecondFishGuidePending |= popup->getIsGuideSecondFish();
            m_chain.goOn();
        },
    });
    // It leaves the player in the shop, so the entry chain ends with it.
    m_popups.on<UniqueFishUnLockLayer>({ .pressed = [this](auto*, int) {
        // The shop opens on its rare page first, and the tab is selected 0.1 seconds later.
        // Selecting it first would open the usual page. The chain is finished last, at 0.3
        // seconds.
        showFishShopLayer(true, FishShopSelectedType::Rare);
        after(0.1, [this] { m_bottom->checkReviewItem(MainBottomItemType::FishShop); });
        after(0.3, [this] { m_chain.finish(); });
    } });
}
// clang-format on

void MainMenuLayer::alertLayerDelegateBuyFish(QVAlertLayer* layer, FishID id, int)
{
    // The sender decides the path: the buying popup leads to a plain purchase, while the event
    // shop goes through the test for room. Other senders are ignored.
    if (as<BuyFishLayer>(layer)) {
        layer->dismiss();
        m_bowl.showBuyFishAction(id);
    } else if (auto* shop = as<MapEventsShopLayer>(layer)) {
        shop->layerDismiss();
        m_bowl.showBuyEventsFishAction(id);
    }
}

void MainMenuLayer::alertLayerDelegateBuyDecorations(QVAlertLayer* layer, DecorationsID id, int)
{
    // Decorations from either popup take the same path, as they have no separate one for events.
    if (as<BuyDecorationsLayer>(layer) || as<MapEventsShopLayer>(layer)) {
        layer->dismiss();
        m_bowl.showBuyDecorationsAction(id);
    }
}

void MainMenuLayer::alertLayerDelegateStored(QVAlertLayer*, SaleTipsType type, int gold, int exp, int fish, int shells)
{
    // The answer to this question comes back through the SaleTipsLayer row above.
    showSaleTipsLayer(type, gold, exp, fish, shells, 0);
}
