/*
 * Plays a level by attacking whatever fish the board hints at, until it is won, the hints run out
 * or a hint reaches too far.
 */
#include "tools/pack/MiniLevel.h"

#include "minigames/line/LineBoard.h"

#include <set>

namespace pack {

bool hintsWin(const MiniLevelConfig& level)
{
    std::set<float> columns;
    for (const auto& entry : *level.getAllFishDic())
        columns.insert(static_cast<const MiniFishConfig*>(entry.value.get())->getFishPos().x);

    LineBoard board(&level);
    while (auto* fish = board.hint()) {
        // Only the next column has come into view.
        auto next = columns.upper_bound(board.getPlace().x);
        // With columns at 1, 2 and 3 and the board at 1, a fish at 2 passes and one at 3 does not.
        if (next != columns.end() && fish->getFishPos().x > *next)
            return false;
        if (board.attack(*fish) == LineBoard::Outcome::Won)
            return true;
    }
    return false;
}

}
