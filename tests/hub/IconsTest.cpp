/*
 * Puts pending amounts and changed statuses into the events' data and checks how the hub's top bar
 * shows them. The fixture loads a saved player and enters once until the bars work, so the tests
 * start from a hub at rest. Counting then begins with a new entry, or with a direct call on the
 * collection's bar where a recording delegate takes the hub's place. What is checked is the text
 * and dots on the icons, the events' data, and whether the bars unlock.
 */
#include "data/events/CollectionData.h"
#include "data/events/FrogData.h"
#include "data/events/MapEventsData.h"
#include "data/events/OceanPassData.h"
#include "data/events/PenguinData.h"
#include "data/events/SeaMonsterData.h"
#include "tests/hub/OnHub.h"

#include "stage/base/Clock.h"

using namespace stage;
using enum MainTopItem;

namespace {

// A player of a week, with the collection, the Ocean Pass, the Sea Monster and a map event running.
class Icons : public OnHub {
protected:
    void SetUp() override
    {
        OnHub::SetUp();
        playAs("week");
        skipGuides();
        enterAtRest();
        // The tests use these icons without a null check, so a save that lacks one stops here.
        ASSERT_TRUE(
            hub->topBar()->collection() && icon(OceanPass) && icon(SeaMonster) && icon(MapEventsShop) && icon(Frog));
    }
    static CollectionData* collection() { return collectionData(); }
    static OceanPassData* oceanPass() { return oceanPassData(); }
    bool hasDot(MainTopItem item) const { return showing("CommonResources/redPoint.png", icon(item)); }
};

// Records the calls and starts nothing, so the test itself decides when the reward counts as
// taken.
struct Listener : CollectionItemDelegate {
    void collectionItemDelegate_showBonusLayer(CollectionBonusType, int amount, Point, int) override
    {
        rewards.push_back(amount);
    }
    void collectionItemDelegate_updateDone() override { ++counted; }
    void collectionItemDelegate_ColelctionCompleted() override { completed = true; }
    std::vector<int> rewards;
    int counted = 0;
    bool completed = false;
};

}

TEST_F(Icons, CountWhatALevelHasPaidOneAfterTheOther)
{
    int items = collection()->getDisplayNum(), cakes = oceanPass()->getTempDisplayNum();
    collection()->addTargetAddNum(6);
    collection()->setCollectionMultipleNum(3);
    oceanPass()->addTargetAddNum(1);
    seaMonsterData()->addTempBombNum(15);
    mapEventsData()->addTempCrystalNum(5);
    enter();
    // The collection shows two amounts: 6 pending at a multiple of 3 come first as A2, which is 6
    // / 3, then as A6. Waiting for one text after the other also checks their order.
    for (const char* amount : { "A2", "A6", "A1", "A15", "A5" }) {
        ASSERT_TRUE(until([&] { return showing(amount, hub->topBar()); }, 5)) << amount;
        EXPECT_FALSE(barsWork());
    }
    sitThrough();
    // The total grows by 6 and not by 18, as the pending number already contains the multiple.
    EXPECT_TRUE(showing(format("%dX%d", items + 6, collection()->getTargetNum()), hub->topBar()->collection()));
    EXPECT_TRUE(showing(format("%dX%d", cakes + 1, oceanPass()->getTargetNum()), icon(OceanPass)));
    EXPECT_EQ(collection()->getCollectionMultipleNum(), 1);

    EXPECT_TRUE(hasDot(MapEventsShop));
    tapOn(icon(MapEventsShop));
    EXPECT_FALSE(hasDot(MapEventsShop));
}

TEST_F(Icons, FullStepsDoNotLockTheHub)
{
    // Overfills both steps in one entry, so sitThrough() has to get past the rewards of two
    // events.
    collection()->addTargetAddNum(collection()->getTargetNum() + 3);
    oceanPass()->addTargetAddNum(oceanPass()->getTargetNum() + 1);
    enter();
    sitThrough();
    EXPECT_TRUE(barsWork());
}

TEST_F(Icons, AFullStepOfTheCollectionIsPaidOnceAndWhatIsLeftOverCountsForTheNext)
{
    Listener listener;
    auto* bar = hub->topBar()->collection();
    bar->setDelegate(&listener);
    int step = collection()->getCollectionStepIndex(), reward = collection()->getBonusNum();
    // With 4 of 10 shown, this would add 10 - 4 + 3 = 9: the step is filled and 3 are left over.
    collection()->addTargetAddNum(collection()->getTargetNum() - collection()->getDisplayNum() + 3);
    bar->startCollectionAction();
    // The second call comes while the first still runs and must not offer the reward again.
    bar->startCollectionAction();
    play(5);
    EXPECT_EQ(listener.rewards, std::vector { reward });
    EXPECT_FALSE(bar->checkStartCollectionAction());

    // The game is left before the reward is taken: next time it is offered at once.
    bar->removeFromParent();
    // A new bar starts without the old one's state, so the repeated offer has to come from the
    // event's data.
    bar = CollectionItemSprite::create(nullptr);
    hub->addChild(bar);
    bar->setDelegate(&listener);
    bar->startCollectionAction();
    EXPECT_EQ(listener.rewards.size(), 2u);

    bar->showNewBonusIconSprite();
    play(4);
    EXPECT_EQ(collection()->getCollectionStepIndex(), step + 1);
    EXPECT_TRUE(showing(format("3X%d", collection()->getTargetNum()), bar));
    EXPECT_EQ(listener.counted, 1);

    // Relies on a call moving on by one step however little is collected, until the last step ends
    // the Running status.
    while (collection()->getCollectionStatus() == CollectionStatus::Running)
        bar->showNewBonusIconSprite();
    EXPECT_TRUE(listener.completed && collection()->getForceOver());
    EXPECT_EQ(collection()->getCollectionStatus(), CollectionStatus::Waiting);
    // The delegate lives on this function's stack, so the bar has to leave the hub before the
    // function returns.
    bar->removeFromParent();
}

TEST_F(Icons, ThePenguinsDiceAreThePlayersAsSoonAsTheySetOff)
{
    oceanPass()->setOceanPassStatus(OceanPassStatus::Ended);
    enterAtRest();
    auto* penguin = penguinData();
    int dice = penguin->getDiceNum();
    penguin->addTempDiceAddNum(2);
    enter();
    // The dice count after a single frame; the same check after sitThrough() shows that they are
    // not added twice.
    EXPECT_EQ(penguin->getDiceNum(), dice + 2);
    sitThrough();
    EXPECT_EQ(penguin->getDiceNum(), dice + 2);
    EXPECT_TRUE(hasDot(Penguin));
}

TEST_F(Icons, TheFrogCountsDownToItsNextVideo)
{
    auto* frog = frogData();
    frog->setNextLevel(5);
    frog->setLastLevel(5);
    frog->setNextVideoCoolTime();
    frog->setFrogCellStatus(FrogCellStatus::WaitingForVideo);
    hub->topBar()->refreshTreasureFrogView();
    play(1);
    EXPECT_FALSE(hasDot(Frog) || showing("TreasureFrog_Claim_Btn", icon(Frog)));
    // The cool time is a moment on the wall clock, so the difference is what is left to wait.
    pass(frog->getVideoCoolTime() - wallTime());
    play(1.1);
    EXPECT_EQ(frog->getFrogCellStatus(), FrogCellStatus::VideoAvailable);
    EXPECT_TRUE(hasDot(Frog) && showing("TreasureFrog_Claim_Btn", icon(Frog)));
}

TEST_F(Icons, GoWhenTheirTimeIsUp)
{
    pass(30 * 24 * 60 * 60);
    play(2.1);
    EXPECT_FALSE(icon(Frog) || icon(MapEventsShop));
    // These two stay in place and are merely hidden, while the frog and the shop lose their icons
    // altogether.
    EXPECT_FALSE(icon(OceanPass)->isVisible() || hub->topBar()->collection()->isVisible());
    EXPECT_EQ(seaMonsterData()->getSeaMonsterStatus(), SeaMonsterStatus::Defeated);
    EXPECT_EQ(penguinData()->getPenguinStatus(), PenguinStatus::ForcedStart);
    EXPECT_TRUE(barsWork());
}

TEST_F(Icons, AnEventThatEndsWhileItsCrystalsFlyDoesNotLockTheHub)
{
    mapEventsData()->addTempCrystalNum(5);
    gameUser()->addGoldChangeNum(10);
    enter();
    ASSERT_TRUE(until([this] { return icon(MapEventsShop)->isCollecting(); }));
    // Closing the event now removes the icon in the middle of its collecting. sitThrough() reports
    // a failure by itself if the bars stay locked.
    mapEventsData()->setMapEventsStatus(MapEventsStatus::Closed);
    hub->topBar()->refreshMapEventsView();
    ASSERT_FALSE(icon(MapEventsShop));
    sitThrough();
}
