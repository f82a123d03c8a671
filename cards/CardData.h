#pragma once

#include "cards/CardTypes.h"
#include "framework/core/Property.h"
#include "framework/core/Record.h"

#include <string>

class CardConfig;

// One card of a deal. Its pile keeps the pile's number in it, its sprite keeps the status.
class CardData final : public quorvane::Record {
public:
    static CardData* create(CardSuitTypes suit = 0, CardNumTypes number = 0);
    // Face down; null for a null layout card.
    static CardData* create(const CardConfig* layout);

    // 1 to 52: how sprites, undo entries and hints name a card.
    int getCardIndex() const { return cardIndex(suit, number); }
    static int getCardIndex(CardSuitTypes suit, CardNumTypes number) { return cardIndex(suit, number); }
    bool isRedCard() const { return isRed(suit); }
    bool isKingCard() const { return number == King; }
    bool checkIsSame(const CardData* other) const { return other && other->suit == suit && other->number == number; }

    // The same card in the same place, idle and without an item.
    CardData* cloneCardData() const;

    // For a new deal while the collection event runs: each face-down card carries an item with an even
    // chance.
    void checkCanExistCollectionItem();

    // Pictures in the card theme that the player uses, as his records tell. Empty for a suit that does not exist.
    std::string getCardNumFileName() const { return getCardNumFileName(suit, number); }
    static std::string getCardNumFileName(CardSuitTypes suit, CardNumTypes number);
    // Small in the corner. Big in the middle, where jack, queen and king show their own.
    std::string getCardSuitFileName(bool big) const { return getCardSuitFileName(suit, number, big); }
    static std::string getCardSuitFileName(CardSuitTypes suit, CardNumTypes number, bool big);
    static std::string getCardBackFileName();
    static std::string getCardFaceFileName();

    PROPERTY(CardStackIndex, CardStackIndex, stack) = NoStack;
    READ_PROPERTY(CardSuitTypes, CardSuitType, suit) = 0;
    READ_PROPERTY(CardNumTypes, CardNumTypes, number) = 0;
    PROPERTY(bool, IsFaceUp, faceUp) = false;
    PROPERTY(CardStatus, CardStatus, status) = CardStatus::Idle;
    PROPERTY(CardCollectionStatus, CardCollectionStatus, collectionStatus) = CardCollectionStatus::None;
    PROPERTY(CollectionID, CollectionID, collection) = NoCollection;
    // False while the tutorial shades the card: it takes no other card then.
    PROPERTY(bool, IsValid, valid) = true;

private:
    void fields(quorvane::Fields& f) override;
};
