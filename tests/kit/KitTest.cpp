/*
 * Tests the building blocks that screens share: video offers, press areas, popups and their host,
 * countdowns, paragraphs, notifications and gold counters. Two small popups serve as material:
 * Offering counts how its video ended, and Notice has a fixed tag and a press that tests can call.
 * A started video gets its answers as the usual frames pass, while silently steps past them to
 * leave it unanswered. Many tests then post a notification by hand, early, late or twice, and
 * check that the outcome is counted once.
 */
#include "ads/QVVideoAdCallback.h"
#include "data/NotificationNames.h"
#include "framework/widgets/QVScrollLayer.h"
#include "framework/widgets/Resources.h"
#include "kit/Countdown.h"
#include "kit/Motions.h"
#include "kit/Paragraph.h"
#include "kit/PressArea.h"
#include "kit/VideoOffer.h"
#include "kit/counters/GoldSprite.h"
#include "kit/guides/GuideLayer.h"
#include "kit/popups/HelpLayer.h"
#include "kit/popups/Popups.h"
#include "kit/rewards/RewardPopup.h"
#include "stage/base/Clock.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"
#include "tests/support/Game.h"

using namespace quorvane;
using namespace stage;

namespace {

// Counts the three outcomes of its video apart, so a test can see both that the right one came and
// that the others did not.
struct Offering : Popup {
    static Offering* create() { return make<Offering>(); }
    bool init()
    {
        // Counted before the base is set up, so even a popup whose init fails would show. The
        // number is static and runs on from test to test, so compare two readings and don't expect
        // a fixed value.
        ++made;
        if (!Popup::init({}))
            return false;
        offer = VideoOffer::on(this,
            { .unavailable = [this] { ++missed; },
                .reward =
                    [this] {
                        ++paid;
                        // The player starts with 1500 coins, so a counter of gold reads 1600 after
                        // one paid video.
                        gameUser()->addGoldCoinsNum(100);
                    },
                .closedEarly = [this] { ++closed; } });
        return true;
    }
    static inline int made = 0;
    VideoOffer* offer = nullptr;
    int paid = 0, closed = 0, missed = 0;
};

struct Notice : Popup {
    static constexpr int Tag = 1005;
    static Notice* create() { return make<Notice>(); }
    bool init() { return Popup::init({ .tag = Tag }); }
    using Popup::press;
};

class Kit : public Game {
protected:
    // A video that has started, and of which the phone says nothing by itself.
    Ref<Offering> playing()
    {
        Ref<Offering> popup = open(Offering::create());
        video(Video::Watched);
        EXPECT_TRUE(popup->offer->play());
        return popup;
    }
    void silently(double seconds)
    {
        // Calls the base version of frame by name, which goes past an override in between. A call
        // with 3 makes about 180 frames.
        for (double passed = 0; passed < seconds; passed += Sixtieth)
            Running::frame();
    }
};

}

TEST_F(Kit, AVideoPaysOnceAndOnlyTheOfferThatStartedIt)
{
    Ref<Offering> other = open(Offering::create());
    auto popup = playing();
    video(Video::Watched);
    // While one video runs, a second start must be refused, both by the offer that began it and by
    // another one.
    EXPECT_FALSE(popup->offer->play());
    EXPECT_FALSE(other->offer->play());
    ASSERT_TRUE(until([&] { return popup->offer->isWatched(); }));
    // Watched is not yet paid: after 0.4 seconds there is still nothing, and after 0.6 the reward
    // has come. The delay has to end between the two.
    play(0.4);
    EXPECT_EQ(popup->paid, 0);
    play(0.2);
    for (const char* late : { kNotificationVideoAdsDidShow, kNotificationVideoAdsCompleted })
        post(late);
    play(1);
    EXPECT_EQ(popup->paid, 1);
    // None of these counters can go below zero, so the sum is zero just when each of them is.
    EXPECT_EQ(other->paid + other->closed + other->missed + popup->closed + popup->missed, 0);
}

TEST_F(Kit, APopupStaysUntilItsVideoIsPaid)
{
    auto popup = playing();
    // Tries both ways of closing before each frame until the pay arrives, so that there is no gap
    // between watching and paying in which the popup could slip away.
    while (!popup->paid) {
        popup->onBackKey();
        popup->dismiss();
        ASSERT_FALSE(popup->getIsDismissing());
        frame();
    }
    popup->onBackKey();
    EXPECT_TRUE(untilGone<Offering>());
}

TEST_F(Kit, AVideoThatEndsInAnyOtherWayFreesThePopupUnpaid)
{
    auto popup = playing();
    // Set after the video has started with another outcome, so what counts is the setting at its
    // end.
    video(Video::ClosedEarly);
    play(2);
    EXPECT_EQ(popup->closed, 1);

    video(Video::Missing);
    EXPECT_FALSE(popup->offer->play());
    EXPECT_EQ(popup->missed, 1);

    video(Video::Watched);
    popup->offer->play();
    post(kNotificationVideoAdsPlayFailed);
    // A failure to play is counted like an early close, which takes the counter from 1 to 2.
    EXPECT_EQ(popup->closed, 2);
    EXPECT_EQ(popup->paid, 0);
    EXPECT_TRUE(popup->canClose());
}

TEST_F(Kit, ASilentVideoLetsGoAndStillPaysIfItWasWatched)
{
    auto popup = playing();
    // Silence is borne for more than 3 seconds, and given up by 5 in all.
    silently(3);
    EXPECT_FALSE(popup->canClose());
    silently(2);
    EXPECT_TRUE(popup->canClose());
    EXPECT_FALSE(gameUser()->getIsPlayingAds());
    int pauses = 0;
    popup->observeAlways(kDisplayGamePause, [&] { ++pauses; });
    enterBackground();
    enterForeground();
    EXPECT_EQ(pauses, 0) << "it may have been the video";
    post(kNotificationVideoAdsCompleted);
    // No frame has run since the notification, so the reward can't be waiting for the usual delay.
    EXPECT_EQ(popup->paid, 1) << "at once: the popup may be closing";
    EXPECT_TRUE(popup->canClose());
    play(2);
    EXPECT_EQ(popup->paid, 1);
    // Giving up was counted as an early close. The late reward comes on top of that and doesn't
    // take it back.
    EXPECT_EQ(popup->closed, 1);
}

TEST_F(Kit, AWatchedVideoIsPaidWhenItsScreenGoes)
{
    auto popup = playing();
    auto gold = put(GoldSprite::create(GoldSpFrom::Hub)).on(scene);
    ASSERT_TRUE(until([&] { return popup->offer->isWatched(); }));
    // Removed after watching but before the delay is over, so leaving the stage must itself pay
    // what is due.
    popup->removeFromParent();
    EXPECT_EQ(popup->paid, 1);
    // Shows 1500 + 100 without a frame in between, so the counter on the scene has to follow the
    // pay at once.
    EXPECT_EQ(gold->number()->getString(), "1600");
    play(1);
    EXPECT_EQ(popup->paid, 1);
}

TEST_F(Kit, NothingInAListIsBoughtByAccident)
{
    // The view reaches from 100 to 500 in height while the cell is 600 high, so the tap at 550 can
    // meet the cell but lies outside the view.
    auto list = put(QVScrollLayer::createList({ 400, 400 })).on(scene).anchor(0, 0).at(0, 100);
    list->setContentSize({ 400, 2000 });
    auto cell = put(Node::create()).size({ 400, 600 }).on(list);
    int bought = 0;
    PressArea::on(cell, [&] { ++bought; });

    tap({ 200, 550 });
    EXPECT_EQ(bought, 0) << "outside the view";
    loop.touches().press(1, { 200, 300 });
    frame();
    // The shrunken cell shows that the press was taken, without which the cancelled touch below
    // would prove nothing.
    EXPECT_FLOAT_EQ(cell->getScale(), 0.92f);
    loop.touches().cancelAll();
    EXPECT_EQ(bought, 0) << "cancelled";
    drag({ 200, 300 }, { 200, 240 });
    EXPECT_EQ(bought, 0) << "scrolled";
    EXPECT_LT(list->getContentOffset().y, 0);
    EXPECT_EQ(cell->getScale(), 1);
    tap({ 200, 200 });
    EXPECT_EQ(bought, 1);
}

TEST_F(Kit, AFingerThatHasLeftPressesNoMore)
{
    int pressed = 0;
    PressArea::on(box({ 100, 100, 50, 50 }), [&] { ++pressed; });
    loop.touches().press(1, { 120, 120 });
    // Goes off the area and back to where it began. Having left once must end the press for good,
    // though the finger lifts inside.
    for (Point place : { Point { 300, 120 }, Point { 120, 120 } }) {
        frame();
        loop.touches().move(1, place);
    }
    frame();
    loop.touches().lift(1, { 120, 120 });
    frame();
    EXPECT_EQ(pressed, 0);
    // The area ends at 150. Shrunk to 0.92 about its middle at 125, it ends at 125 + 25 * 0.92 =
    // 148, so a press at 149 holds just when the full size is tested.
    tap({ 149, 149 });
    EXPECT_EQ(pressed, 1) << "at the rim, which the button leaves as it shrinks";
}

TEST_F(Kit, WhatOpensTakesTheFingersOffWhatLiesBelow)
{
    int pressed = 0;
    PressArea::on(box({ 100, 100, 50, 50 }), [&] { ++pressed; });
    // Three ways of covering the area while a finger rests on it. The lift afterwards must not
    // press what now lies below.
    const std::pair<const char*, std::function<void()>> openings[] = {
        { "popup", [&] { Notice::create()->showInNode(scene); } },
        { "guide",
            [&] {
                GuideLayer::open(GuideKind::Cannon, scene, nullptr, { 200, 200 });
            } },
        { "scene", [&] { loop.replaceScene(Scene::create(), 0.3); } },
    };
    for (auto& [name, open] : openings) {
        loop.touches().press(1, { 120, 120 });
        frame();
        open();
        frame();
        loop.touches().lift(1, { 120, 120 });
        frame();
        // Reads the count and sets it back to 0, so that a failure in one round doesn't carry over
        // into the next.
        EXPECT_EQ(std::exchange(pressed, 0), 0) << name;
        for (int tag : { Notice::Tag, GuideLayer::Tag })
            scene->removeChild(scene->childByTag(tag));
    }
}

TEST_F(Kit, WhatIsOpenInsideAPopupClosesFirst)
{
    auto* outer = open(Notice::create());
    outer->openInside<Notice>();
    EXPECT_FALSE(outer->openInside<Notice>());
    // Bypasses openInside, which refuses a second one, so two notices now lie inside the outer
    // one.
    Notice::create()->showInNode(outer);
    play(1);
    // The next one goes while the first is leaving.
    outer->layerDismiss();
    // Three notices take three calls: the one above and these two. No frame lies between the first
    // two calls, so the second has to pass over the notice that is already leaving.
    for (size_t left : { 1, 0 }) {
        outer->layerDismiss();
        play(1);
        ASSERT_EQ(findAll<Notice>().size(), left);
    }
}

TEST_F(Kit, AHelpPageTakesNoTapUntilItsStepsHaveCome)
{
    struct Help : HelpLayer {
        void init()
        {
            Lesson words { .textId = "Score_Des" };
            return HelpLayer::init({ .picture = "AlertLayer/HelpLayerBG_Lagoon.webp",
                .title = "SeashellsHelp_Title",
                .steps = { winLevels("Moves_Des"), words, words } });
        }
    };
    auto* help = make<Help>();
    help->showInNode(scene);
    play(0.8);
    // At 0.8 seconds the steps are still coming, so neither the tap nor the back key may close the
    // page. The two seconds that follow show that they weren't just put off.
    tap(windowCentre());
    help->onBackKey();
    play(2);
    ASSERT_TRUE(find<Help>());
    tap(windowCentre());
    EXPECT_TRUE(untilGone<Help>());
}

TEST_F(Kit, ARewardPopupWithoutRewardsCloses)
{
    // The smallest reward popup: an empty list, nothing to announce, and the prompt to tap as soon
    // as the panel is there. It must still close, by a tap as well as by the back key.
    struct Nothing : RewardPopup {
        void init() { return RewardPopup::init({}, "TutorialCompleted_Title", {}); }
        void panelArrived() override { showTapToContinue(); }
        void announce() override { }
    };
    open(make<Nothing>());
    tap(windowCentre());
    EXPECT_TRUE(untilGone<Nothing>());
    open(make<Nothing>())->onBackKey();
    EXPECT_TRUE(untilGone<Nothing>());
}

TEST_F(Kit, AHostOpensOnePopupOfATagAndRoutesByClass)
{
    struct Host : QVAlertLayerDelegate {
        Popups popups;
        Host(Node* node)
            : popups(node, this)
        { }
        void alertLayerDelegateDidPressMenuItem(QVAlertLayer* layer, int code) override { popups.pressed(layer, code); }
        void alertLayerDelegateDidDismiss(QVAlertLayer* layer) override { popups.dismissed(layer); }
    } host(scene);
    std::string heard;
    // Each class gets just one of the two handlers, so a call sent to the wrong class or for the
    // wrong event would change the text.
    host.popups.on<Offering>({ .dismissed = [&](auto*) { heard += "offering "; } });
    host.popups.on<Notice>({ .pressed = [&](auto*, int code) { heard += std::to_string(code) + " "; } });

    auto* offering = host.popups.open<Offering>();
    int made = Offering::made;
    EXPECT_FALSE(host.popups.open<Offering>());
    // Refusing a second popup has to happen before one is made, or the counter would have gone up.
    EXPECT_EQ(Offering::made, made);
    host.popups.open<Notice>()->press(7);
    EXPECT_FALSE(host.popups.open<Notice>());
    // Put in without the host's open, yet the host's back key still has to find it.
    auto* inner = Notice::create();
    inner->showInNode(offering);
    play(1);

    // The notice, then the one inside the offering, then the offering.
    for (size_t left : { 2, 1, 0 }) {
        // The second call runs just when no notice took the key, so each round closes a single
        // popup.
        EXPECT_TRUE(host.popups.back<Notice>() || host.popups.backAny());
        play(1);
        EXPECT_EQ(findAll<Popup>().size(), left);
    }
    // The dismissed notices add nothing, since no handler was given for that.
    EXPECT_EQ(heard, "7 offering ");
    EXPECT_FALSE(host.popups.backAny());
}

TEST(ClockText, LeavesOutHoursOfZeroWithTheirLetter)
{
    // One second short of a day still shows hours, minutes and seconds. At 86400 the days take
    // over, and their zero hours are dropped.
    EXPECT_EQ(clockText(86399), "23X59X59");
    EXPECT_EQ(clockText(86400), "1D");
    // 90000 is a day and 3600 seconds. Of the two signs given, W stands between days and hours,
    // and S between hours, minutes and seconds, as 61 shows.
    EXPECT_EQ(clockText(90000, { 'S', 'W' }), "1DW1H");
    EXPECT_EQ(clockText(61, { 'S', 'W' }), "00S01S01");
}

TEST_F(Kit, ACountdownGoesOnAfterAnAbsenceAndEndsOnce)
{
    std::optional<double> end;
    int ended = 0;
    Ref<Countdown> clock = countdown({ .digits = "CommonResources/topNum/",
        .left = [&] { return end ? std::optional(secondsUntil(*end)) : std::nullopt; },
        .ended = [&] { ++ended; } });
    scene->addChild(clock);
    play(2);
    EXPECT_EQ(ended, 0) << "its end is not known yet";
    end = wallTime() + 10.5;
    clock->removeFromParent();
    play(3);
    scene->addChild(clock);
    // Of the 10.5 seconds, 3 passed while the clock was off the stage. The 7.5 left are shown as
    // 07, so part of a second is cut off, and the time away counts.
    EXPECT_EQ(clock->getString(), "00X00X07");
    play(12);
    EXPECT_EQ(ended, 1);
}

TEST_F(Kit, ACountdownSpeaksTheLanguageThatThePlayerPicks)
{
    Resources digits { "MainMenu/MainTopLayer.plist" };
    // 12.6 days are 12 days and 0.6 * 24 = 14.4 hours, shown as 12 and 14. The value stands still,
    // so the texts below differ by language alone.
    Countdown* clock = countdown({ .digits = "MainTopLayer/time/", .left = [] { return 12.6 * 86400; } }).on(scene);
    auto shows = [&](const char* unit) {
        return std::ranges::any_of(findAll<Picture>(clock),
            [&](Picture* sign) { return sign->getFrame() == findFrame(format("MainTopLayer/time/%s.png", unit)); });
    };
    EXPECT_TRUE(shows("D_En"));
    // The same 12 and 14 are joined in three ways: with S between them, with nothing, and in
    // reverse order for Arabic.
    for (auto [language, text, unit] :
        { std::tuple { Russian, "12DS14H", "H_Ru" }, { Japanese, "12D14H", "D_Ja" }, { Arabic, "H14SD12", "H_Ar" } }) {
        speak(language);
        post(kLanguageDidChangedNotification);
        EXPECT_EQ(clock->getString(), text);
        EXPECT_TRUE(shows(unit)) << unit;
    }
}

TEST_F(Kit, AParagraphBreaksBetweenSentencesWhereThatTakesNoFurtherLine)
{
    auto set
        = [](const char* text, float width) { return paragraph(label(text, LabelStyle::Plain), width)->getString(); };
    EXPECT_EQ(set("No more moves? Tap the deck for new cards.", 330), "No more moves?\nTap the deck for new cards.");
    // At 260 a break between the sentences would cost another line, and at 600 none is needed, so
    // in both cases the text keeps its own wrapping.
    for (float width : { 260.0f, 600.0f })
        EXPECT_EQ(set("No more moves? Tap the deck for new cards.", width).find('\n'), std::string::npos) << width;
    EXPECT_EQ(set("Oh! Tap the deck for new cards.", 300), "Oh! Tap the deck for new cards.");
}

TEST_F(Kit, ANodeHearsOnlyWhileItIsOnTheStage)
{
    int heard = 0, always = 0;
    Ref<Node> node = box({});
    node->observe("news", [&] { ++heard; });
    node->observeAlways("other news", [&] { ++always; });
    auto tell = [] {
        post("news");
        post("other news");
    };
    node->removeFromParent();
    tell();
    scene->addChild(node);
    tell();
    node->removeFromParent();
    node = nullptr;
    frame();
    tell();
    // Off the stage, the first round reaches just the lasting observer. The second, on the stage,
    // reaches both, and the third comes after the node has been let go. That makes 1 and 2.
    EXPECT_EQ(heard, 1);
    EXPECT_EQ(always, 2);
}

TEST_F(Kit, GoldIsAddedAtOnceAndCountedUpToTheCoin)
{
    // Brings the starting 1500 to 20,000,001. A float holds just even numbers from 2^24 =
    // 16,777,216 up, so a counter that went through one would miss this odd number.
    gameUser()->addGoldCoinsNum(20'000'001 - 1500);
    auto gold = put(GoldSprite::create(GoldSpFrom::Hub)).on(scene).at(200, 700);
    EXPECT_NEAR(gold->showClaimGoldAction(1500, windowCentre()), 2.044, 0.001);
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), 20'001'501);
    std::vector<std::string> shown;
    // The condition is never true, so this runs for the full 3 seconds and serves to collect each
    // new text of the counter.
    until(
        [&] {
            if (shown.empty() || shown.back() != gold->number()->getString())
                shown.push_back(gold->number()->getString());
            return false;
        },
        3);
    ASSERT_GE(shown.size(), 14u);
    EXPECT_EQ(shown[0], "20000001");
    // The first step adds 100, a fifteenth of 1500, though the player's gold already has the whole
    // sum.
    EXPECT_EQ(shown[1], "20000101");
    EXPECT_EQ(shown.back(), "20001501");
}

TEST_F(Kit, AFlightCountsUpByWhatFlies)
{
    auto gold = put(GoldSprite::create(GoldSpFrom::Plain)).on(scene);
    // Besides, there is a prize that a popup will present.
    gameUser()->addGoldCoinsNum(100 + 5000);
    play(gold->showClaimGoldUIAction(100, windowCentre()));
    EXPECT_EQ(gold->number()->getString(), "1600");
}

TEST_F(Kit, AFedFishsCoinReachesEveryCounterOfGold)
{
    auto hub = put(GoldSprite::create(GoldSpFrom::Hub)).on(scene);
    auto shop = put(GoldSprite::create(GoldSpFrom::Shop)).on(scene);
    play(hub->showSingleGoldAction(2, windowCentre(), 0.5f) + 0.1);
    EXPECT_EQ(hub->number()->getString(), "1502");
    // The second counter took no part in the flight, yet must show the same 1500 + 2.
    EXPECT_EQ(shop->number()->getString(), "1502");
}

TEST_F(Kit, ARunningNumberStopsOnAGoalThatMoves)
{
    RunningNumber number { 0, 3 };
    int steps = 0, arrivals = 0;
    number.start(
        scene, 0.4f, [&] { ++steps; }, [&] { ++arrivals; });
    play(0.05);
    // Moved while the number runs, so the goal has to be read again at each step and not just at
    // the start.
    number.goal = 5;
    play(1);
    EXPECT_EQ(number.shown, 5);
    // Thirteen steps cover a way of five, so a step is less than one on average. Arrival is still
    // reported once, at the new goal.
    EXPECT_EQ(steps, 13);
    EXPECT_EQ(arrivals, 1);
}
