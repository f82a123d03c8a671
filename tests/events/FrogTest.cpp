/*
 * Plays the frog's ladder, where one cell after another is paid by a video, or the remaining ones
 * together by a bought pack. The fixture notes gold and shells at the start, and the tests compare
 * the gain since then with the ticked cells and the saved state. Several tests interrupt the way
 * from video to payment by the back key, a restart or a late answer, because a cell must be paid
 * exactly once however it ends.
 */
#include "ads/QVVideoAdCallback.h"
#include "events/frog/FrogLayer.h"
#include "kit/counters/GoldSprite.h"
#include "kit/counters/ShellCoinsSprite.h"
#include "shop/IAPCallback.h"
#include "stage/base/Clock.h"
#include "stage/base/Notifications.h"
#include "tests/support/Game.h"

using namespace stage;

namespace {

struct Frog : Game {
    void SetUp() override
    {
        Game::SetUp();
        // The day is reset before the purse is read, so won() counts from a fresh ladder.
        frog()->checkResetAllData(6);
        gold = gameUser()->getGoldCoinsNum();
        shells = gameUser()->getShellCoinsNum();
    }
    static FrogData* frog() { return frogData(); }
    // Puts the player on a cell directly. The cells below are not paid on the way and do not
    // appear in won().
    FrogLayer* enterAt(int cell)
    {
        frog()->setFrogStatus(FrogStatus::Opened);
        frog()->setNextLevel(cell);
        return open(FrogLayer::create());
    }
    void tapRewardsAway()
    {
        tapOn(untilShown<BonusLayer>());
        EXPECT_TRUE(untilGone<BonusLayer>());
    }
    bool isTicked(int cell) const { return find<FrogLadder>()->getFrogCellForIndex(cell)->getDidClaim(); }
    // Between the pond and the buttons.
    bool isInView(int cell) const
    {
        // The rung has to be visible and its middle more than 200 units above the bottom and more
        // than 260 below the top.
        auto* rung = find<FrogLadder>()->getFrogCellForIndex(cell);
        float y = middleOf(rung).y;
        return rung->isVisible() && y > 200 && y < scene->getContentSize().height - 260;
    }
    std::pair<int, int> won() const
    {
        return { gameUser()->getGoldCoinsNum() - gold, gameUser()->getShellCoinsNum() - shells };
    }

    int gold = 0, shells = 0;
};

TEST_F(Frog, AWholeDayOfVideosPaysEveryCellOnce)
{
    video(Video::Watched);
    auto* popup = open(FrogLayer::create());
    EXPECT_EQ(frog()->getFrogStatus(), FrogStatus::Opened);
    for (int cell = 0; cell <= TopFrogCell; ++cell) {
        SCOPED_TRACE(cell);
        ASSERT_TRUE(until([this] { return showing("TreasureFrog_Claim_Btn") && VideoOffer::isAvailable(); }, 3));
        EXPECT_TRUE(isInView(cell));
        EXPECT_FALSE(isTicked(cell));
        tapOn("TreasureFrog_Claim_Btn");
        tapRewardsAway();
        // The popup cannot be closed while the step to the next cell is under way, so this marks
        // the moment when the tick can be checked.
        ASSERT_TRUE(until([=] { return popup->canClose(); }));
        EXPECT_TRUE(isTicked(cell));
        EXPECT_FALSE(showing("TreasureFrog_Claim_Btn"));
        // Lets five minutes pass, after which the next round waits for the claim button to come
        // back.
        pass(300);
    }
    EXPECT_EQ(won(), std::pair(1470, 14));
    EXPECT_EQ(frog()->getFrogStatus(), FrogStatus::Completed);
    EXPECT_FALSE(showing("FrogLayer/greenBtn.png"));
    tapOn("CommonResources/closeRed.png");
    EXPECT_TRUE(untilGone<FrogLayer>());
    ASSERT_TRUE(IAPCallback::payOnce("driftwell.pkg.treasurefrog", "late"));
    // A pack that arrives when the ladder is already finished pays the full amount once more,
    // which doubles both numbers.
    EXPECT_EQ(won(), std::pair(2 * 1470, 2 * 14));
}

TEST_F(Frog, NoSaveHoldsTheNextCellWithoutThePayment)
{
    video(Video::Watched);
    auto* popup = enterAt(1);
    tapOn("TreasureFrog_Claim_Btn");
    // Stops between the end of the video and the payment. The saved level still names cell 1 here,
    // and the back key is refused.
    ASSERT_TRUE(until([] { return frog()->getFrogCellStatus() == FrogCellStatus::VideoWatched; }));
    popup->onBackKey();
    EXPECT_FALSE(popup->getIsDismissing());
    EXPECT_EQ(frog()->getNextLevel(), 1);
    ASSERT_TRUE(until([this] { return find<BonusLayer>(); }));
    // Restarts while the rewards are still on the screen. The 120 gold and the tick on cell 1 must
    // both be there afterwards, so they have to be saved together.
    restart();
    EXPECT_EQ(won(), std::pair(120, 0));
    open(FrogLayer::create());
    EXPECT_TRUE(isTicked(1) && !isTicked(2));
    EXPECT_FALSE(showing("TreasureFrog_Claim_Btn"));
}

TEST_F(Frog, AVideoThatIsMissingOrClosedEarlyPaysNothingAndTheButtonReturns)
{
    video(Video::Missing);
    auto* popup = enterAt(0);
    tapOn("TreasureFrog_Claim_Btn");
    EXPECT_TRUE(showing("Loading_Btn"));
    // The button returns after the loading sign. The video it then starts is closed early, which
    // pays nothing but leaves the button usable.
    video(Video::ClosedEarly);
    ASSERT_TRUE(until([this] { return showing("TreasureFrog_Claim_Btn"); }));
    tapOn("TreasureFrog_Claim_Btn");
    play(2);
    EXPECT_EQ(won(), std::pair(0, 0));
    EXPECT_TRUE(popup->canClose() && showing("TreasureFrog_Claim_Btn"));
}

TEST_F(Frog, AVideoThatAnswersWhileTheLadderLeavesReachesTheCounters)
{
    video(Video::Watched);
    auto* popup = enterAt(1);
    auto* counter = GoldSprite::create(GoldSpFrom::Hub);
    scene->addChild(counter);
    tapOn("TreasureFrog_Claim_Btn");
    // The phone says nothing until it is late.
    for (int frames = 0; frames < 5 * 60; ++frames)
        Running::frame();
    // After five seconds without an answer the popup may be left, although the video has not
    // reported back.
    popup->onBackKey();
    ASSERT_TRUE(popup->getIsDismissing());
    // The answer is posted by hand while the popup is leaving. No rewards popup opens any more,
    // but the gold is paid and the counter follows.
    post(quorvane::kNotificationVideoAdsCompleted);
    EXPECT_FALSE(find<BonusLayer>());
    EXPECT_TRUE(untilGone<FrogLayer>());
    EXPECT_EQ(won(), std::pair(120, 0));
    EXPECT_EQ(counter->number()->getString(), std::to_string(gameUser()->getGoldCoinsNum()));
}

TEST_F(Frog, APackThatComesWithoutTheLadderReachesTheCounters)
{
    auto* goldCounter = GoldSprite::create(GoldSpFrom::Hub);
    auto* shellCounter = ShellCoinsSprite::create();
    scene->addChild(goldCounter);
    scene->addChild(shellCounter);
    // Nobody has the ladder open, so the payment itself has to bring the two counters up to date.
    ASSERT_TRUE(IAPCallback::payOnce("driftwell.pkg.treasurefrog", "late"));
    EXPECT_EQ(won(), std::pair(1470, 14));
    EXPECT_EQ(goldCounter->number()->getString(), std::to_string(gameUser()->getGoldCoinsNum()));
    EXPECT_EQ(shellCounter->number()->getString(), std::to_string(gameUser()->getShellCoinsNum()));
}

TEST_F(Frog, ThePackPaysTheRestAndThePopupLeaves)
{
    purchase(Purchase::Granted);
    enterAt(8);
    tapOn("FrogLayer/greenBtn.png");
    tapRewardsAway();
    EXPECT_TRUE(isTicked(8) && isTicked(TopFrogCell));
    EXPECT_TRUE(untilGone<FrogLayer>());
    restart();
    // From cell 8 on, the pack pays 350 gold and 9 shells. The other 1120 gold and 5 shells of the
    // whole ladder belong to the cells below.
    EXPECT_EQ(won(), std::pair(350, 9));
    EXPECT_EQ(frog()->getFrogStatus(), FrogStatus::Completed);
}

TEST_F(Frog, AVideoPaysNoCellThatThePackHasPaid)
{
    // Marks the cells as paid without touching the purse, so a video that ends afterwards finds
    // nothing left to pay.
    frog()->getAllBonus();
    EXPECT_FALSE(payFrogCell());
    EXPECT_EQ(won(), std::pair(0, 0));
}

TEST_F(Frog, MidnightDuringTheDiveEndsTheDayAndStillUnlocks)
{
    // Moves the clock to one and a half seconds before the day ends, so that midnight falls into
    // the opening of the popup.
    pass(frog()->getFrogCoolTime() - wallTime() - 1.5);
    auto* popup = open(FrogLayer::create());
    EXPECT_EQ(frog()->getFrogStatus(), FrogStatus::Completed);
    EXPECT_FALSE(showing("TreasureFrog_Claim_Btn"));
    popup->onBackKey();
    // The popup must still let go when the day ends under it, or the player could not leave.
    EXPECT_TRUE(untilGone<FrogLayer>());
}

}
