/*
 * Checks which move the model proposes, both as a hint and for the magic stick, without a table or
 * frames. Each deal is written as a short text, and the proposal is compared as text, such as "8s
 * 11>0" for the eight of spades from the stock to pile 0. The long tables fix the order of
 * preference between moves. Single tests cover what the search remembers from one call to the
 * next, above all the hint from the stock.
 */
#include "tests/support/Deals.h"

#include <gtest/gtest.h>

using namespace stage;

static std::string hint(GameData* deal)
{
    // Must come before the hints are read, as this call searches for them. It leaves one hint, or
    // none when the deal is stuck.
    bool stuck = deal->checkNoMoreMoves();
    EXPECT_EQ(deal->getHintsArray().size(), stuck ? 0u : 1u);
    return describeMove(deal->getHintsLastStackData());
}

TEST(Hints, NameTheMoveThatBringsTheDealOn)
{
    constexpr auto One = LevelType::DrawOne, Three = LevelType::DrawThree;
    struct {
        const char* about;
        LevelType type;
        // Cards before a bar lie face down, and the stock is drawn from its end. With three at a
        // time 11:2c8s3c ends on 2c, so 8s stays out of reach. In 11:2c3c4c8s after 12:5d6d, the
        // stock is drawn to its end and turned over; then 5d, 6d and 8s come together, with 8s on
        // top.
        const char* piles;
        const char* hint;
    } cases[] = {
        { "suit piles come first", One, "0:5h|8d 1:9s 2:4h|2c 7:Ac", "2c 2>7" },
        { "what covers a fitting card moves off it", One, "0:9d|3c2h 1:3s 7:Ac2c", "2h 0>1" },
        { "a run that uncovers a card", One, "0:5h|8d7c 1:9s", "8d7c 0>1" },
        { "a whole pile that frees its place", One, "0:8d7c 1:9s", "8d7c 0>1" },
        { "a king is home at the bottom", One, "0:Kh 1:", "none" },
        { "but not on a covered card", One, "0:5h|Kh 1:", "Kh 0>1" },
        { "no shifting from one open card to another", One, "0:9c8d 1:Ks9s", "none" },
        { "unless what it lay on can go up", One, "0:9c8d 1:Ks9s 7:Ac2c3c4c5c6c7c8c", "8d 0>1" },
        { "any card of the stock", One, "0:9h 11:2c8s3c 12:5d", "8s 11>0" },
        { "three at a time, only the last of them", Three, "0:9h 11:2c8s3c", "none" },
        { "which is this one", Three, "0:9h 11:8s2c3c", "8s 11>0" },
        { "or will be after turning the stock over", Three, "0:9h 11:2c3c4c8s 12:5d6d", "8s 11>0" },
        { "the lower of two, for it is drawn last", Three, "0:9h 11:8s2c", "8s 11>0" },
        { "not the upper", Three, "0:9h 11:2c8s", "none" },
        { "a card comes back when it uncovers one", One, "0:5h 1:6c|3d 7:Ac2c3c4c", "4c 7>0" },
        { "or takes one from the stock", One, "0:5h 7:Ac2c3c4c 11:9c9s3d9d", "4c 7>0" },
        { "but never a two", One, "0:3h 7:Ac2c 12:Ad 8:Ad 9:As 10:Ah", "none" },
    };
    for (const auto& c : cases) {
        Ref<GameData> deal = lay(c.piles, c.type);
        EXPECT_EQ(hint(deal), c.hint) << c.about;
        // Releases what a case left in the pool before the next one is laid.
        emptyPool();
    }
}

TEST(Hints, DoNotSendACardStraightBack)
{
    Ref<GameData> deal = lay("0:5h 1:6c|3d 7:Ac2c3c4c");
    // The four of clubs comes down onto 5h so that 3d can follow and uncover 6c. It would also fit
    // back on its suit pile, which would undo the move.
    moveCards(deal, deal->getSuitStackLastCard(7), 0);
    EXPECT_EQ(hint(deal), "3d 1>0");
    // With its successor in reach it may go.
    deal->getCardStackData(DeckStack)->addCard(CardData::create(Clubs, 5));
    // With 5c in the stock, the four is needed on its suit pile again.
    EXPECT_EQ(hint(deal), "4c 0>7");
}

TEST(Hints, ACardForASuitPileIsFoundAlsoAfterAHintFromTheStock)
{
    Ref<GameData> deal = lay("0:9h 1:2c 7:Ac 12:8s");
    // Sets the remembered stock card by hand, as an earlier search would leave it.
    deal->setHintsCardIndexInDeck(CardData::getCardIndex(Spades, 8));
    EXPECT_EQ(hint(deal), "8s 12>0");
    // The eight leaves the discard pile, so what is remembered no longer names a card there.
    moveCards(deal, deal->getDiscardStackLastCard(), 0);
    // Nobody has reset the stock's hint, and only the suit piles have a move left.
    EXPECT_NE(deal->getHintsCardIndexInDeck(), 0);
    EXPECT_EQ(hint(deal), "2c 1>7");
    // The search that finds nothing in the stock clears the memory.
    EXPECT_EQ(deal->getHintsCardIndexInDeck(), 0);
}

TEST(Hints, FreeingACardForASuitPileComesBeforeTheStock)
{
    Ref<GameData> deal = lay("0:3c2h 1:3s 2:9h 7:Ac2c 12:8s");
    // The suit piles wait for their turn.
    deal->setHintsCardIndexInDeck(CardData::getCardIndex(Spades, 8));
    // Once 2h lies on 3s, 3c can go up onto 2c. This wins over 8s, though that card is remembered
    // and fits on 9h.
    EXPECT_EQ(hint(deal), "2h 0>1");
}

TEST(MagicStick, TakesTheCardThatHelpsMost)
{
    constexpr auto One = LevelType::DrawOne, Three = LevelType::DrawThree;
    struct {
        const char* about;
        LevelType type;
        // In the first deal Ac goes up and 2c can follow. In the one with four suit piles 3c is
        // chosen over 4s, because clubs have two cards and spades three. In the last one 8s on 9d
        // makes a place for 7h.
        const char* piles;
        const char* move;
    } cases[] = {
        { "an ace whose two is in reach", One, "0:Ac5h|9d 1:2c", "Ac 0>7" },
        { "else a card that uncovers another", One, "0:Ac8s5h|Td 1:6c|7d 2:9d", "8s 0>2" },
        { "else any ace for an empty suit pile", One, "0:Ac5h|9d 1:3h|9h", "Ac 0>7" },
        { "the shortest suit pile", One, "0:3h4s3c|9d 7:Ac2c 8:Ah2h 9:As2s3s 10:Ad2d3d", "3c 0>7" },
        { "nothing among open cards", One, "0:Kd2cJs 7:Ac 8:Ah 9:As 10:Ad", "none" },
        { "a stock card on which another one finds its place", Three, "0:9d 11:8sKc7hTc", "8s 11>0" },
    };
    for (const auto& c : cases) {
        Ref<GameData> deal = lay(c.piles, c.type);
        auto before = describe(deal);
        EXPECT_EQ(describeMove(deal->findMagicStickMove()), c.move) << c.about;
        // The search may try moves out, but has to leave the deal as it was.
        EXPECT_EQ(describe(deal), before);
        emptyPool();
    }
}
