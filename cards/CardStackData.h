#pragma once

#include "cards/CardData.h"

#include <vector>

class CardStackConfig;

// One pile, bottom card first. Adding a card does not take it off its old pile: whoever moves it does both.
//
// A pile with an origin describes a move: copies of the cards that go from the pile OriginStackIndex to the pile
// CardStackIndex. Hints are held so.
class CardStackData : public quorvane::Record {
public:
    using Cards = std::vector<stage::Ref<CardData>>;

    static CardStackData* create(CardStackIndex stack = NoStack);
    static CardStackData* create(const CardStackConfig* layout);
    // The kind that lies at this place of a deal.
    static CardStackData* createKind(CardStackIndex stack);

    // New cards, face down. False, and nothing changes, for a null layout.
    bool refreshDataforConfig(const CardStackConfig* layout);

    CardStackIndex getCardStackIndex() const { return stack; }
    // Also tells the cards.
    void setCardStackIndex(CardStackIndex index);

    const Cards& getCardsArray() const { return cards; }
    int getCardsCount() const { return int(cards.size()); }
    bool isEmpty() const { return cards.empty(); }
    // Null outside the pile.
    CardData* getCard(int position) const { return stage::itemAt(cards, position); }
    CardData* getFirstCard() const { return getCard(0); }
    CardData* getLastCard() const { return cards.empty() ? nullptr : cards.back().get(); }
    CardData* getFirstFaceUpCard() const { return getCard(getBackCardsCount()); }
    // How many cards lie below the lowest face-up one.
    int getBackCardsCount() const;
    // By identity; -1 when absent.
    int getCardIndexInArray(const CardData* card) const;
    int getLastCardIndexInArray() const { return getCardsCount() - 1; }

    bool isTableStack() const { return ::isTableStack(stack); }
    bool isSuitStack() const { return ::isSuitStack(stack); }
    bool isDeckStack() const { return stack == DeckStack; }
    bool isDiscardStack() const { return stack == DiscardStack; }
    bool isRedLastCard() const { return !isEmpty() && getLastCard()->isRedCard(); }
    // The bottom card is enough: what lies on a face-up card is face up.
    bool isAllFaceUp() const { return !isEmpty() && getFirstCard()->getIsFaceUp(); }
    bool isLastCard(const CardData* card) const { return !isEmpty() && getLastCard()->checkIsSame(card); }
    bool firstCardisKing() const { return isAllFaceUp() && getFirstCard()->isKingCard(); }

    virtual void addCard(CardData* card) { addCard(card, getCardsCount()); }
    void addCard(CardData* card, int position);
    // Leaves the card's own pile number as it is.
    void addCloneCard(CardData* card);
    virtual void addCardStack(const CardStackData* other, int from = 0);
    void setLastCardFaceUp();

    void removeCard(const CardData* card) { removeCardForIndex(getCardIndexInArray(card)); }
    void removeCardForIndex(int position);
    void removeCardForSuitNum(CardSuitTypes suit, CardNumTypes number);
    void removeFirstCard() { removeCardForIndex(0); }
    void removeLastCard() { removeCardForIndex(getLastCardIndexInArray()); }
    void removeAllCards() { cards.clear(); }

    // Descriptions of a move from here: of a card with everything on it, and of one card alone.
    CardStackData* getCardStackAtAfterIndex(int from, CardStackIndex to) const;
    CardStackData* getCardStackSingleCard(const CardData* card, CardStackIndex to) const;
    CardStackData* getCardStackSingleCard(int position, CardStackIndex to) const;

    PROPERTY(CardStackIndex, OriginStackIndex, origin) = NoStack;

private:
    void fields(quorvane::Fields& f) override;

    CardStackIndex stack = NoStack;
    Cards cards;
};

class TableStackData : public CardStackData { };

class SuitStackData : public CardStackData {
public:
    bool isFull() const { return getCardsCount() == King; }
    void addCardStack(const CardStackData* other, int from = 0) override;
};

class DeckStackData : public CardStackData { };

class DiscardStackData : public CardStackData {
public:
    using CardStackData::addCard;
    void addCard(CardData* card) override;
};
