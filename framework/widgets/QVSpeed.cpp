#include "framework/widgets/QVSpeed.h"

// The speed above the target falls by this share a second, and by this much a frame at least.
static constexpr float Fall = 5, LeastFall = 0.07f;

void QVSpeed::setSpeedSineIn(float boost, float target, float seconds)
{
    if (m_ramping)
        return;
    m_ramping = true;
    m_target = target;
    m_hold = 0.7f * seconds;
    setFactor(boost);
}

stage::TimeLeft QVSpeed::advance(double seconds)
{
    auto left = Speed::advance(seconds);
    if (!m_ramping)
        return left;
    m_hold -= float(seconds);
    float speed = getFactor();
    if (m_hold <= 0)
        speed -= std::max((speed - m_target) * float(seconds) * Fall, LeastFall);
    m_ramping = speed > m_target;
    setFactor(std::max(speed, m_target));
    return left;
}
