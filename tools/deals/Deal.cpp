/*
 * Shuffles deals, checks them and turns them into lines of text and back. Writing and reading
 * share the two strings below, so a line read back gives the same piles. A whole file is read line
 * by line up to the first fault.
 */
#include "tools/deals/Deal.h"

#include "tools/deals/Random.h"

#include <algorithm>
#include <numeric>
#include <sstream>

namespace deals {

// The position of a letter is part of the card's value: "Qh" is 1 * 13 + 11 = 24. Another order
// would change the meaning of stored deals.
static const std::string Numbers = "A23456789TJQK";
static const std::string Suits = "chsd";

bool Deal::isComplete() const
{
    std::array<bool, 52> seen {};
    for (size_t pile = 0; pile < piles.size(); ++pile) {
        if (piles[pile].size() != (pile < 7 ? pile + 1 : 24))
            return false;
        for (Card card : piles[pile])
            seen[card] = true;
    }
    // The sizes add up to 52, so a card that lies there twice leaves another one unseen.
    return std::all_of(seen.begin(), seen.end(), [](bool s) { return s; });
}

Deal shuffled(uint64_t seed)
{
    Random random { seed };
    std::array<Card, 52> cards;
    std::iota(cards.begin(), cards.end(), 0);
    // The card drawn may be the last one itself, which then stays; leaving it out would make some
    // orders impossible.
    for (int left = 52; left > 1; --left)
        std::swap(cards[left - 1], cards[random.below(left)]);

    Deal deal;
    auto card = cards.begin();
    for (size_t pile = 0; pile < deal.piles.size(); ++pile) {
        auto end = pile < 7 ? card + pile + 1 : cards.end();
        deal.piles[pile].assign(card, end);
        card = end;
    }
    return deal;
}

std::string toLine(const Deal& deal)
{
    std::string line = std::to_string(deal.id);
    for (const auto& pile : deal.piles) {
        line += ' ';
        for (Card card : pile)
            line += { Numbers[numberOf(card) - 1], Suits[suitOf(card)] };
        // Without a sign for it, an empty pile would shift those after it when the line is read.
        if (pile.empty())
            line += '-';
    }
    return line;
}

// Judges the form alone: repeated cards and piles of odd sizes pass, and isComplete() tells those
// apart.
std::optional<Deal> fromLine(const std::string& line)
{
    std::istringstream words(line);
    Deal deal;
    if (!(words >> deal.id))
        return {};
    for (auto& pile : deal.piles) {
        std::string word;
        if (!(words >> word))
            return {};
        if (word == "-")
            continue;
        if (word.size() % 2)
            return {};
        for (size_t i = 0; i < word.size(); i += 2) {
            size_t number = Numbers.find(word[i]), suit = Suits.find(word[i + 1]);
            if (number == std::string::npos || suit == std::string::npos)
                return {};
            pile.push_back(Card(suit * 13 + number));
        }
    }
    std::string more;
    if (words >> more)
        return {};
    return deal;
}

std::vector<Deal> readDeals(const std::string& text, std::string& fault)
{
    std::vector<Deal> all;
    std::istringstream in(text);
    int number = 0;
    for (std::string line; std::getline(in, line);) {
        // Skipped lines count too, so that the fault names the line as an editor shows it.
        ++number;
        if (line.empty() || line[0] == '#')
            continue;
        auto deal = fromLine(line);
        if (!deal) {
            fault = std::to_string(number) + ": not an id and eight piles";
            break;
        }
        all.push_back(*deal);
    }
    return all;
}

}
