#pragma once

#include "cards/CardTypes.h"
#include "framework/core/Property.h"

#include <string_view>

// One card of a level's layout. The level editor changes it in place.
class CardConfig final : public stage::Object {
public:
    static CardConfig* create(CardSuitTypes suit = 0, CardNumTypes number = 0);
    // "suit,number", the form of the tutorial's touch points. Null for an empty text.
    static CardConfig* create(std::string_view text);
    // Unreadable or missing parts are 0.
    static CardConfig* create(std::string_view text, char separator);

    int getCardIndexCfg() const { return cardIndex(suit, number); }
    bool isRedCard() const { return isRed(suit); }
    bool isSameConfig(const CardConfig* other) const { return other && other->suit == suit && other->number == number; }
    void refreshOtherConfig(const CardConfig* other);
    CardConfig* cloneCardData() const;

    PROPERTY(CardSuitTypes, CardSuitType, suit) = 0;
    PROPERTY(CardNumTypes, CardNumTypes, number) = 0;
    PROPERTY(CardStackIndex, StackIndex, stack) = NoStack;
};
