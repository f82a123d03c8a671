#pragma once

// The id of a mini level. One of them is the tower game, all others are lines of fish.
using MiniGameType = int;
inline constexpr MiniGameType kMiniTowerGame = 2;

// What every won mini level pays.
inline constexpr int kMiniGameGold = 300;
