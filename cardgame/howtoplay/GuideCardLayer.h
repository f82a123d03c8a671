#pragma once

#include "cardgame/GuidedCardLayer.h"
#include "stage/skeleton/SkeletonNode.h"

// The table of "How to Play": the clown stands below it, explains, and acts out what he says.
class GuideCardLayer : public GuidedCardLayer {
public:
    static GuideCardLayer* create(GameData* deal) { return stage::make<GuideCardLayer>(deal); }
    bool init(GameData* deal);

    void entryFinished() override;
    void startGameSuccessAction() override;

private:
    void showTipsTextSprite(GuideStepText text) override;
    void hiddenTipesTextSprite() override;
    void showTipsRoleAnimation(GuideStepText text);

    stage::Node* m_bubble = nullptr;
    stage::SkeletonNode* m_clown = nullptr;
    GuideStepText m_acted = GuideStepText::None;
};
