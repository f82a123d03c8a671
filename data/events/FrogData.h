#pragma once

#include "framework/core/Property.h"
#include "framework/core/Record.h"

enum class FrogBonusType { Gold, Shells };
enum class FrogCellStatus { WaitingForVideo, VideoAvailable, VideoWatched };
enum class FrogStatus { NewDay, Opened, AllBought, Completed };

// What one cell of the ladder pays, and the seconds before its video.
struct FrogCellData {
    int cell = 0;
    float wait = 0;
    FrogBonusType type = FrogBonusType::Gold;
    int bonus = 0;

    int getFrogCellType() const { return cell; }
    float getCoolTimeSecond() const { return wait; }
    int getBonusNum() const { return bonus; }
    FrogBonusType getBonusType() const { return type; }
};

// The treasure ladder: every day eleven cells, each for one more video, with waits between them. A package pays all
// that is left at once.
class FrogData final : public quorvane::Record {
public:
    static FrogData* create() { return stage::pooled(new FrogData); }

    // Cells count from 0 to 10; any other pays nothing.
    static const FrogCellData* getFrogCellData(int cell);

    // Games are those won.
    bool checkFrogTreasureAvailable(int gameCount) const;
    // Starts a new day when the old one is over.
    void checkResetAllData(int gameCount);

    void addNextLevel();
    void setNextVideoCoolTime();
    double getVideoCoolTime() const;
    void completedAllBonus() { status = FrogStatus::Completed; }
    // The rest of the ladder, for the package to pay. Its payment may come late: when nothing is left it is all of it.
    void getAllBonus();

    // The cell that the video in progress pays for, and the one that the videos so far lead to.
    PROPERTY(int, LastLevel, paying) = 0;
    PROPERTY(int, NextLevel, reached) = 0;
    PROPERTY(FrogCellStatus, FrogCellStatus, cellStatus) = FrogCellStatus::VideoAvailable;
    PROPERTY(FrogStatus, FrogStatus, status) = FrogStatus::NewDay;
    PROPERTY(bool, DidForceDisplay, openedByItself) = false;
    READ_PROPERTY(double, FrogCoolTime, dayEnd) = 0;
    PROPERTY(int, RemainGoldNum, remainingGold) = 0;
    PROPERTY(int, RemainShellNum, remainingShells) = 0;

private:
    void fields(quorvane::Fields& f) override;

    double videoTime = 0;
};

// The player's.
FrogData* frogData();
