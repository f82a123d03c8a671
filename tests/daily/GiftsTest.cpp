/*
 * The daily gifts are claimed through their buttons: the bonus of the day, the lucky wheel, the
 * lucky cards and the free coins. A shared fixture measures the gold earned since the test began
 * and plays through videos that are missing or closed early. The tests then tap twice, repeat
 * notifications or restart, to show that a reward is paid once, survives the end of the game and
 * doubles only for a watched video.
 */
#include "ads/QVAdController.h"
#include "ads/QVVideoAdCallback.h"
#include "daily/FreeCoinsLayer.h"
#include "daily/bonus/DailyBonusLayer.h"
#include "daily/bonus/DailyBonusTip.h"
#include "daily/cards/LuckyCardLayer.h"
#include "daily/wheel/LuckySpinLayer.h"
#include "daily/wheel/SpinItem.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"
#include "tests/support/Game.h"

using namespace quorvane;
using namespace stage;

namespace {

class Gifts : public Game {
protected:
    int earned() const { return gameUser()->getGoldCoinsNum() - m_gold; }
    bool untilShowing(std::string_view what)
    {
        return until([=, this] { return showing(what); });
    }
    // Presses the button while no video is at hand, and again for one that is closed early. After that it
    // works again, although no other has been loaded.
    void failTwice(std::string_view button)
    {
        video(Video::Missing);
        tapOn(button);
        EXPECT_TRUE(showing("Loading_Btn"));
        // The missing video left the button loading. Preparing one that will be closed early
        // brings the button back.
        video(Video::ClosedEarly);
        QVAdController::prepareVideos();
        ASSERT_TRUE(until([this] { return !showing("Loading_Btn"); }));
        tapOn(button);
        // Set while the video is already running, so that none is loaded behind it. The 1.5
        // seconds let it close unrewarded.
        video(Video::Missing);
        play(1.5);
        // Leaves the next tap with a video that is watched to its end.
        video(Video::Watched);
    }

private:
    // Read when the fixture is made, before a test can earn anything.
    int m_gold = gameUser()->getGoldCoinsNum();
};

class SevenDays : public Gifts {
protected:
    // Days from 8 on are those of the second week.
    DailyBonusLayer* openOn(int day)
    {
        // The count of days begins at 1, so day 14 takes 13 steps.
        for (int i = 1; i < day; ++i)
            gameUser()->addDailyDays();
        // The fish of days 2 and 7 count as claimed when those days have passed.
        gameUser()->setDidClaimDailyD2fish(day > 2);
        gameUser()->setDidClaimDailyD7fish(day > 7);
        return open(DailyBonusLayer::create());
    }
    void closeByOk()
    {
        ASSERT_TRUE(until([this] { return find<DailyBonusLayer>()->canClose(); }));
        tapOn("NewStar_Ok_Btn");
        EXPECT_TRUE(untilGone<DailyBonusLayer>());
    }
};

class Spin : public Gifts {
protected:
    // Of the slice at the top, once the wheel rests.
    int goldUnderThePointer()
    {
        EXPECT_TRUE(untilShowing("LuckyCard_Claim"));
        auto slices = findAll<SpinItem>();
        // The wheel has five kinds of slices. The first five items found stand for them, and any
        // found after those are left out.
        slices.resize(5);
        auto* top = std::ranges::max(slices, {}, [](auto* slice) { return middleOf(slice).y; });
        // The top slice must rest straight under the pointer, not merely be the nearest one.
        EXPECT_NEAR(middleOf(top).x, windowCentre().x, 0.5);
        return top->getBonusNumber();
    }
};

class Cards : public Gifts {
protected:
    void deal()
    {
        open(LuckyCardLayer::create());
        cards = findAll<LuckyCardNode>();
        ASSERT_EQ(cards.size(), 3u);
        // An ad has to be ready before the claim, or its absence later would prove nothing.
        ASSERT_TRUE(until(QVAdController::isInterstitialAdAvailable));
    }
    // Gold from the cards waits here as a pending change. It is not looked for in the purse.
    static int pending() { return gameUser()->getGoldChangeNum(); }

    std::vector<LuckyCardNode*> cards;
};

}

TEST_F(SevenDays, AClaimIsPaidAndSavedOnceBeforeItsCoinsArrive)
{
    openOn(14);
    int shells = gameUser()->getShellCoinsNum();
    // The back key must not close the bonus before it is claimed. The claim button still works
    // after it.
    backKey();
    tapOn("LuckyCard_Claim");
    tapOn("LuckyCard_Claim");
    // Ends the game while the coins are still on their way, so the 500 must have been saved by the
    // first tap.
    restart();
    EXPECT_EQ(earned(), 500);
    EXPECT_EQ(gameUser()->getShellCoinsNum(), shells + 40);
    // After day 14 the count starts over.
    EXPECT_EQ(gameUser()->getDailyDays(), 1);
}

TEST_F(SevenDays, OnlyAWatchedVideoDoublesTheDay)
{
    openOn(14);
    int shells = gameUser()->getShellCoinsNum();
    failTwice("LuckyCard_Rewards");
    EXPECT_EQ(earned(), 0);
    tapOn("LuckyCard_Rewards");
    ASSERT_TRUE(until([this] { return !showing("LuckyCard_Rewards"); }));
    EXPECT_EQ(earned(), 1000) << "in the save that the video brings";
    // A repeated notification must not pay the double again.
    post(kNotificationVideoAdsCompleted);
    closeByOk();
    EXPECT_EQ(earned(), 1000);
    EXPECT_EQ(gameUser()->getShellCoinsNum(), shells + 80);
    EXPECT_EQ(gameUser()->getDailyDays(), 1);
}

TEST_F(SevenDays, AVideoThatAnswersAfterTheClaimPaysTheOtherHalf)
{
    // The video gives no answer of its own. After six seconds the plain claim works again and pays
    // 500, and the late notification then adds the 500 that doubling would have brought.
    sandbox("videoBreaks", "true");
    openOn(14);
    tapOn("LuckyCard_Rewards");
    play(6);
    tapOn("LuckyCard_Claim");
    EXPECT_EQ(earned(), 500);
    post(kNotificationVideoAdsCompleted);
    closeByOk();
    EXPECT_EQ(earned(), 1000);
    EXPECT_EQ(gameUser()->getDailyDays(), 1);
}

TEST_F(SevenDays, AFishDayWithoutAFishPaysItsRewardAndCloses)
{
    // Day 2 with its fish already taken: there is no fish to hand out and no doubling offered,
    // just the 20 shells.
    gameUser()->addDailyDays();
    gameUser()->setDidClaimDailyD2fish(true);
    int shells = gameUser()->getShellCoinsNum();
    open(DailyBonusLayer::create());
    EXPECT_FALSE(showing("LuckyCard_Rewards"));
    tapOn("LuckyCard_Claim");
    EXPECT_TRUE(untilShowing("DailyBonus_TipsD7"));
    closeByOk();
    EXPECT_EQ(gameUser()->getShellCoinsNum(), shells + 20);
    EXPECT_EQ(gameUser()->getDailyDays(), 3);
}

TEST_F(SevenDays, TheSecondAndTheSeventhDayTellWhatTheyBring)
{
    auto* bonus = openOn(1);
    tapOn(bonus->tile(3));
    EXPECT_FALSE(find<DailyBonusTip>());
    tapOn(bonus->tile(2));
    EXPECT_TRUE(showing("DailyBonus_TipsD2"));
    // While a tip is open, a tap on another tile just closes it.
    tapOn(bonus->tile(7));
    EXPECT_TRUE(untilGone<DailyBonusTip>(0.2));
    bonus->removeFromParent();

    bonus = openOn(8);
    tapOn(bonus->tile(7));
    ASSERT_TRUE(find<DailyBonusTip>());
    // In the second week the seventh tile stands for day 14, which pays 500 gold and 40 shells.
    EXPECT_TRUE(showing("500", find<DailyBonusTip>()) && showing("40", find<DailyBonusTip>()));
}

TEST_F(Spin, TheFirstStopIsFreeAndPaysWhatItStopsOn)
{
    // The first stop must work with no video at hand.
    video(Video::Missing);
    // The reference keeps the layer alive after it has left the scene, since its flags are read at
    // the end.
    Ref<LuckySpinLayer> wheel = open(LuckySpinLayer::create());
    tapOn("LuckySpin_Stop_Btn");
    // Neither a second tap nor the back key may disturb a wheel that is slowing down.
    tapOn("LuckySpin_Stop_Btn");
    wheel->onBackKey();
    // Whenever the game is ended.
    int saved = earned();
    int gold = goldUnderThePointer();
    EXPECT_EQ(saved, gold);
    EXPECT_EQ(earned(), gold);
    // Neither the back key nor the button after it may add to what was paid.
    wheel->onBackKey();
    tapOn("LuckyCard_Rewards");
    EXPECT_TRUE(untilGone<LuckySpinLayer>());
    EXPECT_EQ(earned(), gold);
    EXPECT_FALSE(wheel->getDisplayAds() || gameUser()->getLuckySpinFirstTap());
    EXPECT_EQ(gameUser()->getLuckySpinCount(), 1);
}

TEST_F(Spin, LaterStopsCostAVideoAndTheClaimMayDouble)
{
    gameUser()->setLuckySpinFirstTap(false);
    open(LuckySpinLayer::create());
    // A wheel that was not stopped can simply be closed.
    tapOn("CommonResources/close.png");
    ASSERT_TRUE(untilGone<LuckySpinLayer>());

    Ref<LuckySpinLayer> wheel = open(LuckySpinLayer::create());
    failTwice("LuckySpin_Stop_Btn");
    // Neither gold nor a counted spin may come from the two failed videos.
    EXPECT_EQ(earned() + gameUser()->getLuckySpinCount(), 0);
    tapOn("LuckySpin_Stop_Btn");
    ASSERT_TRUE(until([] { return gameUser()->getLuckySpinCount() == 1; }));
    int saved = earned();
    int gold = goldUnderThePointer();
    EXPECT_EQ(saved, gold);
    tapOn("LuckyCard_Rewards");
    // Tapped twice but doubled once: the slice's gold comes a second time, not a third.
    tapOn("LuckyCard_Rewards");
    EXPECT_TRUE(untilGone<LuckySpinLayer>());
    EXPECT_EQ(earned(), 2 * gold);
    EXPECT_TRUE(wheel->getDisplayAds());
    EXPECT_EQ(gameUser()->getLuckySpinCount(), 1);
}

TEST_F(Cards, AClaimRightAfterThePickLosesNothingAndBringsAnAd)
{
    deal();
    int gold = cards[1]->getBonusNum();
    tapOn(cards[1]);
    // The gold is booked at the pick, before the card has turned, so claiming at once cannot lose
    // it.
    EXPECT_EQ(pending(), gold);
    tapOn("LuckyCard_Claim");
    EXPECT_FALSE(QVAdController::isInterstitialAdAvailable());
    EXPECT_TRUE(untilGone<LuckyCardLayer>());
    EXPECT_EQ(pending(), gold);
    EXPECT_EQ(gameUser()->getLuckyCardRemainBonusNum(), 2);
}

TEST_F(Cards, VideosOpenAnotherCardAndDoubleTheOpenOnes)
{
    deal();
    int both = cards[0]->getBonusNum() + cards[2]->getBonusNum();
    tapOn(cards[0]);
    play(1);
    // The first card was free. Two failed videos must neither double it nor keep the next card
    // from opening.
    failTwice("LuckyCard_Rewards");
    tapOn(cards[2]);
    ASSERT_TRUE(until([this] { return cards[2]->getDidOpen(); }));
    EXPECT_EQ(pending(), both);
    video(Video::Watched);
    // Tapping an open card again changes nothing: the sum below is still twice the two cards.
    tapOn(cards[0]);
    tapOn("LuckyCard_Rewards");
    EXPECT_TRUE(untilGone<LuckyCardLayer>());
    EXPECT_EQ(pending(), 2 * both);
    // Two open cards use up one round, just as one card does.
    EXPECT_EQ(gameUser()->getLuckyCardRemainBonusNum(), 2);
}

TEST_F(Gifts, FreeCoinsArePaidOnceForAWatchedVideo)
{
    auto* coins = open(FreeCoinsLayer::create());
    failTwice("FreeCoins_Watch_Btn");
    EXPECT_EQ(earned(), 0);
    tapOn("FreeCoins_Watch_Btn");
    ASSERT_TRUE(until([this] { return earned() > 0; }));
    // The reward was paid already, so a second notification must leave it at 150.
    post(kNotificationVideoAdsCompleted);
    coins->onBackKey();
    EXPECT_FALSE(coins->isMoving());
    EXPECT_TRUE(untilGone<FreeCoinsLayer>());
    EXPECT_EQ(earned(), 150);
}
