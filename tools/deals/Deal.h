#pragma once

#include <array>
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace deals {

// 0 to 51: suit * 13 + number - 1. Suits run clubs, hearts, spades, diamonds, so the odd ones are red.
using Card = uint8_t;

constexpr int suitOf(Card card) { return card / 13; }
constexpr int numberOf(Card card) { return card % 13 + 1; }
constexpr bool isRed(Card card) { return suitOf(card) & 1; }

// How many cards a tap on the stock turns.
enum class Rule { DrawOne = 1, DrawThree = 3 };

// The piles as they are laid out, bottom card first; the stock comes last and deals from its end.
struct Deal {
    int id = 0;
    std::array<std::vector<Card>, 8> piles;

    // 52 different cards in piles of 1 to 7 and a stock of 24.
    bool isComplete() const;
};

Deal shuffled(uint64_t seed);

// One deal is one line: its id, then the eight piles, a card being number and suit: "17 7h QcTd ...".
// An empty pile is written "-".
std::string toLine(const Deal&);
std::optional<Deal> fromLine(const std::string&);

// The deals of a level file. Blank lines and those that start with # do not count; a line that is no deal becomes the
// fault, "12: ...", and ends the list.
std::vector<Deal> readDeals(const std::string& text, std::string& fault);

}
