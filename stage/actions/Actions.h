#pragma once

#include "stage/actions/Action.h"
#include "stage/actions/Curves.h"
#include "stage/base/Callback.h"
#include "stage/base/Geometry.h"

#include <vector>

// Every action of the stage, as words to write sentences with:
//   card->run(sequence(wait(0.08f * order), moveTo(0.24f, spot).eased(sineOut), call([=] { card->land(); })));
// Seconds first, then where to.
namespace stage {

// One after the other; each starts in the frame in which the last one ended, with the time left over.
Step sequence(std::vector<Step> steps);
template <class... Steps> Step sequence(const Step& first, const Steps&... others)
{
    return sequence(std::vector<Step> { first, Step(others)... });
}
// Side by side, as long as the longest.
Step together(std::vector<Step> steps);
template <class... Steps> Step together(const Step& first, const Steps&... others)
{
    return together(std::vector<Step> { first, Step(others)... });
}
Step repeat(int times, const Step& step);
Step forever(const Step& step);
// From its end to its start: turns, relative moves and sequences of them.
Step backwards(const Step& step);

Step wait(double seconds);
// The C library has a wait() of its own, which a whole number would reach.
inline Step wait(int seconds) { return wait(double(seconds)); }
Step call(Callback callback);
Step show();
Step hide();
Step place(Point position);
Step setOpacity(uint8_t opacity);
Step removeSelf(bool cleanUp = true);

// Moves add their share to wherever the node is, so a finger that drags it meanwhile is not fought. Of two moves to a
// place the one started later takes over.
Step moveTo(double seconds, Point end);
Step moveBy(double seconds, Point way);
Step moveXTo(double seconds, float x);
Step moveYTo(double seconds, float y);
Step jumpTo(double seconds, Point end, float height, int jumps);
Step jumpBy(double seconds, Point way, float height, int jumps);
Step curveTo(double seconds, Point control1, Point control2, Point end);
// Through the points, the same time for each leg; tension 1 gives straight legs.
Step pathThrough(double seconds, const std::vector<Point>& points, float tension);

Step scaleTo(double seconds, float scale);
Step scaleTo(double seconds, float x, float y);
Step rotateBy(double seconds, float degrees);
// The shorter way round, exactly half a turn clockwise.
Step rotateTo(double seconds, float degrees);
// About the vertical axis.
Step turnBy(double seconds, float from, float degrees);
Step turnTo(double seconds, float degrees);
// x is ignored by a flat picture, y the turn, z the rotation.
Step turnTo(double seconds, float x, float y, float z);
Step fadeTo(double seconds, uint8_t opacity);
Step fadeIn(double seconds);
Step fadeOut(double seconds);
Step tintTo(double seconds, Color color);
Step blink(double seconds, int times);
// Hands the target a number on its way.
Step runNumber(double seconds, float from, float to, std::function<void(float)> target);

// Gives the inner action its time multiplied by a factor that may change while it runs.
class Speed : public Action {
public:
    Speed(const Step& inner, float factor)
        : m_inner(inner)
        , m_factor(factor)
    { }
    float getFactor() const { return m_factor; }
    void setFactor(float factor) { m_factor = factor; }

    double length() const override;
    bool takesTime() const override { return m_inner->takesTime(); }
    void start(Node* node) override;
    TimeLeft advance(double seconds) override;
    void seek(double moment) override;
    void stop() override { m_inner->stop(); }
    Ref<Action> copy() const override { return Ref<Action>::adopt(new Speed(m_inner.copy(), m_factor)); }

protected:
    const Step& inner() const { return m_inner; }

private:
    Step m_inner;
    float m_factor;
};

}
