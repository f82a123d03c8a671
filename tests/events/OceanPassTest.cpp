/*
 * Plays the ocean pass through its real screen: a test puts the pass at a step, adds cakes, opens
 * the layer, and compares labels, buttons and the prizes gained since the fixture was built. Added
 * cakes stay pending until an opened layer counts them into the bar, so they have to be added
 * before the opening. The helpers share the layer pointer, which has to be set before settle() is
 * called and is stale once the layer has closed or the game has restarted.
 */
#include "ads/QVVideoAdCallback.h"
#include "data/SaveNow.h"
#include "events/oceanpass/OceanPassHelpLayer.h"
#include "events/oceanpass/OceanPassLayer.h"
#include "events/oceanpass/OceanPassRules.h"
#include "events/oceanpass/OceanPassUnlockLayer.h"
#include "kit/counters/GoldSprite.h"
#include "stage/base/Notifications.h"
#include "tests/events/Purse.h"
#include "tools/month/Seasons.h"

using namespace quorvane;
using namespace stage;

namespace {

class OceanPass : public Purse {
protected:
    static OceanPassData* track() { return oceanPassData(); }
    static OceanPassItemData* card(int id) { return track()->getOceanPassItemData(id); }

    void openAtRest()
    {
        layer = open(OceanPassLayer::create());
        settle();
    }
    // Plays one frame before asking, so that a lock taken in the layer's first frame is not
    // missed, then waits for the counting to end.
    void settle()
    {
        frame();
        EXPECT_TRUE(until([this] { return layer->canClose(); }, 30)) << "it stays locked";
    }
    void close()
    {
        tapOn("CommonResources/closeRed.png");
        EXPECT_TRUE(untilGone<OceanPassLayer>());
    }
    OceanPassCellNode* row(int id) const
    {
        for (auto* cell : findAll<OceanPassCellNode>()) {
            if (cell->getOceanPassItemID() == id)
                return cell;
        }
        ADD_FAILURE() << "row " << id << " is out of view";
        return nullptr;
    }
    // Both cards of a row carry a button of the same name, so they are told apart by order alone:
    // the gold card is found first, the free one last.
    Node* goldButton(int id) const { return showing("LuckyCard_Claim", findAll<OceanPassCard>(row(id)).front()); }
    Node* freeButton(int id) const { return showing("LuckyCard_Claim", findAll<OceanPassCard>(row(id)).back()); }

    OceanPassLayer* layer = nullptr;
};

}

TEST_F(OceanPass, IsPlayedFromItsFirstViewToTheLastCardAndPaysEverythingOnce)
{
    month::startOceanPass();
    track()->setDidDisplayAllBonus(false);
    track()->setDidDisplayHelp(false);
    track()->addTargetAddNum(1);
    layer = open(OceanPassLayer::create());
    EXPECT_TRUE(row(31));
    layer->onBackKey();
    ASSERT_TRUE(untilShown<OceanPassHelpLayer>());
    // The help came up before the counting, so the one pending cake must still be pending here.
    EXPECT_EQ(track()->getTargetAddNum(), 1) << "cakes wait for the next opening";
    layer->onBackKey();
    ASSERT_TRUE(untilGone<OceanPassHelpLayer>());
    close();

    Prize all;
    for (int id = 1; id <= 31; ++id) {
        SCOPED_TRACE(id);
        // The call adds, so the difference is passed: whatever was pending, exactly the number
        // that fills the current step is pending afterwards.
        track()->addTargetAddNum(track()->getTargetNum() - track()->getTargetAddNum());
        openAtRest();
        video(Video::Watched);
        tapOn(goldButton(id));
        ASSERT_TRUE(until([&] { return card(id)->getDidClaimGoldCardBonus(); }));
        settle();
        // On row 31 just the gold button is tapped, although freePrize() of that card still goes
        // into the sum below.
        if (id < 31)
            tapOn(freeButton(id));
        close();
        all = all + freePrize(card(id)) + goldCardPrize(card(id));
        // The sum runs over all rounds, so a card that is paid again on a later opening is noticed
        // in that round.
        ASSERT_EQ(gained(), all);
    }
    leaveAndBeEnded();
    EXPECT_EQ(gained(), (Prize { .gold = 22600, .shells = 461 }));
    EXPECT_FALSE(gameUser()->checkOceanPassEnable());
    EXPECT_EQ(penguinData()->getPenguinStatus(), PenguinStatus::ForcedStart);
}

TEST_F(OceanPass, TheBarShowsJustTheCakesThatWereWon)
{
    month::startOceanPass(6)->addTargetAddNum(2);
    openAtRest();
    EXPECT_TRUE(showing("2X3"));
    EXPECT_FALSE(card(6)->getDidCompletedTarget());
    close();

    // Step 6 stands at 2 of 3: one cake fills it, three fill step 7, and two remain, which gives 2
    // of 3 on step 8.
    track()->addTargetAddNum(1 + 3 + 2);
    openAtRest();
    EXPECT_EQ(track()->getCurOceanPassItemID(), 8);
    EXPECT_TRUE(showing("2X3") && freeButton(7) && goldButton(7));
    EXPECT_FALSE(freeButton(8) || goldButton(8));
}

TEST_F(OceanPass, NoCakeIsLostOrCountedTwiceWheneverTheGameIsEnded)
{
    // The moments are spread over the counting of seven cakes. Each round starts at step 6 again:
    // three fill it, three fill step 7 and one is left, so the bar must read 1 of 3 on step 8
    // wherever the cut fell.
    for (double seconds : { 0.3, 1.05, 1.3, 2.0, 2.52, 2.9 }) {
        SCOPED_TRACE(seconds);
        month::startOceanPass(6)->addTargetAddNum(3 + 3 + 1);
        markChanged();
        open(OceanPassLayer::create());
        play(seconds);
        leaveAndBeEnded();
        // The layer from before the restart is gone, and this sets the pointer that close() and
        // settle() need.
        openAtRest();
        EXPECT_EQ(track()->getCurOceanPassItemID(), 8);
        EXPECT_TRUE(showing("1X3") && card(6)->getDidCompletedTarget() && freeButton(7));
        close();
    }

    // Just enough, and ended as the step is full.
    month::startOceanPass(6)->addTargetAddNum(3);
    markChanged();
    open(OceanPassLayer::create());
    // Stops at the edge case: the bar shows 3 of 3 but the pass may not have moved on. The next
    // opening must finish the step and start the following one at 0.
    ASSERT_TRUE(until([] { return track()->getDisplayNum() == 3; }));
    leaveAndBeEnded();
    openAtRest();
    EXPECT_TRUE(showing("0X3") && freeButton(6));
}

TEST_F(OceanPass, TheLastStepOpensTheLastCardAlsoOnATallScreen)
{
    useScreen({ 1080, 2340 }, 80);
    month::startOceanPass(30)->addTargetAddNum(9);
    openAtRest();
    // The list must have scrolled right to its end, and the buttons of rows 30 and 31 must both be
    // found there.
    EXPECT_EQ(find<QVScrollLayer>()->getContentOffset().y, 0);
    EXPECT_TRUE(showing("5X5") && goldButton(31) && freeButton(30));
}

TEST_F(OceanPass, AWatchedVideoIsPaidAlthoughAnotherIsCachedAndThePlayerTriesToLeave)
{
    month::startOceanPass(3);
    video(Video::Watched);
    openAtRest();
    tapOn(goldButton(2));
    // From here the video is watched but not yet paid. The notification, the close button, the
    // free button and the back key all fall into this gap, and none may drop the payment or add to
    // it.
    ASSERT_TRUE(until([this] { return find<VideoOffer>(row(2))->isWatched(); }));
    post(kNotificationVideoAdsDidCache);
    tapOn("CommonResources/closeRed.png");
    tapOn(freeButton(2));
    layer->onBackKey();
    play(2);
    EXPECT_TRUE(find<OceanPassLayer>());
    EXPECT_EQ(gained(), goldCardPrize(card(2)));
}

TEST_F(OceanPass, AVideoThatIsMissingOrClosedEarlyPaysNothingAndTheButtonComesBack)
{
    month::startOceanPass(3);
    video(Video::Missing);
    openAtRest();
    tapOn(goldButton(2));
    EXPECT_TRUE(showing("Loading_Btn", row(2)));
    video(Video::ClosedEarly);
    // The notification turns the loading sign back into a claim button, without which the next tap
    // would have nothing to hit.
    post(kNotificationVideoAdsDidCache);
    tapOn(goldButton(2));
    play(2);
    EXPECT_TRUE(goldButton(2));
    EXPECT_EQ(gained(), Prize {});
    close();
}

TEST_F(OceanPass, ACachedVideoDoesNotLetAFingerStrandTheAnimation)
{
    month::startOceanPass(12)->addTargetAddNum(3);
    layer = open(OceanPassLayer::create());
    // The layer is opened without settling, so the drags and notifications meet the running
    // animation. If a finger could stop it halfway, settle() would run out of time.
    for (int i = 0; i < 20; ++i) {
        post(kNotificationVideoAdsDidCache);
        drag({ 240, 200 }, { 240, 260 }, 0.2);
    }
    settle();
}

TEST_F(OceanPass, TheCountersHearOfARewardThatIsStillRisingWhenItCloses)
{
    month::startOceanPass(3);
    auto* gold = GoldSprite::create(GoldSpFrom::Hub);
    scene->addChild(gold);
    openAtRest();
    tapOn(freeButton(2));
    // No settle() comes between the tap and this, so the layer closes while the reward is still on
    // its way to the counter.
    close();
    EXPECT_EQ(gained(), freePrize(card(2)));
    EXPECT_EQ(gold->number()->getString(), std::to_string(gameUser()->getGoldCoinsNum()));
}

TEST_F(OceanPass, ItsAnnouncementCountsDown)
{
    month::startOceanPass();
    track()->setOceanPassCoolTime();
    // Of the seven days 3725.9 seconds are left, a little over 1 hour, 2 minutes and 5 seconds.
    // The label must therefore count down by itself to 01, 02 and 03, which is 3723 seconds,
    // before the wait of 4 runs out.
    pass(7 * 86400 - 3725.9);
    open(OceanPassUnlockLayer::create());
    EXPECT_TRUE(until([this] { return showing("01X02X03"); }, 4));
    tapOn("NewStar_Ok_Btn");
    EXPECT_TRUE(untilGone<OceanPassUnlockLayer>());
}
