/*
 * Keeps the played days in a dictionary under their date keys and answers calendar questions about
 * them. Days go in as copies, so a change to the caller's object does not reach the stored one.
 * The level of a date is computed from its distance to 1 January 2021.
 */
#include "data/daily/DailyChallengeData.h"

#include "data/LevelSet.h"
#include "framework/core/Fields.h"

#include <chrono>
#include <cmath>

using quorvane::QVDate;

static constexpr int Levels = levelsets::Daily.last - levelsets::Daily.first + 1;

void DailyChallengeData::fields(quorvane::Fields& f)
{
    f.records<DailyChItemData>("DailyChItemDic", days, [](DailyChItemData* day) { return day->getDailyChItemKey(); });
    f("LastSelectedDate", selected);
    f("TotalCrownNum", crowns);
}

DailyChItemData* DailyChallengeData::getDailyChItemDataForKey(int year, int month, int day) const
{
    return getDailyChItemDataForKey(DailyChItemData::getDailyChItemKey(year, month, day));
}

void DailyChallengeData::addDailyChItem(const DailyChItemData* day)
{
    if (day)
        days->set(day->getDailyChItemKey(), DailyChItemData::createWithData(day));
}

DailyChItemData* DailyChallengeData::getLastSelectedDailyChItemData() const
{
    // The copy in selected serves just for its date; the result is null if that day has no record.
    return selected ? getDailyChItemDataForKey(selected->getDailyChItemKey()) : nullptr;
}

int DailyChallengeData::getMonthDaysNum(int year, int month)
{
    auto last = std::chrono::year(year) / month / std::chrono::last;
    // A month outside 1 to 12 gives 30; February 2024 gives 29.
    return last.ok() ? int(unsigned(last.day())) : 30;
}

bool DailyChallengeData::isCurrentYearMonth(int year, int month)
{
    auto* today = DailyChItemData::getDeviceSafetyData();
    return today->getYear() == year && today->getMonth() == month;
}

int DailyChallengeData::getWeeklyForDays(int year, int month, int day)
{
    return int(std::chrono::weekday(std::chrono::year(year) / month / day).c_encoding());
}

int DailyChallengeData::getYearlyDaysForLevelID(int year, int month, int day)
{
    // Both at this time of day, so that summer time moves the distance by an hour at most.
    QVDate now;
    auto today = [&](int year, int month, int day) {
        return QVDate::createWithFields(year, month, day, now.getHour(), now.getMinute(), now.getSecond());
    };
    double seconds = std::fabs(today(year, month, day)->timeIntervalSinceDate(today(2021, 1, 1)));
    long long hours = (long long)(seconds) / 3600;
    // Rounds up to whole days, so that an hour lost to summer time does not lose a day: 71 hours
    // give (71 + 23) / 24 = 3. The remainder then keeps the level within the daily set.
    return levelsets::Daily.first + int((hours + 23) / 24 % Levels);
}
