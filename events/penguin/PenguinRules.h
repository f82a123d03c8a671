#pragma once

#include "data/events/PenguinData.h"
#include "events/Prize.h"

#include <functional>
#include <vector>

// 1 to 24, clockwise from the start.
using PenguinTileIndex = int;
inline constexpr int PenguinTileCount = 24;
inline constexpr int PenguinChests = 4;
// Watched for a free roll each.
inline constexpr int PenguinVideos = 3;

// What a tile does to the penguin that lands on it. Passing it does nothing.
enum class PenguinEffect { None, Gold, Shells, RollAgain, Further, GoBack };
struct PenguinTileRule {
    PenguinEffect effect = PenguinEffect::None;
    // Gold, shells, or tiles further.
    int amount = 0;
};
PenguinTileRule penguinTileRule(PenguinTileIndex tile);
// Any number as a tile of the ring.
PenguinTileIndex aroundTheBoard(int tile);

// One walk forward, and what its last tile does.
struct PenguinWalk {
    std::vector<PenguinTileIndex> tiles;
    PenguinTileRule landing;
    // The way back, which counts no moves and pays nothing.
    std::vector<PenguinTileIndex> back;

    PenguinTileIndex end() const { return back.empty() ? tiles.back() : back.back(); }
    Prize prize() const;
};
// Of at least one step.
PenguinWalk walkFrom(PenguinTileIndex tile, int steps);

// A roll with all that follows from it. Tile, moves and prize are in the records when it returns, so that the board
// only plays the walks back. It spends no die.
std::vector<PenguinWalk> takeTurn(PenguinData* penguin);
// The same with the die's values from elsewhere.
std::vector<PenguinWalk> takeTurn(PenguinData* penguin, const std::function<int()>& roll);

Prize chestPrize(PenguinBoxType chest);
// Marks it and pays it.
Prize claimChest(PenguinData* penguin, PenguinBoxType chest);
