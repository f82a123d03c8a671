/*
 * Checks the shipped levels against the game's own rules. One test reads every deal and confirms
 * its id, type, completeness and uniqueness; another lets the solver find solutions for a sample
 * and replays them in the game. The last plays the tutorial along its touch points, then by hints
 * alone. In a replay the solver's table and the game's deal advance side by side, since the table
 * tells which card each move means.
 */
#include "tests/support/Levels.h"
#include "cards/Moves.h"
#include "data/GameConfig.h"
#include "tools/deals/Solver.h"

#include <gtest/gtest.h>
#include <set>

using namespace stage;

namespace {

// The shipped levels, as the game reads them.
class LevelsTest : public testing::Test {
protected:
    ~LevelsTest() override
    {
        GameConfig::forget();
        emptyPool();
    }

    // Plays a solution in the game itself, which must never think that the deal is lost.
    static void replay(LevelConfig* level, const std::vector<deals::Move>& solution, deals::Rule rule)
    {
        auto* deal = GameData::create();
        ASSERT_TRUE(deal->createCardsForLevelConigData(level, false));
        deals::Table table(forSolver(level), rule);
        for (const auto& move : solution) {
            ASSERT_FALSE(deal->checkNoMoreMoves());
            // A tap either draws or, when the stock is empty, turns the discard pile over, so the
            // solver's count covers both.
            for (int tap = 0; tap < move.taps; ++tap) {
                if (deal->getIsEmpty_DeckStack())
                    recycleCards(deal);
                else {
                    drawCards(deal);
                    ASSERT_FALSE(deal->checkNoMoreMoves());
                }
            }
            // The table numbers its cards from 0 and the deal from 1.
            auto* card = deal->getCardForIndex(table.movingCard(move) + 1);
            CardStackIndex to = move.to;
            // The solver's suit pile need not be the game's, where an ace may open any empty one.
            // The first pile that accepts the card is taken instead.
            if (isSuitStack(to))
                to = *std::ranges::find_if(SuitStacks, [&](int pile) { return deal->canMoveToSuitStack(card, pile); });
            ASSERT_TRUE(card->getIsFaceUp());
            ASSERT_TRUE(deal->checkOperationIsLawful(card, to));
            moveCards(deal, card, to);
            deal->setHintsCardIndexInDeck(0);
            // The table moves last, because the moving card is looked up in its position before
            // the move.
            table.play(move);
        }
        // A solution only has to reach the point from which the rest can be collected; finishing
        // does what remains.
        EXPECT_TRUE(deal->checkCanAutoWin());
        finishDeal(deal);
        EXPECT_TRUE(deal->checkWin());
    }
};

}

TEST_F(LevelsTest, EveryIdHasADealOfItsOwnWithAllCards)
{
    // Shared by all sets, so the same deal under two ids is noticed even when they belong to
    // different sets.
    std::set<decltype(deals::Deal::piles)> known;
    for (const auto& set : std::span(levelsets::All).subspan(1)) {
        // The daily set is asked for first, since an id above 10000 alone would make it draw
        // three.
        auto type = levelsets::Daily.holds(set.first) ? LevelType::DailyChallenge
            : set.first > 10000                       ? LevelType::DrawThree
                                                      : LevelType::DrawOne;
        int id = set.first;
        for (const auto& level : shippedLevels({ &set, 1 })) {
            SCOPED_TRACE(id);
            // The expected id grows with each level, so a gap or a repeated id fails here, and a
            // set that ends too early fails after the loop.
            ASSERT_EQ(level->getLevelID(), id++);
            ASSERT_EQ(level->getLevelType(), type);
            auto deal = forSolver(level);
            ASSERT_TRUE(deal.isComplete());
            ASSERT_TRUE(known.insert(deal.piles).second);
        }
        EXPECT_EQ(id, set.last + 1) << set.archive.file;
    }
}

// `deals check` proves all of them; here some of each kind are played in the game.
TEST_F(LevelsTest, CanBeWonWithoutRunningOutOfMoves)
{
    for (const auto& set : std::span(levelsets::All).subspan(1)) {
        auto rule
            = set.first > 10000 && !levelsets::Daily.holds(set.first) ? deals::Rule::DrawThree : deals::Rule::DrawOne;
        auto all = shippedLevels({ &set, 1 });
        // Takes the levels at 0, 20, 40 and so on from each set, as every one has to be solved and
        // then played.
        for (size_t i = 0; i < all.size(); i += 20) {
            SCOPED_TRACE(all[i]->getLevelID());
            auto solution = deals::Solver().solve(forSolver(all[i]), rule);
            ASSERT_TRUE(solution);
            replay(all[i], *solution, rule);
        }
    }
}

// Step by step as the guide leads: all cards but its own are shaded, and the hint must show just that one.
TEST_F(LevelsTest, TutorialIsWonByItsTouchPoints)
{
    auto* config = GameConfig::sharedGameConfig();
    config->decryptGameCfg();
    auto* deal = GameData::create();
    ASSERT_TRUE(deal->createCardsForGuide());
    // The hint names its card by index; the deal's own card is looked up and moved from wherever
    // it lies.
    auto followHint = [&] {
        auto* hint = deal->getHintsLastStackData();
        auto* card = deal->getCardForIndex(hint->getFirstCard()->getCardIndex());
        moveCards(deal, card, hint->getCardStackIndex());
        deal->setHintsCardIndexInDeck(0);
    };

    for (const auto& step : config->getGuideConfig(1)->getSteps()) {
        auto* touched = step->getCardConfigForIndex(0);
        // A step that touches no card gives 0, which lifts the shade from all table cards.
        int index = touched ? touched->getCardIndexCfg() : 0;
        for (CardStackIndex stack : TableStacks) {
            for (const auto& card : deal->getTableStackData(stack)->getCardsArray())
                card->setIsValid(index == 0 || card->getCardIndex() == index);
        }
        if (!touched)
            continue;
        SCOPED_TRACE(index);
        // A card still on top of the stock has to be drawn before the hint can be expected to show
        // it.
        if (index == deal->getDeckStackLastCard()->getCardIndex())
            drawCards(deal);
        ASSERT_FALSE(deal->checkNoMoreMoves());
        ASSERT_EQ(deal->getHintsLastStackData()->getFirstCard()->getCardIndex(), index);
        followHint();
        // The guide waits for it there.
        if (index == cardIndex(Spades, King)) {
            EXPECT_EQ(deal->getTableStackCardCount(0), 1);
        }
    }
    // The touch points need not reach the end, so the hints alone lead on from there.
    while (!deal->checkCanAutoWin()) {
        ASSERT_FALSE(deal->checkNoMoreMoves());
        followHint();
    }
    finishDeal(deal);
    EXPECT_TRUE(deal->checkWin());
}
