#pragma once

#include "data/minigames/MiniLevelData.h"

// Progress on the mini-game map.
class MiniGameData final : public quorvane::Record {
public:
    static MiniGameData* create() { return stage::pooled(new MiniGameData); }

    // Made when first asked for; that of a level still locked is not kept.
    MiniLevelData* getMiniLevelData(int id);
    // The level in play is won.
    void miniLevelSuccess();
    // Opens the next level when the last one is passed and enough levels of the card game are won.
    void checkUnlockNextLevel();

    PROPERTY(int, MiniGameDataStatus, status) = 0;
    PROPERTY(bool, NeedForceGuide, needsGuide) = false;
    PROPERTY(bool, NeedForceGuideMain, needsGuideKind) = false;
    PROPERTY(bool, IsDisplayRedPoint, showsDot) = false;
    PROPERTY(int, PlayingLevelID, playing) = 1;
    READ_PROPERTY(double, MiniGameCoolTime, coolTime) = 0;
    // The highest open level.
    READ_PROPERTY(int, UnlockLevel, unlocked) = 1;

private:
    void fields(quorvane::Fields& f) override;

    stage::Ref<stage::Dictionary> levels = stage::Dictionary::create();
};

// The player's.
MiniGameData* miniGameData();
