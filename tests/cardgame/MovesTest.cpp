/*
 * Checks the moves on a deal as data, without a table on screen. lay() builds the piles from text,
 * an operation changes them and tells each card through a callback, and undoLast() has to tell the
 * way back and restore the deal. Further tests look at the state inside the callback and at the
 * choice of cards to collect.
 */
#include "tests/support/Deals.h"

#include <gtest/gtest.h>

using namespace stage;

// "8d 0>1#2" for each card that is told, with its position; "=" when it turned over; "*" on the first.
static CardSteps into(std::string& told)
{
    return [&](const CardStep& step) {
        told += describe(step.card) + " " + std::to_string(step.from) + (step.isTurn ? "=" : ">")
            + std::to_string(step.to) + "#" + std::to_string(step.position) + (step.isFirst ? "* " : " ");
    };
}

TEST(Moves, TellEachCardInTheOrderOfTheTable)
{
    // Cards before the bar lie face down. In the first case 9c is card 1, so three cards move and
    // the uncovered 5h turns; the undo turns 5h back first.
    struct {
        const char* piles;
        std::function<void(GameData*, const CardSteps&)> operation;
        const char* told;
        const char* undone;
    } cases[] = {
        { "0:5h|9c8d7c 1:Td",
            [](auto* deal, auto& tell) { moveCards(deal, deal->getCardStackData(0)->getCard(1), 1, tell); },
            "9c 0>1#1* 8d 0>1#2 7c 0>1#3 5h 0=0#0 ", "5h 0=0#0* 9c 1>0#1 8d 1>0#2 7c 1>0#3 " },
        { "11:2c3c 12:Kd", [](auto* deal, auto& tell) { drawCards(deal, tell); }, "3c 11>12#1* 2c 11>12#2 ",
            "2c 12>11#0* 3c 12>11#1 " },
        { "12:2c3c4c", [](auto* deal, auto& tell) { recycleCards(deal, tell); }, "4c 12>11#0* 3c 12>11#1 2c 12>11#2 ",
            "2c 11>12#0* 3c 11>12#1 4c 11>12#2 " },
        { "0:9hAc5h|9d 1:3c|2c", [](auto* deal, auto& tell) { useMagicStick(deal, deal->findMagicStickMove(), tell); },
            "Ac 0>7#0* ", "Ac 7>0#1* " },
        { "0:9h8s5h|9d 1:3c|7d", [](auto* deal, auto& tell) { useMagicStick(deal, deal->findMagicStickMove(), tell); },
            "8s 0>0#3* ", "8s 0>0#1* " },
    };
    for (const auto& c : cases) {
        Ref<GameData> deal = lay(c.piles, LevelType::DrawThree);
        auto before = describe(deal);
        std::string told, undone;
        c.operation(deal, into(told));
        EXPECT_EQ(told, c.told);
        EXPECT_TRUE(undoLast(deal, into(undone)));
        EXPECT_EQ(undone, c.undone);
        // The whole deal has to be as before, and a second undo finds nothing left.
        EXPECT_EQ(describe(deal), before);
        EXPECT_FALSE(undoLast(deal));
        emptyPool();
    }
}

TEST(Moves, ACardIsToldWhileItLiesInBothPiles)
{
    Ref<GameData> deal = lay("6:Qh|Ks 0:");
    bool told = false;
    moveCards(deal, deal->getCardStackData(6)->getLastCard(), 0, [&](const CardStep& step) {
        if (step.isTurn)
            return;
        told = true;
        // During the call the card is the last of both piles, while its own index already names
        // the new one.
        EXPECT_EQ(deal->getCardStackData(0)->getLastCard(), step.card);
        EXPECT_EQ(deal->getCardStackData(6)->getLastCard(), step.card);
        EXPECT_EQ(step.card->getCardStackIndex(), 0);
    });
    EXPECT_TRUE(told);
}

TEST(Moves, AnUndoIsOffTheListBeforeTheFirstCardMoves)
{
    Ref<GameData> deal = lay("11:2c3c4c 12:Kd");
    drawCards(deal);
    // The entry of the first draw. During the undo of the second it must already be the last on
    // the list.
    auto* first = deal->getLastRegertCardStack();
    drawCards(deal);
    int steps = 0;
    undoLast(deal, [&](const CardStep&) {
        ++steps;
        EXPECT_EQ(deal->getLastRegertCardStack(), first);
    });
    // Without any step the check inside would never have run.
    EXPECT_GT(steps, 0);
}

TEST(Moves, CollectWhatTheTableCannotMissAnyMore)
{
    // 3h may go in the third case since both black twos are home. In the last, 5c stays because
    // red fours may still need it, and 3h lacks 2h.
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
        auto move = findCollectableCard(deal);
        EXPECT_EQ(describe(move ? move->card : nullptr), c.card);
    }
}

TEST(Moves, ADealWithoutAllItsCardsStillComesToAnEnd)
{
    Ref<GameData> deal = lay("0:3c 11:2c4c 12:AcAh");
    // Five cards cannot complete a deal, hence false, yet the clubs from piles 0, 11 and 12 still
    // come home in order.
    EXPECT_FALSE(finishDeal(deal));
    EXPECT_EQ(describe(deal->getCardStackData(7)), "7:Ac2c3c4c");
}
