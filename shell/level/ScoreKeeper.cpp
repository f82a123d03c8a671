/*
 * Turns reported card moves into moves, points and combo on the deal, refreshes the top bar and
 * lets the digits rise. A card that goes to a suit pile from elsewhere is counted after its delay,
 * while other moves are counted at once. Until a suit card lands, m_inFlight holds what it will
 * bring, and countCardsInFlight can book that sum early. Both paths end in count, the one place
 * where moves and points reach the deal.
 */
#include "shell/level/ScoreKeeper.h"

#include "cardgame/CardSprite.h"
#include "cardgame/SuitEffect.h"
#include "data/GameConfig.h"
#include "data/SaveNow.h"
#include "data/events/CollectionData.h"
#include "kit/Motions.h"
#include "shell/level/GameTopLayer.h"

using namespace quorvane;
using namespace stage;

static constexpr int ItemZ = 2, EffectZ = 3, PointsZ = 4;
// A move worth this much or more extends the combo; one worth the other or less, but not 0, breaks it.
static constexpr int ExtendsCombo = 20, BreaksCombo = 10;

static Point cardsUp(float cards) { return { 0, cards * gameConfig()->getCardSize().height }; }

bool ScoreKeeper::init(GameData* deal, GameTopLayer* topBar)
{
    m_deal = deal;
    m_topBar = topBar;
    return Node::init();
}

void ScoreKeeper::movedCard(CardStackIndex from, CardStackIndex to, Point place, float delay, bool isFirstCard)
{
    int points = GameData::moveCardScore(from, to);
    // What a move earns counts once, what an undo takes back counts for every card.
    bool counts = isFirstCard || points < 0;
    m_deal->setHintsCardIndexInDeck(0);
    m_topBar->setDidPlayGames(true);
    m_topBar->startUpdateTime();
    if (isSuitStack(to) && !isSuitStack(from)) {
        // The combo is read before it is extended below, so the effect gets the number as it stood
        // before this card.
        showCardSuitEffect(place, delay, m_deal->getSuitCombeNum(), isFirstCard, points);
    } else {
        // The flag serves as a number: a run of three cards adds 1 + 0 + 0 moves. If undoing it
        // gives -5 for each card, the score still drops by 15.
        count(isFirstCard, counts ? points : 0);
    }
    if (points == 0)
        return;
    // Points from 11 to 19 leave the combo alone. Negative points fall into the second case, so an
    // undo breaks it.
    if (points >= ExtendsCombo)
        m_deal->addSuitCombeNum();
    else if (points <= BreaksCombo)
        m_deal->resetSuitCombeNum();
    if (counts)
        showPoints(points, place, delay);
}

void ScoreKeeper::showCardSuitEffect(Point place, float delay, int combo, bool isFirstCard, int points)
{
    if (isFirstCard) {
        ++m_inFlight.moves;
        m_inFlight.points += points;
    }
    run(sequence(wait(delay), call([=, this] {
        // countCardsInFlight may have booked this card already and emptied the sums; then the
        // landing shows its effect without counting. Otherwise it takes out its own share: two
        // cards of 20 make 2 moves and 40 points, and the first landing leaves 1 and 20.
        if (isFirstCard && m_inFlight.moves > 0) {
            --m_inFlight.moves;
            m_inFlight.points -= points;
            count(1, points);
        }
        suitEffect(combo).on(this, EffectZ).at(place);
    })));
}

void ScoreKeeper::countCardsInFlight()
{
    count(m_inFlight.moves, m_inFlight.points);
    // Cleared after booking, so that the landings still scheduled do not add the same points
    // again.
    m_inFlight = {};
}

void ScoreKeeper::count(int moves, int points)
{
    m_deal->addMoves(moves);
    m_deal->addScore(points);
    markChanged();
    // The labels come last, when the deal holds the new sums.
    m_topBar->updateMovesLabel();
    m_topBar->updateScoreLabel();
}

void ScoreKeeper::showPoints(int points, Point place, float delay)
{
    // The digits' A is a plus, their X a minus.
    auto number = points > 0 ? digits(format("A%d", points), "GameLayer/cardScore/")
                             : digits(format("X%d", -points), "GameLayer/cardScore/s");
    // The digits wait unseen at half size, 0.2 of a card above the place. They then rise by 0.4
    // while growing and by 0.5 while fading, so they vanish 1.1 card heights up after 0.6 seconds.
    number.cascadingOpacity().anchor(0.5f, 0.5f).scale(0.5f).hidden().on(this, PointsZ).at(place + cardsUp(0.2f));
    number.run(sequence(wait(delay), show(), together(moveBy(0.25, cardsUp(0.4f)), scaleTo(0.25, 1)),
        together(fadeOut(0.35), moveBy(0.35, cardsUp(0.5f))), removeSelf()));
}

void ScoreKeeper::collectedItem(Point place, float delay, CardSprite* card)
{
    if (card) {
        // A zero place stands for "where the card is". Without a card it is taken literally.
        if (place == Point {})
            place = card->getPosition();
        card->hiddenShowCollectionSprite(delay);
    }
    auto* collection = collectionData();
    int items = collection->getCollectionMultipleNum();
    // Booked before the picture is looked up, so a missing picture costs the player the badge but
    // not the items.
    collection->addTempTargetAddNum(items);
    std::string frame = CollectionData::getCollectionFileName(m_deal->getCollectionID());
    if (items < 1 || frame.empty())
        return;
    markChanged();
    auto badge = picture(frame).cascadingOpacity().hidden().on(this, ItemZ).at(place);
    if (!badge)
        return;
    digits(format("A%d", items), "CommonResources/collectionNum/", -2)
        .cascadingOpacity()
        .anchor(0.9f, 0)
        .scale(0.76f)
        .on(badge)
        .at(badge->getContentSize().width, -5);
    badge.run(sequence(wait(delay), show(), together(moveBy(0.35, cardsUp(1)), scaleTo(0.35, 1.2f)),
        together(fadeOut(0.45), moveBy(0.45, cardsUp(1))), removeSelf()));
}
