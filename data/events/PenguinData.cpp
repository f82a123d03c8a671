/*
 * Counts the tiles the penguin has walked and pays the chests they reach, while a status and a
 * clock decide whether the event is open. Chests are addressed by number, and their thresholds,
 * rewards and claim marks are all found through it. Every reset first settles the chests still
 * owed, so ending, restarting or forcing the event goes through resetAllData and loses none of
 * them.
 */
#include "data/events/PenguinData.h"

#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/SaveNow.h"
#include "framework/core/Fields.h"
#include "framework/core/QVRandomHelper.h"
#include "stage/base/Notifications.h"

namespace {
struct Chest {
    int tiles;
    int gold;
    int shells;
};
}
// The last threshold equals BoardTiles, where walked is capped, so a fully walked board reaches
// every chest.
static constexpr Chest Chests[] = { { 120, 500, 5 }, { 240, 1000, 10 }, { 400, 2000, 20 }, { 600, 3500, 35 } };
static constexpr int BoardTiles = 600;

void PenguinData::fields(quorvane::Fields& f)
{
    f("TileIndex", tile);
    f("DiceNum", dice);
    f("TempDiceAddNum", newDice);
    f("TempMoveTilesAddNum", newTiles);
    f("MoveTilesNum", roll);
    f("TotalMovesCount", walked);
    f("PenguinStatus", status);
    f("DidClaimBonus1", claimed1);
    f("DidClaimBonus2", claimed2);
    f("DidClaimBonus3", claimed3);
    f("DidClaimBonus4", claimed4);
    f("DidPosCompleted", reportedEnd);
    f("CollectionCoolTime", cycleEnd);
    f("VideosCount", videos);
}

bool PenguinData::checkPenguinAvailabel(int gameCount)
{
    if (gameCount < FirstGame || forceOver)
        return false;
    bool timeIsUp = cycleEnd.hasPassed();
    switch (status) {
    case PenguinStatus::New:
        resetAllData();
        setPenguinCoolTime();
        status = PenguinStatus::Running;
        return true;
    case PenguinStatus::ForcedStart:
        return false;
    case PenguinStatus::Running:
        if (timeIsUp) {
            end();
            return false;
        }
        if (walked >= BoardTiles)
            status = PenguinStatus::BoardWalked;
        return true;
    case PenguinStatus::BoardWalked:
        // The chests are paid by end; the check answers true this once, and forceOver closes the
        // event from the next one on.
        if (timeIsUp) {
            end();
            forceOver = true;
            return true;
        }
        // The board stays as long as a chest waits on it.
        if (!claimed4 || checkBonusBoxType())
            return true;
        resetAllData();
        status = PenguinStatus::Ended;
        return false;
    case PenguinStatus::Ended:
        resetAllData();
        return false;
    }
    return false;
}

void PenguinData::end()
{
    resetAllData();
    status = PenguinStatus::Ended;
    setPenguinCoolTime();
}

void PenguinData::forceStartCollection()
{
    resetAllData();
    forceOver = false;
    status = PenguinStatus::ForcedStart;
    setPenguinCoolTime();
}

// forceOver makes checkPenguinAvailabel return before its Ended case, whose reset would take away
// the dice and the board.
void PenguinData::close()
{
    status = PenguinStatus::Ended;
    forceOver = true;
    markChanged();
}

void PenguinData::resetAllData()
{
    // The week may have ended after the game was ended in the middle of a turn.
    addTotalMovesCount(newTiles);
    // Has to run before walked and the marks are cleared. With 230 tiles walked and 15 new ones,
    // 245 reach chest 2 for 1000 gold and 10 shells, then chest 1 if it is unopened. payChest
    // marks each one, which ends the loop.
    while (PenguinBoxType box = checkBonusBoxType()) {
        payChest(box);
        stage::post(kGoldNumDidChanged);
        stage::post(kShellNumDidChanged);
    }
    tile = 1;
    dice = FirstDice;
    walked = 0;
    // With walked and newTiles at 0, a repeated reset reaches no chest, so the Ended case can run
    // it on every check without paying twice.
    roll = newTiles = newDice = videos = 0;
    claimed1 = claimed2 = claimed3 = claimed4 = false;
    reportedEnd = false;
}

void PenguinData::addDiceNum(int count)
{
    dice = std::max(dice + count, 0);
    markChanged();
}

// The upper bound is exclusive, so 7 is not rolled.
int PenguinData::diceRandomMovesNum() { return roll = quorvane::QVRandomHelper::randomIntBetween(1, 7); }

void PenguinData::addTotalMovesCount(int tiles)
{
    // Steps beyond the board are dropped: 590 and 20 more make 600.
    walked = std::clamp(walked + tiles, 0, BoardTiles);
    markChanged();
}

// Gives zeros for a number outside 1 to 4; the methods below take 0 tiles to mean that there is no
// such chest.
static Chest chest(PenguinBoxType box)
{
    return box >= 1 && box <= int(std::size(Chests)) ? Chests[box - 1] : Chest {};
}
int PenguinData::getStandardForBoxLevel(PenguinBoxType box) { return chest(box).tiles; }
int PenguinData::getGoldBonusForBoxLevel(PenguinBoxType box) { return chest(box).gold; }
int PenguinData::getShellBonusForBoxLevel(PenguinBoxType box) { return chest(box).shells; }

PenguinBoxType PenguinData::checkBonusBoxType() const
{
    // Goes from the top down: 250 tiles with nothing opened give chest 2, and chest 1 once 2 is
    // marked.
    for (PenguinBoxType box = std::size(Chests); box; --box) {
        if (walked >= chest(box).tiles && !isChestClaimed(box))
            return box;
    }
    return 0;
}

// The tiles are tested first, which keeps a wrong number from indexing Claimed.
bool PenguinData::isChestClaimed(PenguinBoxType box) const { return chest(box).tiles && this->*Claimed[box - 1]; }

void PenguinData::setBonusDidClaim(PenguinBoxType box)
{
    if (chest(box).tiles)
        this->*Claimed[box - 1] = true;
}

void PenguinData::payChest(PenguinBoxType box)
{
    setBonusDidClaim(box);
    gameUser()->addGoldCoinsNum(chest(box).gold);
    gameUser()->addShellCoinsNum(chest(box).shells);
}
