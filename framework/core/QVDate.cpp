#include "framework/core/QVDate.h"

#include "framework/core/QVCoder.h"
#include "stage/base/Clock.h"

#include <algorithm>
#include <climits>
#include <cmath>

namespace quorvane {

static constexpr char SecondsKey[] = "seconds";

QVDate::QVDate()
    : m_seconds(stage::wallTime())
{ }

QVDate* QVDate::createWithSinceDate(const QVDate* date, double offset)
{
    return createWithSecondsSince1970((date ? date->m_seconds : stage::wallTime()) + offset);
}

QVDate* QVDate::createWithFields(int year, int month, int day, int hour, int minute, int second)
{
    std::tm fields {};
    fields.tm_year = year - 1900;
    fields.tm_mon = month - 1;
    fields.tm_mday = day;
    fields.tm_hour = hour;
    fields.tm_min = minute;
    fields.tm_sec = second;
    return createWithSecondsSince1970(stage::fromCalendar(fields));
}

void QVDate::setSeconds(double seconds)
{
    m_seconds = seconds;
    m_calendar.reset();
}

const std::tm& QVDate::calendar() const
{
    if (!m_calendar)
        stage::toCalendar(std::trunc(m_seconds), m_calendar.emplace());
    return *m_calendar;
}

void QVDate::setField(int std::tm::*field, long long value)
{
    std::tm fields = calendar();
    fields.*field = int(std::clamp<long long>(value, INT_MIN, INT_MAX));
    double seconds = stage::fromCalendar(fields);
    if (std::isfinite(seconds))
        setSeconds(seconds);
}

void QVDate::encodeWithCoder(QVCoder* coder)
{
    if (coder)
        coder->encodeDoubleForKey(m_seconds, SecondsKey);
}

void QVDate::initWithCoder(QVCoder* coder)
{
    if (coder)
        setSeconds(coder->decodeDoubleForKey(SecondsKey, m_seconds));
}

}
