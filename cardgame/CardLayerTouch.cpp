/*
 * Turns the way of one finger into a move of cards. A touch is taken only on an open table; it
 * fills m_picked, locks the table and carries the sprites along. Its end counts as a tap or a
 * drop, for which the model is asked for a pile, and the cards fly there or back home.
 * touchOperationEnd waits for them and then runs checkGameOver, which empties the hand. A touch
 * once taken has to get that far, or the table would stay locked.
 */
#include "cardgame/CardLayer.h"

#include "data/GameConfig.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"

using namespace stage;

// Points from where a finger went down to where a tap has become a drag.
static constexpr float DragLength = 15;
// The table takes the next touch a little before the cards of this one lie: it feels lighter.
static constexpr float EarlyShare = 0.72f, ShortestEarly = 0.16f;
// Seconds that the table stays locked for each card that comes back from a drop in vain.
static constexpr float PerReturnedCard = 0.05f;

bool CardLayer::onTouchBegan(Touch* touch)
{
    // A tap on the running celebration skips it but is not taken as a touch. From then on
    // m_skipped turns touches away.
    if (m_tapSkips) {
        m_tapSkips = false;
        m_skipped = true;
        if (m_delegate)
            m_delegate->cardLayerDelegate_DidTapToSkip();
        return false;
    }
    if (m_locked || m_skipped || !m_picked.empty())
        return false;
    Point point = ownPoint(touch->getLocation());
    // The table piles are asked first, and the top row only if no card was found there.
    bool found = m_layout.table().contains(point) && checkTouchedCardSprite_Table(point);
    if (!found && !(m_layout.topRow().contains(point) && checkTouchedCardSprite_Top(point)))
        return false;
    // Only this finger is followed; onTouchMoved and letsGo turn others away.
    m_touch = touch;
    stopAutoHints();
    layerIsLock();
    return true;
}

void CardLayer::onTouchMoved(Touch* touch)
{
    if (touch != m_touch)
        return;
    // Once set, this stays, even if the finger comes back to its start. The cards follow from the
    // first point on, so a tap may have shifted them a little.
    if (touch->getLocation().distanceTo(touch->getStartLocation()) >= DragLength)
        m_dragged = true;
    for (auto* sprite : m_picked)
        sprite->setPosition(sprite->getPosition() + touch->getDelta());
}

void CardLayer::onTouchEnded(Touch* touch)
{
    if (!letsGo(touch))
        return;
    float time = checkOperationLawful(ownPoint(touch->getLocation()));
    // A flight of 0.2 seconds locks the table for 0.144, while one under 0.16 counts in full. The
    // whole time is also kept when more cards may fly by themselves next, since a sprite in the
    // air refuses a new flight.
    if (time >= ShortestEarly && !m_collecting && !m_deal->checkCanAutoWin())
        time *= EarlyShare;
    touchOperationEnd(time);
}

bool CardLayer::letsGo(const Touch* touch)
{
    if (touch != m_touch)
        return false;
    m_touch = nullptr;
    return true;
}

bool CardLayer::addSelectedCardSprite(CardSprite* sprite, int heldCards)
{
    if (!sprite || !sprite->showSelectedSprite(heldCards))
        return false;
    // Above the lying cards, but still in the order of their pile.
    sprite->setZ(CardSprite::PickedZ + sprite->getCardZOrder());
    m_picked.push_back(sprite);
    return true;
}

bool CardLayer::checkTouchedCardSprite_Table(Point point)
{
    auto* pile = m_deal->getTableStackData(m_layout.getTableStackForTouch(point));
    if (!pile)
        return false;
    auto spriteAt = [&](int position) { return getCardSpriteForIndex(pile->getCard(position)->getCardIndex()); };
    // From the top: in a pile that is pushed together, a card's strip reaches under the next one.
    for (int position = pile->getLastCardIndexInArray(); position >= pile->getBackCardsCount(); --position) {
        auto* card = pile->getCard(position);
        auto* sprite = spriteAt(position);
        // Cards in flight and shaded ones are passed over, so the touch can reach the card
        // beneath.
        if (!sprite || !sprite->isIdle() || !card->getIsValid())
            continue;
        // A covered card can be touched only on its top strip, the last one on its whole face.
        bool isCovered = position < pile->getLastCardIndexInArray();
        if (!(isCovered ? sprite->getTopBoudingBox() : sprite->boundingBox()).contains(point))
            continue;
        // The first card that is hit decides. If it may not be lifted, the ones beneath are not
        // tried.
        if (!m_deal->checkCanSelectedTableCards(card, position))
            return false;
        // The first card carries the glow for all that are held: position 4 in a pile of 7 gives 3
        // cards. The others get 0 and no glow of their own.
        addSelectedCardSprite(sprite, pile->getCardsCount() - position);
        // In the hand they lie a whole step apart, as their glow expects.
        for (int i = position + 1; i < pile->getCardsCount(); ++i) {
            Point below { 0, gameConfig()->getCardOffsetY() * float(i - position) };
            if (addSelectedCardSprite(spriteAt(i), 0))
                spriteAt(i)->setPosition(sprite->getPosition() - below);
        }
        return true;
    }
    return false;
}

bool CardLayer::checkTouchedCardSprite_Top(Point point)
{
    auto* pile = m_deal->getCardStackData(m_layout.getTopStackIndexForTouch(point));
    auto* card = pile ? pile->getLastCard() : nullptr;
    return card && card->getIsFaceUp() && addSelectedCardSprite(getCardSpriteForIndex(card->getCardIndex()));
}

float CardLayer::checkOperationLawful(Point point)
{
    auto* sprite = getSelectedFirstCardSprite();
    if (!sprite)
        return 0;
    return m_dragged ? drop(sprite, point) : tap(sprite);
}

// The card's bounds tell the row, the finger tells the column.
float CardLayer::drop(CardSprite* sprite, Point point)
{
    auto* card = sprite->getCardData();
    // Only a single card can go to a suit pile. If that pile refuses it, the table is still tried,
    // as the card may touch both rows.
    if (m_picked.size() == 1 && m_layout.topRow().intersects(sprite->boundingBox())) {
        CardStackIndex to = m_layout.getTopStackIndexForTouch(point);
        if (m_deal->canMoveToSuitStack(card, to))
            return moveCardToOtherStack(card, to);
    }
    if (m_layout.table().intersects(sprite->boundingBox())) {
        CardStackIndex to = m_layout.getTableStackForTouch(point);
        if (m_deal->canMoveToTableStack(card, to))
            return moveCardToOtherStack(card, to);
    }
    float time = 0;
    for (auto* picked : m_picked)
        time = picked->cancleMove(placeOf(picked->getCardData()));
    // The cards fly home together, so one time stands for all. Three of them add 0.15 seconds.
    return time + PerReturnedCard * float(m_picked.size());
}

float CardLayer::tap(CardSprite* sprite)
{
    auto* card = sprite->getCardData();
    // The suit piles come before the table, so a tap collects the card whenever it can.
    if (m_picked.size() == 1) {
        for (CardStackIndex suit : SuitStacks) {
            if (m_deal->canMoveToSuitStack(card, suit))
                return moveCardToOtherStack(card, suit);
        }
    }
    CardStackIndex to = m_deal->canMoveToTalbleStack(card);
    if (to != NoStack)
        return moveCardToOtherStack(card, to);
    playSound(SoundEffect::Shake);
    float time = 0;
    for (auto* picked : m_picked)
        time = picked->cardShakeAction(placeOf(picked->getCardData()));
    return time;
}

void CardLayer::touchOperationEnd(float delay)
{
    // One check at a time: while one is waiting, a second call changes nothing. forgetTouch opens
    // the way for the next.
    if (m_checkIsComing)
        return;
    m_checkIsComing = true;
    run(sequence(wait(delay), call([this] { checkGameOver(true); })));
}

void CardLayer::forgetTouch()
{
    m_picked.clear();
    m_dragged = false;
    m_checkIsComing = false;
}
