/*
 * Checks the rules that judge a move without carrying it out: what fits where, which runs may be
 * picked up, and what points a move or a low move count brings. It also checks how a level
 * record's rows become piles and how the cards of a pile's layout are exchanged. Most tests run a
 * table of cases against a freshly built deal or record.
 */
#include "tests/support/Deals.h"

#include "stage/base/Dictionary.h"
#include "stage/base/Text.h"

#include <gtest/gtest.h>

using namespace stage;

static CardData* topOf(const GameData* deal, CardStackIndex stack)
{
    return deal->getCardStackData(stack)->getLastCard();
}

TEST(Rules, WhatFitsWhere)
{
    // Piles 0 to 6 are the table, 7 to 10 the suits, 11 the stock and 12 the discard pile. Piles 2
    // and 8 are empty here.
    Ref<GameData> deal = lay("0:8h 1:8c 2: 3:7c 4:Kd 5:Qs 6:2s 7:Ac 8: 12:Ah");
    struct {
        CardStackIndex from, to;
        bool fits;
    } cases[] = {
        { 3, 0, true }, // A black seven on the red eight,
        { 3, 1, false }, // not on the black one.
        { 4, 2, true }, // Only a king takes an empty place.
        { 5, 2, false },
        { 5, 4, true },
        { 12, 8, true }, // An ace opens any empty suit pile.
        { 12, 7, false },
        { 6, 7, false }, // The two of another suit.
        { 7, 8, false }, // From one suit pile to another, never.
        { 3, DeckStack, false },
        { 3, NoStack, false },
    };
    for (const auto& c : cases)
        EXPECT_EQ(deal->checkOperationIsLawful(topOf(deal, c.from), c.to), c.fits) << c.from << " to " << c.to;
    // No card at all is turned down like a card that does not fit.
    EXPECT_FALSE(deal->checkOperationIsLawful(nullptr, 0));

    // The red eight on pile 0 is the only place for the black seven. Once it is marked invalid it
    // no longer counts as a target, though the cards would fit, and no pile is left.
    EXPECT_EQ(deal->canMoveToTalbleStack(topOf(deal, 3)), 0);
    topOf(deal, 0)->setIsValid(false);
    EXPECT_EQ(deal->canMoveToTalbleStack(topOf(deal, 3)), NoStack);
}

TEST(Rules, ARunCannotBePickedUpWhileACardOnItIsInFlight)
{
    Ref<GameData> deal = lay("0:9h8c7d 12:Ah");
    auto* run = deal->getCardStackData(0);
    // A selected card does not block the run under it; only the moving status does.
    run->getLastCard()->setCardStatus(CardStatus::Selected);
    EXPECT_TRUE(deal->checkCanSelectedTableCards(run->getCard(0), 0));
    run->getLastCard()->setCardStatus(CardStatus::Moving);
    EXPECT_FALSE(deal->checkCanSelectedTableCards(run->getCard(0), 0));
    // What matters is a moving card above the one picked up, so 7d itself, the last of the run,
    // may still be taken. The discard pile is not touched by it either.
    EXPECT_TRUE(deal->checkCanSelectedTableCards(run->getCard(2), 2));
    EXPECT_TRUE(deal->checkCanSelectedTableCards(topOf(deal, DiscardStack), 0));
}

TEST(Rules, PointsForAMoveAndForFewOfThem)
{
    // The way back costs what the way there brought: 3 to 7 gives 20 and 10 to 6 takes 20. Moves
    // within the table, between suit piles or from stock to discard are free, and so is a pile
    // index of -1.
    struct {
        CardStackIndex from, to;
        int points;
    } moves[] = { { 3, 7, 20 }, { 3, 4, 0 }, { 3, 12, -10 }, { 12, 9, 25 }, { 12, 0, 10 }, { 10, 6, -20 },
        { 10, 12, -25 }, { 7, 8, 0 }, { 11, 12, 0 }, { -1, -1, 0 }, { -1, 7, 0 } };
    for (const auto& m : moves)
        EXPECT_EQ(GameData::moveCardScore(m.from, m.to), m.points) << m.from << " to " << m.to;

    // The bonus shrinks as the moves grow but not below 1000: 270 moves still give 1126, while 278
    // and 100000 both give 1000.
    struct {
        int moves, points;
    } bonuses[]
        = { { 0, 25000 }, { 100, 6400 }, { 150, 3025 }, { 200, 1800 }, { 270, 1126 }, { 278, 1000 }, { 100000, 1000 } };
    for (const auto& b : bonuses) {
        Ref<GameData> deal = GameData::create();
        // Moves are added to what the deal already has, so every row needs a new one.
        deal->addMoves(b.moves);
        EXPECT_EQ(deal->getExtraScoreForMoves(), b.points) << b.moves;
    }
}

TEST(Level, RowsFindTheirPiles)
{
    // Rows fill the table piles in order, and an empty row takes no place: in the third case 2h
    // lands on pile 1. In the last case the eighth row shows up in no pile and the ninth becomes
    // the stock. The trailing bar means that all cards lie face down.
    struct {
        const char* id;
        std::vector<const char*> rows;
        const char* piles;
    } cases[] = {
        { nullptr, { "1_1", "2_2,3_13" }, "0:Ac| 1:2hKs| " },
        { "0", { "1_1", "2_2" }, "1:Ac| 2:2h| " }, // The tutorial leaves the first place free.
        { "5", { "1_1", "", "2_2" }, "0:Ac| 1:2h| " },
        { "5", { "1_1", "1_2", "1_3", "1_4", "1_5", "1_6", "1_7", "1_8", "1_9,1_10" },
            "0:Ac| 1:2c| 2:3c| 3:4c| 4:5c| 5:6c| 6:7c| 11:9cTc| " },
    };
    for (const auto& c : cases) {
        auto* record = Dictionary::create();
        if (c.id)
            record->set("LevelID", Text::create(c.id));
        auto* rows = Array::create();
        for (auto* row : c.rows)
            rows->add(Text::create(row));
        record->set("Cards", rows);
        auto* level = LevelConfig::create(record);
        std::string piles;
        // Piles the level has no layout for yield null and are left out of the text.
        for (CardStackIndex stack = 0; stack <= DiscardStack; ++stack) {
            if (auto* pile = CardStackData::create(level->getCardStackConfig(stack)))
                piles += describe(pile) + " ";
        }
        EXPECT_EQ(piles, c.piles);
        // A record without an id counts as level 1.
        EXPECT_EQ(level->getLevelID(), c.id ? std::stoi(c.id) : 1);
    }
    EXPECT_EQ(LevelConfig::create(nullptr), nullptr);
}

TEST(Rules, APileOfALayoutIsRearrangedOnlyWithItsOwnCards)
{
    Ref<CardStackConfig> pile = CardStackConfig::create("1_13,2_12,3_5", 0);
    auto *bottom = pile->getCardConfigIndex(0), *top = pile->getLastCard();
    auto* stranger = CardStackConfig::create("4_1", 1)->getLastCard();

    // The stranger lies in another pile, so this exchange must change nothing; the next one swaps
    // 1_13 and 3_5.
    pile->exchangeObject(bottom, stranger);
    pile->exchangeObject(bottom, top);
    EXPECT_TRUE(pile->isSameConfig(CardStackConfig::create("3_5,2_12,1_13", 0)));

    // After the swap this object is the top of the pile. It takes over the stranger's card where
    // it lies, so only the last entry changes.
    bottom->refreshOtherConfig(stranger);
    EXPECT_TRUE(pile->isSameConfig(CardStackConfig::create("3_5,2_12,4_1", 0)));
}
