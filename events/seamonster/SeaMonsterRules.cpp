/*
 * Works out a shot in numbers and books it. shotAt only calculates, from the life before the hit;
 * landShot then changes the battle record and the player's store, and returns what was earned so
 * that the screen can show it.
 */
#include "events/seamonster/SeaMonsterRules.h"

#include "data/GameUser.h"
#include "data/SaveNow.h"
#include "data/events/SeaMonsterData.h"
#include "framework/core/QVRandomHelper.h"

using namespace quorvane;

static constexpr int DamageAShot = 50;

// 50 bombs still give level 1, 51 give 5 and 150 give 10. Levels 5 and 10 cost 50 and 100 bombs,
// so the player can always afford them.
int fireLevelFor(int bombs) { return bombs >= 150 ? 10 : bombs > 50 ? 5 : 1; }

CritRange CritRange::random()
{
    // The centre sits a whole number of sectors from upright: two sectors are about 23.3 degrees,
    // so the red runs from 11.7 to 35.
    float away = float(QVRandomHelper::randomIntBetween(0, 6)) * Sector;
    return { QVRandomHelper::randomBool() ? -away : away };
}

Shot shotAt(int life, int fireLevel, bool critical)
{
    // A critical hit adds a fifth: level 5 does 250, or 300 when critical.
    int damage = fireLevel * DamageAShot;
    if (critical)
        damage += damage / 5;
    int left = std::max(life - damage, 0);
    return { .bombs = fireLevel * BombsAShot,
        .damage = damage,
        .emptiedBars = SeaMonsterData::getLifeBarNum(life) - SeaMonsterData::getLifeBarNum(left),
        .kills = life > 0 && left == 0 };
}

Spoils landShot(const Shot& shot)
{
    auto* user = gameUser();
    auto* battle = seaMonsterData();
    battle->addBombNum(-shot.bombs);
    battle->addLifeNum(-shot.damage);
    Spoils spoils;
    for (int bar = 0; bar < shot.emptiedBars; ++bar)
        spoils.barGold += SeaMonsterData::getOneLifeBarBonus();
    if (shot.kills) {
        battle->setSeaMonsterStatus(SeaMonsterStatus::Defeated);
        spoils.prizeGold = SeaMonsterData::getBigPrizeGold();
        spoils.prizeShells = SeaMonsterData::getBigPrizeShell();
        spoils.prizeFish = battle->getBigPrizeFishID();
        user->addSaveFishNum(spoils.prizeFish, 1);
    }
    user->addGoldCoinsNum(spoils.barGold + spoils.prizeGold);
    user->addShellCoinsNum(spoils.prizeShells);
    // Comes after every change to the bombs, the life and the player's store.
    markChanged();
    return spoils;
}
