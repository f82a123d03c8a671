/*
 * Turns operations on the deal into flights of sprites. The model moves its cards first and hands
 * back a list of steps; each sprite is then sent to the place that its card already has there. The
 * time of the flight travels back to the caller, who keeps the table locked meanwhile. Drops,
 * taps, the magic stick and automatic collecting share followMoves, while the deck and undo choose
 * flights of their own. closeUp settles the lying cards around those that fly.
 */
#include "cardgame/CardLayer.h"

#include "data/AppSetting.h"
#include "data/GameConfig.h"
#include "data/SaveNow.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"

using namespace stage;

// Seconds.
static constexpr float IntoDeck = 0.08f, RecycleLength = 0.2f, CloseUpLength = 0.08f, AfterWand = 0.2f;
static constexpr float CollectFaster = 0.02f, ShortestCollect = 0.1f;
// Bounds the loop in collectCards, whatever the search goes on finding.
static constexpr int MostCollected = 55;

// --- What every operation does with the cards that the model has moved

// Sends the sprite after its card. Answers when it arrives.
template <class F> float CardLayer::follow(const CardStep& step, F&& fly)
{
    auto* sprite = getCardSpriteForIndex(step.card->getCardIndex());
    if (!sprite)
        return 0;
    // The order comes from the card's index in its new pile, so it can only be taken after the
    // model has moved.
    sprite->setCardZOrder(CardZ + m_deal->getCardStackData(step.to)->getCardIndexInArray(step.card));
    float time = fly(sprite, placeOf(step.card));
    // Still in the air from the last operation, it goes on when it has landed.
    return time > 0 ? time : gameConfig()->getMoveTime();
}

void CardLayer::report(const CardStep& step, float delay)
{
    if (m_delegate)
        m_delegate->cardLayerDelegate_MovedCards(step.from, step.to, placeOf(step.card), delay, step.isFirst);
}

// What a card carries, once it has come to a suit pile.
void CardLayer::reportItem(CardSprite* sprite, float delay)
{
    auto* card = sprite->getCardData();
    bool rescues = m_deal->getIsSaveFish();
    if (!rescues) {
        // Only a carried item with an ID other than zero counts. Its status changes below, so a
        // card that is taken back by undo and collected again does not bring it twice.
        if (card->getCardCollectionStatus() != CardCollectionStatus::Carried || !card->getCollectionID())
            return;
        card->setCardCollectionStatus(CardCollectionStatus::Collected);
    }
    if (m_delegate)
        m_delegate->cardLayerDelegate_DisplayCollection(
            rescues ? worldPoint(sprite->getPosition()) : sprite->getCollectionSpForWorld(), delay, sprite);
}

float CardLayer::followMove(const CardStep& step, float delay, Flight flight)
{
    auto* sprite = getCardSpriteForIndex(step.card->getCardIndex());
    if (!sprite)
        return 0;
    // A card that only turns over stays in its pile: the delegate hears nothing and the operation
    // gets no longer. At zero delay the sound is left to the caller.
    if (step.isTurn) {
        sprite->showCardRollingAction(delay);
        if (delay > 0)
            run(sequence(wait(delay), sound(SoundEffect::CardOpen)));
        return 0;
    }
    float time = follow(step, [=](CardSprite* sprite, Point place) { return (sprite->*flight)(delay, place); });
    if (isSuitStack(step.to))
        reportItem(sprite, delay);
    // The flight's time already includes the delay, because fly measures the whole sequence with
    // its wait.
    report(step, time);
    return time;
}

// The piles close up when the cards leave.
float CardLayer::followMoves(const CardSteps& steps, float delay, Flight flight)
{
    // The steps share one delay, so the longest flight ends the operation.
    float time = 0;
    for (const auto& step : steps)
        time = std::max(time, followMove(step, delay, flight));
    closeUp(delay);
    return time;
}

// The rest of a pile, when a card has come or gone. Those in flight find their place when they land.
void CardLayer::closeUp(float delay)
{
    eachCard([=, this](CardData* card, const CardStackData* pile, int position) {
        auto* sprite = getCardSpriteForIndex(card->getCardIndex());
        if (!sprite || !sprite->isIdle())
            return;
        sprite->setCardZOrder(CardZ + position);
        // A lying sprite has no landing ahead that would set its order, so it takes it at once.
        sprite->setZ(CardZ + position);
        Point place = m_layout.getPosForIndex(pile, position);
        if (sprite->getPosition() != place)
            sprite->run(sequence(wait(delay), moveTo(CloseUpLength, place)));
    });
    if (m_chest)
        m_chest->setButtonPlace(m_layout.getGameVideoSpritePos(m_deal));
}

// --- Moves

float CardLayer::moveCardToOtherStack(CardData* card, CardStackIndex to)
{
    // The move is not tested here: drop and tap ask the model first. Only a card that has gone to
    // a suit pile sets off the collecting.
    playSound(SoundEffect::CardOpen);
    float time = followMoves(moveCards(m_deal, card, to), 0);
    return isSuitStack(to) ? time + collectCards(0) : time;
}

// One card after another goes to the suit piles by itself, as long as none of them can be missed on the table. Each is
// a move of its own. Answers by how much they make the operation longer.
float CardLayer::collectCards(float start)
{
    if (!appSetting()->getQuickPlayEnable() || m_deal->getIsGuide() || m_deal->getIsSaveFish())
        return 0;
    float pause = gameConfig()->getForceToSuitDelaytime(), passed = 0;
    for (int i = 0; i < MostCollected; ++i) {
        auto next = findCollectableCard(m_deal);
        if (!next)
            break;
        // Keeps onTouchEnded from shortening the lock while cards are still being collected.
        // checkGameOver clears it.
        m_collecting = true;
        hiddenAutonWinItem();
        followMoves(moveCards(m_deal, next->card, next->to), start + passed + pause);
        // The gaps shrink by 0.02 seconds a card, down to 0.1. With a start of 0 and a pause of
        // 0.2, the cards leave at 0.2, 0.4, 0.58 and 0.74.
        passed += std::max(pause - CollectFaster * float(i), ShortestCollect);
    }
    return passed;
}

float CardLayer::usePropMagicStick(const RegretData* move, float delay)
{
    auto steps = useMagicStick(m_deal, move);
    if (steps.empty())
        return 0;
    run(sequence(wait(delay), sound(SoundEffect::MagicStick)));
    float time = followMoves(steps, delay, &CardSprite::moveToTargetStack_MagicStick);
    // The first step tells where the card went. Collecting begins 0.2 seconds after the stick's
    // own delay, not after its flight.
    return isSuitStack(steps[0].to) ? time + collectCards(delay + AfterWand) : time;
}

void CardLayer::usePropMagicStickDone()
{
    // The false keeps a stuck deal from being reported here; the table is only unlocked.
    if (m_deal->getGameStatus() == GameStatus::Playing)
        checkGameOver(false);
}

// --- Deck

void CardLayer::deckItemAction()
{
    if (m_locked || !m_picked.empty())
        return;
    stopAutoHints();
    // Drawing is tried first, and the discard pile is turned back only if that gave no steps. If
    // neither does, the table was never locked and just the hints start again.
    auto steps = drawCards(m_deal);
    bool isDraw = !steps.empty();
    if (!isDraw)
        steps = recycleCards(m_deal);
    if (steps.empty())
        return startAutoHints();

    layerIsLock();
    float time = 0;
    for (const auto& step : steps) {
        time = follow(step, [=, this](CardSprite* sprite, Point place) {
            return isDraw ? sprite->showFastCardRollingAction(place, m_layout.isLeftHanded())
                          : sprite->showDiscardToDeckRollingAction(place, IntoDeck);
        });
    }
    closeUp(0);
    playSound(SoundEffect::CardOpen);
    if (m_delegate)
        m_delegate->cardLayerDelegate_MovedCards(NoStack, NoStack, {}, 0, isDraw);
    if (isDraw) {
        if (m_chest)
            m_chest->countDraw(m_deal->getDeckStackRemainNum());
        // A draw ends like a touch, with the full check for a won or stuck deal. Turning the pile
        // back skips that check, so it has to restart the hints and unlock by itself.
        return touchOperationEnd(time);
    }
    run(sequence(wait(RecycleLength), call([this] {
        startAutoHints();
        layerIsUnlock();
    })));
}

// --- Undo

void CardLayer::undoItemAction()
{
    auto* last = m_deal->getLastRegertCardStack();
    if (m_locked || !m_picked.empty() || !last || m_deal->getGameStatus() > GameStatus::Playing)
        return;
    playSound(SoundEffect::Button);
    stopAutoHints();
    layerIsLock();

    markChanged();
    // What the magic stick did was not counted either.
    bool counts = !last->getDidUsedMagicStick();
    float time = 0;
    // undoLast changes the model at once, so the record of the last operation is read before this
    // loop.
    for (const auto& step : undoLast(m_deal)) {
        float flight = 0;
        if (!step.isTurn)
            flight = follow(step, [&](CardSprite* sprite, Point place) { return flyBack(step, sprite, place); });
        else if (auto* sprite = getCardSpriteForIndex(step.card->getCardIndex()))
            sprite->showCardRollingAction();
        if (counts)
            report(step, flight);
        time = std::max(time, flight);
    }
    // The piles close up during the last 0.08 seconds of the longest flight: with one of 0.2 they
    // start at 0.12 and both end together. A shorter flight gives a start of 0.
    closeUp(std::max(time - CloseUpLength, 0.0f));
    playSound(SoundEffect::CardOpen);
    run(sequence(wait(time), call([this] {
        // Undo does not pass through checkGameOver, so the button must be hidden here once the
        // deal can no longer finish by itself.
        if (!m_deal->checkCanAutoWin())
            hiddenAutonWinItem();
        startAutoHints();
        layerIsUnlock();
    })));
}

float CardLayer::flyBack(const CardStep& step, CardSprite* sprite, Point place) const
{
    // The step already points the way back. Discard to deck undoes a draw, deck to discard undoes
    // turning the pile back.
    if (step.from == DiscardStack && step.to == DeckStack)
        return sprite->showDiscardToDeckRollingAction(place, 0.8f * gameConfig()->getMoveTime());
    if (step.from == DeckStack && step.to == DiscardStack)
        return sprite->showFastCardRollingAction(place, m_layout.isLeftHanded());
    return sprite->regertNormalMoveToTargetStack(place);
}
