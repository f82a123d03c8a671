#pragma once

#include <ctime>
#include <optional>

namespace stage {

// Seconds since 1970 with microseconds, always the device's time, read anew at every call.
double wallTime();
// Stops that clock at a moment, for tests and simulations; nullopt lets it show the device's time again. Answers what
// was set before.
std::optional<double> setWallTime(std::optional<double> seconds);
// Seconds on a clock that is never set back: for frame times and speeds.
double steadyTime();

// The local calendar. False when the C library cannot represent the moment; `fields` is then that of 1 January 1970.
bool toCalendar(double seconds, std::tm& fields);
// Fields out of range roll over, and the library finds out about summer time. Not a number when the C library cannot
// represent the moment.
double fromCalendar(std::tm fields);

}
