// What follows the reports of the hub's popups: one row for each class.

#include "data/tutorial/GuideMark.h"
#include "hub/MainMenuLayer.h"

#include "events/frog/FrogLayer.h"
#include "events/mapevents/MEUnlockFishbowlLayer.h"
#include "events/mapevents/MapEventsShopLayer.h"
#include "events/treasure/EndlessTreasureLayer.h"
#include "hub/settings/SettingLayer.h"
#include "minigames/map/MiniLevelTipsLayer.h"
#include "minigames/map/MiniMapLayer.h"
#include "shop/sale/SpecialSaleLayer.h"
#include "shop/themes/ThemesLayer.h"

using namespace stage;

void MainMenuLayer::addPopupRows()
{
    auto goOn = [this](auto*) { m_chain.goOn(); };
    auto settingPressed = [this](auto*, int code) {
        if (code == SettingLayer::HowToPlay)
            showHowToPlayGameLayer();
    };

    m_popups.on<ThemesLayer>({ .pressed = [this](auto*, int) { showShopLayer(); }, .dismissed = goOn });
    m_popups.on<SettingLayer>({ .pressed = settingPressed, .dismissed = goOn });
    m_popups.on<SpecialSaleLayer>({ .dismissed = goOn });
    addAquariumRows();
    addSeasonRows();
    addDailyRows();
    m_popups.on<FrogLayer>({ .dismissed = [this](auto* ladder) {
        if (ladder->getIsForceDisplay())
            m_chain.runSoon();
        m_top->refreshTreasureFrogView();
    } });
    addTreasureRow();
    addMapEventsRows();
    m_popups.on<MiniLevelTipsLayer>({ .pressed = [this](auto*, int) { playGame(); } });
}

// clang-format off
void MainMenuLayer::addTreasureRow()
{
    m_popups.on<EndlessTreasureLayer>({
        .pressed = [this](auto*, FishID fish) {
            if (fish >= EventsFish)
                m_bowl.showEventsFishUnlockLayer(fish);
        },
        .dismissed = [this](EndlessTreasureLayer* popup) {
            if (popup->getIsForceDisplay())
                m_chain.runSoon();
            m_top->refreshEndlessTreasureView();
        },
    });
}

void MainMenuLayer::addMapEventsRows()
{
    m_popups.on<MEUnlockFishbowlLayer>({ .dismissed = [this](MEUnlockFishbowlLayer* popup) {
        bool isGuideDue = popup->getFishbowlID() == MapEventsBowl && !guideMark()->getDidGuideMEAquariumShop();
        if (!isGuideDue || !m_guides.show(GuideKind::MapEventsBowl))
            m_chain.goOn();
    } });
    m_popups.on<MapEventsPackageLayer>({ .dismissed = [this](auto*) { m_chain.goOn(); } });
    m_popups.on<MapEventsShopLayer>({
        .pressed = [this](auto*, int) { playGame(); },
        .dismissed = [this](auto*) { m_top->refreshMapEventsView(); },
    });
}
// clang-format on

void MainMenuLayer::alertLayerDelegateBuyMapEventsFishFull(QVAlertLayer* layer, int, FishID id)
{
    if (auto* shop = as<MapEventsShopLayer>(layer)) {
        shop->layerDismiss();
        m_guides.showEventsFishFullTips(id);
    }
}

void MainMenuLayer::alertLayerDelegateBuyMapEventsDecoFull(QVAlertLayer* layer, int, DecorationsID id)
{
    if (auto* shop = as<MapEventsShopLayer>(layer)) {
        shop->layerDismiss();
        m_guides.showEventsDecorationFullTips(id);
    }
}

// Only the map of the mini-games reports with a value.
void MainMenuLayer::alertLayerDelegateDidPressMenuItem(QVAlertLayer* layer, int code, int value)
{
    if (!as<MiniMapLayer>(layer))
        return;
    if (code == MiniMapLayer::NeedsWins)
        showMiniLevelTipsLayer(value);
    else if (m_delegate)
        m_delegate->MainMenuLayerDelegate_PlayMiniGame();
}
