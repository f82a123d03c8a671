/*
 * Draws a slice by weight and turns the wheel until that slice is at the top. After stopAt, the
 * calls of turn use up m_remaining and answer false once it is spent. Speeds are in degrees per
 * call.
 */
#include "daily/wheel/Wheel.h"

#include "framework/core/QVRandomHelper.h"

#include <algorithm>

SpinBonusType Wheel::sliceOfNumber(int number)
{
    SpinBonusType type = 1;
    // With weights 5 and 10 at the front, number 5 leaves 0 and stays at type 1, while 6 leaves 1
    // and goes on to type 2.
    while (type < int(Slices.size()) && (number -= Slices[type - 1].weight) > 0)
        ++type;
    return type;
}

SpinBonusType Wheel::draw()
{
    int total = 0;
    for (auto slice : Slices)
        total += slice.weight;
    return sliceOfNumber(quorvane::QVRandomHelper::randomIntBetween(1, total));
}

void Wheel::stopAt(SpinBonusType type)
{
    m_isStopping = true;
    m_target = 360 - angle(type);
    // At least one full turn is still to come. For a target of 270, a rotation of 100 leaves 530;
    // one of 300 leaves 330, which becomes 690.
    m_remaining = m_target + 360 - m_rotation;
    if (m_remaining < 360)
        m_remaining += 360;
}

bool Wheel::turn()
{
    if (m_isStopping) {
        // A sixtieth of the rest, but no faster than now: at speed 3.5 the slowing begins with 210
        // degrees left. Without the lower bound of 1 the steps would shrink for ever and not
        // arrive.
        m_speed = std::max(1.0f, std::min(m_remaining / 60, m_speed));
        m_remaining -= m_speed;
        if (m_remaining <= 0) {
            // The last step may overshoot, so the rotation is set to the target exactly.
            m_rotation = m_target;
            return false;
        }
    } else if (m_speed < 3.5f) {
        m_speed += 0.1f;
    }
    m_rotation += m_speed;
    if (m_rotation > 360)
        m_rotation -= 360;
    return true;
}
