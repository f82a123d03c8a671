/*
 * Keeps the cards of one pile in order and the pile's number inside each card it adds. Piles are
 * filled from a layout, a save or another pile, and the kind of pile decides whether the new top
 * card is turned up. Descriptions of moves are made from copies, so preparing one leaves the real
 * pile as it was.
 */
#include "cards/CardStackData.h"

#include "cards/CardStackConfig.h"
#include "framework/core/Fields.h"

#include <algorithm>

using namespace stage;

CardStackData* CardStackData::create(CardStackIndex stack)
{
    auto* pile = pooled(new CardStackData);
    pile->stack = stack;
    return pile;
}

CardStackData* CardStackData::create(const CardStackConfig* layout)
{
    auto* pile = create();
    return pile->refreshDataforConfig(layout) ? pile : nullptr;
}

static CardStackData* newKind(CardStackIndex stack)
{
    if (isTableStack(stack))
        return new TableStackData;
    if (isSuitStack(stack))
        return new SuitStackData;
    if (stack == DeckStack)
        return new DeckStackData;
    // Whatever is not a table, suit or deck number ends here, NoStack included.
    return new DiscardStackData;
}

CardStackData* CardStackData::createKind(CardStackIndex stack)
{
    auto* pile = pooled(newKind(stack));
    pile->stack = stack;
    return pile;
}

void CardStackData::fields(quorvane::Fields& f)
{
    f("CardStackIndex", stack, NoStack);
    f.records("CardsArray", cards);
    // The pile's number overrides the one that each card was saved with.
    if (f.reading())
        setCardStackIndex(stack);
}

bool CardStackData::refreshDataforConfig(const CardStackConfig* layout)
{
    if (!layout)
        return false;
    cards.clear();
    cards.reserve(layout->getCardsCount());
    // Must come before the loop, because adding a card writes this number into it.
    stack = layout->getCardStackIndex();
    for (const auto& card : layout->getCardsArray())
        CardStackData::addCard(CardData::create(card));
    return true;
}

void CardStackData::setCardStackIndex(CardStackIndex index)
{
    stack = index;
    for (const auto& card : cards)
        card->setCardStackIndex(index);
}

int CardStackData::getBackCardsCount() const
{
    // Two cards face down under three face up give 2. With no card face up the search ends at the
    // end, so the answer is the whole count.
    auto faceUp = std::ranges::find_if(cards, [](auto& card) { return card->getIsFaceUp(); });
    return int(faceUp - cards.begin());
}

int CardStackData::getCardIndexInArray(const CardData* card) const
{
    auto found = std::ranges::find(cards, card, &Ref<CardData>::get);
    return found == cards.end() ? -1 : int(found - cards.begin());
}

void CardStackData::addCard(CardData* card, int position)
{
    if (!card)
        return;
    card->setCardStackIndex(stack);
    // A position below 0 means the bottom, and one past the end means the top.
    cards.insert(cards.begin() + std::clamp(position, 0, getCardsCount()), Ref<CardData>(card));
}

void CardStackData::addCloneCard(CardData* card)
{
    if (card)
        cards.emplace_back(card);
}

void CardStackData::addCardStack(const CardStackData* other, int from)
{
    // Adding a pile to itself would never end, as the count grows with each card added.
    if (!other || other == this)
        return;
    for (int i = std::max(from, 0); i < other->getCardsCount(); ++i)
        addCard(other->getCard(i));
}

void CardStackData::setLastCardFaceUp()
{
    if (!isEmpty())
        getLastCard()->setIsFaceUp(true);
}

void CardStackData::removeCardForIndex(int position)
{
    if (getCard(position))
        cards.erase(cards.begin() + position);
}

void CardStackData::removeCardForSuitNum(CardSuitTypes suit, CardNumTypes number)
{
    std::erase_if(
        cards, [=](auto& card) { return card->getCardSuitType() == suit && card->getCardNumTypes() == number; });
}

static CardStackData* describeMove(CardStackIndex from, CardStackIndex to)
{
    auto* move = CardStackData::create(to);
    move->setOriginStackIndex(from);
    return move;
}

CardStackData* CardStackData::getCardStackAtAfterIndex(int from, CardStackIndex to) const
{
    auto* move = describeMove(stack, to);
    // Adding changes a card's pile number, so copies go in. From 3 in a pile of five, the move
    // holds the cards at 3 and 4; from 5 it is empty.
    for (int i = std::max(from, 0); i < getCardsCount(); ++i)
        move->addCard(cards[i]->cloneCardData());
    return move;
}

CardStackData* CardStackData::getCardStackSingleCard(const CardData* card, CardStackIndex to) const
{
    if (!card)
        return nullptr;
    auto* move = describeMove(stack, to);
    move->addCard(card->cloneCardData());
    return move;
}

CardStackData* CardStackData::getCardStackSingleCard(int position, CardStackIndex to) const
{
    return getCardStackSingleCard(getCard(position), to);
}

void SuitStackData::addCardStack(const CardStackData* other, int from)
{
    // The turn comes after the whole batch, so just the card that ends on top is turned up.
    CardStackData::addCardStack(other, from);
    setLastCardFaceUp();
}

void DiscardStackData::addCard(CardData* card)
{
    CardStackData::addCard(card);
    setLastCardFaceUp();
}
