/*
 * Plays shipped levels from start to end with a simulated player whose random choices mix hints,
 * draws, undos, reloads and the magic stick. Each operation goes through one helper that notes the
 * piles and score beforehand, runs it, counts the points from the reported steps and checks the
 * deal. Undo takes the newest note back and compares against it, so the notes and the deal's own
 * undo records must stay in step. A game ends when the rest can be collected automatically, when
 * nothing more can be done, or after a thousand steps.
 */
#include "tests/support/Deals.h"

#include "tests/support/Levels.h"

#include "stage/base/Random.h"

#include <gtest/gtest.h>

using namespace stage;

namespace {

// Plays as a hurried person does: takes the hint, draws on a whim, changes her mind, closes the game and comes back. It
// is checked after every step that the deal is whole and that every way back leads where it came from.
class Player {
public:
    explicit Player(LevelConfig* level)
        : deal(GameData::create())
    {
        deal->createCardsForLevelConigData(level, false);
        deal->setGameStatus(GameStatus::Playing);
        check();
    }

    // True when won.
    bool play()
    {
        // Out of 100 equally likely whims, 0 to 14 undo, 15 to 24 draw, 25 reloads, and the other
        // 74 take the hint or, failing that, the stick. With neither at hand the game is lost.
        for (int step = 0; step < 1000 && !deal->checkCanAutoWin(); ++step) {
            int whim = randomNumber() % 100;
            if (whim < 15)
                undo();
            else if (whim < 25)
                draw();
            else if (whim == 25)
                restart();
            else if (!takeHint() && !useStick())
                return false;
            // A failed ASSERT leaves only the helper it stands in, so the failure has to be looked
            // for here to stop the game.
            if (testing::Test::HasFailure())
                return false;
        }
        // One more reload, so that the finish starts from a deal that came out of a save.
        restart();
        if (deal->checkCanAutoWin())
            finishDeal(deal);
        check();
        return deal->checkWin();
    }

private:
    // What an undo must bring back: one entry for each operation not yet undone, the newest last.
    struct Before {
        std::string piles;
        int score;
    };

    // The points are what the rules promise for the operation; the score counted from the steps
    // must rise by just that.
    template <class F> void operation(int points, F&& run)
    {
        // Noted before the run, which changes both the piles and the steps to be scored.
        history.push_back({ describe(deal), deal->getScore() });
        auto steps = run();
        ASSERT_FALSE(steps.empty()) << history.back().piles;
        score(steps);
        EXPECT_EQ(deal->getScore(), history.back().score + points) << history.back().piles;
        check();
    }

    // As the level screen counts: a gain once per operation, a loss for every card.
    void score(const CardSteps& steps)
    {
        // A card from 12 to 9 gains 25, and undoing it, from 9 to 12, loses 25. The steps of a
        // magic stick move carry no first mark, so its gain is not counted.
        for (const auto& step : steps) {
            int points = GameData::moveCardScore(step.from, step.to);
            if (step.isFirst || points < 0)
                deal->addScore(points);
        }
    }

    void draw()
    {
        // With stock and discard pile both empty there is neither a card to draw nor one to
        // recycle.
        if (deal->getIsEmpty_DeckStack() && !deal->getDiscardStackLastCard())
            return;
        operation(0, [&] { return deal->getIsEmpty_DeckStack() ? recycleCards(deal) : drawCards(deal); });
    }

    bool takeHint()
    {
        if (deal->checkNoMoreMoves())
            return false;
        // Kept in a Ref because it is still read after the draws below.
        Ref<CardStackData> hint = deal->getHintsLastStackData();
        // The loop compares cards by address, so the hint's card is looked up by its index to get
        // the one that lies in the deal.
        auto* card = deal->getCardForIndex(hint->getFirstCard()->getCardIndex());
        // A card of the stock may take a whole turn of it to come up, or two when three are drawn at a time.
        for (int draws = 0; hint->getOriginStackIndex() >= DeckStack && card != deal->getDiscardStackLastCard();
             ++draws) {
            // The limit turns a hint that never surfaces into a failure instead of an endless
            // loop. EXPECT_LT does not leave the function, hence the test after it.
            EXPECT_LT(draws, 60) << describeMove(hint) << " never comes up in " << describe(deal);
            if (testing::Test::HasFailure())
                return false;
            draw();
        }
        CardStackIndex to = hint->getCardStackIndex();
        EXPECT_TRUE(deal->checkOperationIsLawful(card, to)) << describeMove(hint) << " in " << describe(deal);
        bool fromStock = hint->getOriginStackIndex() >= DeckStack, takesBack = isSuitStack(hint->getOriginStackIndex());
        // The target is asked first: onto a suit pile a card brings 25 from the stock and 20 from
        // elsewhere. Onto the table it brings 10 from the stock, costs 20 from a suit pile, and is
        // free between table piles.
        int points = isSuitStack(to) ? (fromStock ? 25 : 20) : fromStock ? 10 : takesBack ? -20 : 0;
        operation(points, [&] { return moveCards(deal, card, to); });
        return true;
    }

    bool useStick()
    {
        // Only moves that were found are counted, because the test for none comes first. The
        // counter is compared before it grows, so 21 uses pass and the next one gives the game up.
        Ref<RegretData> move = deal->findMagicStickMove();
        if (!move || sticks++ > 20)
            return false;
        operation(0, [&] { return useMagicStick(deal, move); });
        return true;
    }

    void undo()
    {
        ASSERT_EQ(deal->isEmptyRegertCardStack(), history.empty());
        if (history.empty())
            return;
        // The magic stick's moves neither gain nor lose points.
        bool stick = deal->getLastRegertCardStack()->getDidUsedMagicStick();
        // The stick's flag had to be read before this call, which uses up the record. Scoring the
        // steps would go wrong for the stick: an ace going back from 7 to 0 is marked first and
        // would cost 20 that were never gained.
        auto steps = undoLast(deal);
        if (!stick)
            score(steps);
        EXPECT_EQ(describe(deal), history.back().piles);
        EXPECT_EQ(deal->getScore(), history.back().score);
        history.pop_back();
        check();
    }

    void restart()
    {
        // The deal is replaced by its loaded copy while the history stays, so later undos run on
        // records that went through the save.
        auto piles = describe(deal);
        int score = deal->getScore(), time = deal->getPlayTime(), moves = deal->getMoves();
        deal = reloaded(deal);
        EXPECT_EQ(describe(deal), piles);
        EXPECT_EQ(deal->getScore(), score);
        EXPECT_EQ(deal->getPlayTime(), time);
        EXPECT_EQ(deal->getMoves(), moves);
        EXPECT_EQ(deal->getGameStatus(), GameStatus::Playing);
        check();
    }

    void check() const { ASSERT_TRUE(isWhole()) << describe(deal); }

    bool isWhole() const
    {
        // A card that is missing, or replaced by a second copy of another, leaves the set short of
        // 52.
        CardSet found;
        for (const auto& pile : deal->getStacks()) {
            const CardData* below = nullptr;
            for (const auto& card : pile->getCardsArray()) {
                found |= CardSet::of(card->getCardSuitType(), card->getCardNumTypes());
                if (card->getCardStackIndex() != pile->getCardStackIndex() || !lies(card, below, pile))
                    return false;
                below = card;
            }
        }
        return found.count() == 52;
    }

    static bool lies(const CardData* card, const CardData* below, const CardStackData* pile)
    {
        if (pile->isDeckStack())
            return !card->getIsFaceUp();
        if (pile->isDiscardStack())
            return card->getIsFaceUp();
        // Piles run from bottom to top, so the step is +1 on a suit pile and -1 on the table. The
        // bottom card has nothing below it and gets 0.
        int step = below ? card->getCardNumTypes() - below->getCardNumTypes() : 0;
        if (pile->isSuitStack()) {
            return card->getIsFaceUp()
                && (below ? step == 1 && card->getCardSuitType() == below->getCardSuitType()
                          : card->getCardNumTypes() == Ace);
        }
        // A face-down card must neither be the top of a table pile nor lie on a face-up one.
        if (!card->getIsFaceUp())
            return card != pile->getLastCard() && (!below || !below->getIsFaceUp());
        // The first face-up card may be any card, as it lies on a hidden one or on nothing. From
        // there on each must be one lower and of the other colour: 8d on 9c passes, 8s on 9c does
        // not.
        return !below || !below->getIsFaceUp() || (step == -1 && card->isRedCard() != below->isRedCard());
    }

    Ref<GameData> deal;
    std::vector<Before> history;
    int sticks = 0;
};

}

TEST(Play, ShippedDealsFromTheFirstCardToTheLast)
{
    // A fixed seed makes the same whims come again, so a failure can be repeated.
    seedRandom(9);
    for (auto levels : { shippedLevels(levelsets::DrawOne, 10), shippedLevels(levelsets::DrawThree, 5) }) {
        ASSERT_GT(levels.size(), 100u);
        int won = 0;
        for (const auto& level : levels) {
            SCOPED_TRACE(level->getLevelID());
            won += Player(level).play();
            ASSERT_FALSE(HasFailure());
            emptyPool();
        }
        // With the magic stick at hand hardly any is lost.
        EXPECT_GT(won, 0.95 * levels.size());
    }
}
