#pragma once

#include "cardgame/CardLayer.h"
#include "data/tutorial/GuideKind.h"
#include "framework/widgets/Resources.h"

// What is explained. None is whatever comes before the first step.
enum class GuideStepText { None, Ace, KeepGoing, King, Deck };

// The table of the tutorial and of the rescue. It leads through the tutorial's deal in twelve steps: shades all but the
// card to play, hints at it, and keeps the deck locked until it is needed. No touch gets past it.
class GuidedCardLayer : public CardLayer {
public:
    static constexpr int NotBegun = -1;

    bool init(GameData* deal);

    // The screen calls it for every card that the table reports, and for every draw.
    void checkGuideCardLayerStatus();
    int getGuideStep() const { return m_step; }
    static void markHowToPlayDone();

    void startAutoHints() override;
    bool onTouchBegan(stage::Touch* touch) override;
    void onTouchEnded(stage::Touch* touch) override;

protected:
    virtual void showTipsTextSprite(GuideStepText text) = 0;
    virtual void hiddenTipesTextSprite() = 0;

    void beginGuide();
    // Whatever the player's setting. The table is locked until it shows, or until the check after a move.
    void guideStarAutoHints();
    // On the first card, during the first step.
    void showFigerSprite();
    // Null when the guides' table has no such step.
    stage::Node* tipsBubble(GuideStepText text) const;

    bool checkTouchedCardSprite_Top(stage::Point point) override;

private:
    bool advance();
    bool checkToGuideSKing() const;
    bool tops(CardStackIndex stack, CardSuitTypes suit, CardNumTypes number) const;
    void checkRrfreshView();
    void showCardSpriteShade();

    quorvane::Resources m_resources { "GameLayer/GameLayer.plist", "GameLayer/BottomLayer.plist",
        "GameLayer/CardBack/CardBack.plist", "GameLayer/CardSuit.plist", "AlertLayer/GuideLayer.plist" };
    int m_step = NotBegun;
    stage::Node* m_finger = nullptr;
};
