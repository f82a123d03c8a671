#include "daily/FreeCoinsLayer.h"
#include "daily/bonus/DailyBonusLayer.h"
#include "daily/capsules/GashaponLayer.h"
#include "daily/cards/LuckyCardLayer.h"
#include "daily/challenge/DailyChallengeHelpLayer.h"
#include "daily/challenge/DailyChallengeLayer.h"
#include "daily/wheel/LuckySpinLayer.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "shell/level/GameLayer.h"
#include "tools/gallery/Gallery.h"
#include "tools/month/Profiles.h"

using namespace gallery;
using Crown = DailyChItemCrownType;

// Last month, with so many of its first days crowned, some of them in silver. The day after them is picked.
static DailyChItemData* crownLastMonth(int crowns)
{
    auto [year, month, today] = CalendarDate::today();
    auto* records = gameUser()->getDailyChallengeData();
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
    gameUser()->getGuideMark()->setDidGuideDailyChHelp(true);
    if (number(0))
        crownLastMonth(number(0));
    return opened(DailyChallengeLayer::create(DailyChallengeFrom::MainMenu));
});

static Entry award("DailyChallengeAward", "a month's tenth crown, or the one in SUBJECT, and its medal", [] {
    month::skipGuides();
    crownLastMonth(number(10) - 1)->setNewCrownType(Crown::Gold);
    auto* deal = gameUser()->getGameData();
    deal->gotoPlayNextLevel();
    deal->setGameStatus(GameStatus::Playing);
    auto* level = GameLayer::create(deal);
    DailyChallengeLayer::create(DailyChallengeFrom::CardGame)->showInNode(level);
    return overBowl(level);
});

static Entry help("DailyChallengeHelpLayer", "four pages, over the calendar", [] {
    gameUser()->getGuideMark()->setDidGuideDailyChHelp(true);
    auto* screen = opened(DailyChallengeHelpLayer::create());
    DailyChallengeLayer::create(DailyChallengeFrom::MainMenu)->showInNode(screen);
    return screen;
});

static Entry bonus("DailyBonusLayer", "the day in SUBJECT; from 8 on, of the second week", [] {
    auto* user = gameUser();
    int day = number(3);
    for (int i = 1; i < day; ++i)
        user->addDailyDays();
    user->setDidClaimDailyD2fish(day > FirstFishDay);
    user->setDidClaimDailyD7fish(day > LastBonusDay);
    return opened(DailyBonusLayer::create());
});

static Entry wheel("LuckySpinLayer", "the wheel; with SUBJECT 2 its stop costs a video", [] {
    gameUser()->setLuckySpinFirstTap(number(1) == 1);
    return opened(LuckySpinLayer::create());
});

static Entry cards("LuckyCardLayer", "three cards of gold", [] { return opened(LuckyCardLayer::create()); });
static Entry coins("FreeCoinsLayer", "gold for a video", [] { return opened(FreeCoinsLayer::create()); });

static Entry capsules("GashaponLayer", "the capsule machine, with its gold", [] {
    auto* machine = GashaponLayer::create();
    machine->showGashaponGoldAnimation();
    return opened(machine);
});
