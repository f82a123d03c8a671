#pragma once

#include "cards/CardConfig.h"

#include <vector>

// One pile of a level's layout, bottom card first.
class CardStackConfig : public stage::Object {
public:
    using Cards = std::vector<stage::Ref<CardConfig>>;

    static CardStackConfig* create(CardStackIndex stack) { return stage::pooled(new CardStackConfig(stack)); }
    // "1_13,2_12": suit and number of each card. Null for an empty text.
    static CardStackConfig* create(std::string_view row, CardStackIndex stack);

    CardStackIndex getCardStackIndex() const { return m_stack; }
    void setCardStackIndex(CardStackIndex stack) { m_stack = stack; }
    const Cards& getCardsArray() const { return m_cards; }
    int getCardsCount() const { return int(m_cards.size()); }
    bool isEmpty() const { return m_cards.empty(); }
    // Null outside the pile.
    CardConfig* getCardConfigIndex(int position) const { return stage::itemAt(m_cards, position); }
    CardConfig* getLastCard() const { return getCardConfigIndex(getCardsCount() - 1); }
    bool isRedLastCard() const { return !isEmpty() && getLastCard()->isRedCard(); }
    // By identity; -1 when absent.
    int getCardsAtStackRankIndex(const CardConfig* card) const;
    // The same pile with the same cards in the same order.
    bool isSameConfig(const CardStackConfig* other) const;

    void addCard(CardConfig* card);
    void replaceCardConfigForIndex(int position, CardConfig* card);
    void exchangeObject(CardConfig* a, CardConfig* b);

private:
    explicit CardStackConfig(CardStackIndex stack)
        : m_stack(stack)
    { }

    CardStackIndex m_stack;
    Cards m_cards;
};
