#include "framework/widgets/FingerSpeed.h"

#include "stage/loop/Loop.h"

namespace quorvane {

// Seconds, and as a share of the frame: a long one may bring press, move and lift at once.
static constexpr double ShortestMove = 0.01, ShareOfFrame = 0.6;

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
    double frame = stage::Loop::shared().frameLength();
    return m_way / float(std::max({ now() - m_timeBefore, ShortestMove, ShareOfFrame * frame }));
}

}
