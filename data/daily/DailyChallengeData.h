#pragma once

#include "data/daily/DailyChItemData.h"
#include "stage/base/Dictionary.h"

// The daily challenge: the days that were played, the one picked last, and the crowns.
class DailyChallengeData final : public quorvane::Record {
public:
    static DailyChallengeData* create() { return stage::pooled(new DailyChallengeData); }

    // Null for a day that was not played.
    DailyChItemData* getDailyChItemDataForKey(const std::string& key) const { return days->get<DailyChItemData>(key); }
    DailyChItemData* getDailyChItemDataForKey(int year, int month, int day) const;
    // Keeps a copy in place of what there was.
    void addDailyChItem(const DailyChItemData* day);

    // The day picked last, as a copy; null for none.
    void setLastSelectedData(const DailyChItemData* day) { selected = DailyChItemData::createWithData(day); }
    DailyChItemData* getLastSelectedDate() const { return selected; }
    // That day's own record.
    DailyChItemData* getLastSelectedDailyChItemData() const;

    void addTotalCrownNum(unsigned count) { crowns += int(count); }

    static bool isLeapYear(int year) { return (year % 4 == 0 && year % 100 != 0) || year % 400 == 0; }
    static int getMonthDaysNum(int year, int month);
    static bool isCurrentYearMonth(int year, int month);
    // 0 Sunday to 6 Saturday.
    static int getWeeklyForDays(int year, int month, int day);
    // The level of a date. They repeat after 371 days.
    static int getYearlyDaysForLevelID(int year, int month, int day);

    READ_PROPERTY(int, TotalCrownNum, crowns) = 0;

private:
    void fields(quorvane::Fields& f) override;

    stage::Ref<stage::Dictionary> days = stage::Dictionary::create();
    stage::Ref<DailyChItemData> selected;
};

// The player's.
DailyChallengeData* dailyChallengeData();
