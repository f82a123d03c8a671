/*
 * Plays the timed fish rescue at the guided card table, from the first tap to the success or
 * failure screen. Each test launches the game with the rescue still open, follows the hints up to
 * some point, then moves the clock or interrupts the play. The clock is shortened by changing the
 * used time stored in the deal, and the outcome is read from the user data.
 */
#include "data/NotificationNames.h"
#include "minigames/rescue/SaveFishFailLayer.h"
#include "minigames/rescue/SaveHummerLayer.h"
#include "minigames/rescue/SaveSuccessLayer.h"
#include "shell/root/GameBGLayer.h"
#include "shell/root/GamePauseLayer.h"
#include "stage/base/Notifications.h"
#include "stage/nodes/StretchPicture.h"
#include "tests/support/AtGuidedTable.h"
#include "tools/month/Profiles.h"

using namespace stage;

namespace {

constexpr char Bubble[] = "GuideLayer/textBG.png", Retry[] = "MinigGeme_Replay_Btn";

class Rescue : public AtGuidedTable {
protected:
    // Clears the saved mark before the launch, since the play button leads to the rescue only
    // while it is open. An assertion that fails here or in begin does not stop the calling test.
    void start()
    {
        month::skipGuides();
        gameUser()->setDidSaveFish(false);
        launchWithGuides();
        find<GameBGLayer>()->MainMenuLayerDelegate_PlayGame();
        ASSERT_TRUE(untilShown<SaveFishLayer>());
        begin();
    }
    // Also needed after a retry, which deals a new table that starts at guide step 0.
    void begin()
    {
        play(2);
        // On the first card, which stays where it is.
        tap(placeOf(Spades, Ace));
        settle();
        ASSERT_EQ(table()->getGuideStep(), 0);
    }
    // The deal stores the time used, not the time left: out of 240 seconds, leaving 5 would mean
    // storing 235.
    void leaveSeconds(int seconds) { deal()->setSavePlayTime(GameData::RescueSeconds - seconds); }
    void comeBackFromHomeScreen()
    {
        post(kDisplayGamePause);
        auto* popup = untilShown<GamePauseLayer>();
        ASSERT_TRUE(popup);
        popup->removeFromParent();
    }
    // The warning is told from other stretched pictures in the top layer by its size, that of the
    // whole window.
    bool warns() const
    {
        auto* frame = find<StretchPicture>(find<SaveFishTopLayer>());
        return frame && frame->getContentSize() == windowSize();
    }
    static int storedFish() { return gameUser()->getFishDataInAllFishForID(2)->getSavedNum(); }
};

}

TEST_F(Rescue, IsWonOnceAndSavedBeforeTheStoneBreaks)
{
    start();
    int wins = gameUser()->getPlaySuccessNum();
    play(3);
    // Three seconds have gone by and the clock still shows its full time: it starts with the first
    // touch.
    EXPECT_TRUE(showing("04X00"));
    tap(placeOf(Spades, Ace));
    EXPECT_TRUE(showing("03X59"));
    followHintsTo(11);
    EXPECT_TRUE(showing("SaveFishLayer/water.png"));
    EXPECT_TRUE(until([this] { return showing("SaveFish_HurryUp"); }));
    followHintsTo();

    ASSERT_TRUE(until([this] { return find<SaveHummerLayer>(); }));
    // This tap falls into the hammer screen's entry and must not strike, or the assertion below
    // would find the screen gone.
    tap(windowCentre());
    ASSERT_TRUE(untilShown<SaveHummerLayer>()) << "a tap during its entry has struck";
    EXPECT_TRUE(showing("26X26"));
    tap(windowCentre());
    // The second tap must not bring another success screen or count another win.
    tap(windowCentre());
    ASSERT_TRUE(untilShown<SaveSuccessLayer>());
    EXPECT_EQ(findAll<SaveSuccessLayer>().size(), 1u);

    restart();
    EXPECT_TRUE(gameUser()->getDidSaveFish());
    EXPECT_EQ(storedFish(), 1);
    EXPECT_EQ(gameUser()->getPlaySuccessNum(), wins + 1);
}

TEST_F(Rescue, ALostTryIsFollowedByACleanOneOrByTheHub)
{
    start();
    followHintsTo(3);
    leaveSeconds(5);
    EXPECT_TRUE(until([this] { return warns(); }));
    ASSERT_TRUE(untilShown<SaveFishFailLayer>());
    // A hammer that is still in the air at the retry is lost.
    auto* top = find<SaveFishTopLayer>();
    // The game is set back to playing, so that the hammer takes off although the failure is
    // already showing.
    deal()->setGameStatus(GameStatus::Playing);
    top->showCollectionFly({}, 1);
    tapOn(Retry);
    EXPECT_FALSE(showing(Bubble) || warns());
    begin();
    // The new try starts with the full clock and no hammers, and the table of the lost one is
    // gone.
    EXPECT_TRUE(showing("04X00") && showing("0X26"));
    EXPECT_EQ(findAll<GuidedCardLayer>().size(), 1u);

    followHintsTo(1);
    leaveSeconds(1);
    ASSERT_TRUE(untilShown<SaveFishFailLayer>());
    tapOn("CommonResources/close.png");
    EXPECT_TRUE(untilShown<MainMenuLayer>());
    EXPECT_FALSE(gameUser()->getDidSaveFish());
}

TEST_F(Rescue, WithoutADelegateTheFailureClosesItself)
{
    open(SaveFishFailLayer::create());
    tapOn("CommonResources/close.png");
    EXPECT_TRUE(untilGone<SaveFishFailLayer>());
}

TEST_F(Rescue, AFinishingDealDoesNotRunOutOfTime)
{
    start();
    followHintsTo(11);
    // The last move by hand: the deal then stops counting as played while its remaining cards
    // finish by themselves.
    tap(placeOf(Hearts, Queen));
    ASSERT_TRUE(until([this] { return !isPlayed(); }));
    leaveSeconds(1);
    // Waits for any popup, so a failure screen that came first would be caught by the check below.
    ASSERT_TRUE(until([this] { return find<Popup>(); }));
    EXPECT_TRUE(find<SaveHummerLayer>());
}

TEST_F(Rescue, ACardHeldWhenTheTimeIsUpWinsNothing)
{
    start();
    followHintsTo(11);
    leaveSeconds(2);
    Point queen = placeOf(Hearts, Queen);
    // The press and the lift are sent apart, so that the time runs out while the finger holds the
    // queen.
    loop.touches().press(1, queen);
    ASSERT_TRUE(untilShown<SaveFishFailLayer>());
    loop.touches().lift(1, queen);
    play(6);
    // The deal could be won from here, so it is the expired time alone that keeps the fish from
    // being saved.
    ASSERT_TRUE(deal()->checkCanAutoWin());
    EXPECT_FALSE(gameUser()->getDidSaveFish());

    tapOn(Retry);
    begin();
    // The retry must be free of the lost try: it can be won and stores one fish.
    followHintsTo();
    ASSERT_TRUE(untilShown<SaveHummerLayer>());
    EXPECT_EQ(storedFish(), 1);
}

TEST_F(Rescue, TheClockWaitsAfterAReturnUnlessNoMoveIsLeft)
{
    start();
    followHintsTo(1);
    comeBackFromHomeScreen();
    int used = deal()->getSavePlayTime();
    play(3);
    // The clock stands until the player touches the table again.
    EXPECT_EQ(deal()->getSavePlayTime(), used);

    // The table says so while the clock stands, and the player leaves once more.
    table()->getDelegate()->cardLayerDelegate_DidNoMoreMoves();
    comeBackFromHomeScreen();
    // With no move left, no touch needs to come, so the clock has to run by itself for the failure
    // to appear.
    leaveSeconds(3);
    EXPECT_TRUE(untilShown<SaveFishFailLayer>());
}
