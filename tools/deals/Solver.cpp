#include "tools/deals/Solver.h"

#include <algorithm>

namespace deals {

std::optional<std::vector<Move>> Solver::solve(const Deal& deal, Rule rule)
{
    m_seen.clear();
    m_line.clear();
    if (search(Table(deal, rule)))
        return m_line;
    return {};
}

// What turns up a hidden card comes first, and from the fuller column; then what clears cards away, then the stock,
// nearest first; taking a card back from its suit is the last resort.
static int promise(const Table& table, const Move& move)
{
    bool toSuit = move.to >= FirstSuit;
    if (move.from == Waste)
        return (toSuit ? 60 : 50) - move.taps;
    if (move.from >= FirstSuit)
        return 0;
    int left = table.sizeOf(move.from) - move.count;
    if (left && left == table.hiddenIn(move.from))
        return 100 + 2 * left + toSuit;
    return (left ? 30 : 40) + toSuit;
}

bool Solver::search(Table table)
{
    size_t before = m_line.size();
    std::vector<Move> moves;
    for (;;) {
        if (table.isWon())
            return true;
        table.usefulMoves(moves);
        auto safe = std::find_if(moves.begin(), moves.end(), [&](const Move& move) { return table.isSafe(move); });
        if (safe == moves.end())
            break;
        m_line.push_back(*safe);
        table.play(*safe);
    }

    if (int(m_seen.size()) < m_patience && m_seen.insert(table.fingerprint()).second) {
        std::stable_sort(moves.begin(), moves.end(),
            [&](const Move& a, const Move& b) { return promise(table, a) > promise(table, b); });
        for (const Move& move : moves) {
            Table next = table;
            next.play(move);
            m_line.push_back(move);
            if (search(next))
                return true;
            m_line.pop_back();
        }
    }
    m_line.resize(before);
    return false;
}

}
