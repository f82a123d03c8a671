#pragma once

#include "data/minigames/MiniLevelConfig.h"
#include "framework/core/Record.h"

enum class MiniLevelStatus { Locked, Unlocked, Passed };

// One mini level as the player has it.
class MiniLevelData final : public quorvane::Record {
public:
    // The first level starts unlocked.
    static MiniLevelData* create(int id = 0);

    // From the configuration; null, 0 or the origin for a level that it lacks.
    MiniLevelConfig* getMiniLevelConfig() const;
    int getMapPageIndex() const;
    int getUnlockLevel() const;
    stage::Point getMapPosition() const;

    PROPERTY(MiniLevelStatus, LevelStatus, status) = MiniLevelStatus::Locked;
    READ_PROPERTY(int, LevelID, id) = 0;

private:
    void fields(quorvane::Fields& f) override;
};
