/*
 * Plays one timed show from start to end. init lays out the title, the text and the casket unseen;
 * showStarted lets the casket jump in and open, showShellBonusSprite raises the shells from it,
 * and showActionDone shrinks both, reports and dismisses. Since canClose refuses throughout, the
 * show has to reach showActionDone by itself.
 */
#include "shell/level/ShellBonusLayer.h"

#include "kit/Motions.h"
#include "kit/Paragraph.h"
#include "kit/Ribbon.h"
#include "kit/guides/ClownOnSand.h"
#include "kit/rewards/ShellBonusSprite.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// Authored pixels, below the top: where the shell comes to rest, the casket's middle, and the sand that it lands on.
static constexpr float TitleLine = 50, ShellLine = 290, BoxLine = 690, SandLine = 786, DescriptionLine = 990;
static constexpr float DescriptionScale = 0.72f, ShellScale = 1.3f;

void ShellBonusLayer::init(int shells)
{
    Popup::init({ .size = authored(Size { 680, 1040 }),
        .shadow = 0.45f,
        .blur = true,
        .tag = Tag,
        .animation = QVAlertAnimation::Fade,
        .showsLate = true });
    m_shells = shells;
    float width = getVisibleSize().width;
    m_title = ribbonTitle("ShellBonus_Title").opacity(0).on(panel(), 2).at(belowTop(TitleLine));
    sandbank().on(panel()).at(belowTop(SandLine));
    m_description = paragraph("ShellBonus_Des", LabelStyle::White, width, DescriptionScale).opacity(0);
    put(m_description).on(panel()).at(belowTop(DescriptionLine));
    // Sits on the layer and not on the panel, below the window's lower edge. That is why its later
    // targets are converted with inWindow.
    m_box = rig(GameAnimationType::RareBox, nullptr).on(this, 2).at(windowSize().width / 2, -70).hidden();
}

void ShellBonusLayer::showStarted()
{
    // Without the casket the show skips to its end, so Shown is still reported and the layer still
    // leaves.
    if (!m_box)
        return showActionDone();
    auto play = [this](const char* name, bool loop) { return call([=, this] { m_box->setAnimation(name, loop); }); };
    auto jump = jumpTo(0.6, inWindow(belowTop(BoxLine)), windowCentre().y, 1).eased(sineIn);
    playSound(SoundEffect::RareBox);
    m_box->setScale(0.8f, 1.5f);
    // Seen from 0.2 seconds on, landed at 0.8, opening at 1.3 and finished at 2.5. It starts
    // narrow and tall and regains its shape during the jump.
    m_box->run(sequence(wait(0.2), show(), together(scaleTo(0.6, 1), jump), play("JumpDone", false), wait(0.5),
        play("active", false), call([this] { showShellBonusSprite(); }), wait(1.2), play("idle_light", true),
        call([this] { showActionDone(); })));
}

void ShellBonusLayer::showShellBonusSprite()
{
    m_shell = put(ShellBonusSprite::create(m_shells)).anchor(0.5f, 0.5f).opacity(0).scale(0.3f).on(this, 3);
    // Starts 45 authored pixels above the casket's middle and stays transparent for 0.7 seconds,
    // so that it comes out together with the opening sound.
    put(m_shell)
        .at(inWindow(belowTop(BoxLine - 45)))
        .run(sequence(wait(0.7), sound(SoundEffect::RareOpen),
            together(fadeIn(0.3), scaleTo(0.3, ShellScale), moveTo(0.3, inWindow(belowTop(ShellLine))))));

    auto appear = [](Node* text, double delay, float peak, std::initializer_list<Swelling> settling) {
        if (!text)
            return;
        // The text may already be scaled to fit, so the peaks are shares of that scale. A text at
        // 0.8 with a peak of 1.1 swells to 0.88 and settles at 0.8 again.
        float own = text->getScaleX();
        text->setScale(0.3f);
        text->run(sequence(wait(delay), together(fadeIn(0.2), scaleTo(0.2, peak * own)), swell(settling, own)));
    };
    appear(m_title, 0.6, 1.1f, { { 0.1, 1 } });
    appear(m_description, 1, 1.15f, { { 0.1, 0.97f }, { 0.1, 1 } });
}

void ShellBonusLayer::showActionDone()
{
    finishShow();
    auto vanish = [](double seconds, float own) {
        return sequence(scaleTo(0.1, 1.2f * own), together(fadeOut(seconds), scaleTo(seconds, 0.1f)), removeSelf());
    };
    // The field is emptied first because the node removes itself at the end, which would leave a
    // stale pointer. The resting scale is passed along so that the last swelling starts from it:
    // the shell goes from 1.3 to 1.56.
    put(std::exchange(m_shell, nullptr)).run(sequence(wait(0.7), vanish(0.3, ShellScale)));
    put(std::exchange(m_box, nullptr)).run(sequence(wait(0.8), vanish(0.2, 1)));
    // The shell and the casket are both gone after 1.1 seconds. The report comes at 0.87, while
    // they still shrink, and the dismissal at 1.07.
    run(sequence(wait(0.87), call([this] { report(Shown); }), wait(0.2), call([this] { dismiss(); })));
}
