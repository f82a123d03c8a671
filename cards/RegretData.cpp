/*
 * Captures a card as it lies before an operation and names the fields of the entry for the record.
 */
#include "cards/RegretData.h"

#include "cards/CardData.h"
#include "framework/core/Fields.h"

RegretData* RegretData::create(const CardData* card, CardStackIndex to, int rank, bool magicStick)
{
    if (!card)
        return nullptr;
    auto* entry = create();
    // Pile and face come from the card, while the caller supplies the position.
    entry->origin = card->getCardStackIndex();
    entry->to = to;
    entry->card = card->getCardIndex();
    entry->faceUp = card->getIsFaceUp();
    entry->rank = rank;
    entry->suit = card->getCardSuitType();
    entry->number = card->getCardNumTypes();
    entry->magicStick = magicStick;
    return entry;
}

void RegretData::fields(quorvane::Fields& f)
{
    // The defaults here match the initial values of the members in the class.
    f("OriginStackIndex", origin, NoStack);
    f("ToStackIndex", to, NoStack);
    f("IsFaceUp", faceUp, false);
    f("RankIndex", rank, 0);
    f("DidUsedMagicStick", magicStick, false);
    f("CardIndex", card, 0);
    f("CardSuitTypes", suit, 0);
    f("CardNumType", number, 0);
}
