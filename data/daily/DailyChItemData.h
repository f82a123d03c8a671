#pragma once

#include "framework/core/Property.h"
#include "framework/core/QVDate.h"
#include "framework/core/Record.h"

enum class DailyChItemCrownType { None, Silver, Gold };

// One day of the daily challenge.
class DailyChItemData final : public quorvane::Record {
public:
    static DailyChItemData* create(int year = 0, int month = 0, int day = 0);
    // A copy that has not shown its tip yet. Null for null.
    static DailyChItemData* createWithData(const DailyChItemData* other);

    // Year, month and day in one text, under which the day is kept.
    static std::string getDailyChItemKey(int year, int month, int day);
    std::string getDailyChItemKey() const { return getDailyChItemKey(year, month, day); }

    // The day at the present time of day, but never before 2021, whatever the device says. Null for null.
    static quorvane::QVDate* getSafetyDate(const quorvane::QVDate* date);
    // Today in that way.
    static quorvane::QVDate* getDeviceSafetyData();
    static bool isToday(int year, int month, int day);
    bool isToday() const { return isToday(year, month, day); }

    PROPERTY(int, Year, year) = 0;
    PROPERTY(int, Month, month) = 0;
    PROPERTY(int, Day, day) = 0;
    PROPERTY(bool, IsFirstPlay, firstPlay) = true;
    PROPERTY(bool, DidDisplayFirstTry, showedFirstTry) = false;
    PROPERTY(bool, DidWatchVideo, watchedVideo) = false;
    PROPERTY(bool, DidWatchVideo2, watchedVideo2) = false;
    PROPERTY(int, DailyChItemStatus, status) = 0;
    PROPERTY(DailyChItemCrownType, CrownType, crown) = DailyChItemCrownType::None;
    // Just won: the calendar moves it to the crown held.
    PROPERTY(DailyChItemCrownType, NewCrownType, newCrown) = DailyChItemCrownType::None;
    PROPERTY(bool, DidTipsGetNewCrown, toldNewCrown) = false;

private:
    void fields(quorvane::Fields& f) override;
};
