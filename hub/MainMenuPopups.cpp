// What follows the reports of the hub's popups: one row for each class.

#include "hub/MainMenuLayer.h"

#include "daily/bonus/DailyBonusLayer.h"
#include "daily/cards/LuckyCardLayer.h"
#include "daily/challenge/DailyChallengeLayer.h"
#include "data/tutorial/GuideMark.h"
#include "events/collection/CollectionBonusLayer.h"
#include "events/collection/CollectionLayer.h"
#include "events/frog/FrogLayer.h"
#include "events/mapevents/MEUnlockFishbowlLayer.h"
#include "events/mapevents/MapEventsShopLayer.h"
#include "events/oceanpass/OceanPassLayer.h"
#include "events/oceanpass/OceanPassUnlockLayer.h"
#include "events/penguin/PenguinLayer.h"
#include "events/penguin/PenguinUnlockLayer.h"
#include "events/treasure/EndlessTreasureLayer.h"
#include "hub/settings/SettingLayer.h"
#include "minigames/map/MiniLevelTipsLayer.h"
#include "minigames/map/MiniMapLayer.h"
#include "shop/sale/SpecialSaleLayer.h"
#include "shop/themes/ThemesLayer.h"

using namespace stage;

// clang-format off
void MainMenuLayer::addPopupRows()
{
    // The rows have to be in place before the first popup opens, since a report is answered by
    // looking up the row of the popup's class. init() calls this once both bars exist, because
    // several handlers use m_top.
    addAquariumRows();
    // Shared by the popups whose closing moves the chain on no matter who opened them. Those that
    // can be opened both by a button and by the chain check a flag instead.
    auto goOn = [this](auto*) { m_chain.goOn(); };

    m_popups.on<ThemesLayer>({ .pressed = [this](auto*, int) { showShopLayer(); }, .dismissed = goOn });
    m_popups.on<SettingLayer>({
        .pressed = [this](auto*, int code) {
            // Other codes need nothing from the hub and fall through.
            if (code == SettingLayer::HowToPlay)
                showHowToPlayGameLayer();
        },
        .dismissed = goOn,
    });
    m_popups.on<SpecialSaleLayer>({ .dismissed = goOn });

    // --- The daily features and the mini-games

    m_popups.on<DailyChallengeLayer>({ .pressed = [this](auto*, int) { showDailyChallengeHelpLayer(); } });
    m_popups.on<LuckyCardLayer>({ .dismissed = [this](auto*) {
        // Before the top bar's video card is checked, the winnings are sent off, so that the chain
        // waits for their flight.
        goldFlyChangeAction();
        m_top->checkShowVideoCardItem();
    } });
    m_popups.on<DailyBonusLayer>({
        .pressed = [this](auto* bonus, FishID fish) {
            m_bowl.claimDailyBonusFish(fish);
            bonus->dismiss();
        },
        .dismissed = goOn,
    });
    m_popups.on<MiniMapLayer>({ .pressed = [this](auto*, int code) {
        // Play is the one code with a fixed meaning here; every other value is a number of wins
        // and opens the tips, whose own press then starts a level.
        if (code != MiniMapLayer::Play)
            showMiniLevelTipsLayer(code);
        else if (m_delegate)
            m_delegate->MainMenuLayerDelegate_PlayMiniGame();
    } });
    m_popups.on<MiniLevelTipsLayer>({ .pressed = [this](auto*, int) { playGame(); } });

    // --- Events

    m_popups.on<CollectionLayer>({
        .pressed = [this](auto* collection, int) {
            // The popup is locked as well as the bars, so that a second press cannot ask for the
            // level again while the hub is about to go.
            collection->layerIsLock();
            lockAndPlayGame();
        },
        // However it was opened: a later step of the chain may be waiting for its place.
        .dismissed = goOn,
    });
    m_popups.on<CollectionBonusLayer>({ .pressed = [this](auto*, int) { m_top->startNewCollectionAction(); } });
    m_popups.on<OceanPassUnlockLayer>({ .dismissed = [this](auto*) {
        // The chain is not moved on here, because its step is not over: the pass opens with true,
        // and closing the pass moves the chain on. Calling goOn() as well would let the next step
        // compete with the pass.
        m_chain.openSoon([this] { showOceanPassLayer(true); });
    } });
    m_popups.on<OceanPassLayer>({ .dismissed = [this](auto* pass) {
        m_top->refreshOceanPassView();
        if (pass->getIsAutoForceDisplay())
            m_chain.goOn();
    } });
    m_popups.on<PenguinUnlockLayer>({ .dismissed = [this](auto*) {
        // The same handover as for the pass: the board opened with true carries the chain's turn
        // until it closes.
        m_chain.openSoon([this] { showPenguinLayer(true); });
    } });
    m_popups.on<PenguinLayer>({
        .pressed = [this](auto*, int) { playGame(); },
        .dismissed = [this](auto* board) {
            m_top->refreshPenguinView();
            // The top bar is refreshed in both cases, but a board opened from its button must not
            // push the chain.
            if (board->getIsAutoDisplay())
                m_chain.goOn();
        },
    });
    m_popups.on<FrogLayer>({ .dismissed = [this](auto* ladder) {
        if (ladder->getIsForceDisplay())
            m_chain.runSoon();
        m_top->refreshTreasureFrogView();
    } });
    m_popups.on<EndlessTreasureLayer>({
        .pressed = [this](auto*, FishID fish) {
            // EventsFish is the lower bound of the ids that get an unlock popup: EventsFish itself
            // does, the id just below it does nothing here.
            if (fish >= EventsFish)
                m_bowl.showEventsFishUnlockLayer(fish);
        },
        .dismissed = [this](EndlessTreasureLayer* popup) {
            if (popup->getIsForceDisplay())
                m_chain.runSoon();
            m_top->refreshEndlessTreasureView();
        },
    });
    m_popups.on<MEUnlockFishbowlLayer>({ .dismissed = [this](MEUnlockFishbowlLayer* popup) {
        bool isGuideDue = popup->getFishbowlID() == MapEventsBowl && !guideMark()->getDidGuideMEAquariumShop();
        // show() is called only when the guide is due. If the guide opens, the chain is left
        // waiting; if it is not due or cannot open, the chain goes on at once, or it would stop
        // here.
        if (!isGuideDue || !m_guides.show(GuideKind::MapEventsBowl))
            m_chain.goOn();
    } });
    m_popups.on<MapEventsPackageLayer>({ .dismissed = goOn });
    // Closing the shop only refreshes the top bar; the chain is not involved.
    m_popups.on<MapEventsShopLayer>({
        .pressed = [this](auto*, int) { playGame(); },
        .dismissed = [this](auto*) { m_top->refreshMapEventsView(); },
    });
}
// clang-format on

void MainMenuLayer::alertLayerDelegatePlayGameForLevelConfig(QVAlertLayer*, int year, int month, int day)
{
    if (m_delegate)
        m_delegate->MainMenuLayerDelegate_PlayGameForGameData(year, month, day);
}

void MainMenuLayer::alertLayerDelegateBuyMapEventsFishFull(QVAlertLayer* layer, int, FishID id)
{
    // A report from a layer of another class gives null and is ignored. The shop is closed before
    // the tips are asked for, so that they do not come up while it still holds the screen.
    if (auto* shop = as<MapEventsShopLayer>(layer)) {
        shop->layerDismiss();
        m_guides.showEventsFishFullTips(id);
    }
}

void MainMenuLayer::alertLayerDelegateBuyMapEventsDecoFull(QVAlertLayer* layer, int, DecorationsID id)
{
    // Works like the fish case above, with the tips for decorations.
    if (auto* shop = as<MapEventsShopLayer>(layer)) {
        shop->layerDismiss();
        m_guides.showEventsDecorationFullTips(id);
    }
}
