#pragma once

#include "framework/widgets/Resources.h"
#include "kit/popups/Popups.h"
#include "minigames/EatFishGame.h"
#include "minigames/MiniGameType.h"
#include "stage/nodes/Menu.h"

class MiniGameLayerDelegate {
public:
    virtual void miniGameLayerDelegate_BackHome() = 0;

protected:
    ~MiniGameLayerDelegate() = default;
};

// The screen of the mini level that the player has picked on the map: its game, with a way to start again and a way
// home. It pays for a win and shows the results. The back key does nothing here.
class MiniGameLayer : public stage::Layer, public EatFishLayerDelegate, public QVAlertLayerDelegate {
public:
    static MiniGameLayer* create() { return stage::make<MiniGameLayer>(); }
    void init();
    void entryFinished() override;

    void eatFishLayerDelegate_GameFailed() override;
    void eatFishLayerDelegate_GameSuccess() override;
    void eatFishLayerDelegate_IsLock() override { m_menu->setEnabled(false); }
    void eatFishLayerDelegate_IsUnlock() override { m_menu->setEnabled(true); }
    void alertLayerDelegateDidPressMenuItem(QVAlertLayer* layer, int code) override;

    PROPERTY(MiniGameLayerDelegate*, Delegate, m_delegate) = nullptr;

private:
    void showNewGame();
    void lockGame();
    void prepareGameAction();
    void retryAction();
    void backHomeAction();

    quorvane::Resources m_resources { "MiniGame/EatFishLayer.plist", "MiniGame/MiniCommon.plist" };
    Popups m_popups { this, this };
    MiniGameType m_level = 1;
    EatFishGame* m_game = nullptr;
    stage::Menu* m_menu = nullptr;
    // While a game is starting, and on the way home.
    bool m_locked = true;
};
