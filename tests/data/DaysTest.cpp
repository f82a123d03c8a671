#include "data/Days.h"
#include "tests/support/Data.h"

#include <gmock/gmock.h>

using namespace quorvane;

namespace {

class Days : public Data {
protected:
    void goToDate(int year, int month, int day, int hour = 12, int minute = 0, int second = 0)
    {
        goTo(QVDate::createWithFields(year, month, day, hour, minute, second)->getSecondsSince1970());
    }
};

}

TEST_F(Days, BeginWhenTheNetworkSaysSo)
{
    auto* user = gameUser();
    EXPECT_FALSE(user->canCollectDailyBonus());
    // The device is a minute late, and the server half a minute from midnight.
    goToDate(2021, 3, 5, 23, 58, 30);
    receiveServerTime(60);
    EXPECT_EQ(user->getServerLocalTime(), 60);
    EXPECT_EQ(user->getServerLocalBonusTime(), 90);

    EXPECT_TRUE(user->canCollectDailyBonus());
    for (int cards = 3; cards; --cards) {
        EXPECT_TRUE(user->canCollectDailyBonus());
        EXPECT_EQ(user->getLuckyCardRemainBonusNum(), cards);
        user->addLuckyCardBonusNum();
    }
    user->addLuckySpinCountNum();
    EXPECT_FALSE(user->canCollectDailyBonus());
    pass(90);
    EXPECT_TRUE(user->canCollectDailyBonus());
    EXPECT_EQ(user->getLuckySpinCount(), 0);
}

TEST_F(Days, ComeOnceAfterAStartJustBeforeMidnight)
{
    auto* user = gameUser();
    user->setPlayGameCount(4);
    goToDate(2024, 3, 1, 23, 59);
    receiveServerTime();
    int bonuses = 0, cards = 0;
    for (int minute = 0; minute < 10; ++minute, pass(60)) {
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
    user->checkDailyBonusFishID();
    user->checkDailyBonusFishID();
    EXPECT_EQ(user->getDailyD2FishID(), 2001);
    EXPECT_EQ(user->getDailyD7FishID(), 2002);

    auto claim = [&] {
        EXPECT_TRUE(user->checkDailyBonusForDaysEnable());
        user->checkCollectContinue();
        int day = user->getDailyDays();
        user->setNextDailyBonusCoolTimeForDays();
        user->addDailyDays();
        EXPECT_FALSE(user->checkDailyBonusForDaysEnable());
        return day;
    };
    for (int day = 1; day <= 8; ++day) {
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
    EXPECT_TRUE(DailyChItemData::isToday(2021, 5, 31));
    EXPECT_EQ(DailyChallengeData::getWeeklyForDays(2021, 1, 1), 5);
    EXPECT_EQ(DailyChallengeData::getWeeklyForDays(2024, 2, 29), 4);
    EXPECT_EQ(DailyChallengeData::getWeeklyForDays(2000, 1, 2), 0);
    EXPECT_EQ(DailyChallengeData::getMonthDaysNum(2100, 2), 28);
}

TEST_F(Days, RememberTheirCrowns)
{
    auto* challenge = gameUser()->getDailyChallengeData();
    auto* picked = DailyChItemData::create(2024, 3, 9);
    picked->setNewCrownType(DailyChItemCrownType::Gold);
    challenge->addDailyChItem(picked);
    challenge->setLastSelectedData(picked);
    ASSERT_TRUE(DataSource::saveDataSource());
    DataSource::forget();

    auto* user = gameUser();
    ASSERT_NE(user->getSelectedDailyChItemData(), nullptr);
    EXPECT_EQ(user->getSelectedDailyChItemData()->getNewCrownType(), DailyChItemCrownType::Gold);
    user->checkClearDailyCHSelectedDay();
    EXPECT_NE(user->getSelectedDailyChItemData(), nullptr);
    user->getSelectedDailyChItemData()->setNewCrownType(DailyChItemCrownType::None);
    user->checkClearDailyCHSelectedDay();
    EXPECT_EQ(user->getSelectedDailyChItemData(), nullptr);
    EXPECT_NE(user->getDailyChallengeData()->getDailyChItemDataForKey(2024, 3, 9), nullptr);

    // A day that was picked and never played.
    user->setDailyChallengeLastDate(DailyChItemData::create(2024, 3, 10));
    user->checkClearDailyCHSelectedDay();
    EXPECT_EQ(user->getDailyChallengeData()->getLastSelectedDate(), nullptr);
}
