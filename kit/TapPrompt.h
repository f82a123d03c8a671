#pragma once

#include "framework/widgets/Placing.h"

// "Tap to continue", and the one tap that it waits for. It is unseen until it comes in one of three ways.
//
//     bool onTouchBegan(Touch*) override { if (m_prompt->take()) dismiss(); return true; }
class TapPrompt : public stage::Node {
public:
    void init();

    // Then it breathes. Ready after so many seconds.
    void fadeIn(double readyAfter = 0);
    // From nothing; then it breathes. Ready at once.
    void growIn();
    // From nothing through two sizes to its own, and on with the step. Ready when it has its size.
    void bounceIn(float peak = 1.2f, float dip = 0.95f, const stage::Step& then = {});
    void fadeOut();

    bool isReady() const { return m_state == State::Ready; }
    // True once, for the first tap after it has become ready.
    bool take();

private:
    enum class State { Unseen, Ready, Taken };
    void becomeReady(double after);

    State m_state = State::Unseen;
};

inline quorvane::Placed<TapPrompt> tapPrompt() { return stage::make<TapPrompt>(); }
