/*
 * Makes the cards of a deal, saves and restores them, copies them and hands out event items. Each
 * card starts face down in no pile; a pile writes its own number into the card later.
 */
#include "cards/CardData.h"

#include "cards/CardConfig.h"
#include "framework/core/Fields.h"
#include "framework/core/QVRandomHelper.h"

using namespace stage;

CardData* CardData::create(CardSuitTypes suit, CardNumTypes number)
{
    auto* card = pooled(new CardData);
    card->suit = suit;
    card->number = number;
    return card;
}

CardData* CardData::create(const CardConfig* layout)
{
    return layout ? create(layout->getCardSuitType(), layout->getCardNumTypes()) : nullptr;
}

void CardData::fields(quorvane::Fields& f)
{
    f("CardStackIndex", stack, NoStack);
    f("CardSuitType", suit, 0);
    f("CardNumTypes", number, 0);
    f("IsFaceUp", faceUp, false);
    f("CardCollectionStatus", collectionStatus, CardCollectionStatus::None);
}

CardData* CardData::cloneCardData() const
{
    // Status, item and validity start from their defaults, since a copy stands for a place and not
    // for what the card is doing.
    auto* card = create(suit, number);
    card->faceUp = faceUp;
    card->stack = stack;
    return card;
}

void CardData::checkCanExistCollectionItem()
{
    // A face-up card keeps the collection status it already had.
    if (!faceUp) {
        bool carries = quorvane::QVRandomHelper::randomBool();
        collectionStatus = carries ? CardCollectionStatus::Carried : CardCollectionStatus::None;
    }
}
