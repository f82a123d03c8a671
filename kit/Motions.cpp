/*
 * Builds shared movements out of scale, fade and move steps, and runs numbers towards a goal. Most
 * sizes are factors of the node's own scale, so one movement fits nodes of different scales. The
 * movements are only descriptions until a node runs them.
 */
#include "kit/Motions.h"

#include "stage/base/Text.h"

#include <algorithm>

using namespace quorvane;
using namespace stage;

Step swell(std::initializer_list<Swelling> sizes, float own)
{
    std::vector<Step> steps;
    // For a node that rests at 2, a factor of 1.05 means a scale of 2.1.
    for (auto [seconds, factor] : sizes)
        steps.push_back(scaleTo(seconds, own * factor));
    return sequence(std::move(steps));
}

Step spring(float own) { return swell({ { 0.2, 1.05f }, { 0.1, 0.97f }, { 0.1, 1 } }, own); }

Step nod(float own, double rest)
{
    return forever(sequence(wait(rest), swell({ { 0.15, 1.2f }, { 0.15, 0.95f }, { 0.15, 1.03f }, { 0.15, 1 } }, own)));
}

Step breathe(float own, float low, float high, double seconds)
{
    return forever(swell({ { seconds, low }, { seconds, high } }, own));
}

Step popIn(float own, float peak, double up, double back)
{
    return sequence(scaleTo(up, own * peak).eased(sineOut), scaleTo(back, own).eased(sineIn));
}

Step swingIn(double growing, double swing)
{
    return sequence(together(scaleTo(growing, 1.04f), fadeIn(growing)).eased(sineIn),
        swell({ { swing, 0.96f }, { swing, 1.02f }, { swing, 1 } }));
}

Step popOut(double seconds) { return together(scaleTo(seconds, 0), fadeOut(seconds)); }

Step floatAway(float rise, double seconds, float further, double fading)
{
    return sequence(
        moveBy(seconds, { 0, rise }), together(moveBy(fading, { 0, further }), fadeOut(fading)), removeSelf());
}

Placed<SkeletonNode> flash(GameAnimationType type, const char* animation, double seconds)
{
    return rig(type, animation, false).run(sequence(wait(seconds), removeSelf()));
}

Placed<SkeletonNode> flash(const std::string& files, const char* animation, double seconds)
{
    return rig(files, animation, false).run(sequence(wait(seconds), removeSelf()));
}

// The address tells apart several numbers that one node runs. A number must therefore stay where
// it is in memory while it runs.
std::string RunningNumber::name() const { return format("%p", static_cast<const void*>(this)); }

void RunningNumber::start(Node* owner, float step, Callback changed, Callback arrived)
{
    owner->schedule(name(), 0, [=, this](float) {
        // From 3 to 10 by 4 it shows 7, then 10, as the remaining 3 is within one step. It runs
        // down the same way. The step must not be negative, or the bounds of the clamp would
        // cross.
        float next = shown + std::clamp(goal - shown, -step, step);
        // A step too small to move a float would never arrive.
        bool last = std::abs(goal - shown) <= step || next == shown;
        shown = last ? goal : next;
        // Stopped before the callbacks, so that one of them can start the number again without
        // losing that new run.
        if (last)
            stop(owner);
        changed();
        if (last)
            arrived();
    });
}
