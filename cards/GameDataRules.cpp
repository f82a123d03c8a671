/*
 * Decides which cards a pile accepts and answers the questions about moves, selection and the end
 * of a deal from that. getCardsFor() turns the top card of a pile into a set of cards; the move
 * checks test a card against this set, and getOpenings() collects the sets of the table and suit
 * piles for searches over many cards.
 */
#include "cards/GameData.h"

#include <algorithm>

// The one rule that everything which decides about a move comes down to.
CardSet GameData::getCardsFor(CardStackIndex to, const CardData* top)
{
    // A null top stands for an empty pile.
    if (!top)
        return CardSet::ofEverySuit(isSuitStack(to) ? Ace : King);
    if (!top->getIsValid())
        return {};
    // On the five of hearts a suit pile takes the six of hearts, while a table pile takes either
    // black four.
    if (isSuitStack(to))
        return CardSet::of(top->getCardSuitType(), top->getCardNumTypes() + 1);
    return CardSet::ofColour(!top->isRedCard(), top->getCardNumTypes() - 1);
}

CardSet GameData::getCardsFor(CardStackIndex to) const { return getCardsFor(to, stacks[to]->getLastCard()); }

GameData::Openings GameData::getOpenings() const
{
    Openings openings;
    // The set of the pile is stored first and then joined to the union. The result is a snapshot
    // and no longer holds once a card has moved.
    for (CardStackIndex stack : TableStacks)
        openings.tables |= openings.stacks[stack] = getCardsFor(stack);
    for (CardStackIndex stack : SuitStacks)
        openings.suits |= openings.stacks[stack] = getCardsFor(stack);
    return openings;
}

bool GameData::checkOperationIsLawful(const CardData* card, CardStackIndex to) const
{
    return isSuitStack(to) ? canMoveToSuitStack(card, to) : canMoveToTableStack(card, to);
}

bool GameData::canMoveToSuitStack(const CardData* card, CardStackIndex to) const
{
    // A card already on a suit pile is refused, or an ace could wander from one empty suit pile to
    // the next.
    return card && isSuitStack(to) && !isSuitStack(card->getCardStackIndex())
        && getCardsFor(to).has(card->getCardIndex());
}

bool GameData::canMoveToTableStack(const CardData* card, CardStackIndex to) const
{
    return card && isTableStack(to) && getCardsFor(to).has(card->getCardIndex());
}

CardStackIndex GameData::canMoveToTalbleStack(const CardData* card) const
{
    auto to = std::ranges::find_if(TableStacks, [&](CardStackIndex stack) { return canMoveToTableStack(card, stack); });
    return to == TableStacks.end() ? NoStack : *to;
}

bool GameData::checkCanSelectedTableCards(const CardData* card, int position) const
{
    if (!card)
        return false;
    auto* pile = getTableStackData(card->getCardStackIndex());
    if (!pile)
        return true;
    // Cards lying on the given position must not be in a state beyond Selected.
    for (int i = position + 1; i < pile->getCardsCount(); ++i) {
        if (pile->getCard(i)->getCardStatus() > CardStatus::Selected)
            return false;
    }
    return true;
}

bool GameData::checkWin() const
{
    return std::ranges::all_of(SuitStacks, [&](CardStackIndex stack) { return getSuitStackData(stack)->isFull(); });
}

bool GameData::checkCanAutoWin() const
{
    // Deck and discard pile do not matter here, because finishDeal() can take cards from anywhere
    // in them.
    return std::ranges::all_of(TableStacks, [&](CardStackIndex stack) { return getStackBackCardsCont(stack) == 0; });
}
