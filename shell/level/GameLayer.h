#pragma once

#include "cardgame/table/CardLayer.h"
#include "framework/widgets/Resources.h"
#include "shell/level/GameTopLayer.h"

// The screen on which a level is played: the card table below its top bar. It counts what the table reports, and deals
// the next level when one is won.
class GameLayer : public stage::Layer, CardLayerDelegate, GameTopLayerDelegate {
public:
    static GameLayer* create(GameData* deal) { return stage::make<GameLayer>(deal); }
    using Layer::init;
    virtual bool init(GameData* deal);

    CardLayer* getCardLayer() const { return m_table; }
    // On the same screen.
    void gotoPlayNextLevel();

    void entered() override;
    void entryFinished() override;
    void left() override;

private:
    void cardLayerDelegate_LayerIsLock() override { m_topBar->layerIsLock(); }
    void cardLayerDelegate_LayerIsUnlock() override { m_topBar->layerIsUnlock(); }
    void cardLayerDelegate_MovedCards(
        CardStackIndex fromStack, CardStackIndex toStack, stage::Point, float, bool isFirstCard) override;
    void cardLayerDelegate_DidNoMoreMoves() override { m_topBar->stopUpdateTime(); }
    void cardLayerDelegate_StartShowGameSuccessAction() override;
    void cardLayerDelegate_GameSuccess() override { gotoPlayNextLevel(); }
    void cardLayerDelegate_DidTapToSkip() override { gotoPlayNextLevel(); }
    void cardLayerDelegate_DisplayPauseLayer() override { gotoPlayNextLevel(); }
    void gameTopLayerDelegate_SettingItemAction() override { }
    void gameTopLayerDelegate_ThemeItemAction() override { }

    void addTable();
    void prepareGame(float delay);
    void startDealCardsAction();
    void prapareGameFinished(bool isResumed);

    quorvane::Resources m_resources { "GameLayer/GameLayer.plist", "GameLayer/GameTopLayer.plist",
        "GameLayer/BottomLayer.plist", "GameLayer/CardBack/CardBack.plist", "GameLayer/CardSuit.plist",
        "MainMenu/CommonResources.plist" };
    stage::Ref<GameData> m_deal;
    GameTopLayer* m_topBar = nullptr;
    CardLayer* m_table = nullptr;
};
