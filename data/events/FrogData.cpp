/*
 * Runs a daily ladder of eleven bonus cells, numbered 0 to 10. reached climbs it and sets the wait
 * for the next video, while paying marks where the sum of outstanding bonuses begins.
 * checkResetAllData has to run once dayEnd is over, since the treasure counts as unavailable until
 * the new day is set.
 */
#include "data/events/FrogData.h"

#include "data/Ends.h"
#include "framework/core/Fields.h"

#include <algorithm>

static constexpr int FirstGame = 6;
static constexpr int LastCell = 10;

void FrogData::fields(quorvane::Fields& f)
{
    f("LastLevel", paying);
    f("NextLevel", reached);
    f("FrogCellStatus", cellStatus);
    f("FrogStatus", status);
    f("DidForceDisplay", openedByItself);
    f("FrogCoolTime", dayEnd);
    f("VideoCoolTime", videoTime);
}

const FrogCellData* FrogData::getFrogCellData(int cell)
{
    using enum FrogBonusType;
    // Rows are found by position, so each has to stand at the index that its first number gives.
    static constexpr FrogCellData Cells[LastCell + 1] = {
        { 0, 0, Gold, 100 },
        { 1, 60, Gold, 120 },
        { 2, 90, Shells, 2 },
        { 3, 120, Gold, 150 },
        { 4, 180, Gold, 200 },
        { 5, 240, Gold, 250 },
        { 6, 300, Shells, 3 },
        { 7, 300, Gold, 300 },
        { 8, 300, Gold, 350 },
        { 9, 300, Shells, 4 },
        { 10, 300, Shells, 5 },
    };
    static constexpr FrogCellData Empty;
    // Outside the table a shared empty cell is returned instead of null, so callers can use the
    // result unchecked.
    return cell >= 0 && cell <= LastCell ? &Cells[cell] : &Empty;
}

bool FrogData::checkFrogTreasureAvailable(int gameCount) const
{
    return gameCount >= FirstGame && status <= FrogStatus::Opened && stage::wallTime() <= dayEnd;
}

void FrogData::checkResetAllData(int gameCount)
{
    if (gameCount < FirstGame || !hasPassed(dayEnd, LongestDay))
        return;
    dayEnd = midnight(stage::wallTime());
    paying = reached = 0;
    videoTime = 0;
    remainingGold = remainingShells = 0;
    cellStatus = FrogCellStatus::VideoAvailable;
    status = FrogStatus::NewDay;
}

void FrogData::addNextLevel() { reached = std::min(reached + 1, LastCell); }

void FrogData::setNextVideoCoolTime()
{
    // Takes the wait of the cell in reached at this moment, so whether addNextLevel runs before or
    // after makes a difference.
    videoTime = stage::wallTime() + getFrogCellData(reached)->getCoolTimeSecond();
    cellStatus = FrogCellStatus::WaitingForVideo;
}

double FrogData::getVideoCoolTime() const { return heldEnd(videoTime, getFrogCellData(reached)->getCoolTimeSecond()); }

void FrogData::getAllBonus()
{
    remainingGold = remainingShells = 0;
    // Read before status is overwritten below. If all was bought already, the sum covers the whole
    // ladder; otherwise it starts at paying: from 8 it gives 350 gold and 4 + 5 = 9 shells.
    bool nothingLeft = status >= FrogStatus::AllBought;
    for (int cell = nothingLeft ? 0 : std::max(paying, 0); cell <= LastCell; ++cell) {
        auto* bonus = getFrogCellData(cell);
        (bonus->getBonusType() == FrogBonusType::Shells ? remainingShells : remainingGold) += bonus->getBonusNum();
    }
    status = FrogStatus::AllBought;
    reached = LastCell;
    cellStatus = FrogCellStatus::VideoAvailable;
}
