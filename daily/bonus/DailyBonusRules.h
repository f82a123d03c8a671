#pragma once

#include "data/Ids.h"

// The bonus of seven days in a row, as it changes the player's records.

// 1 to 7.
using DailyBonusDay = int;
inline constexpr DailyBonusDay FirstFishDay = 2, LastBonusDay = 7;

struct DailyReward {
    int gold = 0;
    int shells = 0;
};
// Nothing for a day outside the week.
DailyReward dailyReward(DailyBonusDay day);

// In the player's first round, two days give a fish in place of their reward.
bool isFishDay(DailyBonusDay day);
// The fish promised for such a day; 0 when there is none.
FishID dailyFish(DailyBonusDay day);

// Before a bonus that is due is offered: a missed day may begin the week anew, and the first round gets its fish.
void prepareDailyBonus();
// Marks today's fish as handed out, and answers it. 0 when there is none to hand out: the day pays its reward then.
FishID takeDailyFish();
// Today's bonus has been paid; the next one is due after midnight. Saves.
void bookDailyBonus();
