#pragma once

#include "cards/CardTypes.h"
#include "framework/core/Property.h"
#include "framework/core/Record.h"

class CardData;

// One card of an undo record, as it lay before the operation. The magic stick's search describes its move with one too.
class RegretData final : public quorvane::Record {
public:
    static RegretData* create() { return stage::pooled(new RegretData); }
    // Copies the card's pile and face as they are now. Null for a null card.
    static RegretData* create(const CardData* card, CardStackIndex to, int rank, bool magicStick);

    PROPERTY(CardStackIndex, OriginStackIndex, origin) = NoStack;
    // For a card that a move uncovered: where that move went.
    PROPERTY(CardStackIndex, ToStackIndex, to) = NoStack;
    PROPERTY(int, CardIndex, card) = 0;
    PROPERTY(bool, IsFaceUp, faceUp) = false;
    // Its position in the origin pile; when the discard pile is turned back, the place it takes in the deck.
    PROPERTY(int, RankIndex, rank) = 0;
    PROPERTY(CardSuitTypes, CardSuitTypes, suit) = 0;
    PROPERTY(CardNumTypes, CardNumType, number) = 0;
    PROPERTY(bool, DidUsedMagicStick, magicStick) = false;

private:
    void fields(quorvane::Fields& f) override;
};
