#include "stage/base/Clock.h"

#include <chrono>
#include <cmath>
#include <utility>

namespace stage {

static std::optional<double> handSet;

std::optional<double> setWallTime(std::optional<double> seconds) { return std::exchange(handSet, seconds); }

double wallTime()
{
    if (handSet)
        return *handSet;
    using namespace std::chrono;
    return double(duration_cast<microseconds>(system_clock::now().time_since_epoch()).count()) / 1e6;
}

double steadyTime()
{
    using namespace std::chrono;
    return duration<double>(steady_clock::now().time_since_epoch()).count();
}

bool toCalendar(double seconds, std::tm& fields)
{
    constexpr double Furthest = 6e16;
    std::time_t moment = 0;
    bool inRange = std::isfinite(seconds) && std::fabs(seconds) < Furthest;
    if (inRange)
        moment = std::time_t(std::floor(seconds));
    if (inRange && localtime_r(&moment, &fields))
        return true;
    fields = {};
    fields.tm_year = 70;
    fields.tm_mday = 1;
    fields.tm_wday = 4;
    fields.tm_isdst = -1;
    return false;
}

double fromCalendar(std::tm fields)
{
    fields.tm_isdst = -1;
    // -1 is also a moment; only a successful call fills in the day of the week.
    fields.tm_wday = -1;
    std::time_t moment = std::mktime(&fields);
    // A phone knows the times that summer time leaves out, some midnights among them, only by winter's clock.
    if (fields.tm_wday < 0) {
        fields.tm_isdst = 0;
        moment = std::mktime(&fields);
    }
    return fields.tm_wday < 0 ? std::nan("") : double(moment);
}

}
