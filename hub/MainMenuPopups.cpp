// What follows the reports of the hub's popups: one row for each class.

#include "hub/MainMenuLayer.h"

#include "events/frog/FrogLayer.h"
#include "hub/settings/SettingLayer.h"
#include "minigames/map/MiniLevelTipsLayer.h"
#include "minigames/map/MiniMapLayer.h"
#include "shop/gold/ShopLayer.h"
#include "shop/themes/ThemesLayer.h"

using namespace stage;

void MainMenuLayer::addPopupRows()
{
    auto goOn = [this](auto*) { m_chain.goOn(); };

    m_popups.on<SettingLayer>({ .dismissed = goOn });
    m_popups.on<ThemesLayer>({ .pressed = [this](auto*, int) { m_popups.open<ShopLayer>(); }, .dismissed = goOn });
    addAquariumRows();
    addSeasonRows();
    addDailyRows();
    m_popups.on<FrogLayer>({ .dismissed = [this](auto* ladder) {
        if (ladder->getIsForceDisplay())
            m_chain.runSoon();
        m_top->refreshTreasureFrogView();
    } });
    m_popups.on<MiniLevelTipsLayer>({ .pressed = [this](auto*, int) { playGame(); } });
}

// Only the map of the mini-games reports with a value.
void MainMenuLayer::alertLayerDelegateDidPressMenuItem(QVAlertLayer* layer, int code, int value)
{
    if (!as<MiniMapLayer>(layer))
        return;
    if (code == MiniMapLayer::NeedsWins)
        open<MiniLevelTipsLayer>(value);
    else if (m_delegate)
        m_delegate->MainMenuLayerDelegate_PlayMiniGame();
}
