/*
 * The daily challenge calendar is played through its real buttons, with a clock, ads and videos
 * that the tests control. A test first stores days with their crowns, then shows the calendar,
 * taps cells or buttons and lets time pass. The fixture is the calendar's delegate, so it collects
 * the dates that are started and counts the reports of a pressed item. The last two tests leave
 * the calendar aside and check the month's medal bar and the help pages in both reading
 * directions.
 */
#include "ads/QVAdController.h"
#include "ads/QVVideoAdCallback.h"
#include "daily/challenge/DailyChallengeHelpLayer.h"
#include "daily/challenge/DailyChallengeLayer.h"
#include "daily/challenge/DailyHelpNode.h"
#include "daily/challenge/MonthScore.h"
#include "data/tutorial/GuideMark.h"
#include "framework/widgets/QVProgressSprite.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"
#include "tests/support/Game.h"

using namespace quorvane;
using namespace stage;
using Crown = DailyChItemCrownType;

namespace {

class Calendar : public Game, QVAlertLayerDelegate {
protected:
    static DailyChallengeData* records() { return dailyChallengeData(); }
    // Of February, which is past.
    static DailyChItemData* pick(int day, Crown crown, Crown won = Crown::None)
    {
        pickChallengeDay(records(), DailyChItemData::create(2024, 2, day));
        auto* record = records()->getLastSelectedDailyChItemData();
        record->setCrownType(crown);
        // A crown won but not yet handed over. Showing the calendar turns it into the day's crown
        // type and counts it in the total.
        record->setNewCrownType(won);
        return record;
    }
    void show(DailyChallengeFrom from = DailyChallengeFrom::MainMenu)
    {
        // Takes the old calendar away first, so that searches by picture or type cannot find its
        // nodes.
        if (calendar)
            calendar->removeFromParent();
        // From the main menu the help counts as already shown, from a game as never shown. The
        // medal test relies on the latter.
        guideMark()->setDidGuideDailyChHelp(from == DailyChallengeFrom::MainMenu);
        calendar = DailyChallengeLayer::create(from);
        calendar->setDelegate(this);
        open(calendar);
    }
    // Whether an interstitial comes with it.
    bool start()
    {
        // The ad has to be ready before the tap. Otherwise its absence afterwards would not tell
        // that it was used up.
        EXPECT_TRUE(until(QVAdController::isInterstitialAdAvailable));
        tapOn("DailyCh_Play_Btn");
        return !QVAdController::isInterstitialAdAvailable();
    }

    void alertLayerDelegateDidPressMenuItem(QVAlertLayer*, int) override { ++reports; }
    void alertLayerDelegatePlayGameForLevelConfig(QVAlertLayer*, int year, int month, int day) override
    {
        started.push_back({ year, month, day });
    }

    DailyChallengeLayer* calendar = nullptr;
    int reports = 0;
    std::vector<CalendarDate> started;
};

}

TEST_F(Calendar, StartsTheDayPickedOnceAndOnlyAPastOneCostsAnAd)
{
    show();
    // Today is 1 March 2024 here, so the second is still to come and the tap leaves the first
    // selected.
    tapOn(calendar->cell(2));
    EXPECT_TRUE(calendar->cell(1)->getIsSelected());
    EXPECT_FALSE(start());
    // A second tap on the same calendar starts nothing: the list below holds a single date for it.
    tapOn("DailyCh_Play_Btn");

    show();
    Point button = middleOf(showing("DailyCh_Play_Btn"));
    loop.touches().press(0, button);
    frame();
    // A video that arrives while the finger is down must not swallow the tap. The second 1 March
    // in the list comes from this press.
    post(kNotificationVideoAdsDidCache);
    loop.touches().lift(0, button);
    frame();

    show();
    // The item at this point turns back to February, which opens on its last day, the 29th in a
    // leap year.
    tapOn(calendar->menu()->itemAt(calendar->inWindow({ 126_px, 848_px })));
    play(0.4);
    EXPECT_TRUE(calendar->cell(29)->getIsSelected());
    tapOn(calendar->cell(12));
    EXPECT_FALSE(calendar->cell(29)->getIsSelected());
    // Clears the mark of earlier changes, so that the day found after the restart has to come from
    // what starting it did.
    gameUser()->setUserDataChanged(false);
    EXPECT_TRUE(start());
    EXPECT_EQ(started, (std::vector<CalendarDate> { { 2024, 3, 1 }, { 2024, 3, 1 }, { 2024, 2, 12 } }));
    EXPECT_EQ(gameUser()->getSelectedDailyChItemData(), records()->getDailyChItemDataForKey(2024, 2, 12));
    // Phones end games under an ad.
    restart();
    auto* begun = records()->getDailyChItemDataForKey(2024, 2, 12);
    // This flag marks a day as begun, even though no video was watched here, just an interstitial.
    EXPECT_TRUE(begun && begun->getDidWatchVideo());
}

TEST_F(Calendar, LeftOpenOverMidnightItOpensTheNewDayAndTheNewMonth)
{
    show();
    tapOn(calendar->cell(2));
    EXPECT_FALSE(calendar->cell(2)->getIsSelected());
    // Twelve hours carry the clock over midnight into 2 March.
    pass(12 * 60 * 60);
    // As for a video or an award.
    calendar->layerIsLock();
    play(1.1);
    EXPECT_FALSE(calendar->cell(2)->getIsSelected());
    calendar->layerIsUnlock();
    play(1.1);
    EXPECT_TRUE(calendar->cell(2)->getIsSelected());

    // Thirty days after 2 March is 1 April, so there is now a next page to turn to.
    pass(30 * 24 * 60 * 60);
    play(1.1);
    tapOn(calendar->menu()->itemAt(calendar->inWindow({ calendar->getVisibleSize().width - 126_px, 848_px })));
    EXPECT_EQ(calendar->shownMonth().month(), 4);
    // With the clock back on 2 March, April lies ahead again and the open page has to leave it.
    pass(-30 * 24 * 60 * 60);
    play(1.1);
    EXPECT_EQ(calendar->shownMonth().month(), 3);
}

TEST_F(Calendar, ADayBegunInNextYearByAWrongClockShowsOnlyForItsCrown)
{
    pickChallengeDay(records(), DailyChItemData::create(2025, 1, 5));
    show();
    // The last day picked lies in 2025, but without a waiting crown the calendar opens on the
    // present year.
    EXPECT_EQ(calendar->shownMonth().year(), 2024);
    // A waiting crown has to be handed over on its own page, so this one brings up January 2025.
    // Once that is done, the next calendar is back in 2024.
    records()->getLastSelectedDailyChItemData()->setNewCrownType(Crown::Gold);
    show(DailyChallengeFrom::CardGame);
    EXPECT_EQ(calendar->shownMonth().year(), 2025);
    EXPECT_EQ(records()->getTotalCrownNum(), 1);
    show();
    EXPECT_EQ(calendar->shownMonth().year(), 2024);
}

TEST_F(Calendar, AVideoUnlocksOneTryAtASilverDay)
{
    pick(5, Crown::Silver);
    // With no video at hand, the tap turns the unlock button into a loading one. It comes back
    // when videos have been loaded.
    video(Video::Missing);
    show();
    tapOn(calendar->cell(5));
    tapOn("DailyCh_Unlock_Btn");
    EXPECT_TRUE(showing("Loading_Btn"));

    video(Video::ClosedEarly);
    QVAdController::prepareVideos();
    ASSERT_TRUE(until([this] { return showing("DailyCh_Unlock_Btn"); }));
    tapOn("DailyCh_Unlock_Btn");
    play(1.5);
    // Closing the video early earns nothing, and the button stays in use for the next attempt.
    EXPECT_FALSE(gameUser()->getSelectedDailyChItemData()->getDidWatchVideo2());

    video(Video::Watched);
    tapOn("DailyCh_Unlock_Btn");
    ASSERT_TRUE(until([this] { return showing("DailyChallengeLayer/upArrow.png"); }));

    show();
    tapOn(calendar->cell(5));
    // The video already paid for this try, so no interstitial comes with it, although the day is
    // past.
    EXPECT_FALSE(start());
    show();
    tapOn(calendar->cell(5));
    // Starting the day used the unlock up. The silver day asks for a video again.
    EXPECT_TRUE(showing("DailyCh_Unlock_Btn"));
}

TEST_F(Calendar, GoesWithItsTabWhileAVideoIsUnpaidAndKeepsTheUnlock)
{
    pick(5, Crown::Silver);
    video(Video::Watched);
    show();
    tapOn(calendar->cell(5));
    tapOn("DailyCh_Unlock_Btn");
    // Stops at the moment when the cell knows of the watched video but the calendar has not
    // finished its answer. Leaving right then must not lose the unlock.
    ASSERT_TRUE(until([this] { return calendar->cell(5)->getCellStatus() == DailyChallengeCellStatus::Watched; }));
    calendar->dismiss();
    EXPECT_FALSE(find<DailyChallengeLayer>());
    EXPECT_TRUE(gameUser()->getSelectedDailyChItemData()->getDidWatchVideo2());
}

TEST_F(Calendar, TheTenthCrownBringsAMedalAndTheLevelGoesOnThoughTheHelpWasNeverShown)
{
    // Nine crowns, one short of the first medal. The waiting silver of day 20 makes the tenth.
    for (int day = 1; day < 10; ++day)
        pick(day, Crown::Gold);
    auto* day = pick(20, Crown::None, Crown::Silver);
    show(DailyChallengeFrom::CardGame);
    EXPECT_EQ(day->getCrownType(), Crown::Silver);
    // The score starts from the old count, so that the new crown can be seen arriving.
    EXPECT_TRUE(showing("9x29") && showing("DailyChallengeLayer/fishMedal0.png"));
    EXPECT_FALSE(showing("DailyCh_Play_Btn"));
    play(3.3);
    // The delegate hears nothing while the award is still running. Its single report comes with
    // the end of the calendar, after about 3.6 seconds.
    EXPECT_EQ(reports, 0);
    play(0.3);
    EXPECT_TRUE(showing("10x29") && showing("DailyChallengeLayer/fishMedal1.png"));
    EXPECT_TRUE(showing("CommonResources/daySliver.png", calendar->cell(20)));
    EXPECT_TRUE(untilGone<DailyChallengeLayer>(0.4));
    EXPECT_EQ(reports, 1);
    // The nine golden days were written straight into their records and never handed over, so the
    // total knows just the one crown awarded here.
    EXPECT_EQ(records()->getTotalCrownNum(), 1);
    EXPECT_FALSE(guideMark()->getDidGuideDailyChHelp());
}

TEST_F(Calendar, SilverTurnedToGoldCountsForTheTotalButNotForTheMonth)
{
    for (int day = 1; day < 9; ++day)
        pick(day, Crown::Gold);
    // Eight golden days and this silver one make nine before and after: the month counts days with
    // a crown, whatever its colour. Hence no tenth crown and no medal.
    pick(9, Crown::Silver, Crown::Gold);
    show();
    ASSERT_TRUE(until([this] { return !calendar->getIsLock(); }, 2.2));
    EXPECT_TRUE(showing("9x29") && showing("Total: 1") && showing("DailyChallengeLayer/fishMedal0.png"));
    EXPECT_TRUE(showing("CommonResources/dayGold.png", calendar->cell(9)));
    EXPECT_TRUE(calendar->cell(29)->getIsSelected());
    show();
    // Showing the calendar again must not hand the same crown over twice.
    EXPECT_EQ(records()->getTotalCrownNum(), 1);
    start();
    EXPECT_EQ(started, (std::vector<CalendarDate> { { 2024, 2, 29 } }));
}

TEST_F(Calendar, EachMedalStandsWhereTheBarEndsWhenItIsEarned)
{
    for (auto language : { QVLanguageType::English, QVLanguageType::Arabic }) {
        speak(language);
        scene->removeAllChildren();
        Resources pictures { "MainMenu/DailyChallengeLayer.plist" };
        auto score = put(MonthScore::create()).on(scene);
        // February: 28 days.
        score->show({ dailyChallengeData(), { 2023, 3, 1 }, 2023, 2 }, 0);
        auto* bar = find<QVProgressSprite>();
        Rect box = bar->toWorld()(bar->bounds());
        for (auto [medal, crowns] : { std::pair { 1, 10.f }, { 2, 20.f }, { 3, 28.f } }) {
            float x = middleOf(showing(format("DailyChallengeLayer/fishMedalSm%d.png", medal))).x;
            // The Arabic bar fills from the right, so the way is measured from that edge.
            float along = language == QVLanguageType::Arabic ? box.right() - x : x - box.x;
            // The medals stand at 10/28, 20/28 and the full width. On a bar 280 wide the first
            // would be 100 from its start.
            EXPECT_NEAR(along, box.width * crowns / 28, 1) << medal;
        }
    }
}

TEST_F(Calendar, TheHelpsArrowsAndFingerTurnItsPagesInReadingOrder)
{
    for (auto language : { QVLanguageType::English, QVLanguageType::Arabic }) {
        speak(language);
        auto* help = open(DailyChallengeHelpLayer::create());
        // A page is on when its number is shown, it stands in the middle, and the arrows fit: one
        // on the first and last page, two on those between.
        auto isOn = [&](int page, size_t arrows) {
            auto pages = findAll<DailyHelpNode>();
            // One more for the close button.
            return showing(format("%dX4", page)) && findAll<MenuItem>().size() == arrows + 1
                && std::abs(middleOf(pages[page - 1]).x - windowCentre().x) < 1;
        };
        EXPECT_TRUE(isOn(1, 1));
        // The arrow stands on the side of the next page, and points there.
        auto* onward = showing("DailyChallengeHelpLayer/arrow.png");
        float side = middleOf(findAll<DailyHelpNode>()[1]).x - windowCentre().x;
        // The product is positive just when both lie on the same side of the centre, so one check
        // serves both directions. The next line does the same for the way the arrow is flipped.
        EXPECT_GT(side * (middleOf(onward).x - windowCentre().x), 0);
        EXPECT_GT(side * onward->getScaleX(), 0);
        tapOn("DailyChallengeHelpLayer/arrow.png");
        EXPECT_TRUE(isOn(2, 2));
        // The finger pulls against the reading direction: leftwards in English, rightwards in
        // Arabic.
        Point pull { language == QVLanguageType::Arabic ? -130.0f : 130.0f, 0 };
        // Three drags from page 2 reach 3 and 4. The last finds no further page and must leave the
        // help on 4.
        for (int i = 0; i < 3; ++i) {
            drag(windowCentre() + pull, windowCentre() - pull);
            play(1);
        }
        EXPECT_TRUE(isOn(4, 1));
        tapOn("DailyChallengeHelpLayer/arrow.png");
        EXPECT_TRUE(isOn(3, 2));
        help->removeFromParent();
    }
}
