#include "cardgame/table/CardLayer.h"

#include "data/AppSetting.h"
#include "data/DataSource.h"
#include "data/GameConfig.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"

using namespace stage;

// Seconds.
static constexpr float IntoDeck = 0.08f, RecycleLength = 0.2f, CloseUpLength = 0.08f, AfterWand = 0.2f;
static constexpr float CollectFaster = 0.02f, ShortestCollect = 0.1f;
static constexpr int MostCollected = 55;

// --- What every operation does with the cards that the model has moved

// Sends the sprite after its card. Answers when it arrives.
float CardLayer::follow(const CardStep& step, const Flight& flight)
{
    auto* sprite = getCardSpriteForIndex(step.card->getCardIndex());
    if (!sprite)
        return 0;
    sprite->setCardZOrder(CardZ + step.position);
    float time = flight(sprite, placeOf(step));
    // Still in the air from the last operation, it goes on when it has landed.
    return time > 0 ? time : gameConfig()->getMoveTime();
}

void CardLayer::report(const CardStep& step, float delay)
{
    if (m_delegate)
        m_delegate->cardLayerDelegate_MovedCards(step.from, step.to, placeOf(step), delay, step.isFirst);
}

// What a card carries, once it has come to a suit pile.
void CardLayer::reportItem(CardSprite* sprite, float delay)
{
    auto* card = sprite->getCardData();
    bool rescues = m_deal->getIsSaveFish();
    if (!rescues) {
        if (card->getCardCollectionStatus() != CardCollectionStatus::Carried || !card->getCollectionID())
            return;
        card->setCardCollectionStatus(CardCollectionStatus::Collected);
    }
    if (m_delegate)
        m_delegate->cardLayerDelegate_DisplayCollection(
            rescues ? worldPoint(sprite->getPosition()) : sprite->getCollectionSpForWorld(), delay, sprite);
}

// For a card that the model tells while it lies in both piles.
float CardLayer::followMove(const CardStep& step, float delay, const Flight& flight)
{
    auto* sprite = getCardSpriteForIndex(step.card->getCardIndex());
    if (!sprite)
        return 0;
    if (step.isTurn) {
        sprite->showCardRollingAction(delay);
        if (delay > 0)
            run(sequence(wait(delay), sound(SoundEffect::CardOpen)));
        return 0;
    }
    float time = follow(step, flight);
    if (isSuitStack(step.to))
        reportItem(sprite, delay);
    report(step, time);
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
        sprite->setZ(CardZ + position);
        Point place = m_layout.getPosForIndex(pile, position);
        if (sprite->getPosition() != place)
            sprite->run(sequence(wait(delay), moveTo(CloseUpLength, place)));
    });
    if (m_chest)
        m_chest->setButtonPlace(m_layout.getGameVideoSpritePos(m_deal));
}

// --- Moves

float CardLayer::move(CardData* card, CardStackIndex to, float delay)
{
    float time = 0;
    moveCards(m_deal, card, to, [&](const CardStep& step) {
        time = std::max(time, followMove(step, delay, [=](CardSprite* sprite, Point place) {
            return sprite->moveToTargetStack(delay, place);
        }));
    });
    closeUp(delay);
    return time;
}

float CardLayer::moveCardToOtherStack(CardData* card, CardStackIndex to)
{
    playSound(SoundEffect::CardOpen);
    float time = move(card, to, 0);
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
        m_collecting = true;
        hiddenAutonWinItem();
        move(next->card, next->to, start + passed + pause);
        passed += std::max(pause - CollectFaster * float(i), ShortestCollect);
    }
    return passed;
}

float CardLayer::usePropMagicStick(const RegretData* move, float delay)
{
    float time = 0;
    CardStackIndex to = NoStack;
    useMagicStick(m_deal, move, [&](CardStep step) {
        // It does not count as one of the player's moves.
        step.isFirst = false;
        to = step.to;
        time = std::max(time, followMove(step, delay, [=](CardSprite* sprite, Point place) {
            return sprite->moveToTargetStack_MagicStick(delay, place);
        }));
    });
    if (to == NoStack)
        return 0;
    run(sequence(wait(delay), sound(SoundEffect::MagicStick)));
    closeUp(time);
    return isSuitStack(to) ? time + collectCards(delay + AfterWand) : time;
}

void CardLayer::usePropMagicStickDone()
{
    if (m_deal->getGameStatus() == GameStatus::Playing)
        checkGameOver(false);
}

// --- Deck

void CardLayer::deckItemAction()
{
    if (m_locked || !m_picked.empty())
        return;
    stopAutoHints();
    std::vector<CardStep> steps;
    auto note = [&](const CardStep& step) { steps.push_back(step); };
    bool isDraw = drawCards(m_deal, note);
    if (!isDraw && !recycleCards(m_deal, note))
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

    // What the magic stick did was not counted either.
    bool counts = !last->getDidUsedMagicStick();
    std::vector<CardStep> steps;
    undoLast(m_deal, [&](const CardStep& step) { steps.push_back(step); });
    float time = 0;
    for (const auto& step : steps) {
        float flight = 0;
        if (!step.isTurn)
            flight = follow(step, [&](CardSprite* sprite, Point place) { return flyBack(step, sprite, place); });
        else if (auto* sprite = getCardSpriteForIndex(step.card->getCardIndex()))
            sprite->showCardRollingAction();
        if (counts)
            report(step, flight);
        time = std::max(time, flight);
    }
    closeUp(std::max(time - CloseUpLength, 0.0f));
    playSound(SoundEffect::CardOpen);
    run(sequence(wait(time), call([this] {
        if (!m_deal->checkCanAutoWin())
            hiddenAutonWinItem();
        startAutoHints();
        layerIsUnlock();
    })));
}

float CardLayer::flyBack(const CardStep& step, CardSprite* sprite, Point place) const
{
    if (step.from == DiscardStack && step.to == DeckStack)
        return sprite->showDiscardToDeckRollingAction(place, 0.8f * gameConfig()->getMoveTime());
    if (step.from == DeckStack && step.to == DiscardStack)
        return sprite->showFastCardRollingAction(place, m_layout.isLeftHanded());
    return sprite->regertNormalMoveToTargetStack(place);
}
