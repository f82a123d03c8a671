/*
 * Estimates how easy a deal is: the share of 200 random games that are won. Moves are drawn by
 * weight, so that tempting ones come more often. The seed is fixed and the games share one
 * generator, so they differ while the result can be repeated.
 */
#include "tools/deals/Player.h"

#include "tools/deals/Random.h"

namespace deals {

static constexpr int Games = 200, LongestGame = 400;

static int temptation(const Table& table, const Move& move)
{
    // No taps weigh 402, one 202, three 42.
    if (move.from == Waste)
        return 2 + 400 / (1 + move.taps * move.taps);
    if (move.from >= FirstSuit)
        return 5;
    if (move.to >= FirstSuit)
        return 600;
    int left = table.sizeOf(move.from) - move.count;
    // Uncovering a hidden card weighs 800; emptying a pile does not.
    return left && left == table.hiddenIn(move.from) ? 800 : 200;
}

static bool wins(Table table, Random& random)
{
    std::vector<Move> moves;
    std::vector<int> temptations;
    for (int length = 0; length < LongestGame; ++length) {
        if (table.isWon())
            return true;
        table.usefulMoves(moves);
        if (moves.empty())
            return false;
        int sum = 0;
        temptations.clear();
        for (const Move& move : moves)
            temptations.push_back(sum += temptation(table, move));
        // Weights 800 and 200 are stored as 800 and 1000, so a draw of 900 takes the second move.
        int drawn = random.below(sum);
        size_t choice = 0;
        while (drawn >= temptations[choice])
            ++choice;
        length += moves[choice].taps;
        table.play(moves[choice]);
    }
    return false;
}

double ease(const Deal& deal, Rule rule)
{
    Random random { 1 };
    int won = 0;
    for (int game = 0; game < Games; ++game)
        won += wins(Table(deal, rule), random);
    return double(won) / Games;
}

}
