/*
 * Lives through the offers that return each day: the bonus, the challenge's calendar and the lucky
 * cards. Time moves with pass(), so a test can go through weeks, and the gold, the shells and the
 * stored fish are compared with what was read at its start. A claim has to survive a restart, and
 * an offer that is used up must be gone until its next turn.
 */
#include "aquarium/unlocks/EventsFishUnlockLayer.h"
#include "daily/bonus/DailyBonusLayer.h"
#include "daily/cards/LuckyCardLayer.h"
#include "daily/challenge/DailyChallengeHelpLayer.h"
#include "daily/challenge/DailyChallengeLayer.h"
#include "data/Days.h"
#include "data/tutorial/GuideMark.h"
#include "hub/top/MainTopVideoCardItem.h"
#include "tests/hub/OnHub.h"

using namespace stage;

namespace {

class Daily : public OnHub {
protected:
    Daily() { beQuietPlayer(); }

    void arriveForBonus()
    {
        // Enough games for the bonus to come at the entry.
        gameUser()->setPlayGameCount(4);
        enter();
        ASSERT_TRUE(untilShown<DailyBonusLayer>());
    }
    void claimCoins()
    {
        tapOn("LuckyCard_Claim");
        play(2);
        tapOn("NewStar_Ok_Btn");
    }
};

}

TEST_F(Daily, SevenDaysInARowBringBothFishAndAMissedDayThenBeginsAnew)
{
    int gold = gameUser()->getGoldCoinsNum(), shells = gameUser()->getShellCoinsNum();
    for (int day = 1; day <= 7; ++day) {
        arriveForBonus();
        // The back key must not cost him the bonus: the claim below still has to find its button.
        backKey();
        if (isFishDay(day)) {
            FishID fish = dailyFish(day);
            tapOn("LuckyCard_Claim");
            ASSERT_TRUE(untilShown<EventsFishUnlockLayer>());
            // He leaves while the fish is being presented, so it must have been saved before its
            // popup is closed.
            restart();
            EXPECT_EQ(gameUser()->getFishDataInAllFishForID(fish)->getSavedNum(), 1) << "day " << day;
            hub = nullptr;
        } else {
            claimCoins();
            ASSERT_TRUE(until([this] { return barsWork(); })) << "day " << day;
        }
        // A claimed day cannot be claimed again before the clock moves on.
        EXPECT_FALSE(gameUser()->checkDailyBonusForDaysEnable());
        // In the first week a missed day costs nothing.
        pass(day == 3 ? 3 * Day : Day);
    }
    EXPECT_NE(gameUser()->getDailyD2FishID(), gameUser()->getDailyD7FishID());
    // Two of the seven days bring fish, so these 1500 are the sum of the five others.
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), gold + 1500);
    EXPECT_EQ(gameUser()->getShellCoinsNum(), shells);

    arriveForBonus();
    claimCoins();
    // One day is left out. In the second week that puts him back on the first tile, where he would
    // otherwise be on the second.
    pass(2 * Day);
    arriveForBonus();
    EXPECT_EQ(find<DailyBonusLayer>()->tile(1)->getDailyBonusStatus(), DailyBonusStatus::Today);
}

TEST_F(Daily, TheCalendarsTabOffersItsHelpOnceAndStartsADay)
{
    guideMark()->setDidGuideDailyChHelp(false);
    enterAtRest();
    tapTab(MainBottomItemType::DailyChallenge);
    ASSERT_TRUE(untilShown<DailyChallengeHelpLayer>());
    backKey();
    ASSERT_TRUE(untilGone<DailyChallengeHelpLayer>());
    tapTab(MainBottomItemType::Play);
    EXPECT_FALSE(find<DailyChallengeLayer>());

    // At the second visit the help stays away by itself, and comes only from its button.
    tapTab(MainBottomItemType::DailyChallenge);
    EXPECT_FALSE(find<DailyChallengeHelpLayer>());
    tapOn("DailyChallengeLayer/help.png");
    ASSERT_TRUE(untilShown<DailyChallengeHelpLayer>());
    tapOn("CommonResources/close.png");
    ASSERT_TRUE(untilGone<DailyChallengeHelpLayer>());
    tapOn("DailyCh_Play_Btn", find<DailyChallengeLayer>());
    EXPECT_EQ(asked, Names { "challenge" });
}

TEST_F(Daily, ThreeLuckyCardsADayReachTheCounter)
{
    enterAtRest();
    int gold = gameUser()->getGoldCoinsNum();
    for (int pick = 0; pick < 3; ++pick) {
        tapOn<MainTopVideoCardItem>();
        ASSERT_TRUE(untilShown<LuckyCardLayer>());
        // Read before the tap, while the card is still there. The four seconds below let the gold
        // reach the counter.
        gold += find<LuckyCardNode>()->getBonusNum();
        tapOn<LuckyCardNode>();
        tapOn("LuckyCard_Claim");
        play(4);
        EXPECT_EQ(gameUser()->getGoldCoinsNum(), gold);
    }
    // The third card was the day's last, so its button has gone.
    EXPECT_FALSE(find<MainTopVideoCardItem>());
}
