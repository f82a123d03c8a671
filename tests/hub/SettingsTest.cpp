/*
 * Plays the settings popups of the hub as a player would: finds a thing by its picture or text
 * key, taps it, then checks the model, the notifications and what is on screen. The fixture opens
 * the popup from the hub, counts notifications through observers on the scene, and tells whether a
 * tap marked the user data as changed. Counting starts when heard is called, so it has to come
 * before the taps that should be counted. Within a test, later taps build on the state that
 * earlier ones left.
 */
#include "data/AppInfo.h"
#include "data/AppSetting.h"
#include "data/NotificationNames.h"
#include "hub/settings/LanguageLayer.h"
#include "hub/settings/QuitLayer.h"
#include "hub/settings/RateUsLayer.h"
#include "hub/settings/SettingLayer.h"
#include "stage/files/Files.h"
#include "tests/hub/OnHub.h"

using namespace quorvane;
using namespace stage;

namespace {

class Settings : public OnHub {
protected:
    void openSettings()
    {
        beQuietPlayer();
        enterAtRest();
        tapOn("CommonResources/setting.png");
        ASSERT_TRUE(untilShown<SettingLayer>());
    }
    // Counts a notification.
    int& heard(const char* name)
    {
        // A std::map never moves its elements, so this reference, which the observer captures and
        // the caller keeps, stays valid when further names are added.
        int& count = m_heard[name];
        scene->observe(name, [&count] { ++count; });
        return count;
    }
    // Whether the tap has left something for the next save in the background.
    bool tapChanges(const char* what)
    {
        // Cleared first, so that a change left over from an earlier tap can't pass for one made by
        // this tap.
        gameUser()->setUserDataChanged(false);
        tapOn(what);
        return gameUser()->getUserDataChanged();
    }

private:
    std::map<std::string, int> m_heard;
};

}

TEST_F(Settings, EveryChoiceTakesEffectAndWaitsToBeSaved)
{
    openSettings();
    int &hand = heard(kLeftHandedChanged), &hints = heard(kAutoHintsChanged);
    // The rows depend on their order: the left hand switch comes twice, on and then off again. The
    // lambdas capture nothing, which lets them convert to plain function pointers.
    struct {
        const char* tapped;
        bool (*changed)();
        const char* shown;
    } choices[] = {
        { "Setting_LeftHanded", [] { return appSetting()->getLeftHandEnable(); }, "Setting_LeftHandedOn_Des" },
        { "Setting_LeftHanded", [] { return !appSetting()->getLeftHandEnable(); }, "Setting_LeftHandedOff_Des" },
        { "Setting_AutoHints", [] { return !appSetting()->getAutoHintsEnable(); }, "Setting_AutoHints_Off_Des" },
        { "Setting_3Cards", [] { return gameUser()->getIs3CardsEnable(); }, "Setting_3Cards_On_Des" },
        { "Setting_QuickPlay", [] { return !appSetting()->getQuickPlayEnable(); }, "Setting_QuickPlayOff" },
        { "SettingLayer/musicOff.png", [] { return appSetting()->getIsBackgroundSoundOn(); },
            "SettingLayer/musicOn.png" },
        { "SettingLayer/soundOn.png", [] { return !appSetting()->getIsEffectSoundOn(); }, "SettingLayer/soundOff.png" },
    };
    for (auto [tapped, changed, shown] : choices) {
        // The operands run from left to right, so the tap is over before the model and the screen
        // are read.
        EXPECT_TRUE(tapChanges(tapped) && changed() && showing(shown)) << shown;
    }
    EXPECT_EQ(hand, 2);
    EXPECT_EQ(hints, 1);
    backKey();
    EXPECT_TRUE(untilGone<SettingLayer>());
}

TEST_F(Settings, TheLinksLieBelowTheSwitchesAndScrollingTurnsNone)
{
    struct Host : QVAlertLayerDelegate {
        void alertLayerDelegateDidPressMenuItem(QVAlertLayer*, int code) override { codes.push_back(code); }
        std::vector<int> codes;
    } host;
    sandbox("privacyOptions", "true");
    auto* settings = open(SettingLayer::create());
    settings->setDelegate(&host);
    EXPECT_TRUE(showing("Setting_PrivacySettings"));
    Point row = middleOf(showing("Setting_QuickPlay"));
    // The finger goes down on a switch, so a lift taken for a tap would turn Quick Play off and
    // fail the check below.
    drag(row, row + Point { 0, 220 }, 2);
    play(2);
    EXPECT_TRUE(appSetting()->getQuickPlayEnable());
    tapOn("Setting_HowToPlay");
    EXPECT_EQ(host.codes, std::vector<int> { SettingLayer::HowToPlay });
    // The host is a local of this test and the popup is still open, so the pointer is taken back
    // before the host goes.
    settings->setDelegate(nullptr);
}

TEST_F(Settings, ALanguageRedrawsWhatIsOpenAndArabicTurnsItRound)
{
    openSettings();
    int &languages = heard(kLanguageDidChangedNotification), &turns = heard(kAlignmentChanged);
    auto isLeft = [&](const char* what) { return middleOf(showing(what)).x < 240; };
    // An ASSERT inside this lambda leaves just the lambda, so after a failure here the test still
    // runs on to its own checks.
    auto choose = [&](std::initializer_list<const char*> buttons) {
        tapOn("SettingLayer/Language.png");
        ASSERT_TRUE(untilShown<LanguageLayer>());
        for (const char* button : buttons)
            EXPECT_TRUE(tapChanges(button));
        tapOn("CommonResources/close.png");
        ASSERT_TRUE(untilShown<SettingLayer>() && untilGone<LanguageLayer>());
    };

    choose({ "LanguageLayer/EnText_Gray.png", "LanguageLayer/FrText.png", "LanguageLayer/ArText.png" });
    EXPECT_EQ(appSetting()->getCurLanguageType(), Arabic);
    // Three buttons were tapped, yet two notices of a language and one of a turn are expected.
    // Going on to German adds one to each, which gives the 3 and 2 below.
    EXPECT_EQ(std::pair(languages, turns), std::pair(2, 1));
    EXPECT_TRUE(
        isLeft("CommonResources/close.png") && isLeft("SettingLayer/switchOn.png") && !isLeft("Setting_AutoHints"));
    EXPECT_TRUE(showing("SettingLayer/on_Ar.png"));

    choose({ "LanguageLayer/DeText.png" });
    EXPECT_EQ(std::pair(languages, turns), std::pair(3, 2));
    // The mirror image of the check above: the expression is false just when the button and the
    // switch are on the right and the text is on the left.
    EXPECT_FALSE(
        isLeft("CommonResources/close.png") || isLeft("SettingLayer/switchOn.png") || !isLeft("Setting_AutoHints"));
    EXPECT_TRUE(showing("SettingLayer/on_De.png") && showing("Home_Home_Btn"));
}

TEST_F(Settings, ARatingNeedsAStarAndIsAskedForOnce)
{
    openSettings();
    tapOn("SettingLayer/rateUs.png");
    ASSERT_TRUE(untilShown<RateUsLayer>());
    // No star is chosen yet, so this must leave the player unrated.
    tapOn("Rate_Submit_Btn");
    EXPECT_FALSE(appInfo()->getDidRate());
    auto stars = findAll<RateUsStarItem>();
    // The counts go down as well as up: after 5, a tap on the second star must leave 2 selected,
    // and the fourth then brings it to 4.
    for (auto [count, verdict] : { std::pair { 5, "Rate_LoveIt" }, { 2, "Rate_DislikeIt" }, { 4, "Rate_Ok" } }) {
        tapOn(stars.at(count - 1));
        EXPECT_EQ(std::ranges::count_if(stars, &RateUsStarItem::getDidSelected), count);
        EXPECT_TRUE(showing(verdict));
    }
    EXPECT_TRUE(tapChanges("Rate_Submit_Btn") && appInfo()->getDidRate());
    ASSERT_TRUE(untilGone<Popup>());

    tapOn("CommonResources/setting.png");
    ASSERT_TRUE(untilShown<SettingLayer>());
    tapOn("SettingLayer/rateUs.png");
    EXPECT_FALSE(untilShown<RateUsLayer>(1));
}

TEST_F(Settings, QuittingSavesFirst)
{
    // The test itself never saves these 77 coins, so finding them after the restart shows that
    // quitting did.
    gameUser()->addGoldCoinsNum(77);
    int gold = gameUser()->getGoldCoinsNum();
    open(QuitLayer::create());
    tapOn("QuitLayer/yesBtn.png");
    EXPECT_TRUE(loop.hasEnded());
    // A phone keeps the process, and opens it again.
    enterForeground();
    EXPECT_TRUE(untilGone<QuitLayer>());
    restart();
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), gold);
}
