#pragma once

#include "data/Days.h"
#include "stage/base/Clock.h"

#include <algorithm>
#include <cmath>

// Players set their clock ahead to skip a wait, and then right again. An end, in seconds since 1970, that is further
// ahead than one set now could be does not hold.

// That of a day or a wait counts as passed. The next midnight is no measure: it comes sooner for who flies east.
inline constexpr double LongestDay = Day + 3600;
inline bool hasPassed(double end, double longest, double now = stage::wallTime())
{
    return now >= end || end > now + longest;
}

// That of an event, in whole seconds, is drawn back. It may also be the clock that is behind: then the event goes on,
// and its end is where it was as soon as the clock is right.
class EventEnd {
public:
    using Plain = double;

    EventEnd& operator=(double end)
    {
        m_set = m_end = end;
        return *this;
    }
    operator double() const { return m_end; }

    void begin(double length = Week) { *this = std::trunc(stage::wallTime() + length); }
    bool hasPassed(double length = Week, double now = stage::wallTime())
    {
        double latest = std::trunc(now + length);
        m_end = m_set <= latest ? m_set : std::min(m_end, latest);
        return now >= m_end;
    }

private:
    double m_set = 0;
    double m_end = 0;
};
