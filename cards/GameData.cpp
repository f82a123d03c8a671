/*
 * Holds the piles of a deal under their own numbers, carries them to and from the save, and
 * answers lookups, points and undo bookkeeping. One pass over the fields serves both saving and
 * loading. After loading, empty undo records go first, then a finishing deal may return to play,
 * and last the cards are counted.
 */
#include "cards/GameData.h"

#include "framework/core/Fields.h"

#include <cmath>

using namespace stage;
using quorvane::QVCoder;

GameData::GameData()
{
    // Other methods use the piles without a null check, so each place has one from the start.
    for (CardStackIndex stack = 0; stack < int(stacks.size()); ++stack)
        stacks[stack] = CardStackData::createKind(stack);
}

void GameData::fields(quorvane::Fields& f)
{
    // Saves from before there were daily challenges know two kinds of deal.
    bool drawThree = f.reading() && f.coder()->decodeBoolForKey("Is3CardsMode");

    f("IsFirstTry", firstTry, false);
    f("DidDisplayFirstTry", displayedFirstTry, true);
    f("DidUseMagicStick", usedMagicStick, false);
    f("PlayTime", playTime, 0);
    f("Score", score, 0);
    f("Moves", moves, 0);
    f("GameStatus", status, GameStatus::New);
    f("CurLevelType", levelType, drawThree ? LevelType::DrawThree : LevelType::DrawOne);
    f("KeptItems", keptItems);
    f("KeptMultiple", keptMultiple);
    carryStacks(f);
    f.records("AllRegretCardStackArray", undo);

    if (f.writing())
        return;
    // Must precede goOn, which takes a non-empty undo list as the sign that a finishing deal can
    // be played on.
    std::erase_if(undo, [](auto& record) { return record->isEmpty(); });
    goOn();
    // Comes last, so that a deal with missing or doubled cards ends as New whatever status was
    // saved.
    if (!holdsEveryCard())
        status = GameStatus::New;
}

void GameData::goOn()
{
    // After a win has been paid there is nothing to undo.
    if (status == GameStatus::Finishing && !undo.empty())
        status = GameStatus::Playing;
}

void GameData::carryStacks(quorvane::Fields& f)
{
    constexpr auto Key = "AllCardStackDic";
    if (f.writing()) {
        auto* all = Dictionary::create();
        for (const auto& pile : stacks)
            all->set(pile->getCardStackIndex(), pile);
        f.coder()->encodeDictionaryForKey(all, Key);
        return;
    }
    auto* saved = f.coder()->decodeDictionaryForKey(Key);
    // Without saved piles the present ones stay.
    if (!saved || saved->isEmpty())
        return;
    for (CardStackIndex stack = 0; stack < int(stacks.size()); ++stack) {
        // A fresh pile replaces the old one first, so a place that the save lacks ends up empty.
        stacks[stack] = CardStackData::createKind(stack);
        if (auto* coder = saved->get<QVCoder>(std::to_string(stack))) {
            stacks[stack]->initWithCoder(coder);
            // The place in the array decides the number, for the pile and its cards, whatever was
            // saved in them.
            stacks[stack]->setCardStackIndex(stack);
        }
    }
}

bool GameData::holdsEveryCard() const
{
    CardSet found;
    int count = 0;
    for (const auto& pile : stacks) {
        for (const auto& card : pile->getCardsArray()) {
            found |= CardSet::of(card->getCardSuitType(), card->getCardNumTypes());
            ++count;
        }
    }
    // Both tests are needed: 52 cards with one doubled make 51 different ones, and a full deck
    // with an extra card makes 53 in all.
    return count == 52 && found.count() == 52;
}

CardStackData* GameData::getTableStackData(CardStackIndex stack) const
{
    // The range check also keeps the index inside the array, so any number may be asked for.
    return isTableStack(stack) ? stacks[stack].get() : nullptr;
}

SuitStackData* GameData::getSuitStackData(CardStackIndex stack) const
{
    return isSuitStack(stack) ? static_cast<SuitStackData*>(stacks[stack].get()) : nullptr;
}

int GameData::getTableStackCardCount(CardStackIndex stack) const
{
    return isTableStack(stack) ? stacks[stack]->getCardsCount() : 0;
}

int GameData::getStackBackCardsCont(CardStackIndex stack) const
{
    auto* pile = getCardStackData(stack);
    return pile ? pile->getBackCardsCount() : 0;
}

CardData* GameData::getSuitStackLastCard(CardStackIndex stack) const
{
    return isSuitStack(stack) ? stacks[stack]->getLastCard() : nullptr;
}

CardData* GameData::getCardForIndex(int cardIndex) const
{
    for (const auto& pile : stacks) {
        for (const auto& card : pile->getCardsArray()) {
            if (card->getCardIndex() == cardIndex)
                return card;
        }
    }
    return nullptr;
}

void GameData::addRegertCardStack(RegretStackData* record)
{
    if (record)
        undo.emplace_back(record);
}

void GameData::removeRegertLastCardStack()
{
    if (!undo.empty())
        undo.pop_back();
}

int GameData::moveCardScore(CardStackIndex from, CardStackIndex to)
{
    // Taking a card back from a suit pile to the table costs the 20 points that it brought. From
    // the discard pile, going by way of the table brings 10 + 20, against 25 directly.
    if (isTableStack(from))
        return isSuitStack(to) ? 20 : to == DiscardStack ? -10 : 0;
    if (isSuitStack(from))
        return isTableStack(to) ? -20 : to == DiscardStack ? -25 : 0;
    if (from == DiscardStack)
        return isSuitStack(to) ? 25 : isTableStack(to) ? 10 : 0;
    return 0;
}

int GameData::getExtraScoreForMoves() const
{
    auto m = float(moves);
    // No moves give 25000. At 100 moves it is 12400 - 1800 - 29200 + 25000, about 6400; at 300 the
    // sum is about 400, so the floor of 1000 counts.
    float bonus = 1.24f * (m * m) - 0.0018f * std::pow(m, 3.0f) - float(292LL * moves) + 25000.0f;
    return int(std::max(bonus, 1000.0f));
}

void GameData::resetAllSaveData()
{
    // Score, moves and play time are left alone.
    savePlayTime = 0;
    saveHummers = 0;
    hints.clear();
    undo.clear();
}
