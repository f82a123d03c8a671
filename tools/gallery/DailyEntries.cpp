/*
 * Puts the daily screens into chosen states. Each entry first writes to the shared user, guide
 * marks or challenge records, then creates the layer, and may finish with timed taps that lead
 * further into it. Screens deeper in are reached by chaining such taps, so a later tap needs a
 * longer delay than the one it depends on.
 */
#include "aquarium/FeedFishVideoLayer.h"
#include "daily/FreeCoinsLayer.h"
#include "daily/bonus/DailyBonusLayer.h"
#include "daily/capsules/GashaponLayer.h"
#include "daily/cards/LuckyCardLayer.h"
#include "daily/challenge/DailyChallengeHelpLayer.h"
#include "daily/challenge/DailyChallengeLayer.h"
#include "daily/wheel/LuckySpinLayer.h"
#include "data/GameUser.h"
#include "data/daily/DailyChallengeData.h"
#include "data/tutorial/GuideMark.h"
#include "shell/level/GameLayer.h"
#include "tools/gallery/Gallery.h"
#include "tools/gallery/Poking.h"
#include "tools/month/Profiles.h"

using namespace gallery;
using namespace stage;
using Crown = DailyChItemCrownType;

// Last month, with so many of its first days crowned, some of them in silver. The day after them is picked.
static DailyChItemData* crownLastMonth(int crowns)
{
    // In January the month becomes (1 + 10) % 12 + 1 = 12 of the year before; in March it becomes
    // 2 of the same year. Days divisible by 4 get silver. The loop runs one day past the crowns
    // and picks each day in turn, so the last pick, returned here, has no crown yet.
    auto [year, month, today] = CalendarDate::today();
    auto* records = dailyChallengeData();
    for (int day = 1; day <= crowns + 1; ++day) {
        auto* record = DailyChItemData::create(month == 1 ? year - 1 : year, (month + 10) % 12 + 1, day);
        record->setDidWatchVideo(true);
        if (day <= crowns) {
            record->setNewCrownType(day % 4 ? Crown::Gold : Crown::Silver);
            takeNewCrown(records, record);
        }
        pickChallengeDay(records, record);
    }
    return gameUser()->getSelectedDailyChItemData();
}

static Entry calendar("DailyChallengeLayer", "the calendar; with SUBJECT, last month's with so many crowns", [] {
    guideMark()->setDidGuideDailyChHelp(true);
    // Zero leaves the records alone and shows the calendar as it stands.
    if (number(0))
        crownLastMonth(number(0));
    return opened(DailyChallengeLayer::create(DailyChallengeFrom::MainMenu));
});

// Last month's fourth day has a silver crown, the days before it golden ones.
static Node* calendarAtDay(int day)
{
    guideMark()->setDidGuideDailyChHelp(true);
    crownLastMonth(6);
    auto* screen = opened(DailyChallengeLayer::create(DailyChallengeFrom::MainMenu));
    // Cells are looked up when the tap is due, with day 4 at index 3.
    return tapped(0.5, screen, [=] { return all<DailyChallengeCell>(screen).at(size_t(day - 1)); });
}

static Entry days("DailyChallengeCell", "a day's button: 1 solved, 2 a video for its silver crown, 3 after that", [] {
    // Day 3 has a gold crown and counts as solved; day 4 has the silver one that a video can
    // improve. Choice 3 presses the unlock button at 0.8 seconds, after the day itself was tapped
    // at 0.5.
    auto* screen = calendarAtDay(number(1) == 1 ? 3 : 4);
    return number(1) == 3 ? tapped(0.8, screen, "DailyCh_Unlock_Btn") : screen;
});

static Entry award("DailyChallengeAward", "a month's tenth crown, or the one in SUBJECT, and its medal", [] {
    month::skipGuides();
    // For the tenth crown, days 1 to 9 are crowned and day 10 is returned. Its crown is set
    // without takeNewCrown, unlike the earlier ones, so it is still new when the calendar opens.
    crownLastMonth(number(10) - 1)->setNewCrownType(Crown::Gold);
    auto* deal = gameUser()->getGameData();
    // The deal is moved to its level and set to Playing before the game layer is created from it,
    // because the calendar is opened here as from a running card game.
    deal->gotoPlayNextLevel();
    deal->setGameStatus(GameStatus::Playing);
    auto* level = GameLayer::create(deal);
    DailyChallengeLayer::create(DailyChallengeFrom::CardGame)->showInNode(level);
    return overBowl(level);
});

static Entry help("DailyChallengeHelpLayer", "page SUBJECT of four, over the calendar", [] {
    guideMark()->setDidGuideDailyChHelp(true);
    auto* pages = DailyChallengeHelpLayer::create();
    auto* screen = opened(pages);
    // Page 3 takes two presses, at 0.6 and 1.2 seconds. The last menu item is looked up anew for
    // each press.
    for (int page = 1; page < number(1); ++page)
        after(0.6 * page, screen, [=] { all<MenuItem>(pages).back()->activate(); });
    DailyChallengeLayer::create(DailyChallengeFrom::MainMenu)->showInNode(screen);
    return screen;
});

// Day 3 adds two days to the user's count. A fish counts as claimed only after its day has passed,
// so on that very day it can still be had.
static Node* bonusOfDay(int day)
{
    auto* user = gameUser();
    for (int i = 1; i < day; ++i)
        user->addDailyDays();
    user->setDidClaimDailyD2fish(day > FirstFishDay);
    user->setDidClaimDailyD7fish(day > LastBonusDay);
    return opened(DailyBonusLayer::create());
}

static Entry bonus(
    "DailyBonusLayer", "the day in SUBJECT; from 8 on, of the second week", [] { return bonusOfDay(number(3)); });
static Entry tip("DailyBonusTip", "the day in SUBJECT is claimed; after 7 seconds a tip tells what is to come",
    [] { return tapped(4.5, bonusOfDay(number(3)), "LuckyCard_Claim"); });

static Entry wheel("LuckySpinLayer", "the wheel; with SUBJECT 2 its stop costs a video, with 3 it is stopped", [] {
    // Only 2 clears the first tap; with 3 the stop button is pressed while the first tap is still
    // there.
    gameUser()->setLuckySpinFirstTap(number(1) != 2);
    auto* screen = opened(LuckySpinLayer::create());
    return number(1) == 3 ? tapped(1, screen, "LuckySpin_Stop_Btn") : screen;
});

static Node* pickedCard()
{
    auto* screen = opened(LuckyCardLayer::create());
    // The first card is looked up after 5.5 seconds, not when the screen is built.
    return tapped(5.5, screen, [=] { return all<LuckyCardNode>(screen).front(); });
}

static Entry cards("LuckyCardLayer", "three cards of gold; with SUBJECT 1 one is picked after 6 seconds",
    [] { return number(0) ? pickedCard() : opened(LuckyCardLayer::create()); });
static Entry coins("FreeCoinsLayer", "gold for a video", [] { return opened(FreeCoinsLayer::create()); });

static Entry capsules("GashaponLayer", "the capsule machine, with its gold", [] {
    auto* machine = GashaponLayer::create();
    machine->showGashaponGoldAnimation();
    return opened(machine);
});

static Entry waiting("daily-waiting",
    "after 7 seconds a video is loading. SUBJECT: 1 feeding, 2 free coins, 3 wheel, 4 bonus, 5 calendar, 6 cards",
    "new",
    [] {
        // Has to stay later than the taps inside the helpers, the latest of which picks a card at
        // 5.5 seconds.
        constexpr double Moment = 6.5;
        switch (number(1)) {
        case 1:
            gameUser()->feedingFishEnd();
            return tapped(Moment, opened(FeedFishVideoLayer::create()), "Feed_Ad_Btn");
        case 2:
            return tapped(Moment, opened(FreeCoinsLayer::create()), "FreeCoins_Watch_Btn");
        case 3:
            // As with SUBJECT 2 of the wheel, this makes the stop button cost a video.
            gameUser()->setLuckySpinFirstTap(false);
            return tapped(Moment, opened(LuckySpinLayer::create()), "LuckySpin_Stop_Btn");
        case 4:
            return tapped(Moment, bonusOfDay(3), "LuckyCard_Rewards");
        case 5:
            // Day 4 is the silver one, so tapping it leads to the unlock button.
            return tapped(Moment, calendarAtDay(4), "DailyCh_Unlock_Btn");
        // Takes 6 and also any number not listed above.
        default:
            return tapped(Moment, pickedCard(), "LuckyCard_Rewards");
        }
    },
    { { "failingUnits", "*" } });
