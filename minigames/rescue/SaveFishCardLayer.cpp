/*
 * Runs the rescue's card table from its introduction to its end. After the entry a shadow dims the
 * cards, and the first tap once the lock is off clears it, starts the guide and tells the delegate
 * that play is ready. The tips bubble hangs on the parent, so this layer has to remove it itself.
 * checkGameOver then decides between a win, automatic play, a dead end and going on.
 */
#include "minigames/rescue/SaveFishCardLayer.h"

#include "framework/widgets/Placing.h"
#include "kit/TipBubble.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"

using namespace quorvane;
using namespace stage;

// The first is the table's, the second the screen's.
static constexpr int ShadowZ = 101, BubbleZ = 150;

// --- The introduction

void SaveFishCardLayer::entryFinished()
{
    GuidedCardLayer::entryFinished();
    // The lock lasts 1.5 seconds, beyond the shadow's fade, so a tap cannot start the guide before
    // m_shadow exists.
    layerIsLock();
    run(sequence(wait(0.5), call([this] {
        showTipsTextSprite(GuideStepText::None);
        showShadowLayer();
    }),
        wait(1), call([this] { layerIsUnlock(); })));
}

// Over the cards; the ground below them stays bright.
void SaveFishCardLayer::showShadowLayer()
{
    m_shadow = put(ColorLayer::create({ 4, 20, 58, 0 })).on(this, ShadowZ).at(0, 640_px).run(fadeTo(0.4, 190));
}

bool SaveFishCardLayer::onTouchBegan(Touch* touch)
{
    // Before the guide has begun, an accepted tap only starts it and is not passed on to the
    // cards.
    if (getGuideStep() != NotBegun || getIsLock())
        return GuidedCardLayer::onTouchBegan(touch);
    startGuide();
    return false;
}

void SaveFishCardLayer::startGuide()
{
    beginGuide();
    showFigerSprite();
    guideStarAutoHints();
    // The member is emptied at once because the shadow removes itself after its fade.
    put(std::exchange(m_shadow, nullptr)).run(sequence(fadeOut(0.4), removeSelf()));
    if (getDelegate())
        getDelegate()->cardLayerDelegate_SaveFishDidReadyGame();
}

// --- The bubble

void SaveFishCardLayer::showTipsTextSprite(GuideStepText text)
{
    // The same text is skipped only while its bubble is up; once that is hidden, the text can be
    // shown again.
    if (std::exchange(m_said, text) == text && m_bubble)
        return;
    getParent()->removeChild(m_bubble);
    m_bubble = put(tipsBubble(text)).on(getParent(), BubbleZ).at(windowCentre().x, authored(400, 369)).anchor(0.5f, 0);
    popUpBubble(m_bubble);
}

void SaveFishCardLayer::hiddenTipesTextSprite()
{
    if (!m_bubble)
        return;
    m_bubble->run(sequence(fadeOut(0.5), removeSelf()));
    // Let go while it still fades, so a new tip neither waits for it nor cuts it short.
    m_bubble = nullptr;
    if (getDelegate())
        getDelegate()->cardLayerDelegate_StartDisplayHurryUp();
}

void SaveFishCardLayer::leaveScreen()
{
    // Must come before removeFromParent, while the parent can still be reached.
    getParent()->removeChild(m_bubble);
    removeFromParent();
}

// --- The end

void SaveFishCardLayer::checkGameOver(bool)
{
    forgetTouch();
    auto* deal = getGameData();
    // A card that was held or in the air when the time ran out wins nothing.
    if (deal->getGameStatus() == GameStatus::GivenUp)
        return;
    // The order matters: a win counts even while the status is Finishing, and automatic play is
    // tried before a dead end is reported.
    if (deal->checkWin())
        return startGameSuccessAction();
    if (deal->getGameStatus() == GameStatus::Finishing)
        return;
    if (deal->checkCanAutoWin())
        return startAutoWinAction();
    if (deal->checkNoMoreMoves()) {
        if (getDelegate())
            getDelegate()->cardLayerDelegate_DidNoMoreMoves();
        return;
    }
    // Reached only when play goes on; the other outcomes neither restart the hints nor unlock the
    // layer here.
    startAutoHints();
    layerIsUnlock();
}

void SaveFishCardLayer::startGameSuccessAction()
{
    markHowToPlayDone();
    stopAutoHints();
    if (getDelegate())
        getDelegate()->cardLayerDelegate_StartShowGameSuccessAction();
}
