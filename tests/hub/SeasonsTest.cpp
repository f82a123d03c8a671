/*
 * Checks that the collection, the Ocean Pass and the penguin's board open and pay as they should,
 * also when the game is ended over a reward. The month functions start an event at a chosen step,
 * a pending amount fills it, and enter() makes the hub offer the reward. claimStep() takes it, and
 * leaveFor() followed by restart() shows what has been kept. Expected prizes are read while the
 * data still stands at the paid step, because it moves on afterwards.
 */
#include "tools/month/Seasons.h"
#include "data/Days.h"
#include "data/SaveNow.h"
#include "events/collection/CollectionBonusLayer.h"
#include "events/collection/CollectionLayer.h"
#include "events/collection/CollectionRules.h"
#include "events/oceanpass/OceanPassLayer.h"
#include "events/penguin/PenguinLayer.h"
#include "tests/hub/OnHub.h"

using namespace stage;

namespace {

class Seasons : public OnHub {
protected:
    static CollectionData* collection() { return collectionData(); }
    static int gold() { return gameUser()->getGoldCoinsNum(); }

    // He has seen all that the day brings.
    void SetUp() override
    {
        OnHub::SetUp();
        playAs("week");
        // The loop that follows also ends on a failure, because sitThrough() answers a filled list
        // when it gives up and the entries would otherwise go on.
        skipGuides();
        // A popup that leads to the shop leaves the rest for the next arrival.
        do
            enter();
        while (!sitThrough().empty() && !HasFailure());
        enterAtRest();
    }
    void claimStep()
    {
        ASSERT_TRUE(untilShown<CollectionBonusLayer>());
        backKey();
        // The two taps follow each other directly, so a reward paid per tap would show in the
        // totals.
        tapOn("Aquarium_TapContinue");
        tapOn("Aquarium_TapContinue");
    }
};

}

TEST_F(Seasons, TheCollectionPaysEachOfItsStepsOnce)
{
    // Enough to fill the 18 steps from a single entry, so the rewards follow one another without a
    // return to the hub.
    month::startCollection()->addTargetAddNum(5000);
    Prize owned { gold(), gameUser()->getShellCoinsNum() };
    enter();
    for (int step = 0; step < 18; ++step) {
        claimStep();
        // After the claim the data still stands at the paid step, so its prize can be read here.
        ASSERT_EQ(collection()->getCollectionStepIndex(), step);
        auto prize
            = stepPrize(collection()->getBonusType(), collection()->getBonusNum(), collection()->getBonusMultipleNum());
        ASSERT_TRUE(prize);
        owned = owned + prize;
        // Without this wait the next claimStep() could find the popup that is just closing.
        ASSERT_TRUE(untilGone<CollectionBonusLayer>());
    }
    EXPECT_TRUE(until([this] { return barsWork(); }));
    leaveFor(1);
    restart();
    EXPECT_EQ(gold(), owned.gold);
    EXPECT_EQ(gameUser()->getShellCoinsNum(), owned.shells);
    EXPECT_EQ(collection()->getCollectionStatus(), CollectionStatus::Waiting);
}

TEST_F(Seasons, AStepOfTheCollectionIsPaidOnceWheneverTheGameIsEnded)
{
    // Three moments shortly after the claim. Wherever the game ends, the gold must be neither lost
    // nor paid again on return.
    for (double seconds : { 0.3, 0.8, 1.2 }) {
        month::startCollection()->addTargetAddNum(collection()->getTargetNum());
        int paid = gold() + collection()->getBonusNum();
        markChanged();
        enter();
        claimStep();
        play(seconds);
        leaveFor(1);
        restart();
        enterAtRest();
        EXPECT_EQ(gold(), paid) << seconds;
        EXPECT_EQ(collection()->getCollectionStepIndex(), 1);
    }
}

TEST_F(Seasons, AFilledStepIsStillPaidWhenTheGameWasEndedOverItsRewardEvenAfterItsWeek)
{
    // The first and the last step, each with no days away and with 8, which is longer than the
    // event's week.
    for (auto [step, days] : { std::pair(1, 0), { 1, 8 }, { 18, 0 }, { 18, 8 } }) {
        SCOPED_TRACE(testing::Message() << "step " << step << ", " << days << " days away");
        month::startCollection(step);
        collection()->addTargetAddNum(collection()->getTargetNum() - collection()->getDisplayNum());
        enter();
        ASSERT_TRUE(untilShown<CollectionBonusLayer>());
        auto prize
            = stepPrize(collection()->getBonusType(), collection()->getBonusNum(), collection()->getBonusMultipleNum());
        // Worked out before the claim, while the player's coins do not yet contain the prize.
        Prize owned { gold() + prize.gold, gameUser()->getShellCoinsNum() + prize.shells };
        pass(31);
        leaveFor(days * Day);
        restart();
        enter();
        claimStep();
        ASSERT_TRUE(untilGone<CollectionBonusLayer>());
        EXPECT_EQ((Prize { gold(), gameUser()->getShellCoinsNum() }), owned);
        // The event goes on only after the first step with no days away; the last step or the 8
        // days leave it Waiting.
        EXPECT_EQ(collection()->getCollectionStatus(),
            step == 1 && !days ? CollectionStatus::Running : CollectionStatus::Waiting);
        // Clears what the entry still brings, so that the next round starts with working bars.
        sitThrough();
    }
}

TEST_F(Seasons, TheChainGoesOnWhenALaterStepHasWaitedForTheCollectionsStart)
{
    collection()->setCollectionStatus(CollectionStatus::Start);
    collection()->setForceOver(false);
    ASSERT_TRUE(gameUser()->checkTreasureFrogEnable());
    // Makes the frog's display due in the same entry, behind the collection's start. The bars must
    // still unlock once the collection's popup is closed.
    frogData()->setDidForceDisplay(false);
    enter();
    ASSERT_TRUE(untilShown<CollectionLayer>());
    EXPECT_FALSE(barsWork());
    tapOn("CollectionLayer/close.png");
    EXPECT_TRUE(until([this] { return barsWork(); }));
}

TEST_F(Seasons, TheCollectionsBarOpensItsPopupWhichStartsOneLevel)
{
    EXPECT_GT(month::startCollection(2)->getBonusMultipleNum(), 0);
    enterAtRest();
    tapOn<CollectionItemSprite>();
    EXPECT_TRUE(showing("10X20", untilShown<CollectionLayer>()));
    backKey();
    ASSERT_TRUE(untilGone<CollectionLayer>());
    tapOn<CollectionItemSprite>();
    auto* popup = untilShown<CollectionLayer>();
    tapOn("SeaCollection_Play_Btn", popup);
    tapOn("SeaCollection_Play_Btn", popup);
    EXPECT_EQ(asked, Names { "level" });
}

TEST_F(Seasons, AFilledStepOpensTheOceanPassAndSoDoesItsIcon)
{
    // The 3 added fill the step and leave 1 for the next, which the icon shows as 1X2 after the
    // popup.
    month::startOceanPass(4)->addTargetAddNum(3);
    enter();
    EXPECT_EQ(sitThrough(), Names { "OceanPassLayer" });
    EXPECT_TRUE(showing("1X2", icon(MainTopItem::OceanPass)));
    tapOn(icon(MainTopItem::OceanPass));
    ASSERT_TRUE(untilShown<OceanPassLayer>());
    backKey();
    EXPECT_TRUE(untilGone<OceanPassLayer>());
}

TEST_F(Seasons, ThePenguinsIconOpensTheBoardWhichSendsThePlayerForMoreDice)
{
    auto* penguin = month::startPenguin();
    // Adding the negative of the present number leaves no dice, so the board has a reason to send
    // the player to a level.
    penguin->addDiceNum(-penguin->getDiceNum());
    penguin->setVideosCount(PenguinVideos);
    enterAtRest();
    tapOn(icon(MainTopItem::Penguin));
    ASSERT_TRUE(untilShown<PenguinLayer>());
    backKey();
    ASSERT_TRUE(untilGone<PenguinLayer>());
    tapOn(icon(MainTopItem::Penguin));
    tapOn("SeaCollection_Play_Btn", untilShown<PenguinLayer>());
    EXPECT_EQ(asked, Names { "level" });
}
