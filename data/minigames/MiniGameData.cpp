/*
 * Keeps which mini levels are open and passed. A win marks the level in play, then tries to open
 * the next one, which also raises the red dot in the guide marks.
 */
#include "data/minigames/MiniGameData.h"

#include "data/FindOrCreate.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/tutorial/GuideMark.h"
#include "framework/core/Fields.h"

void MiniGameData::fields(quorvane::Fields& f)
{
    f("MiniGameDataStatuss", status);
    f("PlayingLevelID", playing, 2);
    f("MiniGameCoolTime", coolTime);
    f("NeedForceGuide", needsGuide);
    f("NeedForceGuideMain", needsGuideKind);
    f("IsDisplayRedPoint", showsDot);
    f("UnlockLevel", unlocked);
    f.records<MiniLevelData>("AllLevelsDic", levels, &MiniLevelData::getLevelID);
}

MiniLevelData* MiniGameData::getMiniLevelData(int id)
{
    // Records above the highest open level are temporary, so changes made to them are lost.
    return id > unlocked ? MiniLevelData::create(id) : findOrCreate<MiniLevelData>(levels, id);
}

void MiniGameData::miniLevelSuccess()
{
    auto* level = getMiniLevelData(playing);
    // Winning a passed level again changes nothing and opens nothing.
    if (level->getLevelStatus() == MiniLevelStatus::Passed)
        return;
    level->setLevelStatus(MiniLevelStatus::Passed);
    checkUnlockNextLevel();
}

void MiniGameData::checkUnlockNextLevel()
{
    // The level count must be tested first: a level missing from the configuration asks for 0 wins
    // and would open at once. If level 5 needs 30 wins, it stays shut at 29 even with level 4
    // passed.
    if (unlocked >= gameConfig()->getALLMiniLevelNum()
        || getMiniLevelData(unlocked)->getLevelStatus() != MiniLevelStatus::Passed
        || gameUser()->getPlayGameCount() < getMiniLevelData(unlocked + 1)->getUnlockLevel())
        return;
    ++unlocked;
    // Must follow the increment; before it, this record would be a temporary one and the status
    // would be lost.
    getMiniLevelData(unlocked)->setLevelStatus(MiniLevelStatus::Unlocked);
    guideMark()->setMiniGameRedPoint(true);
}
