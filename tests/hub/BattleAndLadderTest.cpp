/*
 * Goes through two events from the hub's icons to their last prize and back, and checks that the
 * bars work afterwards or that the icon has gone. The battle's tests share openBattle(), which
 * wins enough levels, enters, and opens the event; the ladder needs only the common fixture.
 */
#include "events/frog/FrogLayer.h"
#include "events/seamonster/SeaMonsterLayer.h"
#include "tests/hub/OnHub.h"

using namespace stage;

namespace {

class Battle : public OnHub {
protected:
    static SeaMonsterData* battle() { return seaMonsterData(); }
    void openBattle()
    {
        winLevels(SeaMonsterData::FirstGame);
        skipGuides();
        enterAtRest();
        // Help and guide count as seen, so neither stands between the tap and the cannon.
        battle()->setDidDisplayHelp(true);
        battle()->setDidGuideTap(true);
        tapOn(icon(MainTopItem::SeaMonster));
        ASSERT_TRUE(untilShown<SeaMonsterLayer>());
        // Forgets what the way here has asked for, so a test counts only its own names.
        asked.clear();
    }
};

TEST_F(Battle, TheBackKeyLeavesIt)
{
    openBattle();
    backKey();
    EXPECT_TRUE(untilGone<SeaMonsterLayer>());
    EXPECT_TRUE(barsWork());
}

TEST_F(Battle, ThePrizeFishMovesFromTheStoreIntoTheBowlAndTheIconGoes)
{
    openBattle();
    // So few lives are left that a single shot ends the battle.
    battle()->setLifeNum(10);
    FishID fish = battle()->getBigPrizeFishID();
    tapOn<SeaCannonItemSprite>();
    ASSERT_TRUE(untilShown<BonusLayer>());
    backKey();
    ASSERT_TRUE(untilGone<SeaMonsterLayer>());
    sitThrough();
    EXPECT_EQ(std::ranges::count(asked, "new fish"), 1);
    EXPECT_EQ(gameUser()->getFishDataInAllFishForID(fish)->getSavedNum(), 0);
    EXPECT_FALSE(showing("MainTopLayer/seaMonster.png"));
}

using Ladder = OnHub;

TEST_F(Ladder, OpensByItselfOnceThenFromItsIconWhichGoesWithTheLastCell)
{
    winLevels(6);
    skipGuides();
    enterAtRest();
    enterAtRest();
    gameUser()->checkResetAllFrogData();
    enter();
    // A run of the entry shows the ladder after the reset, and the next one must not.
    EXPECT_EQ(std::ranges::count(sitThrough(), "FrogLayer"), 1);
    enter();
    EXPECT_EQ(std::ranges::count(sitThrough(), "FrogLayer"), 0);

    enterAtRest();
    // Puts him before the last cell, so one claim finishes the ladder.
    frogData()->setNextLevel(TopFrogCell);
    video(Video::Watched);
    tapOn(icon(MainTopItem::Frog));
    tapOn("TreasureFrog_Claim_Btn", untilShown<FrogLayer>());
    ASSERT_TRUE(untilShown<BonusLayer>());
    backKey();
    ASSERT_TRUE(untilGone<BonusLayer>());
    backKey();
    ASSERT_TRUE(untilGone<FrogLayer>());
    EXPECT_FALSE(showing("TreasureFrog_Claim_Btn"));
    EXPECT_TRUE(barsWork());
}

}
