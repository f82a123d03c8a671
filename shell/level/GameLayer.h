#pragma once

#include "cardgame/CardLayer.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/Popups.h"
#include "shell/level/GameLayerDelegate.h"
#include "shell/level/GameTopLayer.h"

class CommonLayer;
class DailyChItemData;
class NoMoreMovesLayer;
class PauseLayer;
class ScoreKeeper;
enum class CommonLayerType;

// The screen on which a level is played: the card table below its top bar. What opens over them, and what follows from
// that, is in GameLayerPopups.cpp; what a level does to the player's records, in LevelRules.h.
class GameLayer : public stage::Layer, CardLayerDelegate, QVAlertLayerDelegate, GameTopLayerDelegate {
public:
    // A new deal is dealt, any other one goes on.
    static GameLayer* create(GameData* deal) { return stage::make<GameLayer>(deal); }
    bool init(GameData* deal);
    // Before the screen is removed. Its artwork goes with it.
    void unloadResources();

    GameData* getGameData() const { return m_deal; }
    // Null once a tap has skipped the celebration.
    CardLayer* getCardLayer() const { return m_table; }
    // Another deal on the same screen: the next level, or the same one again, which may be a day's.
    void gotoPlayNextLevel(bool isReplay, DailyChItemData* day);
    void replayGameAction();
    virtual void backHomeAction();

    void showPauseLayer();
    void showNoMoreMovesLayer();
    void showSettingLayer();
    void showThemesLayer();
    void showShopLayer();
    void showGuideGameLayer();
    void showCommonLayer(CommonLayerType type);

    void entryFinished() override;
    void onBackKey() override;

    PROPERTY(GameLayerDelegate*, Delegate, m_delegate) = nullptr;

private:
    void cardLayerDelegate_LayerIsLock() override { m_topBar->layerIsLock(); }
    void cardLayerDelegate_LayerIsUnlock() override { m_topBar->layerIsUnlock(); }
    void cardLayerDelegate_MovedCards(CardStackIndex fromStack, CardStackIndex toStack, stage::Point cardPos,
        float moveDelay, bool isFirstCard) override;
    void cardLayerDelegate_DisplayCollection(stage::Point cardPos, float moveDelay, CardSprite* card) override;
    void cardLayerDelegate_DidNoMoreMoves() override;
    void cardLayerDelegate_StartShowGameSuccessAction() override;
    void cardLayerDelegate_GameSuccess() override { checkShowGameSuccess(); }
    void cardLayerDelegate_DidTapToSkip() override;
    void cardLayerDelegate_DisplayNoMoreLayer() override { showNoMoreMovesLayer(); }
    void cardLayerDelegate_DisplayPauseLayer() override { showPauseLayer(); }
    void cardLayerDelegate_LuckySpin(GameVideoType type) override;
    void gameTopLayerDelegate_SettingItemAction() override { showSettingLayer(); }
    void gameTopLayerDelegate_ThemeItemAction() override { showThemesLayer(); }
    void alertLayerDelegateDidPressMenuItem(QVAlertLayer* popup, int code) override { m_popups.pressed(popup, code); }
    void alertLayerDelegateDidDismiss(QVAlertLayer* popup) override { m_popups.dismissed(popup); }

    void addTable();
    void prepareGame(bool isReplay);
    void startDealCardsAction(bool isReplay);
    void prapareGameFinished(bool isResumed, bool withTutorial);
    void usePropMagicStick();

    void routePopups();
    // Unless a popup with the common tag or the tutorial is open.
    template <class T, class... Args> void open(Args... args);
    // The same, and the clock stops.
    template <class T, class... Args> void interruptWith(Args... args);
    void showRateUsLayer();
    void noticePressed(CommonLayer* notice, int code);
    void pausePressed(PauseLayer* pause, int code);
    void noMoreMovesPressed(NoMoreMovesLayer* stuck, int code);
    void checkShowGameSuccess();
    void showResults();
    void showGameOverLayer();

    quorvane::Resources m_resources { "GameLayer/GameLayer.plist", "GameLayer/GameTopLayer.plist",
        "GameLayer/BottomLayer.plist", "GameLayer/CardBack/CardBack.plist", "GameLayer/CardSuit.plist",
        "MainMenu/CommonResources.plist" };
    Popups m_popups { this, this };
    stage::Ref<GameData> m_deal;
    GameTopLayer* m_topBar = nullptr;
    CardLayer* m_table = nullptr;
    ScoreKeeper* m_score = nullptr;
};
