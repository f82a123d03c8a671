#pragma once

#include "cards/GameData.h"
#include "framework/widgets/QVLabelSpriteFrame.h"
#include "stage/nodes/Menu.h"

class GameTopLayerDelegate {
public:
    virtual void gameTopLayerDelegate_SettingItemAction() = 0;
    virtual void gameTopLayerDelegate_ThemeItemAction() = 0;

protected:
    ~GameTopLayerDelegate() = default;
};

// The bar above the cards, with score, time and moves of the deal. It owns the level's clock.
class GameTopLayer : public stage::Layer {
public:
    static GameTopLayer* create(GameData* deal) { return stage::make<GameTopLayer>(deal); }
    bool init(GameData* deal);

    void updateScoreLabel();
    void updateMovesLabel();
    void updatePlayTime();

    // Minutes and seconds, after the hours if there are any, for digits whose X is a colon.
    static std::string clockDigits(int time);

    // Its buttons only.
    void layerIsLock() { m_menu->setEnabled(false); }
    void layerIsUnlock() { m_menu->setEnabled(true); }

    // The clock runs only after the first move.
    void startUpdateTime();
    void stopUpdateTime();

    PROPERTY(bool, DidPlayGames, m_played) = false;
    PROPERTY(GameTopLayerDelegate*, Delegate, m_delegate) = nullptr;

private:
    quorvane::QVLabelSpriteFrame* addCounter(const char* textId, float x);
    void press(void (GameTopLayerDelegate::*action)());

    stage::Ref<GameData> m_deal;
    stage::Menu* m_menu = nullptr;
    quorvane::QVLabelSpriteFrame* m_score = nullptr;
    quorvane::QVLabelSpriteFrame* m_time = nullptr;
    quorvane::QVLabelSpriteFrame* m_moves = nullptr;
};
