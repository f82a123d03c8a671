#pragma once

#include "cardgame/GuidedCardLayer.h"

// The table of the rescue. It begins with an introduction that waits for a tap, and finishes by itself as soon as it
// can. Its bubble hangs on the screen, above the fish.
class SaveFishCardLayer : public GuidedCardLayer {
public:
    static SaveFishCardLayer* create(GameData* deal) { return stage::make<SaveFishCardLayer>(deal); }

    // With its bubble.
    void leaveScreen();

    void entryFinished() override;
    bool onTouchBegan(stage::Touch* touch) override;
    void checkGameOver(bool reportNoMoreMoves) override;
    void startGameSuccessAction() override;

private:
    void showShadowLayer();
    void startGuide();
    void showTipsTextSprite(GuideStepText text) override;
    void hiddenTipesTextSprite() override;

    stage::Node* m_shadow = nullptr;
    stage::Ref<stage::Node> m_bubble;
    GuideStepText m_said = GuideStepText::None;
};
