#pragma once

#include "stage/actions/Actions.h"

// Runs an action at a speed that can be boosted for a moment: a touched fish that darts away.
class QVSpeed : public stage::Speed {
public:
    static QVSpeed* create(const stage::Step& inner, float speed) { return stage::pooled(new QVSpeed(inner, speed)); }

    void setSpeed(float speed) { setFactor(speed); }
    // At the boost for 0.7 of the time, then down to the target. Ignored while it runs.
    void setSpeedSineIn(float boost, float target, float seconds);
    // Keeps the present speed.
    void resetAllSineData() { m_ramping = false; }

    stage::Ref<stage::Action> copy() const override { return create(inner().copy(), getFactor()); }
    stage::TimeLeft advance(double seconds) override;

private:
    using Speed::Speed;

    bool m_ramping = false;
    float m_target = 0;
    // Seconds until it slows down.
    float m_hold = 0;
};
