/*
 * Holds a caption that stays hidden until one of three entrances shows it, and a state that moves
 * from Unseen through Ready to Taken and never back. The entrances start the motion and call
 * becomeReady(), at once or after a delay; take() then succeeds a single time.
 */
#include "kit/TapPrompt.h"

#include "kit/Motions.h"

using namespace quorvane;
using namespace stage;

static constexpr float TextScale = 0.9f;

void TapPrompt::init()
{
    auto text = caption("Aquarium_TapContinue").scale(TextScale).fit(620_px);
    put(this)
        .size(text ? text->boundingBox().size() : Size {})
        .anchor(0.5f, 0.5f)
        .cascadingOpacity()
        .opacity(0)
        .hidden();
    text.on(this).centred();
}

void TapPrompt::becomeReady(double after)
{
    setVisible(true);
    auto ready = [this] {
        // A prompt that was taken stays so, even if another entrance runs.
        if (m_state == State::Unseen)
            m_state = State::Ready;
    };
    if (after > 0)
        scheduleOnce("ready", after, ready);
    else
        ready();
}

void TapPrompt::fadeIn(double readyAfter)
{
    run(sequence(stage::fadeIn(0.2), breathe()));
    becomeReady(readyAfter);
}

void TapPrompt::growIn()
{
    setScale(0);
    setOpacity(230);
    run(sequence(scaleTo(0.4, 1).eased(backOut), breathe(1, 0.9f, 1.03f)));
    becomeReady(0);
}

void TapPrompt::bounceIn(float peak, float dip, const Step& then)
{
    setScale(0);
    setOpacity(255);
    Step bounce = swell({ { 0.2, peak }, { 0.1, dip }, { 0.1, 1 } });
    // The bounce alone is measured, so a step that follows it does not put off the tap.
    becomeReady(bounce->length());
    run(then ? sequence(bounce, then) : bounce);
}

void TapPrompt::fadeOut()
{
    stopAllActions();
    run(stage::fadeOut(0.3));
}

bool TapPrompt::take()
{
    if (!isReady())
        return false;
    m_state = State::Taken;
    return true;
}
