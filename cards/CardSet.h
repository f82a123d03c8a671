/*
 * Packs a set of cards into one 64-bit word, with a card's index from 1 to 52 as its bit. Sets are
 * built per suit, colour or number, joined with | and then asked by index. Bit 0 stays clear.
 */
#pragma once

#include "cards/CardTypes.h"

#include <cstdint>

// Some of the 52 cards, one bit each: a rule names the cards that it allows, and asking is one shift.
class CardSet {
public:
    constexpr CardSet() = default;

    static constexpr CardSet of(CardSuitTypes suit, CardNumTypes number)
    {
        // Keeps the shift in range: suit 0 with an ace would give index -12. Such a card yields
        // the empty set instead.
        bool exists = suit >= Clubs && suit <= Diamonds && number >= Ace && number <= King;
        return CardSet(exists ? uint64_t(1) << cardIndex(suit, number) : 0);
    }
    static constexpr CardSet ofEverySuit(CardNumTypes number)
    {
        return ofColour(true, number) | ofColour(false, number);
    }
    static constexpr CardSet ofColour(bool red, CardNumTypes number)
    {
        return red ? of(Hearts, number) | of(Diamonds, number) : of(Clubs, number) | of(Spades, number);
    }

    // The cast turns a negative index into a huge one, so one comparison guards both ends.
    constexpr bool has(int cardIndex) const { return unsigned(cardIndex) < 64 && (m_bits >> cardIndex & 1); }
    constexpr bool hasAny(CardSet others) const { return m_bits & others.m_bits; }
    constexpr int count() const { return __builtin_popcountll(m_bits); }
    constexpr CardSet operator|(CardSet other) const { return CardSet(m_bits | other.m_bits); }
    constexpr CardSet& operator|=(CardSet other) { return *this = *this | other; }

private:
    constexpr explicit CardSet(uint64_t bits)
        : m_bits(bits)
    { }
    uint64_t m_bits = 0;
};
