/*
 * Keeps a game in progress in small arrays, lists the moves worth trying and plays them. The stock
 * is one array in dealing order plus a count of drawn cards, so a move from the waste carries the
 * taps that bring its card up, and drawnAfter() turns taps into that count for both movingCard()
 * and play(). play() does not test a move: it has to come from usefulMoves() for the same state.
 * fingerprint() boils a state down to one number by which a search can recognise a position.
 */
#include "tools/deals/Table.h"

#include "tools/deals/Random.h"

#include <algorithm>

namespace deals {

Table::Table(const Deal& deal, Rule rule)
    : m_step(uint8_t(rule))
{
    for (int c = 0; c < 7; ++c) {
        const auto& pile = deal.piles[c];
        m_columns[c].size = uint8_t(pile.size());
        // The last card of a pile lies face up. Without the test an empty pile would give -1,
        // stored as 255.
        m_columns[c].hidden = uint8_t(pile.empty() ? 0 : pile.size() - 1);
        std::copy(pile.begin(), pile.end(), m_columns[c].cards.begin());
    }
    m_stockSize = uint8_t(deal.piles[7].size());
    // A deal lists its stock bottom card first and deals from the end; reversed, index 0 is the
    // first card drawn.
    std::reverse_copy(deal.piles[7].begin(), deal.piles[7].end(), m_stock.begin());
}

int Table::hiddenCards() const
{
    int hidden = 0;
    for (const auto& column : m_columns)
        hidden += column.hidden;
    return hidden;
}

bool Table::fitsColumn(Card card, int column) const
{
    const Column& to = m_columns[column];
    if (to.size == 0)
        return numberOf(card) == 13;
    return numberOf(to.top()) == numberOf(card) + 1 && isRed(to.top()) != isRed(card);
}

// One bit for each card that some column takes: spares most cards the look at all seven.
uint64_t Table::placeable() const
{
    uint64_t cards = 0;
    for (const auto& column : m_columns) {
        if (column.size == 0)
            cards |= (1ull << 12 | 1ull << 25 | 1ull << 38 | 1ull << 51);
        else if (int number = numberOf(column.top()); number > 1) {
            // Suits of one colour are two apart, so a red top leads to suits 0 and 2. Under a red
            // 8 that sets bits 6 and 32, the two black sevens. An ace is left out above, as its
            // shift would reach into another suit or below zero.
            int suit = isRed(column.top()) ? 0 : 1;
            cards |= 1ull << (suit * 13 + number - 2) | 1ull << ((suit + 2) * 13 + number - 2);
        }
    }
    return cards;
}

int Table::drawnAfter(int taps) const
{
    int at = m_drawn;
    // Turning the waste back is a tap of its own. With 8 cards, a step of 3 and 3 drawn, four taps
    // give 6, 8, 0 and 3.
    for (; taps > 0; --taps)
        at = at == m_stockSize ? 0 : std::min<int>(at + m_step, m_stockSize);
    return at;
}

// The stock cards that this pass and the next can bring to the top of the waste, nearest first.
int Table::reachable(std::array<Reach, 24>& reach) const
{
    int count = 0;
    uint32_t seen = 0;
    auto add = [&](int index, int taps) {
        if (!(seen & 1u << index))
            reach[count++] = { uint8_t(index), uint8_t(taps) };
        // A card met twice keeps its first, lowest count of taps. This also holds the result to
        // one entry for each stock card, so 24 places are enough.
        seen |= 1u << index;
    };
    int taps = 0, at = m_drawn;
    if (at > 0)
        add(at - 1, 0);
    // The first pass goes on from where the stock stands, the second starts at 0 after one tap for
    // the turn. A third would stop at the same cards as the second.
    for (int pass = 0; pass < 2; ++pass, at = 0, ++taps) {
        while (at < m_stockSize) {
            at = std::min<int>(at + m_step, m_stockSize);
            add(at - 1, ++taps);
        }
    }
    return count;
}

void Table::usefulMoves(std::vector<Move>& moves) const
{
    moves.clear();
    auto add = [&](int from, int to, int count, int taps = 0) {
        moves.push_back({ uint8_t(from), uint8_t(to), uint8_t(count), uint8_t(taps) });
    };

    uint64_t places = placeable();
    auto addToColumns = [&](Card card, int from, int count, int taps) {
        if (!(places >> card & 1))
            return;
        for (int to = 0; to < 7; ++to) {
            if (!fitsColumn(card, to))
                continue;
            add(from, to, count, taps);
            if (m_columns[to].size == 0)
                break; // one empty column is as good as another
        }
    };

    for (int c = 0; c < 7; ++c) {
        if (m_columns[c].size && fitsSuit(m_columns[c].top()))
            add(c, FirstSuit + suitOf(m_columns[c].top()), 1);
    }

    for (int c = 0; c < 7; ++c) {
        const Column& column = m_columns[c];
        for (int at = column.hidden; at < column.size; ++at) {
            Card card = column.cards[at];
            // A run may leave its column if it bares a hidden card, empties the column, or frees a
            // card that can go to its suit at once. A king at the bottom stays, since moving it to
            // another empty column gains nothing.
            bool opens = at == 0 ? numberOf(card) != 13 : at == column.hidden || fitsSuit(column.cards[at - 1]);
            if (opens)
                addToColumns(card, c, column.size - at, 0);
        }
    }

    std::array<Reach, 24> reach;
    int reachCount = reachable(reach);
    for (int i = 0; i < reachCount; ++i) {
        Card card = m_stock[reach[i].index];
        if (fitsSuit(card))
            add(Waste, FirstSuit + suitOf(card), 1, reach[i].taps);
        addToColumns(card, Waste, 1, reach[i].taps);
    }
    takeBackMoves(moves);
}

// From a suit back to the table, where that card takes one that uncovers another. The game hints at it also where it
// takes one of the stock, but only while the stock stands right; no deal needs to depend on that.
void Table::takeBackMoves(std::vector<Move>& moves) const
{
    for (int suit = 0; suit < 4; ++suit) {
        // With one or two cards on the suit its top is an ace or a two. A two could take just an
        // ace, which can go to its own suit instead.
        if (m_suits[suit] < 3)
            continue;
        Card card = Card(suit * 13 + m_suits[suit] - 1);
        int to = 0;
        while (to < 7 && !fitsColumn(card, to))
            ++to;
        // For a red 8 this looks for a column whose single open card is a black 7 above hidden
        // ones: once the 8 is back on a black 9, the 7 can follow and its column turns up a card.
        auto helps = [&](const Column& column) {
            return column.hidden && column.size == column.hidden + 1 && isRed(column.top()) != isRed(card)
                && numberOf(column.top()) == numberOf(card) - 1;
        };
        if (to < 7 && std::any_of(m_columns.begin(), m_columns.end(), helps))
            moves.push_back({ uint8_t(FirstSuit + suit), uint8_t(to), 1, 0 });
    }
}

Card Table::movingCard(const Move& move) const
{
    if (move.from < 7)
        return m_columns[move.from].cards[m_columns[move.from].size - move.count];
    if (move.from < Waste)
        return Card((move.from - FirstSuit) * 13 + m_suits[move.from - FirstSuit] - 1);
    return m_stock[drawnAfter(move.taps) - 1];
}

bool Table::isSafe(const Move& move) const
{
    // When three cards are drawn at a time, taking one from the waste shifts which cards later
    // taps bring up, so such a move stays a choice.
    if (move.to < FirstSuit || (move.from == Waste && m_step == 3))
        return false;
    Card card = movingCard(move);
    int number = numberOf(card);
    int red = isRed(card);
    // A red 6 may go once both black suits hold five cards: the black fives, which alone could lie
    // on it, are then gone.
    return number <= 2 || (m_suits[1 - red] >= number - 1 && m_suits[3 - red] >= number - 1);
}

void Table::play(const Move& move)
{
    std::array<Card, 13> run;
    if (move.from < 7) {
        Column& from = m_columns[move.from];
        from.size -= move.count;
        std::copy_n(from.cards.begin() + from.size, move.count, run.begin());
        // Turns up the card now on top. An emptied column has to be passed over, or its count of 0
        // would wrap to 255.
        if (from.size && from.hidden == from.size)
            --from.hidden;
    } else if (move.from < Waste) {
        // Read before the count goes down, since movingCard() derives the card from that count.
        run[0] = movingCard(move);
        --m_suits[move.from - FirstSuit];
    } else {
        // Has to come before the stock shrinks, as drawnAfter() uses its size. One less than the
        // cards drawn is both the index of the taken card and the new size of the waste.
        m_drawn = uint8_t(drawnAfter(move.taps) - 1);
        run[0] = m_stock[m_drawn];
        std::copy(m_stock.begin() + m_drawn + 1, m_stock.begin() + m_stockSize, m_stock.begin() + m_drawn);
        --m_stockSize;
    }
    if (move.to < 7) {
        Column& to = m_columns[move.to];
        std::copy_n(run.begin(), move.count, to.cards.begin() + to.size);
        to.size += move.count;
    } else
        ++m_suits[move.to - FirstSuit];
}

uint64_t Table::fingerprint() const
{
    // The stock needs no word of its own: it is what lies neither on the table nor on the suits.
    uint64_t all = 0;
    for (const auto& column : m_columns) {
        // Chaining makes the order within a column count, while adding the columns up makes their
        // own order irrelevant.
        uint64_t one = column.hidden;
        for (int i = 0; i < column.size; ++i)
            one = Random::mixed(one * 53 + column.cards[i] + 1);
        all += column.size ? one : 0;
    }
    // From such a place the coming taps reach nothing that a new pass would not. At a step of 3, 6
    // drawn cards count as 0, but 7 do not, because the next taps stop at 10 and 13.
    bool freshPass = m_drawn % m_step == 0 || m_drawn == m_stockSize;
    uint64_t rest = freshPass ? 0 : m_drawn;
    // A suit holds 0 to 13 cards, so base 14 keeps the four counts apart.
    for (int suit : m_suits)
        rest = rest * 14 + suit;
    return Random::mixed(all ^ Random::mixed(rest + 1));
}

}
