#pragma once

#include "stage/actions/Action.h"
#include "stage/actions/Step.h"
#include "stage/base/Geometry.h"

// Sends a card twice round a circle, from the top, its long side along the way. It goes on by a fixed angle each frame,
// so the circle is complete at the loop's own frame rate and shorter when frames are lost.
class CardMoveCircle : public stage::TimedAction {
public:
    static stage::Step create(double seconds, stage::Point centre, float radius, bool clockwise = true);
    CardMoveCircle(double seconds, stage::Point centre, float radius, bool clockwise);
    void update(float progress) override;
    stage::Ref<stage::Action> copy() const override { return create(length(), m_centre, m_radius, m_clockwise).get(); }

private:
    stage::Point m_centre;
    float m_radius;
    bool m_clockwise;
    // Radians, per frame and so far.
    float m_step;
    float m_angle = 0;
};
