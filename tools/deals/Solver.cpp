#include "tools/deals/Solver.h"
#include <algorithm>

namespace deals {

std::optional<std::vector<Move>> Solver::solve(const Deal& deal, Rule rule)
{
    seen.clear();
    line.clear();
    if (search(Table(deal, rule)))
        return line;
    return {};
}

// What turns up a hidden card comes first, and from the fuller column; then what clears cards away, then the stock,
// nearest first; taking a card back from its suit is the last resort.
static int promise(const Table& table, const Move& move)
{
    bool toSuit = move.to >= firstSuit;
    if (move.from == waste)
        return (toSuit ? 60 : 50) - move.taps;
    if (move.from >= firstSuit)
        return 0;
    int left = table.sizeOf(move.from) - move.count;
    if (left && left == table.hiddenIn(move.from))
        return 100 + 2 * left + toSuit;
    return (left ? 30 : 40) + toSuit;
}

bool Solver::search(Table table)
{
    size_t before = line.size();
    std::vector<Move> moves;
    for (;;) {
        if (table.isWon())
            return true;
        table.usefulMoves(moves);
        auto safe = std::find_if(moves.begin(), moves.end(), [&](const Move& move) { return table.isSafe(move); });
        if (safe == moves.end())
            break;
        line.push_back(*safe);
        table.play(*safe);
    }

    if (int(seen.size()) < patience && seen.insert(table.fingerprint()).second) {
        std::stable_sort(moves.begin(), moves.end(),
            [&](const Move& a, const Move& b) { return promise(table, a) > promise(table, b); });
        for (const Move& move : moves) {
            Table next = table;
            next.play(move);
            line.push_back(move);
            if (search(next))
                return true;
            line.pop_back();
        }
    }
    line.resize(before);
    return false;
}

}
