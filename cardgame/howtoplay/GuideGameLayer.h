#pragma once

#include "cardgame/howtoplay/GuideCardLayer.h"

// "How to Play", over the level screen or the hub, on a deal of its own that is never saved. It tells nobody anything:
// won or skipped, it marks the tutorial as done and removes itself.
class GuideGameLayer : public stage::Layer, CardLayerDelegate {
public:
    static constexpr int Tag = 1002, Z = 2001;

    // Unless it is open there.
    static void openIn(stage::Node* screen);
    static GuideGameLayer* create() { return stage::make<GuideGameLayer>(); }
    ~GuideGameLayer() override;
    bool init();

    void layerDismiss();
    void onBackKey() override { layerDismiss(); }
    void cardLayerDelegate_StartShowGameSuccessAction() override;

private:
    void howToPlayDoneItem();
    void showCompletedNode();

    void cardLayerDelegate_MovedCards(
        CardStackIndex from, CardStackIndex to, stage::Point, float delay, bool isFirstCard) override;
    void cardLayerDelegate_StartAutoWin() override;

    GuideCardLayer* m_table = nullptr;
    stage::Node* m_title = nullptr;
    stage::Menu* m_skip = nullptr;
    stage::Node* m_completed = nullptr;
};
