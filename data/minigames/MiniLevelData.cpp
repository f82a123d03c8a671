#include "data/minigames/MiniLevelData.h"

#include "data/GameConfig.h"
#include "framework/core/Fields.h"

MiniLevelData* MiniLevelData::create(int id)
{
    auto* level = stage::pooled(new MiniLevelData);
    level->id = id;
    if (id == 1)
        level->status = MiniLevelStatus::Unlocked;
    return level;
}

void MiniLevelData::fields(quorvane::Fields& f)
{
    f("LevelID", id, 1);
    f("LevelStatus", status);
}

MiniLevelConfig* MiniLevelData::getMiniLevelConfig() const { return gameConfig()->getMiniLevelConfig(id); }
int MiniLevelData::getMapPageIndex() const { return ask(getMiniLevelConfig(), &MiniLevelConfig::getPageIndex); }
int MiniLevelData::getUnlockLevel() const { return ask(getMiniLevelConfig(), &MiniLevelConfig::getUnlockLevel); }
stage::Point MiniLevelData::getMapPosition() const
{
    return ask(getMiniLevelConfig(), &MiniLevelConfig::getMapPosition);
}
