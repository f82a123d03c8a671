#pragma once

#include "data/Ends.h"
#include "framework/core/EncryptValue.h"
#include "framework/core/Property.h"
#include "framework/core/Record.h"

enum class PenguinStatus { New, ForcedStart, Running, BoardWalked, Ended };
// A chest on the progress bar, 1 to 4.
using PenguinBoxType = int;

// The Penguin: for a week won levels pay dice, dice move the penguin around its board, and the tiles it has walked open
// four chests. It takes turns with the Ocean Pass.
class PenguinData final : public quorvane::Record {
public:
    // Opens after so many levels won.
    static constexpr int FirstGame = 21;

    static PenguinData* create() { return stage::pooled(new PenguinData); }

    // Whether the event is open; moves the cycle on. Games are those won.
    bool checkPenguinAvailabel(int gameCount);
    // The Ocean Pass is over.
    void forceStartCollection();
    // Its time is up. The dice that are left may still be rolled, until the Ocean Pass begins.
    void close();
    void setPenguinCoolTime() { cycleEnd.begin(); }
    // A new board. Chests that were reached and not opened are paid.
    void resetAllData();

    // Dice: those of won levels wait until the hub hands them over.
    int getDiceNum() const { return dice; }
    void addDiceNum(int count);
    void addTempDiceAddNum(int count) { newDice = std::max(newDice + count, 0); }
    void resetTempDiceAddNum() { newDice = 0; }
    // 1 to 6.
    int diceRandomMovesNum();

    // Tiles walked, up to the last chest, and those that the progress bar has not shown yet.
    int getTotalMovesCount() const { return walked; }
    void addTotalMovesCount(int tiles);
    void addTempMoveTilesAddNum(int tiles) { newTiles = std::max(newTiles + tiles, 0); }

    // What a chest needs and pays; 0 for any other.
    static int getStandardForBoxLevel(PenguinBoxType box);
    static int getGoldBonusForBoxLevel(PenguinBoxType box);
    static int getShellBonusForBoxLevel(PenguinBoxType box);
    // The highest chest that is reached and not taken, 0 for none.
    PenguinBoxType checkBonusBoxType() const;
    bool isChestClaimed(PenguinBoxType box) const;
    void setBonusDidClaim(PenguinBoxType box);
    // Marks it, too.
    void payChest(PenguinBoxType box);

    void addVideosCountNum(unsigned count) { videos += int(count); }

    PROPERTY(int, TileIndex, tile) = 1;
    PROPERTY(int, MoveTilesNum, roll) = 0;
    PROPERTY(PenguinStatus, PenguinStatus, status) = PenguinStatus::New;
    PROPERTY(bool, DidClaimBonus1, claimed1) = false;
    PROPERTY(bool, DidClaimBonus2, claimed2) = false;
    PROPERTY(bool, DidClaimBonus3, claimed3) = false;
    PROPERTY(bool, DidClaimBonus4, claimed4) = false;
    PROPERTY(int, TempMoveTilesAddNum, newTiles) = 0;
    READ_PROPERTY(int, TempDiceAddNum, newDice) = 0;
    READ_PROPERTY(EventEnd, CollectionCoolTime, cycleEnd);
    // Closed until the event is started again.
    PROPERTY(bool, ForceOver, forceOver) = false;
    PROPERTY(bool, DidPosCompleted, reportedEnd) = false;
    // Watched for dice today.
    PROPERTY(int, VideosCount, videos) = 0;

private:
    void fields(quorvane::Fields& f) override;
    void end();

    static constexpr int FirstDice = 3;
    static constexpr bool PenguinData::*Claimed[]
        = { &PenguinData::claimed1, &PenguinData::claimed2, &PenguinData::claimed3, &PenguinData::claimed4 };

    EncryptValue<int> dice = FirstDice;
    EncryptValue<int> walked;
};

// The player's.
PenguinData* penguinData();
