/*
 * Checks that daily gifts follow the calendar day of the player's place and that events last their
 * week, whatever the device clock, the time zone or a restart does. Tests choose the zone with
 * goToPlace() and the moment with goToDate() or pass(), and hand over the server's time with
 * receiveServerTime(). takeGifts() plays one visit to the hub and returns what was offered, so
 * that a second visit on the same day should return nothing. The last tests cover the levels and
 * crowns of the daily challenge.
 */
#include "data/Days.h"
#include "data/AppInfo.h"
#include "data/daily/DailyChallengeData.h"
#include "data/events/CollectionData.h"
#include "data/events/EndlessTreasureData.h"
#include "data/events/FrogData.h"
#include "data/events/MapEventsData.h"
#include "data/events/OceanPassData.h"
#include "data/events/PenguinData.h"
#include "data/events/SeaMonsterData.h"
#include "tests/support/Data.h"

#include <gmock/gmock.h>

using namespace quorvane;

namespace {

// As the C library takes them.
constexpr char Berlin[] = "CET-1CEST,M3.5.0,M10.5.0/3", NewYork[] = "EST5EDT,M3.2.0,M11.1.0", Honolulu[] = "HST10",
               Moscow[] = "MSK-3", Tokyo[] = "JST-9";

class Days : public Data {
protected:
    // The zone belongs to the whole process, so it is put back for the tests that follow.
    ~Days() override { goToPlace("UTC"); }
    static void goToPlace(const char* zone)
    {
        // The C library keeps the zone it has read, so tzset() has to follow a change of TZ.
        setenv("TZ", zone, 1);
        tzset();
    }
    void goToDate(int year, int month, int day, int hour = 12, int minute = 0, int second = 0)
    {
        // Tests set the place first, as the same fields mean another moment elsewhere.
        goTo(QVDate::createWithFields(year, month, day, hour, minute, second)->getSecondsSince1970());
    }
    // Takes what a look at the hub offers.
    static std::vector<std::string> takeGifts()
    {
        auto* user = gameUser();
        std::vector<std::string> gifts;
        if (appInfo()->checkUserStartGameTime())
            gifts.push_back("short waits");
        // This call opens the frog's ladder; checkTreasureFrogEnable() alone would keep answering
        // no.
        user->checkResetAllFrogData();
        if (user->checkTreasureFrogEnable()) {
            gifts.push_back("frog");
            frogData()->completedAllBonus();
        }
        if (user->checkDailyBonusForDaysEnable()) {
            // This may start the row of days over, so it comes before the day is counted.
            user->checkCollectContinue();
            gifts.push_back("bonus");
            user->setNextDailyBonusCoolTimeForDays();
            user->addDailyDays();
        }
        if (user->canCollectDailyBonus()) {
            gifts.push_back("cards");
            // Draws all the cards that are left, three on a fresh day, so that the next visit
            // finds none.
            while (user->getLuckyCardRemainBonusNum())
                user->addLuckyCardBonusNum();
        }
        return gifts;
    }
};

}

TEST_F(Days, BeginWhenTheNetworkSaysSo)
{
    auto* user = gameUser();
    // Before the server's time has arrived there is no bonus, even for a new player.
    EXPECT_FALSE(user->canCollectDailyBonus());
    // The device is a minute late, and the server half a minute from midnight.
    goToDate(2021, 3, 5, 23, 58, 30);
    // 60 seconds ahead of the device makes it 23:59:30 for the server.
    receiveServerTime(60);
    EXPECT_EQ(user->getServerLocalTime(), 60);

    EXPECT_TRUE(user->canCollectDailyBonus());
    for (int cards = 3; cards; --cards) {
        EXPECT_TRUE(user->canCollectDailyBonus());
        EXPECT_EQ(user->getLuckyCardRemainBonusNum(), cards);
        user->addLuckyCardBonusNum();
    }
    // These counters belong to the day as well and have to be back at 0 after midnight.
    user->addLuckySpinCountNum();
    seaMonsterData()->addVideoCount(2);
    mapEventsData()->addVideoBonusCount(2);
    EXPECT_FALSE(user->canCollectDailyBonus());
    // The device reaches 0:00:00 and the server 0:01:00 of 6 March.
    pass(90);
    EXPECT_TRUE(user->canCollectDailyBonus());
    EXPECT_EQ(user->getLuckySpinCount(), 0);
    EXPECT_EQ(seaMonsterData()->getVideoCount(), 0);
    EXPECT_EQ(mapEventsData()->getVideoBonusCount(), 0);
}

TEST_F(Days, BringTheirGiftsOnceAfterAClockThatWasWrong)
{
    const std::vector<std::string> all { "short waits", "frog", "bonus", "cards" };
    for (auto* place : { Berlin, Honolulu, Tokyo }) {
        for (double wrong : { 30 * Day, Day, -30 * Day }) {
            SCOPED_TRACE(testing::Message() << place << ", wrong by " << wrong / Day << " days");
            restart();
            goToPlace(place);
            goToDate(2024, 3, 1);
            receiveServerTime();
            // Six games open the frog, and the daily bonus needs no more than four, so all the
            // gifts are within reach.
            gameUser()->setPlayGameCount(6);
            EXPECT_EQ(takeGifts(), all);
            // What the wrong clock offers is not checked, but it may neither cost nor add a gift
            // on the days that follow.
            pass(wrong);
            takeGifts();
            pass(-wrong);
            takeGifts();
            // Summer time begins in Berlin.
            for (int day = 2; day < 40; ++day) {
                // Days past 31 run on into April, up to the 8th, so the loop crosses the end of
                // the month and Berlin's 23-hour day, 31 March.
                goToDate(2024, 3, day, 0);
                EXPECT_EQ(takeGifts(), all) << day;
                // The last second of the same date must bring nothing more.
                goToDate(2024, 3, day, 23, 59, 59);
                EXPECT_EQ(takeGifts(), std::vector<std::string> {}) << day;
            }
        }
    }
}

TEST_F(Days, AreNoLongerForWhoFliesEast)
{
    goToPlace(Berlin);
    goToDate(2024, 3, 1);
    receiveServerTime();
    gameUser()->setPlayGameCount(6);
    EXPECT_EQ(takeGifts().size(), 4u);
    // 15:00 in Berlin is 17:00 in Moscow, still 1 March, so nothing is due.
    pass(3 * 3600);
    goToPlace(Moscow);
    EXPECT_EQ(takeGifts().size(), 0u);
    // Noon in Moscow comes 22 hours after the first noon in Berlin. The gifts go by the date and
    // must not wait for 24 hours.
    goToDate(2024, 3, 2);
    EXPECT_EQ(takeGifts().size(), 4u);
}

TEST_F(Days, AreMissedOnlyWhenOneWentBy)
{
    struct {
        const char *from, *to;
        int month, day;
    } journeys[] = {
        // The clocks change in the night after.
        { Berlin, Berlin, 10, 26 },
        { Berlin, Berlin, 3, 30 },
        { Berlin, NewYork, 5, 1 },
        { Berlin, Honolulu, 5, 1 },
        { Berlin, Tokyo, 5, 1 },
        { Honolulu, Tokyo, 5, 1 },
    };
    for (auto [from, to, month, day] : journeys) {
        SCOPED_TRACE(testing::Message() << from << " to " << to << " on " << day << "." << month);
        restart();
        auto* user = gameUser();
        user->setPlayGameCount(6);
        // With the seventh day's fish claimed, a skipped day starts the count anew, which the last
        // check relies on.
        user->setDidClaimDailyD7fish(true);
        goToPlace(from);
        goToDate(2024, month, day, 0, 1);
        receiveServerTime();
        takeGifts();
        goToPlace(to);
        // From 0:01 to 23:59 of the next date is usually 47:58 hours at one place, but 59:58 from
        // Berlin to Honolulu and 28:58 from Honolulu to Tokyo. All of these count as days in a
        // row, so two visits take the count from 1 to 3.
        goToDate(2024, month, day + 1, 23, 59);
        takeGifts();
        EXPECT_EQ(user->getDailyDays(), 3);
        // 24 hours and 2 minutes lead from 23:59 to 0:01 two dates later, so the date between is
        // skipped. The count returns to 1, and the gift taken makes it 2.
        pass(Day + 120);
        takeGifts();
        EXPECT_EQ(user->getDailyDays(), 2);
    }
}

TEST_F(Days, EndAnEventAfterAWeekThoughTheClockWasWrong)
{
    configure({ { "CollectionConfig", rows("ActiveID", 1, 2, { { "DurationDay", 7 } }) } });
    // The data is fetched on each use, since saveAndRestart() forgets the objects in between.
    auto ocean = [] { return oceanPassData(); };
    auto penguin = [] { return penguinData(); };
    auto collection = [] { return collectionData(); };
    auto monster = [] { return seaMonsterData(); };
    auto mapEvent = [] { return mapEventsData(); };
    auto treasure = [] { return endlessTreasureData(); };
    // The first two are running. The others have been played to their end, and the next begins after the week.
    auto lasting = [&] {
        // These calls bring the events up to date before their status is read. Each entry of the
        // result is true while the week of its event lasts.
        mapEvent()->checkMapEventsAvailable(50);
        monster()->checkSeaMonsterAvailable(21);
        gameUser()->checkEndlessTreasureStart();
        return std::vector<bool> { ocean()->checkOceanPassAvailable(21), penguin()->checkPenguinAvailabel(21),
            !collection()->checkCollectionAvailable(21), monster()->getSeaMonsterStatus() == SeaMonsterStatus::Defeated,
            mapEvent()->getMapEventsStatus() == MapEventsStatus::Closed,
            treasure()->getEndlessTrStatus() == EndlessTrStatus::Over };
    };
    auto saveAndRestart = [this] {
        // Saved first, as the ends of the weeks have to survive forget().
        DataSource::saveDataSource();
        DataSource::forget();
        receiveServerTime();
    };

    // They begin by a clock that is ahead, or the clock is behind for a while after that.
    for (double ahead : { 30 * Day, 0.0 }) {
        SCOPED_TRACE(ahead);
        DataSource::forget();
        gameUser()->setPlayGameCount(21);
        receiveServerTime();
        // When the clock is 30 days ahead, the ends are set too late by as much. With 0 they are
        // set right, and the clock falls behind further down.
        pass(ahead);
        ocean()->setOceanPassStatus(OceanPassStatus::Running);
        ocean()->setOceanPassCoolTime();
        penguin()->setPenguinStatus(PenguinStatus::Running);
        penguin()->setPenguinCoolTime();
        collection()->setCollectionStatus(CollectionStatus::Waiting);
        collection()->setCollectionCoolTime();
        monster()->resetAllData();
        monster()->setSeaMonsterStatus(SeaMonsterStatus::Defeated);
        mapEvent()->resetAllData();
        mapEvent()->setMapEventsStatus(MapEventsStatus::Closed);
        gameUser()->checkEndlessTreasureStart();
        treasure()->setEndlessTrStatus(EndlessTrStatus::Over);

        const std::vector<bool> all(6, true), none(6, false);
        pass(-30 * Day);
        EXPECT_EQ(lasting(), all);
        saveAndRestart();
        // Either way the clock is right from here on: 30 - 30 + 0 days, or 0 - 30 + 30.
        pass(30 * Day - ahead);
        // What count-downs read, also before anybody has asked whether the event is open.
        for (double end : { ocean()->getCollectionCoolTime(), penguin()->getCollectionCoolTime(),
                 collection()->getCollectionCoolTime(), monster()->getCollectionCoolTime(),
                 mapEvent()->getEventsCoolTime(), treasure()->getBonusCoolTime() })
            EXPECT_GT(end, now);
        // pass() runs after the body, so the checks fall on days 0 to 6, and the one after the
        // loop on a full week.
        for (int day = 0; day < 7; ++day, pass(Day)) {
            EXPECT_EQ(lasting(), all) << day;
            saveAndRestart();
        }
        EXPECT_EQ(lasting(), none);
    }

    // The hub stays open, where only count-downs look.
    pass(30 * Day);
    ocean()->setOceanPassCoolTime();
    pass(-30 * Day);
    // The end has to stay put from here; if it moved along with the clock, the count-down would
    // never run out.
    double end = ocean()->getCollectionCoolTime();
    pass(Day);
    EXPECT_EQ(ocean()->getCollectionCoolTime(), end);
}

TEST_F(Days, ComeOnceAfterAStartJustBeforeMidnight)
{
    auto* user = gameUser();
    user->setPlayGameCount(4);
    goToDate(2024, 3, 1, 23, 59);
    receiveServerTime();
    int bonuses = 0, cards = 0;
    // Minute 0 is 23:59 and minute 1 is midnight, so the ten minutes touch two days.
    for (int minute = 0; minute < 10; ++minute, pass(60)) {
        // The limit of 100 ends the loop should the cards never run out.
        for (; user->canCollectDailyBonus() && cards < 100; ++cards)
            user->addLuckyCardBonusNum();
        if (user->checkDailyBonusForDaysEnable()) {
            ++bonuses;
            user->setNextDailyBonusCoolTimeForDays();
        }
    }
    // Those of the old day and of the new one.
    EXPECT_EQ(bonuses, 2);
    EXPECT_EQ(cards, 6);
    goToDate(2024, 3, 3, 0);
    // Both were last set on 2 March, so they point to the midnight that is now.
    EXPECT_EQ(user->getDialyBonusTime(), now);
    EXPECT_EQ(user->getDailyBonusCoolTime(), now);
}

TEST_F(Days, InARowPayABonus)
{
    configure({ { "EventsFishCfgDic", rows("FishID", 2001, 2003, {}) } });
    receiveServerTime();
    auto* user = gameUser();
    EXPECT_FALSE(user->checkDailyBonusForDaysEnable());
    for (int games = 0; games < 4; ++games)
        user->addPlaySuccessNum();
    // Called twice, as the second call must keep the fish that the first one picked.
    user->checkDailyBonusFishID();
    user->checkDailyBonusFishID();
    EXPECT_EQ(user->getDailyD2FishID(), 2001);
    EXPECT_EQ(user->getDailyD7FishID(), 2002);

    auto claim = [&] {
        EXPECT_TRUE(user->checkDailyBonusForDaysEnable());
        user->checkCollectContinue();
        // Read between the two calls, as a missed day resets the count before and the claim raises
        // it after.
        int day = user->getDailyDays();
        user->setNextDailyBonusCoolTimeForDays();
        user->addDailyDays();
        EXPECT_FALSE(user->checkDailyBonusForDaysEnable());
        return day;
    };
    for (int day = 1; day <= 8; ++day) {
        // The count goes from 1 to 7 and starts over: day 7 gives 7, day 8 gives 1.
        EXPECT_EQ(claim(), (day - 1) % 7 + 1);
        pass(Day);
        receiveServerTime();
    }
    // Once the seventh day's fish is taken, who misses a day starts over.
    user->setDidClaimDailyD7fish(true);
    EXPECT_EQ(claim(), 2);
    pass(3 * Day);
    receiveServerTime();
    EXPECT_EQ(claim(), 1);
}

TEST_F(Days, HaveALevelEachWhateverTheDate)
{
    // On the 31st, too, when other months are shorter.
    for (int today : { 1, 15, 31 }) {
        goToDate(2024, 1, today);
        // Levels count from 1 January 2021: 28 February is day 59 and gives 20059. After 371 days
        // they begin again, so 6 January 2022 gives 20371 and the 7th 20001. The day before the
        // start is as far from it as the day after, and gives 20002, too.
        struct {
            int year, month, day, level;
        } dates[] = { { 2021, 1, 1, 20001 }, { 2021, 1, 2, 20002 }, { 2021, 2, 28, 20059 }, { 2022, 1, 6, 20371 },
            { 2022, 1, 7, 20001 }, { 2020, 12, 31, 20002 } };
        for (auto date : dates)
            EXPECT_EQ(DailyChallengeData::getYearlyDaysForLevelID(date.year, date.month, date.day), date.level)
                << date.year << "-" << date.month << "-" << date.day << " on the " << today;
        EXPECT_TRUE(DailyChItemData::isToday(2024, 1, today));
    }
    goToDate(2019, 5, 31);
    // With the clock in 2019, the same day and month of 2021 still counts as today.
    EXPECT_TRUE(DailyChItemData::isToday(2021, 5, 31));
    // Weekdays count from Sunday as 0, so this Friday is 5.
    EXPECT_EQ(DailyChallengeData::getWeeklyForDays(2021, 1, 1), 5);
    EXPECT_EQ(DailyChallengeData::getWeeklyForDays(2024, 2, 29), 4);
    EXPECT_EQ(DailyChallengeData::getWeeklyForDays(2000, 1, 2), 0);
    // 2100 can be divided by 4 but is no leap year.
    EXPECT_EQ(DailyChallengeData::getMonthDaysNum(2100, 2), 28);
}

TEST_F(Days, RememberTheirCrowns)
{
    auto* challenge = dailyChallengeData();
    auto* picked = DailyChItemData::create(2024, 3, 9);
    picked->setNewCrownType(DailyChItemCrownType::Gold);
    challenge->addDailyChItem(picked);
    challenge->setLastSelectedData(picked);
    ASSERT_TRUE(DataSource::saveDataSource());
    // From here on the day comes from the save, no longer from picked.
    DataSource::forget();

    auto* user = gameUser();
    ASSERT_NE(user->getSelectedDailyChItemData(), nullptr);
    EXPECT_EQ(user->getSelectedDailyChItemData()->getNewCrownType(), DailyChItemCrownType::Gold);
    // A day with a crown stays selected. Once the crown is gone, the same call drops the selection
    // but keeps the day itself.
    user->checkClearDailyCHSelectedDay();
    EXPECT_NE(user->getSelectedDailyChItemData(), nullptr);
    user->getSelectedDailyChItemData()->setNewCrownType(DailyChItemCrownType::None);
    user->checkClearDailyCHSelectedDay();
    EXPECT_EQ(user->getSelectedDailyChItemData(), nullptr);
    EXPECT_NE(dailyChallengeData()->getDailyChItemDataForKey(2024, 3, 9), nullptr);

    // A day that was picked and never played.
    user->setDailyChallengeLastDate(DailyChItemData::create(2024, 3, 10));
    user->checkClearDailyCHSelectedDay();
    EXPECT_EQ(dailyChallengeData()->getLastSelectedDate(), nullptr);
}
