#pragma once

#include "data/Ends.h"
#include "kit/Countdown.h"

// The time that an event has left, on a plate with a clock at its end. The end is the one it has now: the hub may start
// the next cycle while a popup is still open.
quorvane::Placed<stage::Picture> timePlate(std::string_view plate, const EventEnd& end, Countdown::Plan plan);
