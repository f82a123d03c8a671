/*
 * Builds and edits one pile of a level's layout. Cards that enter by adding or replacing take over
 * the pile's number, and a null card is ignored. Searching goes by identity, while comparing two
 * piles goes by suit and number.
 */
#include "cards/CardStackConfig.h"

#include "framework/core/QVStringUtil.h"

#include <algorithm>

using namespace stage;

CardStackConfig* CardStackConfig::create(std::string_view row, CardStackIndex stack)
{
    if (row.empty())
        return nullptr;
    auto* pile = create(stack);
    // "1_13,2_12" puts the king of clubs at the bottom and the queen of hearts on top.
    for (const auto& card : quorvane::QVStringUtil::split(row, ","))
        pile->addCard(CardConfig::create(card, '_'));
    return pile;
}

int CardStackConfig::getCardsAtStackRankIndex(const CardConfig* card) const
{
    auto found = std::ranges::find(m_cards, card, &Ref<CardConfig>::get);
    return found == m_cards.end() ? -1 : int(found - m_cards.begin());
}

bool CardStackConfig::isSameConfig(const CardStackConfig* other) const
{
    return other && other->m_stack == m_stack
        && std::ranges::equal(m_cards, other->m_cards, [](auto& a, auto& b) { return a->isSameConfig(b); });
}

void CardStackConfig::addCard(CardConfig* card)
{
    if (!card)
        return;
    card->setStackIndex(m_stack);
    m_cards.emplace_back(card);
}

void CardStackConfig::replaceCardConfigForIndex(int position, CardConfig* card)
{
    // The lookup gives null outside the pile, so it also guards the indexing below.
    if (!card || !getCardConfigIndex(position))
        return;
    card->setStackIndex(m_stack);
    m_cards[position] = card;
}

void CardStackConfig::exchangeObject(CardConfig* a, CardConfig* b)
{
    // Both cards must lie in this pile, or nothing is swapped.
    int first = getCardsAtStackRankIndex(a), second = getCardsAtStackRankIndex(b);
    if (first >= 0 && second >= 0)
        std::swap(m_cards[first], m_cards[second]);
}
