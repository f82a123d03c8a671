#pragma once

#include "framework/core/QVDate.h"

// In seconds.
inline constexpr double Day = 86400;
inline constexpr double Week = 7 * Day;

// Local midnight at the start of the calendar day so many days after a moment.
inline double midnight(double moment, int daysLater = 1)
{
    quorvane::QVDate date(moment);
    return quorvane::QVDate::createWithFields(date.getYear(), date.getMonth(), date.getDay() + daysLater)
        ->getSecondsSince1970();
}
