/*
 * Chooses the card that the magic stick pulls out of its pile, without changing the deal. Three
 * searches run from the most to the least useful result: a card for a suit pile whose successor
 * can follow, a card for the table that lets others move, and at last any card that the shortest
 * suit pile takes. The choice comes back as a RegretData holding the card, its position and its
 * target, or null if no search succeeds.
 */
#include "cards/GameData.h"

#include <algorithm>

static RegretData* magicMove(const CardStackData* pile, int position, CardStackIndex to)
{
    return RegretData::create(pile->getCard(position), to, position, true);
}

RegretData* GameData::findMagicStickMove() const
{
    if (auto* move = checkCanMoveToSuitCardNextStep())
        return move;
    if (auto* move = checkCanMoveToTabelCardNextStep())
        return move;
    return checkCanFaceUpCardData();
}

RegretData* GameData::checkCanMoveToSuitCardNextStep() const
{
    for (CardStackIndex suit : SuitStacks) {
        for (CardStackIndex from : TableThenStock) {
            const auto* pile = stacks[from].get();
            for (int i = 0; i < pile->getCardsCount(); ++i) {
                auto* card = pile->getCard(i);
                // A face-up table card with others on it is passed over, as its run can be moved
                // by ordinary play.
                bool hidden = !card->getIsFaceUp() || card == pile->getLastCard();
                if (hidden && canMoveToSuitStack(card, suit) && checkCanMoveToSuitCard(card, suit))
                    return magicMove(pile, i, suit);
            }
        }
    }
    return nullptr;
}

RegretData* GameData::checkCanMoveToTabelCardNextStep() const
{
    for (CardStackIndex from : TableThenStock) {
        const auto* pile = stacks[from].get();
        bool fromTable = pile->isTableStack();
        for (int i = 0; i < pile->getCardsCount(); ++i) {
            auto* card = pile->getCard(i);
            if (fromTable && card->getIsFaceUp() && card != pile->getLastCard())
                continue;
            CardStackIndex to = canMoveToTalbleStack(card);
            if (checkCanMoveToTabelCard(card, to, fromTable))
                return magicMove(pile, i, to);
        }
    }
    return nullptr;
}

bool GameData::checkCanMoveToTabelCard(const CardData* card, CardStackIndex to, bool fromTable) const
{
    if (!card || to == NoStack)
        return false;
    CardSet lower = CardSet::ofColour(!card->isRedCard(), card->getCardNumTypes() - 1);
    auto uncovers = [&](CardStackIndex table) {
        // With the face-down cards at the bottom, their count is also the index of the lowest
        // face-up card. A black nine laid on a red ten helps if a run that starts with a red eight
        // lies on face-down cards, since the whole run can follow.
        int hidden = stacks[table]->getBackCardsCount();
        auto* lowest = stacks[table]->getCard(hidden);
        return table != to && hidden > 0 && lowest && lower.has(lowest->getCardIndex());
    };
    if (std::ranges::any_of(TableStacks, uncovers))
        return true;
    if (fromTable)
        return getStockInReach().hasAny(lower);
    if (levelType == LevelType::DrawThree) {
        // Taking the card out of the stock shifts the groups of three, so the cycle is counted
        // without it. One card that then lies open and fits somewhere is enough.
        return std::ranges::any_of(
            getStockCycle(card), [&](auto* other) { return checkCardCanMoveToTabelAndSuit(other, to, card); });
    }
    return getStockInReach().hasAny(CardSet::ofColour(!card->isRedCard(), card->getCardNumTypes() + 1));
}

bool GameData::checkCardCanMoveToTabelAndSuit(const CardData* card, CardStackIndex to, const CardData* top) const
{
    for (CardStackIndex stack = 0; card && stack < DeckStack; ++stack) {
        // The chosen card stands in for the top of its target pile, so the move can be judged as
        // if it had been made.
        if (getCardsFor(stack, stack == to ? top : stacks[stack]->getLastCard()).has(card->getCardIndex()))
            return true;
    }
    return false;
}

RegretData* GameData::checkCanFaceUpCardData() const
{
    // The first empty pile, or else the first of the shortest.
    CardStackIndex suit
        = *std::ranges::min_element(SuitStacks, {}, [&](auto stack) { return stacks[stack]->getCardsCount(); });
    for (CardStackIndex from : TableThenStock) {
        const auto* pile = stacks[from].get();
        if (pile->isTableStack() && pile->isAllFaceUp())
            continue;
        for (int i = 0; i < pile->getCardsCount(); ++i) {
            auto* card = pile->getCard(i);
            // Above the first face-up card of a table pile there is nothing hidden left. Discarded
            // cards lie face up throughout, so that pile is searched to its end.
            if (card->getIsFaceUp() && from != DiscardStack)
                break;
            if (canMoveToSuitStack(card, suit))
                return magicMove(pile, i, suit);
        }
    }
    return nullptr;
}
