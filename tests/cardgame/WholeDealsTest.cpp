/*
 * Plays full levels through the touch interface, from the deal to the celebration. One test
 * follows the solver's line move by move and lets the cards settle in between, at several frame
 * lengths and for both hands. The other follows the game's own hints without waiting, mixed with
 * undos, and checks the table now and then. The solver numbers its piles differently from the
 * game, so play() translates each move before it touches a card. Both tests reset the counters,
 * set the step and then deal, as every wait is measured in that step.
 */
#include "tests/cardgame/OnTable.h"

#include "data/AppSetting.h"
#include "framework/core/QVResValues.h"
#include "stage/base/Random.h"
#include "tests/support/Levels.h"
#include "tools/deals/Solver.h"

using namespace stage;

namespace {

class WholeDeals : public OnTable {
protected:
    // This name hides the fixture's field of the same name, which is why the other methods reach
    // the deal through game().
    void deal(LevelConfig* level)
    {
        auto* dealt = GameData::create();
        dealt->createCardsForLevelConigData(level, false);
        show(dealt);
    }

    void play(const deals::Move& move)
    {
        // The draws of a move come first, as they bring up the card that it takes.
        for (int taps = 0; taps < move.taps; ++taps) {
            tapDeck();
            settle();
            expectInPlace();
        }
        // The solver has a fixed suit pile for each suit, but in the game the first free one may
        // be used. A card coming back is therefore looked up by suit, where offset 0 stands for
        // suit 1.
        bool takesBack = move.from >= deals::FirstSuit && move.from < deals::Waste;
        auto* from = takesBack ? suitPile(move.from - deals::FirstSuit + 1) : game()->getCardStackData(move.from);
        // Counted from the top: 3 cards of a pile of 7 start at index 4. A count of 0 still means
        // one card.
        auto* card = from->getCard(from->getCardsCount() - std::max<int>(move.count, 1));
        CardStackIndex to = move.to < deals::FirstSuit ? move.to : targetSuit(card);
        ASSERT_TRUE(game()->checkOperationIsLawful(card, to)) << describe(card) << " " << to << " " << describe(game());
        // A tap finds a target of its own.
        bool taps = isSuitStack(to) || (targetSuit(card) == NoStack && game()->canMoveToTalbleStack(card) == to);
        // A tap prefers a suit pile and otherwise takes the table pile the game would choose. Only
        // if that differs from the solver's target is the card dragged.
        taps ? tapCard(card) : dragTo(card, to);
        settle();
        EXPECT_EQ(card->getCardStackIndex(), to) << describe(card) << (taps ? " tapped" : " dragged");
        expectInPlace();
    }

    // By the game's own hint, and without waiting for the cards. False when there is none.
    bool playHint()
    {
        // This check also fills in the hint that is read below, so it has to come first.
        if (game()->checkNoMoreMoves())
            return false;
        Ref<CardStackData> hint = game()->getHintsLastStackData();
        // The hint is a pile of its own, so the deal's own card is found through the index.
        auto* card = game()->getCardForIndex(hint->getFirstCard()->getCardIndex());
        // A card from the stock may need several draws. Each call taps the deck once, until the
        // card is on top of the discard pile and can be dragged.
        if (hint->getOriginStackIndex() >= DeckStack && card != game()->getDiscardStackLastCard())
            tapDeck();
        else
            dragTo(card, hint->getCardStackIndex());
        return true;
    }

    GameData* game() { return OnTable::deal; }

private:
    CardStackData* suitPile(CardSuitTypes suit)
    {
        for (CardStackIndex stack : SuitStacks) {
            auto* top = game()->getSuitStackLastCard(stack);
            if (top && top->getCardSuitType() == suit)
                return game()->getCardStackData(stack);
        }
        // No suit pile has been begun with this suit.
        return nullptr;
    }
    CardStackIndex targetSuit(const CardData* card)
    {
        // The first suit pile that accepts the card; an ace can fit on several empty ones.
        for (CardStackIndex stack : SuitStacks) {
            if (game()->canMoveToSuitStack(card, stack))
                return stack;
        }
        return NoStack;
    }
};

}

TEST_F(WholeDeals, ByTapsAndDragsToTheCelebration)
{
    struct {
        std::span<const LevelSet> sets;
        deals::Rule rule;
        // The frame length in seconds. The coarse 0.1 makes each flight last only a few frames.
        double step;
        bool leftHanded;
    } cases[] = {
        { levelsets::DrawOne, deals::Rule::DrawOne, 1.0 / 60, false },
        { levelsets::DrawThree, deals::Rule::DrawThree, 1.0 / 60, true },
        { levelsets::DrawOne, deals::Rule::DrawOne, 1.0 / 24, true },
        { levelsets::DrawThree, deals::Rule::DrawThree, 0.1, false },
    };
    for (const auto& c : cases) {
        SCOPED_TRACE("draw " + std::to_string(int(c.rule)) + " at " + std::to_string(c.step));
        step = c.step;
        won = celebrated = 0;
        appSetting()->setLeftHandEnable(c.leftHanded);
        for (const auto& level : shippedLevels(c.sets, 250)) {
            auto line = deals::Solver().solve(forSolver(level), c.rule);
            ASSERT_TRUE(line);
            deal(level);
            settle();
            expectInPlace();
            for (const auto& move : *line) {
                play(move);
                // A failed assertion in play() leaves only play(), so the loop has to stop by
                // itself.
                if (HasFailure())
                    return;
            }
        }
        // The lines lead to a deal that can be finished but is not yet won. The tap below sets off
        // the rest, for the last level only.
        EXPECT_EQ(won, 0);
        tap({ 240, quorvane::authored(330) });
        // settle() would not wait here, because it ends as soon as the deal is no longer Playing.
        for (double passed = 0; passed < 25 && !celebrated; passed += step)
            frame(step);
        EXPECT_EQ(won, 1);
        EXPECT_EQ(celebrated, 1);
        EXPECT_TRUE(game()->checkWin());
    }
}

// The next touch comes as soon as the table takes it, while cards still fly, and every so often it takes the last move
// back. In the end each card has found its place.
TEST_F(WholeDeals, InAHurry)
{
    appSetting()->setQuickPlayEnable(true);
    int finished = 0;
    auto levels = shippedLevels(levelsets::DrawOne, 50);
    for (const auto& level : levels) {
        SCOPED_TRACE(level->getLevelID());
        // The same level gets the same touches in every run, so a failure can be repeated.
        seedRandom(unsigned(level->getLevelID()));
        // The frame length depends on how many deals were finished so far, even or odd.
        step = finished % 2 ? 1.0 / 60 : 1.0 / 25;
        won = celebrated = 0;
        deal(level);
        for (int touches = 0; touches < 400 && game()->getGameStatus() == GameStatus::Playing; ++touches) {
            // Waits for the lock only, so the next touch may meet cards still in the air.
            while (table->getIsLock() && game()->getGameStatus() == GameStatus::Playing)
                frame(step);
            // About one touch in five takes a move back; the limit of 400 ends deals that go round
            // in circles.
            if (randomNumber() % 5 == 0)
                tapButton(Undo);
            else if (!playHint())
                break;
            if (randomNumber() % 10 == 0) {
                settle();
                // While the deal finishes, cards keep flying and have no fixed place to compare.
                if (game()->getGameStatus() == GameStatus::Playing)
                    expectInPlace();
            }
            if (HasFailure())
                return;
        }
        // A deal that ran out of hints is still Playing and skips this wait.
        for (double passed = 0; passed < 30 && game()->getGameStatus() != GameStatus::Playing && !celebrated;
             passed += step)
            frame(step);
        settle();
        finished += celebrated;
        // Each win must be celebrated exactly once, and an unfinished deal has neither.
        EXPECT_EQ(won, celebrated);
    }
    // Hints and random undos do not win every deal, but more than half must succeed.
    EXPECT_GT(finished, int(levels.size()) / 2);
}
