/*
 * Lays small deals from a compact text, runs one card operation on each, and compares the steps it
 * reports with the expected text. The first test also undoes every operation and checks that the
 * piles are back as they were. The other two cover which card is picked for collecting and how a
 * deal that lacks cards is finished.
 */
#include "tests/support/Deals.h"

#include <gtest/gtest.h>

using namespace stage;

// "8d 0>1" for each card; "=" when it turned over; "*" on the first.
static std::string describe(const CardSteps& steps)
{
    // Each step ends in a space, so the expected texts do too, and an operation without steps
    // gives an empty text.
    std::string told;
    for (const auto& step : steps) {
        told += describe(step.card) + " " + std::to_string(step.from) + (step.isTurn ? "=" : ">")
            + std::to_string(step.to) + (step.isFirst ? "* " : " ");
    }
    return told;
}

TEST(Moves, TellEachCardInTheOrderOfTheTable)
{
    struct {
        const char* piles;
        std::function<CardSteps(GameData*)> operation;
        const char* told;
        const char* undone;
    } cases[] = {
        { "0:5h|9c8d7c 1:Td", [](auto* deal) { return moveCards(deal, deal->getCardStackData(0)->getCard(1), 1); },
            "9c 0>1* 8d 0>1 7c 0>1 5h 0=0 ", "5h 0=0* 9c 1>0 8d 1>0 7c 1>0 " },
        { "11:2c3c 12:Kd", drawCards, "3c 11>12* 2c 11>12 ", "2c 12>11* 3c 12>11 " },
        { "12:2c3c4c", recycleCards, "4c 12>11* 3c 12>11 2c 12>11 ", "2c 11>12* 3c 11>12 4c 11>12 " },
        { "0:9hAc5h|9d 1:3c|2c", [](auto* deal) { return useMagicStick(deal, deal->findMagicStickMove()); }, "Ac 0>7 ",
            "Ac 7>0* " },
        { "0:9h8s5h|9d 1:3c|7d", [](auto* deal) { return useMagicStick(deal, deal->findMagicStickMove()); }, "8s 0>0 ",
            "8s 0>0* " },
    };
    for (const auto& c : cases) {
        Ref<GameData> deal = lay(c.piles, LevelType::DrawThree);
        auto before = describe(deal);
        EXPECT_EQ(describe(c.operation(deal)), c.told);
        EXPECT_EQ(describe(undoLast(deal)), c.undone);
        EXPECT_EQ(describe(deal), before);
        // A second undo finds nothing, so the operation left a single record, even in the first
        // case with its three moved cards and one turn.
        EXPECT_EQ(describe(undoLast(deal)), "");
        emptyPool();
    }
}

TEST(Moves, CollectWhatTheTableCannotMissAnyMore)
{
    struct {
        const char* piles;
        const char* card;
    } cases[] = {
        { "0:4c 1:2h 12:Ad 7:Ac2c3c 8:As2s3s4s5s 10:Ah", "Ad" }, // The empty pile first, not the four.
        { "0:4c 1:2h 7:Ac2c3c 8:As2s3s4s5s 10:Ah", "2h" },
        { "0:4c 1:3h 7:Ac2c3c 8:As2s3s4s5s 9:Ad 10:Ah2h", "3h" },
        { "0:5c 1:3h 7:Ac2c3c4c 8:As2s3s4s5s 9:Ad 10:Ah", "none" },
    };
    for (const auto& c : cases) {
        Ref<GameData> deal = lay(c.piles);
        // In the last row 5c would fit on 4c, yet nothing is offered: the red fours are still out
        // and may need a black five to lie on.
        auto move = findCollectableCard(deal);
        EXPECT_EQ(describe(move ? move->card : nullptr), c.card);
    }
}

TEST(Moves, ADealWithoutAllItsCardsStillComesToAnEnd)
{
    // Only five cards exist, so a full set can never be reached. The clubs still have to be
    // gathered from three piles, Ac from under Ah, before finishing stops.
    Ref<GameData> deal = lay("0:3c 11:2c4c 12:AcAh");
    finishDeal(deal);
    EXPECT_FALSE(deal->checkWin());
    EXPECT_EQ(describe(deal->getCardStackData(7)), "7:Ac2c3c4c");
}
