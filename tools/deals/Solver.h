#pragma once

#include "tools/deals/Table.h"

#include <unordered_set>

namespace deals {

// Looks for a way to win a deal, seeing every card. It gives up after `patience` positions: what it does not find is
// not worth a player's time either.
class Solver {
public:
    explicit Solver(int patience = 10000)
        : m_patience(patience)
    { }

    // The moves up to the point where the game finishes by itself.
    std::optional<std::vector<Move>> solve(const Deal&, Rule);

private:
    bool search(Table);

    int m_patience;
    std::unordered_set<uint64_t> m_seen;
    std::vector<Move> m_line;
};

}
