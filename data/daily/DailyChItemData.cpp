/*
 * Holds the record of one challenge day and the date rules that go with it. The key built from
 * year, month and day identifies a day. Questions about today go through getSafetyDate, which
 * keeps the year from falling below FirstYear.
 */
#include "data/daily/DailyChItemData.h"

#include "framework/core/Fields.h"
#include "stage/base/Text.h"

#include <algorithm>

using quorvane::QVDate;

static constexpr int FirstYear = 2021;

DailyChItemData* DailyChItemData::create(int year, int month, int day)
{
    auto* item = stage::pooled(new DailyChItemData);
    item->year = year;
    item->month = month;
    item->day = day;
    return item;
}

// The copy's showedFirstTry and status are not taken over; they start at false and 0.
DailyChItemData* DailyChItemData::createWithData(const DailyChItemData* other)
{
    if (!other)
        return nullptr;
    auto* item = create(other->year, other->month, other->day);
    item->crown = other->crown;
    item->newCrown = other->newCrown;
    item->firstPlay = other->firstPlay;
    item->watchedVideo = other->watchedVideo;
    item->watchedVideo2 = other->watchedVideo2;
    item->toldNewCrown = other->toldNewCrown;
    return item;
}

void DailyChItemData::fields(quorvane::Fields& f)
{
    f("IsFirstPlay", firstPlay);
    f("DidDisplayFirstTry", showedFirstTry, true);
    f("DidWatchVideo", watchedVideo);
    f("DidWatchVideo2", watchedVideo2);
    f("Year", year, FirstYear);
    f("Month", month, 2);
    f("Day", day, 26);
    f("DailyChItemStatus", status);
    f("CrownType", crown);
    f("NewCrownType", newCrown);
    f("DidTipsGetNewCrown", toldNewCrown);
}

std::string DailyChItemData::getDailyChItemKey(int year, int month, int day)
{
    // Padding to two digits keeps keys apart: 11 January 2021 gives 20210111 and 1 November gives
    // 20211101, where both would otherwise read 2021111.
    return stage::format("%d%.2d%.2d", year, month, day);
}

QVDate* DailyChItemData::getSafetyDate(const QVDate* date)
{
    if (!date)
        return nullptr;
    QVDate now;
    // Raises the year alone: 4 May 2019 becomes 4 May 2021, at the present hour, minute and
    // second.
    return QVDate::createWithFields(std::max(date->getYear(), FirstYear), date->getMonth(), date->getDay(),
        now.getHour(), now.getMinute(), now.getSecond());
}

QVDate* DailyChItemData::getDeviceSafetyData()
{
    QVDate now;
    return getSafetyDate(&now);
}

bool DailyChItemData::isToday(int year, int month, int day)
{
    auto* today = getDeviceSafetyData();
    return today->getYear() == year && today->getMonth() == month && today->getDay() == day;
}
