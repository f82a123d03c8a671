/*
 * Fights the sea monster by way of its screen, after a first test that checks the arithmetic of a
 * shot without one. The fixture starts a battle, notes the player's coins and also acts as the
 * screen's delegate, so it sees when a level is asked for and which fish was won. Most battles
 * begin with enterWith(), which has to set bombs and life before the screen opens, and go on with
 * fire(), which times the shot by the pointer. The data changes ahead of the animation, so the
 * tests wait for the screen to be free before they fire again.
 */
#include "data/NotificationNames.h"
#include "data/aquarium/FishData.h"
#include "events/seamonster/FireCountNode.h"
#include "events/seamonster/SeaMonsterHelpLayer.h"
#include "events/seamonster/SeaMonsterLayer.h"
#include "events/seamonster/SeaMonsterPackLayer.h"
#include "events/seamonster/SeaMstBigPrizeLayer.h"
#include "kit/guides/GuideLayer.h"
#include "shop/IAPCallback.h"
#include "stage/base/Notifications.h"
#include "tests/support/Game.h"
#include "tests/support/Lacking.h"

using namespace stage;

namespace {

TEST(SeaMonsterRules, AShotFollowsFromBombsLifeAndPointer)
{
    struct Case {
        int bombs, life;
        bool critical;
        int spent, damage, bars;
        bool kills;
    };
    // The bombs at hand choose the shot: up to 50 spend 10, from 51 spend 50, from 150 spend 100.
    // Each bomb does 5 damage, or 6 when critical. A bar is 100 life, so 9950 less 50 empties one,
    // while 10000 less 50 empties none. 501 less 500 leaves 1 life: five bars gone and no kill. A
    // monster already at 0 is not killed again.
    const Case cases[] = {
        { 10, 10000, false, 10, 50, 0, false },
        { 50, 9950, true, 10, 60, 1, false },
        { 50, 9950, false, 10, 50, 1, false },
        { 51, 10000, true, 50, 300, 3, false },
        { 149, 30, false, 50, 250, 1, true },
        { 150, 600, true, 100, 600, 6, true },
        { 150, 501, false, 100, 500, 5, false },
        { 10, 0, false, 10, 50, 0, false },
    };
    for (auto& c : cases) {
        Shot shot = shotAt(c.life, fireLevelFor(c.bombs), c.critical);
        EXPECT_EQ(std::tuple(shot.bombs, shot.damage, shot.emptiedBars, shot.kills),
            std::tuple(c.spent, c.damage, c.bars, c.kills))
            << c.bombs << " bombs at " << c.life;
    }
    // The edge of the sector still counts as a hit, and the slightest step beyond it does not.
    EXPECT_TRUE(CritRange {}.holds(-CritRange::Sector));
    EXPECT_FALSE(CritRange {}.holds(CritRange::Sector + 0.01f));
}

// fishWon starts at -1, so that a dismissal without a fish, which gives 0, can be told from no
// dismissal at all.
struct SeaMonster : Game, SeaMonsterLayerDelegate {
    void SetUp() override
    {
        Game::SetUp();
        // This check also starts the battle, so it has to come before a test changes bombs or
        // life.
        battle()->checkSeaMonsterAvailable(SeaMonsterData::FirstGame);
        gold = gameUser()->getGoldCoinsNum();
        shells = gameUser()->getShellCoinsNum();
    }
    static SeaMonsterData* battle() { return seaMonsterData(); }
    // The screen pointer is set before open() runs, while the delegate is set after it and misses
    // whatever happens during the opening.
    void enter() { open(screen = SeaMonsterLayer::create())->setSeaMonsterDelegate(this); }
    // Has seen all that comes once.
    void enterWith(int bombs, int life)
    {
        // Bombs can just be added, so the difference brings them to the number asked for.
        battle()->addBombNum(bombs - battle()->getBombNum());
        battle()->setLifeNum(life);
        battle()->setDidDisplayHelp(true);
        battle()->setDidGuideTap(true);
        battle()->setDidDisplayBigPrize(true);
        enter();
    }
    void fire(bool critical)
    {
        // Waits until the swinging pointer is inside the critical range, or outside it, as asked.
        // The dial may not exist yet, which counts as not ready. A failure here leaves this helper
        // but not the test that called it.
        ASSERT_TRUE(until([&] {
            auto* dial = find<CannonCritSprite>();
            return dial && dial->isSelectedCritRang() == critical;
        }));
        // The dial is read as the finger lifts.
        find<CannonCritSprite>()->stopCritPointRotation();
        tapOn<SeaCannonItemSprite>();
    }
    // Both are needed: the screen may be ready to close while its buttons are still off.
    bool untilFree()
    {
        return until([this] { return screen->canClose() && screen->menu()->isEnabled(); });
    }
    void tapRewardsAway()
    {
        tapOn(untilShown<BonusLayer>());
        EXPECT_TRUE(untilGone<BonusLayer>());
    }
    int goldWon() const { return gameUser()->getGoldCoinsNum() - gold; }

    void seaMonsterLayerDelegate_PlayGame() override { ++levelsAsked; }
    void seaMonsterLayerDelegate_DidDismiss() override { fishWon = screen->getBonusFishID(); }

    SeaMonsterLayer* screen = nullptr;
    int gold = 0, shells = 0, levelsAsked = 0;
    FishID fishWon = -1;
};

TEST_F(SeaMonster, AFirstVisitGoesThroughHelpGuideACriticalShotAndThePrize)
{
    enter();
    tapOn(untilShown<SeaMonsterHelpLayer>());
    ASSERT_TRUE(until([this] { return find<GuideLayer>() && !find<GuideLayer>()->getIsLock(); }));
    // The guide must hold the back key off, or the tap on the cannon would find no screen.
    screen->onBackKey();
    tapOn<SeaCannonItemSprite>();
    ASSERT_TRUE(untilShown<SeaMstBigPrizeLayer>());
    // The guided shot is critical without any timing: 10 bombs do 60 damage, and 10 of the 20
    // bombs are left.
    EXPECT_EQ(battle()->getLifeNum(), 9940);
    EXPECT_EQ(battle()->getBombNum(), 10);
    screen->onBackKey();
    ASSERT_TRUE(untilGone<SeaMstBigPrizeLayer>());

    fire(false);
    ASSERT_TRUE(untilFree());
    EXPECT_EQ(battle()->getLifeNum(), 9890);
    EXPECT_FALSE(find<SeaMstBigPrizeLayer>());
    // The bombs are used up, so there is no dial to aim with.
    EXPECT_FALSE(find<CannonCritSprite>());
    // Zero bombs of the 10 a shot needs. The life of 9890 is 98 full bars and 90 in the next, so
    // 99 bars are shown.
    EXPECT_TRUE(showing("0S10") && showing("X99") && showing("90"));
}

TEST_F(SeaMonster, TheGuideComesWhenAnEarlierVisitEndedInTheHelp)
{
    battle()->setDidDisplayHelp(true);
    enter();
    EXPECT_TRUE(find<GuideLayer>());
}

TEST_F(SeaMonster, WithoutAGuideThePointerSwings)
{
    battle()->setDidDisplayHelp(true);
    // Leaves 9 bombs, one too few for a shot, and so the guide does not come.
    battle()->addBombNum(-11);
    enter();
    EXPECT_FALSE(find<GuideLayer>());
    battle()->addBombNum(15);
    // The screen is already open and learns of the 15 new bombs through this notification.
    post(kBombNumDidChanged);
    EXPECT_TRUE(until([this] { return find<CannonCritSprite>()->gePointAtLevel() == 12; }));
}

TEST_F(SeaMonster, WithoutTheGuidesTablesTheFirstShotIsAnOrdinaryOne)
{
    // Has to happen before the screen opens, as the guide is decided there.
    loseGuideTables();
    battle()->setDidDisplayHelp(true);
    enter();
    EXPECT_FALSE(find<GuideLayer>());
    fire(false);
    EXPECT_TRUE(untilShown<SeaMstBigPrizeLayer>());
    // 50 damage, where the guided shot would have done 60.
    EXPECT_EQ(battle()->getLifeNum(), 9950);
}

TEST_F(SeaMonster, WithoutItsRigsTheBattleIsFoughtToThePrize)
{
    // The rigs stay broken as long as this object lives, here to the end of the test.
    BrokenRigs broken { "GameEffect/SeaMonster_Cannon/SeaMonster_Cannon",
        "GameEffect/SeaMonster_Monster/SeaMonster_Monster" };
    enterWith(20, 80);
    // Makes sure that the rig is really lacking, or the rest would prove nothing.
    ASSERT_FALSE(find<SkeletonNode>(find<SeaMonsterSprite>()));
    fire(false);
    ASSERT_TRUE(untilFree());
    // The first shot took 80 down to 30, and this one kills.
    fire(false);
    tapRewardsAway();
    EXPECT_TRUE(untilGone<SeaMonsterLayer>());
    EXPECT_NEAR(goldWon(), 1710, 10);
}

TEST_F(SeaMonster, AVolleyHitsOncePaysEachBarAndCannotBeCutShort)
{
    enterWith(160, 10000);
    fire(true);
    bool countedToTen = false;
    ASSERT_TRUE(until([&] {
        // Asked before the inputs, because the back key would close a screen that is already free.
        if (screen->canClose())
            return true;
        screen->onBackKey();
        // Taps and back keys go on through the whole volley. If one more shot got through, bombs
        // and life would be lower than 60 and 9400.
        tap(middleOf(find<SeaCannonItemSprite>()));
        countedToTen |= bool(showing("X10"));
        return screen->canClose();
    }));
    EXPECT_TRUE(countedToTen);
    EXPECT_EQ(battle()->getLifeNum(), 9400);
    EXPECT_EQ(battle()->getBombNum(), 60);
    // A critical shot with 100 bombs takes 600 life, which is six bars at 100 to 120 gold each.
    EXPECT_GE(goldWon(), 600);
    EXPECT_LE(goldWon(), 720);
    EXPECT_FALSE(find<FireCountNode>());
    tapOn("CommonResources/closeRed.png");
    EXPECT_TRUE(untilGone<SeaMonsterLayer>());
    EXPECT_EQ(fishWon, 0);
}

TEST_F(SeaMonster, APaymentThatWasCutOffDoesNotLockTheNextVisit)
{
    // Stands for a game that was ended in the middle of a payment, which left this mark in the
    // saved data.
    battle()->setIsBonusAttack(true);
    enterWith(20, 10000);
    fire(false);
    EXPECT_TRUE(untilFree());
    EXPECT_EQ(battle()->getLifeNum(), 9950);
}

TEST_F(SeaMonster, TheLastShotPaysTheBigPrizeOnceAndClosesTheScreen)
{
    enterWith(60, 30);
    // Read before the shot, while the prize still belongs to this battle.
    FishID fish = battle()->getBigPrizeFishID();
    fire(false);
    ASSERT_TRUE(untilShown<BonusLayer>());
    EXPECT_TRUE(showing("1600", find<BonusLayer>()));
    tapRewardsAway();
    ASSERT_TRUE(untilGone<SeaMonsterLayer>());
    EXPECT_EQ(fishWon, fish);
    // The big prize of 1600 and the one bar emptied by the last shot, which pays 100 to 120, so
    // 1700 to 1720 in all.
    EXPECT_NEAR(goldWon(), 1710, 10);
    EXPECT_EQ(gameUser()->getShellCoinsNum(), shells + 60);
    EXPECT_EQ(gameUser()->getFishDataInAllFishForID(fish)->getSavedNum(), 1);
}

TEST_F(SeaMonster, AGameEndedWhileTheMonsterSinksHasThePrize)
{
    enterWith(20, 30);
    FishID fish = battle()->getBigPrizeFishID();
    fire(false);
    ASSERT_TRUE(until([] { return battle()->getLifeNum() == 0; }));
    // Saves at the moment the life reaches 0, while the monster still sinks. The prize survives
    // the restart just if it was booked together with the life.
    DataSource::saveDataSource();
    restart();
    EXPECT_NEAR(goldWon(), 1710, 10);
    EXPECT_EQ(gameUser()->getFishDataInAllFishForID(fish)->getSavedNum(), 1);
    EXPECT_FALSE(battle()->checkSeaMonsterAvailable(SeaMonsterData::FirstGame));
}

TEST_F(SeaMonster, WithoutBombsThePacksComeOnceADayAndThenTheVideo)
{
    video(Video::Watched);
    // Nine bombs are one short of a shot, so the cannon offers more instead of firing.
    enterWith(9, 10000);
    tapOn<SeaCannonItemSprite>();
    ASSERT_TRUE(untilShown<SeaMonsterPackLayer>());
    screen->onBackKey();
    ASSERT_TRUE(untilShown<SeaMonsterBombLayer>());
    screen->onBackKey();
    ASSERT_TRUE(untilGone<SeaMonsterBombLayer>());

    // On the same day the packs are skipped, and the bomb layer comes at once.
    tapOn<SeaCannonItemSprite>();
    ASSERT_TRUE(untilShown<SeaMonsterBombLayer>());
    tapOn("Penguin_Free_Btn");
    tapRewardsAway();
    EXPECT_EQ(battle()->getVideoCount(), 1);
    // The video gave 15 bombs on top of the 9, and the shot below takes 10 of the 24.
    EXPECT_TRUE(showing("24S10"));
    fire(false);
    EXPECT_TRUE(untilFree());
    EXPECT_EQ(battle()->getBombNum(), 14);
}

TEST_F(SeaMonster, AskingForALevelLeavesTheScreenAsItIs)
{
    // With this at false the first tap leads straight to the bomb layer, without the packs before
    // it.
    battle()->setDidDisplayPKG(false);
    gameUser()->setIs3CardsEnable(true);
    enterWith(0, 10000);
    tapOn<SeaCannonItemSprite>();
    EXPECT_TRUE(showing("22", untilShown<SeaMonsterBombLayer>()));
    tapOn("SeaCollection_Play_Btn");
    // The back key after the request must not close the layer.
    screen->onBackKey();
    play(1);
    EXPECT_EQ(levelsAsked, 1);
    EXPECT_TRUE(find<SeaMonsterBombLayer>());
}

TEST_F(SeaMonster, EachPackIsBoughtOnceAndThenTheirButtonIsGone)
{
    purchase(Purchase::Granted);
    enterWith(0, 10000);
    tapOn("SeaMonsterLayer/pkg.png");
    ASSERT_TRUE(untilShown<SeaMonsterPackLayer>());
    for (auto* cell : findAll<SeaMonsterPackCell>()) {
        tapOn("SeaMonsterPackLayer/button.png", cell);
        tapRewardsAway();
        // The cell now shows that its pack is taken, and tapping that must not buy it again. The
        // sums below would give it away.
        tapOn("CommonResources/taken.png", cell);
        play(1);
    }
    EXPECT_EQ(battle()->getBombNum(), 1200);
    EXPECT_EQ(goldWon(), 20000);
    EXPECT_TRUE(showing("1200S10"));
    EXPECT_FALSE(showing("SeaMonsterLayer/pkg.png"));
}

TEST_F(SeaMonster, AScreenThatLeavesCelebratesNoPurchase)
{
    enterWith(0, 10000);
    // The payment arrives without a press on this screen, and the back key follows before it is
    // celebrated.
    ASSERT_TRUE(IAPCallback::payOnce("driftwell.pkg.seamonster1", "late"));
    play(0.4);
    screen->onBackKey();
    // Ends on either outcome, so that a wrong celebration fails at once on the next line instead
    // of running out of time.
    EXPECT_TRUE(until([this] { return !find<SeaMonsterLayer>() || find<BonusLayer>(); }));
    EXPECT_FALSE(find<BonusLayer>());
}

TEST_F(SeaMonster, TheEndOfTheWeekLeavesTheBattleOpen)
{
    purchase(Purchase::Granted);
    enterWith(20, 10000);
    pass(7 * 86400);
    play(1.1);
    // The status changes when the week is over, although the monster still has all its life. The
    // open screen must not take this as a reason to stop the shots.
    EXPECT_EQ(battle()->getSeaMonsterStatus(), SeaMonsterStatus::Defeated);
    fire(false);
    EXPECT_TRUE(untilFree());
    EXPECT_EQ(battle()->getLifeNum(), 9950);

    // The reward closes the offer, and no more.
    tapOn("SeaMonsterLayer/pkg.png");
    ASSERT_TRUE(untilShown<SeaMonsterPackLayer>());
    tapOn("SeaMonsterPackLayer/button.png", find<SeaMonsterPackCell>());
    tapRewardsAway();
    // The packs close after the reward, but the battle screen beneath them has to stay, which is
    // asked again a second later.
    EXPECT_TRUE(untilGone<SeaMonsterPackLayer>());
    play(1);
    EXPECT_TRUE(find<SeaMonsterLayer>());
}

}
