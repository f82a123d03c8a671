/*
 * Plays the big hammer's two jumps, with a wait for a tap between them. init() leaves the hammer
 * small at the counter and the text at scale 0, and showStarted() brings them in. The blow in
 * goAway() is reported as it begins, so that the owner can time the stone's break to it.
 */
#include "minigames/rescue/SaveHummerLayer.h"

#include "kit/Motions.h"
#include "media/GameAnimationHelper.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"

using namespace quorvane;
using namespace stage;

static constexpr float TextScale = 0.9f;
// Seconds: the hammer's jump into the middle, and onto the stone.
static constexpr double Entry = 1.05, Blow = 0.5;

void SaveHummerLayer::init(Point counter, Point stone)
{
    // The shadow starts clear and is faded in by showStarted(), which also calls finishShow()
    // itself.
    Popup::init({ .size = authored(Size { 700, 760 }),
        .shadow = 0,
        .z = 100,
        .animation = QVAlertAnimation::None,
        .showsLate = true });
    m_stone = stone + Point { 0, -35 };
    m_hammer = picture("SaveFishLayer/bigHummer.png").scale(0.3f).on(this).at(counter + Point { 3, -6 });
    m_text = caption("SaveFish_Hammer").lines(451, -8).scale(0).on(panel()).within(0.5f, 0.92f);
}

void SaveHummerLayer::showStarted()
{
    getShadowLayer()->run(fadeTo(0.5, 180));
    // The text comes after 0.735 seconds, while the hammer still moves, and the show is finished
    // after 1.05. Started before the check below, so the popup also gets there without the
    // hammer's picture.
    run(sequence(
        wait(0.7 * Entry), call([this] { showTapToContinue(); }), wait(0.3 * Entry), call([this] { finishShow(); })));
    if (!m_hammer)
        return;
    Point middle = windowCentre() + Point { 0, 20 };
    m_hammer->setRotation(-15);
    // The steps add up to Entry: 0.3 + 0.45 + 0.15 + 0.15 = 1.05.
    m_hammer->run(
        sequence(scaleTo(0.3, 0.4f), together(jumpTo(0.45, middle, 210, 1), rotateTo(0.45, 0), scaleTo(0.45, 1.05f)),
            scaleTo(0.15, 0.97f), scaleTo(0.15, 1)));
}

void SaveHummerLayer::showTapToContinue()
{
    put(m_text).run(sequence(spring(TextScale), breathe(TextScale)));
    m_finger = rig("GameEffect/Finger/Finger").scale(1.3f).on(panel(), 20).within(0.5f, 0.43f).rotated(-20);
}

bool SaveHummerLayer::onTouchBegan(Touch*)
{
    layerDismiss();
    return true;
}

void SaveHummerLayer::goAway()
{
    setIsDismissing(true);
    report(Strike);
    put(m_hammer).run(together(jumpTo(Blow, m_stone, 200, 1), scaleTo(Blow, 0.2f), rotateTo(Blow, -90)));
    getShadowLayer()->run(fadeOut(0.3));
    // Ends the text's breathing before the panel shrinks away with it.
    if (m_text)
        m_text->stopAllActions();
    put(m_finger).hidden();
    panel()->run(sequence(scaleTo(0.2, 1.1f), together(fadeOut(0.1), scaleTo(0.1, 0.8f))));
    // The popup is done only when the hammer is down, as the hammer is its child.
    run(sequence(wait(Blow), call([this] { didDismissActionDone(); })));
}
