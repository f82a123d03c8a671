/*
 * Plays a daily challenge from the hub's calendar to its crown, and opens the two layers that a
 * video on the table leads to. The challenge sets the clock and the player's progress before the
 * launch, picks a day, lets days pass while the level is open and then wins by touches. What
 * counts throughout is the day that was picked, not the day of the win. The video test calls the
 * table's delegate directly.
 */
#include "ads/QVAdController.h"
#include "cardgame/GameVideoSprite.h"
#include "daily/FreeCoinsLayer.h"
#include "daily/challenge/DailyChallengeLayer.h"
#include "daily/wheel/LuckySpinLayer.h"
#include "data/minigames/MiniGameData.h"
#include "hub/MainMenuLayer.h"
#include "shell/level/GameOverLayer.h"
#include "stage/base/Clock.h"
#include "tests/shell/OnLevel.h"
#include "tests/support/Winning.h"

using namespace quorvane;
using namespace stage;

namespace {

struct Challenge {
    const char* name;
    CalendarDate picked;
    // Days that pass between the pick and the win.
    int late;
    CalendarDate today;
    // Levels won before. From the fifteenth on, a first try pays shells too.
    int wins;
    // Added to the 50 that every case expects. With 13 wins before, this one is the fourteenth and
    // adds none; with 14 it is the fifteenth and adds 2.
    int shells;
};
void PrintTo(const Challenge& challenge, std::ostream* out) { *out << challenge.name; }

class DailyChallenge : public Game, public testing::WithParamInterface<Challenge> {
protected:
    // With the daily challenge open to him, and a hub that has nothing to tell.
    void launchQuietly()
    {
        // All of this comes before the launch, so that the hub finds nothing left to guide or to
        // announce when it opens.
        auto* marks = guideMark();
        for (auto done : { &GuideMark::setDidGuideWelcome, &GuideMark::setDidGuideHowToPlay,
                 &GuideMark::setDidGuideBuyFish, &GuideMark::setDidGuideHomePlayGame,
                 &GuideMark::setDidGuideStartMiniGame, &GuideMark::setDidGuideDailyChHelp })
            (marks->*done)(true);
        gameUser()->getFishDataInAllFishForID(1)->setFishStatus(FishStatus::Listed);
        miniGameData()->miniLevelSuccess();
        gameUser()->setPlayGameCount(GamesForDailyChallenge);
        launch();
        ASSERT_TRUE(until([this] { return gameUser()->getFishTouchEnable() && !find<MainMenuLayer>()->getDidLock(); }));
    }
};

using TableVideos = OnLevel;

}

TEST_P(DailyChallenge, ADayPickedAndWonGetsItsCrown)
{
    auto [name, picked, late, today, wins, shells] = GetParam();
    // Noon, so that whole days added later still end within a day and not at its edge.
    setWallTime(QVDate::createWithFields(today.year, today.month, today.day, 12)->getSecondsSince1970());
    launchQuietly();
    tapOn("MainMenu/dailyChallenged.png");
    auto* calendar = untilShown<DailyChallengeLayer>();
    ASSERT_TRUE(calendar);
    // The calendar opens on today's month. Only the case of the leap day has to turn back a page,
    // from March to February.
    if (picked.month != today.month) {
        tapOn(calendar->menu()->itemAt(calendar->inWindow({ 126_px, 848_px })));
        play(0.4);
    }
    tapOn(calendar->cell(picked.day));
    tapOn("DailyCh_Play_Btn", calendar);
    ASSERT_TRUE(untilShown<GameLayer>());
    // The day changes while the level is open: from 30 April to 1 May, or into the next year.
    pass(late * 86400);
    while (gameUser()->getPlaySuccessNum() < wins)
        gameUser()->addPlaySuccessNum();
    ASSERT_TRUE(winByTouches(find<CardLayer>(), [this] { frame(); }));

    // The level has replaced the first calendar, so the pointer has to be fetched anew.
    ASSERT_TRUE(calendar = untilShown<DailyChallengeLayer>(20));
    backKey();
    EXPECT_EQ(calendar->shownMonth().selectedDate(), picked);
    ASSERT_TRUE(untilShown<GameOverLayer>());
    EXPECT_TRUE(untilGone<DailyChallengeLayer>(1));
    auto* records = dailyChallengeData();
    // The crown is looked up under the picked date. Had it gone to the day of the win, this record
    // would have none.
    auto* day = records->getDailyChItemDataForKey(picked.year, picked.month, picked.day);
    EXPECT_EQ(day->getCrownType(), DailyChItemCrownType::Gold);
    EXPECT_EQ(records->getTotalCrownNum(), 1);
    EXPECT_EQ(gameUser()->getShellCoinsNum(), 50 + shells);
}

INSTANTIATE_TEST_SUITE_P(Shell, DailyChallenge,
    testing::Values(Challenge { "LeapDayFromMarch", { 2024, 2, 29 }, 0, { 2024, 3, 1 }, 13, 0 },
        Challenge { "OverAMonthsEnd", { 2024, 4, 30 }, 1, { 2024, 4, 30 }, 14, 2 },
        Challenge { "OverAYearsEnd", { 2024, 12, 31 }, 1, { 2024, 12, 31 }, 0, 0 }),
    [](auto& info) { return info.param.name; });

TEST_F(TableVideos, OpenFreeCoinsAndTheWheelWhoseDoubledGoldBringsAnAd)
{
    start();
    table()->getDelegate()->cardLayerDelegate_LuckySpin(GameVideoType::FreeCoins);
    ASSERT_TRUE(untilShown<FreeCoinsLayer>());
    backKey();
    ASSERT_TRUE(untilGone<FreeCoinsLayer>());

    QVAdController::prepareInterstitialAd();
    table()->getDelegate()->cardLayerDelegate_LuckySpin(GameVideoType::LuckySpin);
    ASSERT_TRUE(untilShown<LuckySpinLayer>());
    tapOn("LuckySpin_Stop_Btn");
    ASSERT_TRUE(until([this] { return showing("LuckyCard_Rewards"); }));
    tapOn("LuckyCard_Rewards");
    // The claim alone does not use up the ad. It is spent only by the time the wheel has gone.
    EXPECT_TRUE(QVAdController::isInterstitialAdAvailable());
    ASSERT_TRUE(untilGone<LuckySpinLayer>());
    EXPECT_FALSE(QVAdController::isInterstitialAdAvailable());
}
