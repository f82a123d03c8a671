/*
 * Gives a fish its figure and number, and builds the steps that animate them. A step does nothing
 * until it is run, and those that change the number look for the label only then, so they pass
 * over one that has been removed meanwhile. alignLifeLabel() makes no such check and needs
 * showLifeLabel() before it.
 */
#include "minigames/MiniFishSprite.h"

#include "data/GameConfig.h"
#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "minigames/MiniAnimationHelper.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr float DigitGap = -2, LabelLift = 4;

void MiniFishSprite::setUp(Size size, SkeletonNode* figure)
{
    put(this).size(size).anchor(0.5f, 0.5f).cascadingOpacity();
    m_figure = put(figure).on(this).centred();
}

void MiniFishSprite::showLifeLabel(std::string_view text, std::string_view set, float scale)
{
    // Kept because countTo() needs it for the swell after each change of the number.
    m_labelScale = scale;
    m_label = digits(text, set, DigitGap).scale(scale).on(this, 3).centred();
}

// The member is null before the label goes, so later steps find no stale pointer.
void MiniFishSprite::hiddenLifeLabel() { removeChild(std::exchange(m_label, nullptr)); }

void MiniFishSprite::alignLifeLabel(float share)
{
    auto [width, height] = getContentSize();
    put(m_label).at(width * share, height + LabelLift);
}

Step MiniFishSprite::play(const char* animation, bool loop)
{
    return call([=, this] { GameAnimationHelper::playSpineAnimation(m_figure, animation, false, loop, 0); });
}

Step MiniFishSprite::cheer()
{
    // Starts a sequence of its own and ends at once, so a sequence that holds this step doesn't
    // wait for the win animation.
    return call([this] { run(sequence(sound(SoundEffect::MiniWin), play("Win"), wait(1), play("idle", true))); });
}

Step MiniFishSprite::mergeNumbers()
{
    return call([this] {
        if (!m_label)
            return;
        flash("MiniEffect/MGNumberMerge/MGNumberMerge", "active", 0.7)
            .scale(1 / gameConfig()->getAnimationScale())
            .on(this, 2)
            .at(m_label->getPosition() + Point { 5, -13 });
    });
}

Step MiniFishSprite::countTo(int life)
{
    return call([=, this] {
        if (!m_label)
            return;
        m_label->setString(std::to_string(life));
        m_label->run(sequence(scaleTo(0.1, 1.5f), wait(0.05), swell({ { 0.1, 0.9f }, { 0.1, 1 } }, m_labelScale)));
    });
}

void MiniFishSprite::flyNumberIn(std::string_view text, std::string_view set, float x, float peak, double delay)
{
    if (!m_label)
        return;
    Point goal = m_label->getPosition();
    auto number = digits(text, set, DigitGap).on(this, 1);
    float half = number->getContentSize().width / 2, edge = ownPoint({ windowSize().width, 0 }).x;
    // A number that would cross the edge at its peak shrinks to the room beside the label and
    // stands flush with the edge. With edge 700, x 660, half 30, peak 2 and a label that ends at
    // 600, it would reach 720; peak becomes 100 / 60 = 1.67 and x 650.
    if (x + peak * half > edge) {
        peak = std::min(peak, (edge - m_label->boundingBox().right()) / (2 * half));
        x = edge - peak * half;
    }
    // After the delay this takes 0.1 + 0.05 + 0.3 seconds, which is NumberFlight; change them
    // together.
    number.scale(std::min(1.0f, peak))
        .at(x, goal.y)
        .run(sequence(wait(delay), scaleTo(0.1, peak), wait(0.05),
            together(moveTo(0.3, goal).eased(sineIn), scaleTo(0.2, std::min(peak, m_labelScale))), removeSelf()));
}

Placed<SkeletonNode> attackSmoke()
{
    return miniRig(GameAnimationType::LineAttackSmoke, "active", false).run(sequence(wait(1), removeSelf()));
}
