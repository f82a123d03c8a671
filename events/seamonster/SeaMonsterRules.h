#pragma once

#include "data/Ids.h"

// What a shot of the cannon does, apart from its show.

// What a shot of the first level takes.
inline constexpr int BombsAShot = 10;

// 1, 5 or 10: the more bombs the player holds, the more go at once.
int fireLevelFor(int bombs);

// The red stretch of the dial, in degrees from straight up.
struct CritRange {
    static constexpr float Swing = 70;
    static constexpr float Sector = Swing / 6;

    static CritRange random();
    bool holds(float pointer) const { return pointer >= centre - Sector && pointer <= centre + Sector; }

    float centre = 0;
};

struct Shot {
    int bombs = 0;
    int damage = 0;
    int emptiedBars = 0;
    bool kills = false;
};
Shot shotAt(int life, int fireLevel, bool critical);

struct Spoils {
    int barGold = 0;
    // The big prize, after the last shot.
    int prizeGold = 0;
    int prizeShells = 0;
    FishID prizeFish = 0;
};
// Takes bombs and life, and pays all that the shot earns in the same step: a game that ends during the show loses
// nothing.
Spoils landShot(const Shot& shot);
