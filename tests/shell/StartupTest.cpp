/*
 * Sends the game to the background and back and checks what is written, how often the pause popup
 * is asked for and whether the sound device closes. A cover, raised through coverGame for the
 * store or an ad, marks an absence that is not the player's own and holds back both the save and
 * the popup. Saves on leaving also depend on the time passed, so the fixture sets the wall clock
 * by hand. Data, clock and window size are shared beyond one test and have to be put back.
 */
#include "ads/QVVideoAdCallback.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/SaveNow.h"
#include "framework/core/QVResolutionHelper.h"
#include "shell/startup/GameApplication.h"
#include "stage/base/Clock.h"
#include "stage/base/Notifications.h"
#include "stage/files/Files.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"
#include "stage/sound/Sound.h"

#include <filesystem>
#include <gtest/gtest.h>

using namespace quorvane;
using namespace stage;

class Startup : public testing::Test {
protected:
    Startup()
    {
        // The file goes before forget(), so that the next gameUser() finds nothing to load.
        std::filesystem::remove(Files::shared().writableFolder() + "userdata.bin");
        setWallTime(now);
        DataSource::forget();
        Notifications::shared().observe(this, kDisplayGamePause, [this] { ++pausePopups; });
    }
    ~Startup() override
    {
        // The observer holds this fixture's address and must not outlive it.
        Notifications::shared().removeAll(this);
        DataSource::forget();
        setWallTime(std::nullopt);
    }
    void pass(double seconds) { setWallTime(now += seconds); }
    void earn(int gold) { gameUser()->addGoldCoinsNum(gold); }
    static void cover(Cover by)
    {
        coverGame(by, [] { return true; });
    }
    // Earns ten so that there is something to save, and lets a minute pass so that a save is due;
    // the changed flag is cleared only if leaving wrote the data. The game stays in the background
    // afterwards.
    bool leavingSaves()
    {
        earn(10);
        pass(60);
        application.toBackground();
        return !gameUser()->getUserDataChanged();
    }
    // As the next start of the game would find it.
    static int savedGold()
    {
        // Drops the data in memory, so gold not yet written is lost for the rest of the test too.
        DataSource::forget();
        return gameUser()->getGoldCoinsNum();
    }

    double now = 1.7e9;
    int pausePopups = 0;
    GameApplication application;
};

TEST_F(Startup, EveryScreenFindsItsDesignAndItsPictures)
{
    struct {
        // The width stays 480 and the height follows the screen: 1920 * 480 / 1080 = 853.33.
        Size pixels;
        float height;
    } cases[] = { { { 768, 1280 }, 800 }, { { 1080, 1920 }, 853.33f }, { { 1080, 2340 }, 1040 } };
    Size before = View::shared().getFrameSize();
    for (const auto& c : cases) {
        View::shared().setFrameSize(c.pixels);
        QVResolutionHelper::sharedResolutionHelper()->fitResolution(c.pixels);
        GameApplication::fitResolution();
        EXPECT_EQ(windowSize().width, 480);
        EXPECT_NEAR(windowSize().height, c.height, 0.01f);
        EXPECT_TRUE(Files::shared().exists("GameLayer/GameLayer.plist"));
        EXPECT_TRUE(Files::shared().exists("button.mp3"));
    }
    View::shared().setFrameSize(before);
    QVResolutionHelper::sharedResolutionHelper()->fitResolution(before);
    GameApplication::fitResolution();
}

TEST_F(Startup, LeavingSavesWhatHasChangedNowAndThen)
{
    int start = gameUser()->getGoldCoinsNum() + 10;
    earn(10);
    // This save does not delay the next one: leaving right after it still writes start + 10. The
    // second leave comes ten seconds later, too soon, and its ten gold are lost.
    saveChanges();
    earn(10);
    application.toBackground();
    earn(10);
    pass(10);
    application.toBackground();
    EXPECT_EQ(savedGold(), start + 10);

    // A minute has passed this time, so it is the cover alone that prevents the save. Returning
    // takes it down.
    cover(Cover::Store);
    earn(10);
    pass(60);
    application.toBackground();
    application.toForeground();
    EXPECT_FALSE(gameUser()->getIsPlayingAds());
    EXPECT_EQ(savedGold(), start + 10);
}

TEST_F(Startup, LeavingClosesTheLoudspeaker)
{
    Sound::shared();
    application.toBackground();
    EXPECT_EQ(Mix_QuerySpec(nullptr, nullptr, nullptr), 0) << "a phone stays awake for it";
    application.toForeground();
    EXPECT_EQ(Mix_QuerySpec(nullptr, nullptr, nullptr), 1);
}

TEST_F(Startup, ThePopupOnReturnIsForThoseWhoWereAway)
{
    application.toForeground();
    EXPECT_EQ(pausePopups, 0);
    application.toBackground();
    // The cover comes after the leave here and still prevents the popup.
    cover(Cover::Interstitial);
    application.toForeground();
    EXPECT_EQ(pausePopups, 0);
    application.toBackground();
    application.toForeground();
    EXPECT_EQ(pausePopups, 1);
    // A return without a leave before it counts for nothing.
    application.toForeground();
    EXPECT_EQ(pausePopups, 1);
}

// Ads expire, and a phone may have said already that one shows.
TEST_F(Startup, WhatNeverComesCoversNothingForLong)
{
    auto wait = [](double seconds) { Loop::shared().frame(seconds, nullptr); };
    wait(0);
    for (auto by : { Cover::Video, Cover::Interstitial, Cover::Store }) {
        cover(by);
        // Brackets the time limit: the cover holds after 29 seconds of frames and is gone after
        // 31.
        wait(29);
        EXPECT_FALSE(leavingSaves());
        wait(2);
        EXPECT_TRUE(leavingSaves());
        application.toForeground();
        EXPECT_EQ(pausePopups, 0) << "it may have come late";

        cover(by);
        // An opener that returns false also ends the cover raised just before, without any wait.
        coverGame(Cover::Interstitial, [] { return false; });
        EXPECT_TRUE(leavingSaves()) << "no other ad comes, either";
        application.toForeground();
    }
}

// The phone tells that it shows before the game leaves, or meanwhile, which is heard after the return, or not at all.
// Of its end it tells nothing.
TEST_F(Startup, AVideoThatWasGivenUpIsNoAbsenceWhenItComes)
{
    auto giveUp = [] {
        cover(Cover::Video);
        uncoverGame(Cover::Video);
    };
    auto shows = [] { QVVideoAdCallback::videoAdsDidShow(QVVideoAdsPlatform::Admob); };
    for (bool isToldBefore : { true, false }) {
        for (bool isToldAfter : { true, false }) {
            SCOPED_TRACE(isToldBefore * 2 + isToldAfter);
            pausePopups = 0;
            giveUp();
            if (isToldBefore)
                shows();
            // If the phone has told of the video, the leave is covered. If not, it saves like any
            // other, yet the return below shows no popup.
            EXPECT_EQ(leavingSaves(), !isToldBefore);
            application.toForeground();
            EXPECT_EQ(pausePopups, 0);
            if (isToldAfter)
                shows();
            // One return uses up the given-up video, so this absence is the player's own, even if
            // the phone tells of the video late.
            EXPECT_TRUE(leavingSaves());
            application.toForeground();
            EXPECT_EQ(pausePopups, 1);
        }
    }

    giveUp();
    earn(10);
    int gold = gameUser()->getGoldCoinsNum();
    // Nothing leaves the game here, so the callback itself has to write the gold.
    shows();
    EXPECT_EQ(savedGold(), gold) << "won while nobody waited for it";
}
