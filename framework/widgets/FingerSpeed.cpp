#include "framework/widgets/FingerSpeed.h"

#include "stage/loop/Loop.h"

namespace quorvane {

// Seconds. Events come by frames: a finger that lifts right after its last move has not rested in between.
static constexpr double Rest = 0.025;
static constexpr double ShortestMove = 0.01;

static double now() { return stage::Loop::shared().time(); }

void FingerSpeed::begin()
{
    m_way = {};
    m_time = m_timeBefore = now();
}

void FingerSpeed::move(stage::Point way)
{
    m_way = way;
    m_timeBefore = m_time;
    m_time = now();
}

stage::Point FingerSpeed::lift() const
{
    double end = now() - m_time < Rest ? m_time : now();
    return m_way / float(std::max(end - m_timeBefore, ShortestMove));
}

}
