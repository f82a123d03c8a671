/*
 * Decides what follows an operation and carries a deal to its end. checkGameOver is where the ways
 * part: a won deal goes on to its celebration, a stuck one is told to the delegate, and one that
 * can finish by itself does so at once or offers a button. While it finishes, the table stays
 * locked and one delayed step after the last card asks the model whether the deal is won. The
 * celebration gets the sprites of the suit piles and answers how long it takes.
 */
#include "cardgame/CardLayer.h"

#include "data/AppSetting.h"
#include "framework/core/QVRandomHelper.h"
#include "framework/core/QVResValues.h"
#include "framework/widgets/Placing.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// Seconds between two cards when the deal finishes by itself, and after the last one.
static constexpr float FinishPause = 0.13f, BeforeCelebration = 0.2f;
// In authored pixels: the button that finishes the deal, over the lower edge, and its caption.
static constexpr float FinishButtonY = 330, FinishCaptionWidth = 270;

void CardLayer::checkGameOver(bool reportNoMoreMoves)
{
    // Clears m_picked and m_checkIsComing on every way out. Otherwise onTouchBegan would refuse
    // the next touch and touchOperationEnd would schedule no further check.
    forgetTouch();
    m_collecting = false;
    if (m_deal->checkWin()) {
        m_deal->setGameStatus(GameStatus::Won);
        layerIsLock();
        hiddenAutonWinItem();
        return startGameSuccessAction();
    }
    // The last step of autoWinAction decides here, so this check must neither unlock the table nor
    // start hints.
    if (m_deal->getGameStatus() == GameStatus::Finishing)
        return;
    bool canFinish = m_deal->checkCanAutoWin();
    // The search also finds the next hint.
    if (m_deal->checkNoMoreMoves() && !canFinish) {
        if (reportNoMoreMoves) {
            hiddenAutonWinItem();
            if (m_delegate)
                m_delegate->cardLayerDelegate_DidNoMoreMoves();
        }
        // The owner may have done so with his answer.
        if (m_locked)
            layerIsUnlock();
        // No hints are started on this way, as the search has just found no move.
        return;
    }
    startAutoHints();
    // This way leaves the table locked, because the cards are about to fly.
    if (canFinish && appSetting()->getQuickPlayEnable())
        return startAutoWinAction();
    if (canFinish)
        showAutoWinItem();
    layerIsUnlock();
}

// --- Finishing by itself

void CardLayer::showAutoWinItem()
{
    // The menu's visibility tells whether the offer stands. Without this test the sound and the
    // bounce would start again after each operation.
    if (m_autoWinMenu->isVisible())
        return;
    m_autoWinMenu->setVisible(true);
    if (!m_autoWinItem) {
        m_autoWinItem = button("GameLayer/autoWin.png", [this] { autoWinItemAction(); })
                            .on(m_autoWinMenu)
                            .at(windowSize().width / 2, authored(FinishButtonY));
        caption("GameAutoCompleted", LabelStyle::WhiteOnGreen)
            .fit(authored(FinishCaptionWidth))
            .on(m_autoWinItem)
            .within(0.5f, 0.54f);
    }
    playSound(SoundEffect::CardTip);
    if (!m_autoWinItem)
        return;
    std::vector<Step> bounce;
    for (Size scale : { Size { 1.1f, 0.9f }, { 1, 1.15f }, { 1.05f, 0.95f }, { 1, 1.05f }, { 1.03f, 0.97f }, { 1, 1 } })
        bounce.push_back(scaleTo(0.1, scale.width, scale.height));
    // A bounce that is still running would pull at the same scale. The new one goes from half size
    // through six steps of 0.1 seconds back to the true size.
    m_autoWinItem->stopAllActions();
    m_autoWinItem->setScale(0.5f);
    m_autoWinItem->run(sequence(bounce));
}

void CardLayer::hiddenAutonWinItem() { m_autoWinMenu->setVisible(false); }

void CardLayer::autoWinItemAction()
{
    if (!m_locked)
        startAutoWinAction();
}

void CardLayer::startAutoWinAction()
{
    if (!m_deal->checkCanAutoWin())
        return;
    layerIsLock();
    if (m_delegate)
        m_delegate->cardLayerDelegate_StartAutoWin();
    // Under this status startAutoHints does nothing and checkGameOver leaves early.
    m_deal->setGameStatus(GameStatus::Finishing);
    fadeOutBottomItemAction();
    autoWinAction();
}

void CardLayer::autoWinAction()
{
    stopAutoHints();
    hiddenAutonWinItem();
    float delay = 0;
    // Each step starts 0.13 seconds after the one before. Ten steps bring the delay to 1.3, so the
    // check below runs after 1.5 seconds.
    for (const auto& step : finishDeal(m_deal)) {
        followMove(step, delay);
        delay += FinishPause;
    }
    run(sequence(wait(delay + BeforeCelebration), call([this] {
        if (m_deal->checkWin())
            return startGameSuccessAction();
        // Cards are missing from the deal. The player goes on with what there is.
        m_deal->setGameStatus(GameStatus::Playing);
        closeUp(0);
        showBotttomItemSprite();
        startAutoHints();
        layerIsUnlock();
    })));
}

// --- The celebration

void CardLayer::startGameSuccessAction()
{
    celebrate(Celebrations[QVRandomHelper::randomInt(std::size(Celebrations))]);
}

void CardLayer::celebrate(Celebration celebration)
{
    WonCards cards { this, m_layout, {} };
    for (CardStackIndex suit : SuitStacks) {
        for (const auto& card : m_deal->getCardStackData(suit)->getCardsArray()) {
            if (auto* sprite = getCardSpriteForIndex(card->getCardIndex())) {
                sprite->setLanded({});
                // The first suit pile gets slot 0 and the others follow by their distance from it.
                cards.piles[suit - SuitStacks[0]].push_back(sprite);
            }
        }
    }
    playSound(SoundEffect::GameSuccess);
    float length = celebration(cards);
    if (m_delegate)
        m_delegate->cardLayerDelegate_StartShowGameSuccessAction();
    // This step also runs after a tap has skipped the celebration; m_skipped then holds the last
    // call back.
    run(sequence(wait(length), call([this] {
        m_tapSkips = false;
        if (!m_skipped && m_delegate)
            m_delegate->cardLayerDelegate_GameSuccess();
    })));
}
