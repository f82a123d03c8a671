#pragma once

#include "kit/Countdown.h"

// The time that the map event has left. At its end the event is closed, and it reads zero.
quorvane::Placed<Countdown> mapEventClock(std::string digits, float gap);
