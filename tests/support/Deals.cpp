/*
 * Turns short texts into deals and deals back into texts, so that tests can compare whole tables
 * as strings. Reading and writing share the two letter tables below, where a letter's position is
 * the value of the number or suit.
 */
#include "tests/support/Deals.h"

#include "stage/base/Dictionary.h"
#include "stage/base/Text.h"

#include <sstream>

using namespace stage;
using quorvane::QVCoder;

// Position 0 is no card, so A is 1, T is 10 and K is 13; among the suits c is 1 and d is 4.
static const std::string Numbers = "?A23456789TJQK";
static const std::string Suits = "?chsd";

GameData* lay(const std::string& piles, LevelType type)
{
    auto* deal = GameData::create();
    deal->setCurLevelType(type);
    return layOver(deal, piles);
}

GameData* layOver(GameData* deal, const std::string& piles)
{
    // Piles that the text does not name stay empty.
    for (const auto& pile : deal->getStacks())
        pile->removeAllCards();
    deal->setGameStatus(GameStatus::Playing);
    std::istringstream words(piles);
    for (std::string word; words >> word;) {
        auto* pile = deal->getCardStackData(std::stoi(word));
        bool faceUp = !pile->isDeckStack() && word.find('|') == word.npos;
        // In "0:5hKc|Qd" the five and the king are read face down, then the bar turns the rest up.
        // With a bar at the very end the loop stops before it, and the whole pile lies face down.
        for (size_t i = word.find(':') + 1; i + 1 < word.size(); i += 2) {
            if (word[i] == '|') {
                faceUp = true;
                ++i;
            }
            auto* card = CardData::create(int(Suits.find(word[i + 1])), int(Numbers.find(word[i])));
            pile->addCard(card);
            card->setIsFaceUp(faceUp);
        }
    }
    return deal;
}

std::string describe(const CardData* card)
{
    return card ? std::string { Numbers[card->getCardNumTypes()], Suits[card->getCardSuitType()] } : "none";
}

std::string describe(const CardStackData* pile)
{
    std::string text = std::to_string(pile->getCardStackIndex()) + ":";
    // Starting with true keeps a bar away from piles that are all face up. A pile that ends face
    // down gets a closing bar, so a deck laid without one is described with one.
    bool faceUp = true;
    for (const auto& card : pile->getCardsArray()) {
        if (card->getIsFaceUp() && !faceUp)
            text += "|";
        faceUp = card->getIsFaceUp();
        text += describe(card);
    }
    return faceUp ? text : text + "|";
}

std::string describe(const GameData* deal)
{
    std::string text;
    for (const auto& pile : deal->getStacks())
        text += describe(pile) + " ";
    return text;
}

std::string describeMove(const CardStackData* move)
{
    if (!move)
        return "none";
    std::string cards;
    for (const auto& card : move->getCardsArray())
        cards += describe(card);
    return cards + " " + std::to_string(move->getOriginStackIndex()) + ">" + std::to_string(move->getCardStackIndex());
}

std::string describeMove(const RegretData* move)
{
    if (!move)
        return "none";
    return describe(CardData::create(move->getCardSuitTypes(), move->getCardNumType())) + " "
        + std::to_string(move->getOriginStackIndex()) + ">" + std::to_string(move->getToStackIndex());
}

GameData* reloaded(GameData* deal)
{
    auto* saved = Dictionary::create();
    saved->set("GameData", deal);
    auto* loaded = GameData::create();
    // The deal goes through the encoded form and is read into a new object, so what the coder
    // leaves out is missing from the result.
    loaded->initWithCoder(QVCoder::getDecodeDictionary(QVCoder::getEncodeDictionary(saved))->get<QVCoder>("GameData"));
    return loaded;
}
