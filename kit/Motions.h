#pragma once

#include "media/GameAnimationHelper.h"
#include "stage/actions/Actions.h"

// Movements that many screens share. `own` is the scale that the node has at rest.

// Through these sizes, in factors of its own: swell({ { 0.2, 0.95f }, { 0.2, 1.05f }, { 0.2, 1 } })
struct Swelling {
    double seconds;
    float factor;
};
stage::Step swell(std::initializer_list<Swelling> sizes, float own = 1);
// To its size from another one, with a little too much at first.
stage::Step spring(float own = 1);

// For ever: draws the eye after each rest.
stage::Step nod(float own = 1, double rest = 3);
// For ever: smaller, then larger.
stage::Step breathe(float own = 1, float low = 0.9f, float high = 1.05f, double seconds = 0.8);

// From wherever it is, mostly 0, past its own size and back, eased as a popup's panel is.
stage::Step popIn(float own = 1, float peak = 1.1f, double up = 0.2, double back = 0.2);
// Small and transparent before, it appears as it grows, and swings until it rests at scale 1.
stage::Step swingIn(double growing = 0.35, double swing = 0.15);
// Shrinks to nothing as it fades; bubbles and tips go in the usual time.
stage::Step popOut(double seconds = 0.1);
// An amount: rises, fades while it rises further, and is removed.
stage::Step floatAway(float rise = 60, double seconds = 0.4, float further = 30, double fading = 0.2);

// A rig that plays once and is removed after so many seconds.
quorvane::Placed<stage::SkeletonNode> flash(GameAnimationType type, const char* animation, double seconds);
quorvane::Placed<stage::SkeletonNode> flash(const std::string& files, const char* animation, double seconds);

// A number on the screen that catches up with the real one, by a step each frame.
struct RunningNumber {
    // Both may be set while it runs.
    float shown = 0;
    float goal = 0;

    // `changed` follows each step, `arrived` the last one. The number is a member of the node that runs it.
    void start(stage::Node* owner, float step, stage::Callback changed, stage::Callback arrived = nullptr);
    void stop(stage::Node* owner) const { owner->unschedule(name()); }
    bool isRunning(const stage::Node* owner) const { return owner->isScheduled(name()); }

private:
    std::string name() const;
};
