/*
 * Holds the board's rules and settles a turn without drawing anything. takeTurn rolls, lets
 * walkFrom build a walk from the recorded tile, writes tile, moves and prize, and repeats while
 * the landing tile grants more steps. The walks are returned in the order in which they are to be
 * played.
 */
#include "events/penguin/PenguinRules.h"

#include "data/SaveNow.h"

PenguinTileRule penguinTileRule(PenguinTileIndex tile)
{
    using enum PenguinEffect;
    static constexpr std::pair<PenguinTileIndex, PenguinTileRule> Rules[] = {
        { 2, { Gold, 320 } },
        { 4, { RollAgain } },
        { 7, { Shells, 1 } },
        { 9, { Further, 1 } },
        { 10, { Gold, 40 } },
        { 12, { Shells, 2 } },
        { 14, { Gold, 110 } },
        { 16, { RollAgain } },
        { 19, { Further, 2 } },
        { 20, { Shells, 4 } },
        { 22, { Gold, 180 } },
        { 24, { GoBack } },
    };
    for (auto [index, rule] : Rules) {
        if (index == tile)
            return rule;
    }
    // A tile without an entry does nothing.
    return {};
}

PenguinTileIndex aroundTheBoard(int tile)
{
    // A remainder can be negative in C++, hence the second one: 25 becomes 1, 0 becomes 24 and -1
    // becomes 23.
    return ((tile - 1) % PenguinTileCount + PenguinTileCount) % PenguinTileCount + 1;
}

Prize PenguinWalk::prize() const
{
    return { landing.effect == PenguinEffect::Gold ? landing.amount : 0,
        landing.effect == PenguinEffect::Shells ? landing.amount : 0 };
}

PenguinWalk walkFrom(PenguinTileIndex tile, int steps)
{
    PenguinWalk walk;
    for (int step = 1; step <= steps; ++step)
        walk.tiles.push_back(aroundTheBoard(tile + step));
    walk.landing = penguinTileRule(walk.tiles.back());
    // Three steps from 21 land on 24, and the way back is 23, 22, 21, the start included.
    for (int step = steps - 1; step >= 0 && walk.landing.effect == PenguinEffect::GoBack; --step)
        walk.back.push_back(aroundTheBoard(tile + step));
    return walk;
}

std::vector<PenguinWalk> takeTurn(PenguinData* penguin)
{
    return takeTurn(penguin, [penguin] { return penguin->diceRandomMovesNum(); });
}

std::vector<PenguinWalk> takeTurn(PenguinData* penguin, const std::function<int()>& roll)
{
    std::vector<PenguinWalk> walks;
    for (int steps = roll(); steps > 0;) {
        const auto& walk = walks.emplace_back(walkFrom(penguin->getTileIndex(), steps));
        // Written before the next round, which starts its walk from here.
        penguin->setTileIndex(walk.end());
        // Steps forward count even if the tile sends the penguin back.
        penguin->addTempMoveTilesAddNum(steps);
        walk.prize().pay();
        auto [effect, amount] = walk.landing;
        // Five steps from 4 land on 9, so one more step follows, to 10.
        steps = effect == PenguinEffect::RollAgain ? roll() : effect == PenguinEffect::Further ? amount : 0;
    }
    penguin->setMoveTilesNum(0);
    markChanged();
    return walks;
}

Prize chestPrize(PenguinBoxType chest)
{
    return { PenguinData::getGoldBonusForBoxLevel(chest), PenguinData::getShellBonusForBoxLevel(chest) };
}

Prize claimChest(PenguinData* penguin, PenguinBoxType chest)
{
    penguin->payChest(chest);
    return chestPrize(chest);
}
