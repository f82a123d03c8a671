#include "kit/TapPrompt.h"

#include "kit/Motions.h"

using namespace quorvane;
using namespace stage;

Placed<TapPrompt> tapPrompt(float scale, float fit) { return make<TapPrompt>(scale, fit); }

bool TapPrompt::init(float scale, float fit)
{
    auto text = caption("Aquarium_TapContinue").lines(0, -8_px).scale(scale).fit(fit);
    put(this)
        .size(text ? text->boundingBox().size() : Size {})
        .anchor(0.5f, 0.5f)
        .cascadingOpacity()
        .opacity(0)
        .hidden();
    text.on(this).centred();
    return true;
}

void TapPrompt::becomeReady(double after)
{
    setVisible(true);
    auto ready = [this] {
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

void TapPrompt::growIn(float reach)
{
    setScale(0);
    setOpacity(230);
    run(sequence(scaleTo(0.4, reach).eased(backOut), breathe(1, 0.9f, 1.03f)));
    becomeReady(0);
}

void TapPrompt::bounceIn(float peak, float dip, const Step& then)
{
    setScale(0);
    setOpacity(255);
    Step bounce = swell({ { 0.2, peak }, { 0.1, dip }, { 0.1, 1 } });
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
