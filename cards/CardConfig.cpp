/*
 * Builds layout cards from two numbers or from a short text, and copies them. Both text forms end
 * in the two-number create, which stores what it gets without a range check.
 */
#include "cards/CardConfig.h"

#include "framework/core/QVNumber.h"

using namespace stage;

CardConfig* CardConfig::create(CardSuitTypes suit, CardNumTypes number)
{
    auto* card = pooled(new CardConfig);
    card->suit = suit;
    card->number = number;
    return card;
}

CardConfig* CardConfig::create(std::string_view text) { return text.empty() ? nullptr : create(text, ','); }

CardConfig* CardConfig::create(std::string_view text, char separator)
{
    auto number = [](std::string_view part) { return quorvane::QVNumber(part).intValue(); };
    auto split = text.find(separator);
    // "2,12" splits at 1 and gives suit 2, number 12. Without a separator the whole text is the
    // suit.
    return create(number(text.substr(0, split)), split == text.npos ? 0 : number(text.substr(split + 1)));
}

void CardConfig::refreshOtherConfig(const CardConfig* other)
{
    if (!other)
        return;
    // The pile number stays: the card changes its face, not its place.
    suit = other->suit;
    number = other->number;
}

CardConfig* CardConfig::cloneCardData() const
{
    auto* card = create(suit, number);
    card->stack = stack;
    return card;
}
