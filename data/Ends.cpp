/*
 * Judges an event's end against the latest one that could be set now, and pulls it in when it lies
 * further ahead.
 */
#include "data/Ends.h"

#include "framework/core/Fields.h"

#include <algorithm>
#include <cmath>

void EventEnd::begin(double length)
{
    *this = std::trunc(stage::wallTime() + length);
    // Must follow the assignment, which builds a fresh EventEnd and so resets the length to a
    // week.
    m_length = length;
}

bool EventEnd::hasPassed(double length, double now)
{
    m_length = length;
    m_drawnBack = at(now);
    return now >= m_drawnBack;
}

double EventEnd::at(double now) const
{
    double latest = std::trunc(now + m_length);
    // With a length of 100, an end set at 1000 reads 600 at time 500, and still 600 at 550, not
    // 650.
    return m_set <= latest ? m_set : std::min(m_drawnBack, latest);
}

void EventEnd::fields(quorvane::Fields& f, std::string_view key)
{
    f(key, m_set);
    if (f.reading())
        *this = std::trunc(m_set);
    if (f.reading() || m_drawnBack != m_set)
        f(std::string(key) + "DrawnBack", m_drawnBack);
}
