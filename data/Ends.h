#pragma once

#include "data/Days.h"
#include "framework/core/Property.h"
#include "stage/base/Clock.h"

#include <string_view>

namespace quorvane {
class Fields;
}

// Players set their clock ahead to skip a wait, and then right again. An end, in seconds since 1970, that is further
// ahead than one set now could be does not hold.

// That of a day or a wait counts as passed. The next midnight is no measure: it comes sooner for who flies east.
inline constexpr double LongestDay = Day + 3600;
// What a count-down reads: 0 for one that does not hold.
inline double heldEnd(double end, double longest, double now = stage::wallTime())
{
    return end > now + longest ? 0 : end;
}
inline bool hasPassed(double end, double longest, double now = stage::wallTime())
{
    return now >= heldEnd(end, longest, now);
}

// That of an event, in whole seconds, is drawn back. It may also be the clock that is behind: then the event goes on,
// and its end is where it was as soon as the clock is right. So it is judged whenever it is read: keep an EventEnd, not
// the number that it is at the moment.
class EventEnd {
public:
    EventEnd(double end = 0)
        : m_set(end)
        , m_drawnBack(end)
    { }

    void begin(double length = Week);
    bool hasPassed(double length = Week, double now = stage::wallTime());
    double at(double now) const;
    // As a count-down reads it. One that is drawn back runs from then on.
    operator double() const { return m_drawnBack = at(stage::wallTime()); }

    void fields(quorvane::Fields& f, std::string_view key);

private:
    double m_set;
    // The earliest that it has been since the clock went wrong.
    mutable double m_drawnBack;
    double m_length = Week;
};

template <> struct quorvane::ShownAs<EventEnd> {
    using Type = const EventEnd&;
};
