#pragma once

#include "cardgame/CardLayerDelegate.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/Popups.h"
#include "kit/popups/QVAlertLayerDelegate.h"
#include "minigames/rescue/SaveFishTopLayer.h"
#include "stage/skeleton/SkeletonNode.h"

class HurryUpNode;
class SaveFishCardLayer;

class SaveFishLayerDelegate {
public:
    virtual void saveFishLayerDelegate_BackHome() = 0;

protected:
    ~SaveFishLayerDelegate() = default;
};

// The rescue, which Play opens until it has been won: the tutorial's deal against the clock. Every card that reaches a
// suit pile gives a hammer, and all of them break the stone that keeps a fish from the water. The deal is never saved.
class SaveFishLayer : public stage::Layer, CardLayerDelegate, QVAlertLayerDelegate, SaveFishTopDelegate {
public:
    static SaveFishLayer* create() { return stage::make<SaveFishLayer>(); }
    bool init();

    // Until the next move; so not when none is left.
    void stopUpdateTime();

    PROPERTY(SaveFishLayerDelegate*, Delegate, m_delegate) = nullptr;

private:
    bool dealCards();
    void addScene();
    void addTable();
    void routePopups();
    void showCardSuitEffect(stage::Point place, float delay);
    void startPlayStoneAction();
    void retryGameAction();
    void backHomeAction();

    void cardLayerDelegate_SaveFishDidReadyGame() override;
    void cardLayerDelegate_MovedCards(
        CardStackIndex from, CardStackIndex to, stage::Point place, float delay, bool) override;
    void cardLayerDelegate_DisplayCollection(stage::Point place, float delay, CardSprite* card) override;
    void cardLayerDelegate_StartDisplayHurryUp() override;
    void cardLayerDelegate_DidNoMoreMoves() override;
    void cardLayerDelegate_StartAutoWin() override;
    void cardLayerDelegate_StartShowGameSuccessAction() override;
    void saveFishTopDelegate_GameSuccess() override;
    void saveFishTopDelegate_TimeUp() override;
    void alertLayerDelegateDidPressMenuItem(QVAlertLayer* layer, int code) override { m_popups.pressed(layer, code); }

    quorvane::Resources m_resources { "SaveFishLayer/SaveFishLayer.plist" };
    Popups m_popups { this, this };
    stage::Ref<GameData> m_deal;
    SaveFishCardLayer* m_table = nullptr;
    SaveFishTopLayer* m_top = nullptr;
    HurryUpNode* m_hurry = nullptr;
    stage::SkeletonNode* m_clown = nullptr;
    stage::SkeletonNode* m_stone = nullptr;
    stage::Node* m_ground = nullptr;
    stage::Node* m_finger = nullptr;
    bool m_isStuck = false;
    bool m_didGoHome = false;
};
