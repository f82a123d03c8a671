#pragma once

#include "tools/deals/Deal.h"

namespace deals {

// Piles by the game's numbers: 0 to 6 on the table, 7 to 10 the suits, 12 the waste.
constexpr int FirstSuit = 7, Waste = 12;

struct Move {
    uint8_t from, to;
    uint8_t count; // cards, from the top of `from`
    uint8_t taps; // on the stock before the card is there to take; turning the waste back counts as one
};

// A deal in play, small enough to copy at every step of a search.
class Table {
public:
    Table(const Deal&, Rule);

    // The moves that the game's own hints know. When it finds none it declares the deal lost, even if some idle
    // shuffling were still legal: so nobody wins by other moves.
    void usefulMoves(std::vector<Move>&) const;
    void play(const Move&);

    // The game finishes by itself once nothing on the table lies face down.
    bool isWon() const { return hiddenCards() == 0; }
    int hiddenCards() const;
    int hiddenIn(int column) const { return m_columns[column].hidden; }
    int sizeOf(int column) const { return m_columns[column].size; }
    Card movingCard(const Move&) const;
    // Going to its suit now can never be regretted: no card that could still need it as a base is left.
    bool isSafe(const Move&) const;

    // Equal for tables that differ only in the order of their columns or in where the stock stands, if that changes
    // nothing.
    uint64_t fingerprint() const;

private:
    struct Column {
        uint8_t size = 0, hidden = 0;
        std::array<Card, 19> cards {};
        Card top() const { return cards[size - 1]; }
    };
    struct Reach {
        uint8_t index, taps;
    };

    bool fitsSuit(Card card) const { return m_suits[suitOf(card)] == numberOf(card) - 1; }
    bool fitsColumn(Card, int column) const;
    uint64_t placeable() const;
    int drawnAfter(int taps) const;
    int reachable(std::array<Reach, 24>&) const;
    void takeBackMoves(std::vector<Move>&) const;

    std::array<Column, 7> m_columns;
    std::array<uint8_t, 4> m_suits {}; // cards on each
    // In the order in which a pass deals them; the first `drawn` lie in the waste.
    std::array<Card, 24> m_stock {};
    uint8_t m_stockSize = 0, m_drawn = 0, m_step;
};

}
