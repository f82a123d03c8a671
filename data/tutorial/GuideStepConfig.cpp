/*
 * Reads a row's list of card texts into a list that skips each text for which CardConfig::create
 * gives null.
 */
#include "data/tutorial/GuideStepConfig.h"

using namespace stage;

GuideStepConfig::Cards GuideStepConfig::cards(const char* key) const
{
    Cards cards;
    for (auto& card : each<Text>(as<Array>(value(key)))) {
        if (auto* config = CardConfig::create(card->str()))
            cards.emplace_back(config);
    }
    return cards;
}
