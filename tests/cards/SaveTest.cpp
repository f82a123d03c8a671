/*
 * Sends deals through the coder and back, and checks what survives, what is reset and how gaps in
 * the data are filled. Some tests simply reload a deal, while others encode it, change the
 * resulting dictionaries and load from those. Piles are compared as text, and the game status
 * tells whether a deal was kept or dealt anew.
 */
#include "tests/support/Deals.h"

#include "stage/base/Dictionary.h"

#include <gtest/gtest.h>

using namespace stage;
using quorvane::QVCoder;

namespace {

// Holds all 52 cards, because a deal that lacks any is dealt anew on loading and could not be
// compared.
const char* const Whole
    = "0:Kc 1:KhQcJdTs9d8c7h6c5h 2:KsQdJcTh9s8d7c6d5c4d 3:3d4h|Kd 7:Ac2c3c4c 8:As2s3s4s 9:Ah2h3h 10:Ad2d"
      " 11:Js5dQhJhTdQs9c8h7d6s5s 12:8s7s6hTc9h";

// A save that can be tampered with before it is loaded.
struct Save {
    explicit Save(GameData* deal)
    {
        coder = QVCoder::create();
        deal->encodeWithCoder(coder);
    }
    Dictionary* piles() { return coder->getEncodeDic()->get<Dictionary>("AllCardStackDic"); }
    // Each pile is wrapped, with its own fields one level down under "CodingValue".
    Dictionary* pile(const char* key) { return piles()->get<Dictionary>(key)->get<Dictionary>("CodingValue"); }
    GameData* load()
    {
        // Every call builds a new deal from the same dictionaries, so one save can be changed and
        // loaded several times.
        auto* deal = GameData::create();
        deal->initWithCoder(QVCoder::getDecodeObject(coder->getEncodeDic()));
        return deal;
    }
    QVCoder* coder;
};

}

TEST(Save, KeepsTheDealButNotWhatBelongsToTheScreen)
{
    Ref<GameData> deal = lay(Whole);
    deal->addMoves(7);
    deal->setSuitCombeNum(4);
    // Called for the hints it leaves in the deal; without them the empty list after loading would
    // prove nothing.
    deal->checkNoMoreMoves();
    deal->getDiscardStackLastCard()->setCardStatus(CardStatus::Moving);
    deal->getDiscardStackLastCard()->setIsValid(false);
    Ref<GameData> loaded = reloaded(deal);
    EXPECT_EQ(describe(loaded), describe(deal));
    EXPECT_EQ(loaded->getMoves(), 7);
    EXPECT_EQ(loaded->getSuitCombeNum(), 1);
    EXPECT_TRUE(loaded->hintsArrayIsEmpty());
    EXPECT_EQ(loaded->getDiscardStackLastCard()->getCardStatus(), CardStatus::Idle);
    EXPECT_TRUE(loaded->getDiscardStackLastCard()->getIsValid());
}

TEST(Save, DamagedPilesAreFiledByKeyAndAnIncompleteDealIsDealtAnew)
{
    Ref<GameData> deal = lay(Whole);
    Save numberless(deal);
    // Without its own number the pile is placed by the key it is stored under, here 3.
    numberless.pile("3")->remove("CardStackIndex");
    EXPECT_EQ(describe(numberless.load()), describe(deal));
    EXPECT_EQ(numberless.load()->getGameStatus(), GameStatus::Playing);

    Save missing(deal);
    missing.piles()->remove("12");
    ASSERT_NE(missing.load()->getCardStackData(DiscardStack), nullptr);
    EXPECT_EQ(missing.load()->getGameStatus(), GameStatus::New);

    Save doubled(deal);
    // Pile 0 now repeats the five cards of the discard pile and Kc is gone, so the deal no longer
    // counts as complete.
    doubled.piles()->set("0", doubled.piles()->get("12"));
    EXPECT_EQ(doubled.load()->getGameStatus(), GameStatus::New);
}

TEST(Save, FromOlderVersions)
{
    Save save(lay(Whole));
    // Without these keys the deal is taken for draw one, with the first try already displayed and
    // over. If only the "Is3CardsMode" flag is there, it decides the type.
    for (auto* key : { "CurLevelType", "DidDisplayFirstTry", "IsFirstTry" })
        save.coder->getEncodeDic()->remove(key);
    EXPECT_EQ(save.load()->getCurLevelType(), LevelType::DrawOne);
    EXPECT_TRUE(save.load()->getDidDisplayFirstTry());
    EXPECT_FALSE(save.load()->getIsFirstTry());
    save.coder->encodeBoolForKey(true, "Is3CardsMode");
    EXPECT_EQ(save.load()->getCurLevelType(), LevelType::DrawThree);
}

TEST(Save, AWinThatWasNotPaidGoesOn)
{
    Ref<GameData> deal = lay(Whole);
    deal->setGameStatus(GameStatus::Finishing);
    EXPECT_EQ(reloaded(deal)->getGameStatus(), GameStatus::Finishing);
    drawCards(deal);
    EXPECT_EQ(reloaded(deal)->getGameStatus(), GameStatus::Playing);
}

TEST(Save, UndoStillWorksAfterAnEmptyRecord)
{
    Ref<GameData> deal = lay(Whole);
    auto before = describe(deal);
    drawCards(deal);
    // The empty record lies on top of the one for the draw. A single undo must pass over it and
    // still take the draw back.
    deal->addRegertCardStack(RegretStackData::create(0));
    Ref<GameData> loaded = reloaded(deal);
    undoLast(loaded);
    EXPECT_EQ(describe(loaded), before);
}
