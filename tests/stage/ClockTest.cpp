#include "stage/base/Clock.h"

#include <cstdlib>
#include <dlfcn.h>
#include <gtest/gtest.h>

static bool s_isPhone = false;

// Left to find out about summer time, a phone's C library refuses the hour that its beginning leaves out.
extern "C" time_t mktime(std::tm* fields) noexcept
{
    static auto* desktops = reinterpret_cast<time_t (*)(std::tm*)>(dlsym(RTLD_NEXT, "mktime"));
    std::tm asked = *fields;
    time_t moment = desktops(fields);
    if (!s_isPhone || asked.tm_isdst >= 0 || fields->tm_hour == asked.tm_hour)
        return moment;
    *fields = asked;
    return -1;
}

// In Chile, Egypt and elsewhere that hour begins at midnight: the day would never end.
TEST(Clock, KnowsAMidnightThatSummerTimeLeavesOut)
{
    setenv("TZ", "America/Santiago", 1);
    tzset();
    std::tm midnight {};
    midnight.tm_year = 2024 - 1900;
    midnight.tm_mon = 8;
    midnight.tm_mday = 8;
    for (bool isPhone : { false, true }) {
        s_isPhone = isPhone;
        EXPECT_EQ(stage::fromCalendar(midnight), 1725768000);
    }
    s_isPhone = false;
    setenv("TZ", "UTC", 1);
    tzset();
}
