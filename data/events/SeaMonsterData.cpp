/*
 * Runs the battle through its status and clock, and carries bombs bought outside a battle over
 * into the next one. Bought bombs join the usable ones at once; keptBombs only remembers how many
 * of them a reset has to spare. Beginning a battle hands them out and then forgets them.
 */
#include "data/events/SeaMonsterData.h"

#include "data/GameUser.h"
#include "framework/core/Fields.h"
#include "framework/core/QVRandomHelper.h"

void SeaMonsterData::fields(quorvane::Fields& f)
{
    f("SeaMonsterStatus", status);
    f("TempBombNum", newBombs);
    f("BombNum", bombs, 0);
    f("KeptBombNum", keptBombs);
    f("LifeNum", life);
    f("DidForceDisplay", openedByItself);
    f("DidDisplayPKG", offerPackages);
    f("VideoCount", videos);
    f("DidBuyPkg1", boughtPackage1);
    f("DidBuyPkg2", boughtPackage2);
    f("DidDisplayHelp", showedHelp);
    f("DidDisplayBigPrize", showedBigPrize);
    f("DidGuideTap", guidedTap);
    f("BigPrizeFishID", bigPrizeFish);
    f("CollectionCoolTime", cycleEnd);
}

bool SeaMonsterData::checkSeaMonsterAvailable(int gameCount)
{
    if (gameCount < FirstGame || forceOver)
        return false;
    bool timeIsUp = cycleEnd.hasPassed();
    switch (status) {
    case SeaMonsterStatus::New:
        resetAllData();
        // Only after the reset, which has just added these bombs to the first 20; otherwise the
        // following battle would get them again.
        keptBombs = 0;
        bigPrizeFish = gameUser()->getApportionEventsFishID();
        status = SeaMonsterStatus::Fighting;
        return true;
    case SeaMonsterStatus::Fighting:
        if (timeIsUp) {
            status = SeaMonsterStatus::Ended;
            setSeaMonsterCoolTime();
            return false;
        }
        // The check that finds the monster beaten still answers true; the next one, in Defeated,
        // answers false.
        if (life <= 0)
            status = SeaMonsterStatus::Defeated;
        return true;
    case SeaMonsterStatus::Defeated:
        if (timeIsUp) {
            resetAllData();
            status = SeaMonsterStatus::Ended;
            forceOver = true;
        }
        return false;
    case SeaMonsterStatus::Ended:
        resetBattle();
        cycleEnd = 0;
        return false;
    }
    return false;
}

void SeaMonsterData::forceStartSeaMonster()
{
    status = SeaMonsterStatus::New;
    resetAllData();
}

void SeaMonsterData::resetAllData()
{
    resetBattle();
    setSeaMonsterCoolTime();
}

void SeaMonsterData::resetBattle()
{
    resetOneDayData();
    boughtPackage1 = boughtPackage2 = false;
    openedByItself = showedHelp = guidedTap = showedBigPrize = false;
    newBombs = shownLife = 0;
    // The old battle may still be open, and fire them.
    keptBombs = std::min(keptBombs, bombs);
    // With 30 kept but only 12 bombs left, 12 are kept and the battle starts with 32. Running this
    // again gives 32 once more, so the repeated resets in Ended do not pile bombs up.
    bombs = FirstBombs + keptBombs;
    life = FullLife;
}

void SeaMonsterData::addBoughtBombs(int count)
{
    addBombNum(count);
    // A battle whose time is up counts as over even if no check has changed its status yet.
    if (status != SeaMonsterStatus::Fighting || cycleEnd.hasPassed())
        keptBombs += count;
}

void SeaMonsterData::resetOneDayData()
{
    // True means not offered yet, so a new day sets this flag instead of clearing it.
    offerPackages = true;
    videos = 0;
}

// From 100 to 120, as the upper bound is exclusive.
int SeaMonsterData::getOneLifeBarBonus() { return quorvane::QVRandomHelper::randomIntBetween(100, 121); }

FishID SeaMonsterData::getBigPrizeFishID()
{
    // 0 stands for not chosen; the choice is stored so that later calls give the same fish until a
    // new battle picks again.
    if (!bigPrizeFish)
        bigPrizeFish = gameUser()->getApportionEventsFishID();
    return bigPrizeFish;
}
