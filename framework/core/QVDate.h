#pragma once

#include "framework/core/QVCoding.h"

#include <ctime>
#include <optional>

namespace quorvane {

// A point in time: seconds since 1970, with the fields of the device's local calendar.
class QVDate : public QVCoding {
public:
    static QVDate* create() { return stage::pooled(new QVDate); }
    static QVDate* now() { return create(); }
    static QVDate* createWithSecondsSince1970(double seconds) { return stage::pooled(new QVDate(seconds)); }
    static QVDate* createWithSecondsSizeNow(double offset) { return createWithSinceDate(nullptr, offset); }
    // A null date counts as now.
    static QVDate* createWithSinceDate(const QVDate* date, double offset);
    // All fields at once, so that none of them rolls over on the way: setting the month on the 31st may.
    static QVDate* createWithFields(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

    QVDate();
    explicit QVDate(double seconds)
        : m_seconds(seconds)
    { }

    double getSecondsSince1970() const { return m_seconds; }
    void addSeconds(double offset) { setSeconds(m_seconds + offset); }
    // Without another date: the seconds themselves.
    double timeIntervalSinceDate(const QVDate* other) const { return m_seconds - (other ? other->m_seconds : 0); }

    int getYear() const { return calendar().tm_year + 1900; }
    int getMonth() const { return calendar().tm_mon + 1; }
    int getDay() const { return calendar().tm_mday; }
    int getHour() const { return calendar().tm_hour; }
    int getMinute() const { return calendar().tm_min; }
    int getSecond() const { return calendar().tm_sec; }
    // Monday is 1, Sunday 7.
    int getWeekday() const { return calendar().tm_wday ? calendar().tm_wday : 7; }

    // What is out of range rolls over: day 32 of January is 1 February. The fraction of a second is lost.
    void setYear(int year) { setField(&std::tm::tm_year, year - 1900ll); }
    void setMonth(int month) { setField(&std::tm::tm_mon, month - 1ll); }
    void setDay(int day) { setField(&std::tm::tm_mday, day); }
    void setHour(int hour) { setField(&std::tm::tm_hour, hour); }
    void setMinute(int minute) { setField(&std::tm::tm_min, minute); }
    void setSecond(int second) { setField(&std::tm::tm_sec, second); }

    void encodeWithCoder(QVCoder* coder) override;
    void initWithCoder(QVCoder* coder) override;

private:
    void setSeconds(double seconds);
    void setField(int std::tm::*field, long long value);
    const std::tm& calendar() const;

    double m_seconds;
    mutable std::optional<std::tm> m_calendar;
};

}
