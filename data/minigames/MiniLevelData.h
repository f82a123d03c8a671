#pragma once

#include "data/minigames/MiniLevelConfig.h"
#include "framework/core/Record.h"

enum class MiniLevelStatus { Locked, Unlocked, Passed };

// One mini level as the player has it.
class MiniLevelData final : public quorvane::Record {
public:
    // The first level starts unlocked.
    static MiniLevelData* create(int id = 0) { return stage::pooled(new MiniLevelData(id)); }

    // From the configuration; null, 0 or the origin for a level that it lacks.
    MiniLevelConfig* getMiniLevelConfig() const;
    int getMapPageIndex() const { return ask(getMiniLevelConfig(), &MiniLevelConfig::getPageIndex); }
    int getUnlockLevel() const { return ask(getMiniLevelConfig(), &MiniLevelConfig::getUnlockLevel); }
    stage::Point getMapPosition() const { return ask(getMiniLevelConfig(), &MiniLevelConfig::getMapPosition); }

    READ_PROPERTY(int, LevelID, id);
    PROPERTY(MiniLevelStatus, LevelStatus, status);

private:
    explicit MiniLevelData(int id)
        : id(id)
        , status(id == 1 ? MiniLevelStatus::Unlocked : MiniLevelStatus::Locked)
    { }
    void fields(quorvane::Fields& f) override;
};
