/*
 * Saves a mini level's id and status alone; page, position and threshold are looked up by id.
 */
#include "data/minigames/MiniLevelData.h"

#include "data/GameConfig.h"
#include "framework/core/Fields.h"

void MiniLevelData::fields(quorvane::Fields& f)
{
    f("LevelID", id, 1);
    f("LevelStatus", status);
}

MiniLevelConfig* MiniLevelData::getMiniLevelConfig() const { return gameConfig()->getMiniLevelConfig(id); }
