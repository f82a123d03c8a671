#pragma once

#include "cards/CardTypes.h"
#include "data/Ends.h"
#include "data/Ids.h"
#include "framework/core/Property.h"
#include "framework/core/Record.h"

enum class SeaMonsterStatus { New, Fighting, Defeated, Ended };

// The Sea Monster: for a week won levels pay bombs against a monster whose life is shown as bars of 100. The next
// battle begins with won levels after the week.
class SeaMonsterData final : public quorvane::Record {
public:
    // Opens after so many levels won.
    static constexpr int FirstGame = 13;

    static SeaMonsterData* create() { return stage::pooled(new SeaMonsterData); }

    // Whether there is a battle; moves the cycle on. Games are those won.
    bool checkSeaMonsterAvailable(int gameCount);
    void forceStartSeaMonster();
    void resetAllData();
    void setSeaMonsterCoolTime() { cycleEnd.begin(); }
    void resetOneDayData();
    // Its time is up.
    void close() { status = SeaMonsterStatus::Defeated; }

    static int getBonusBombNum(LevelType type) { return type == LevelType::DrawThree ? 22 : 15; }
    void addBombNum(int count) { bombs = std::max(bombs + count, 0); }
    // From the store, which may answer when no battle runs: then they come with the next.
    void addBoughtBombs(int count);
    // Those that the hub has not shown arriving yet.
    void addTempBombNum(int count) { newBombs += count; }
    bool isCannonFireAvailable() const { return bombs > 9; }

    void addLifeNum(int change) { life = std::max(life + change, 0); }
    int getLifeBarNum() const { return getLifeBarNum(life); }
    static int getLifeBarNum(int life) { return (life + 99) / 100; }
    // The colour of the topmost bar, 1 to 5.
    static int getLifeBarID(int life) { return (getLifeBarNum(life) + 4) % 5 + 1; }
    // Gold for a bar that is gone.
    static int getOneLifeBarBonus();
    // Chosen when first asked for.
    FishID getBigPrizeFishID();
    static int getBigPrizeGold() { return 1600; }
    static int getBigPrizeShell() { return 60; }

    void addVideoCount(int count) { videos += count; }
    bool isPKGAvailable() const { return !boughtPackage1 || !boughtPackage2; }

    PROPERTY(SeaMonsterStatus, SeaMonsterStatus, status) = SeaMonsterStatus::New;
    // Closed until the next level is won.
    PROPERTY(bool, ForceOver, forceOver) = false;
    PROPERTY(bool, DidForceDisplay, openedByItself) = false;
    // The packages are still to be offered.
    PROPERTY(bool, DidDisplayPKG, offerPackages) = true;
    PROPERTY(bool, DidDisplayHelp, showedHelp) = false;
    PROPERTY(bool, DidGuideTap, guidedTap) = false;
    PROPERTY(bool, DidDisplayBigPrize, showedBigPrize) = false;
    PROPERTY(int, LifeNum, life) = FullLife;
    // As the bar shows it.
    PROPERTY(int, TempLifeNum, shownLife) = 0;
    // Watched for bombs today.
    PROPERTY(int, VideoCount, videos) = 0;
    PROPERTY(bool, DidBuyPkg1, boughtPackage1) = false;
    PROPERTY(bool, DidBuyPkg2, boughtPackage2) = false;
    PROPERTY(bool, IsBonusAttack, bonusAttack) = false;
    PROPERTY(int, TempBombNum, newBombs) = 0;
    READ_PROPERTY(int, BombNum, bombs) = FirstBombs;
    READ_PROPERTY(EventEnd, CollectionCoolTime, cycleEnd);

private:
    static constexpr int FullLife = 10000;
    static constexpr int FirstBombs = 20;

    void fields(quorvane::Fields& f) override;
    void resetBattle();

    FishID bigPrizeFish = 0;
    // Of the bombs, those for the next battle.
    int keptBombs = 0;
};

// The player's.
SeaMonsterData* seaMonsterData();
