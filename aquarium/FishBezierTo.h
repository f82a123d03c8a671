#pragma once

#include "stage/actions/Action.h"
#include "stage/base/Geometry.h"

#include <optional>

// Carries a fish along a curve, given in its parent's space, and tilts it with the slope.
class FishBezierTo : public stage::TimedAction {
public:
    static FishBezierTo* create(double seconds, stage::Point control1, stage::Point control2, stage::Point end);
    // The rotation of a fish that goes this way, 70 degrees at most; none for no way at all.
    static std::optional<float> tiltFor(stage::Point way);

    void start(stage::Node* node) override;
    void update(float progress) override;
    void stop() override { m_curve->stop(); }
    stage::Ref<stage::Action> copy() const override { return stage::pooled(new FishBezierTo(m_curve.copy())); }

private:
    explicit FishBezierTo(const stage::Step& curve);

    stage::Step m_curve;
};
