/*
 * Keeps a bar, a light and a frog at the height that belongs to one level. A claim raises the
 * level, and then two movements run side by side: the bar grows frame by frame from m_height,
 * while the frog climbs by an action of fixed length. The bar's arrival brings back the light and
 * calls the delegate. A pending dive instead creates the frog late and sinks it from the top to
 * the present height.
 */
#include "events/frog/FrogProgress.h"

#include "events/frog/FrogRules.h"
#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/nodes/ParticleNode.h"

using namespace quorvane;
using namespace stage;

// Points.
static constexpr Size FullBar { 23.75f, 1268.5f };
static constexpr float BarFoot = 10.5f, FrogX = -74;
static constexpr float BaseShare = 0.04f, LightScale = 0.46f;
static constexpr char Growth[] = "growth";

// Levels below 0 count as 0, which gives 0.04 * 1268.5 = 50.74 points. Level 10 and above give the
// full 1268.5, whatever the steps add up to.
float FrogProgress::getTargetHeightForLevel(int level)
{
    if (level >= TopFrogCell)
        return FullBar.height;
    return std::min(BaseShare * FullBar.height + 193_px * float(std::max(level, 0)), FullBar.height);
}

void FrogProgress::init(int level, bool divePending)
{
    m_level = level;
    m_divePending = divePending;
    put(this).size({ 64_px, 2000_px }).cascadingOpacity();
    stretched("FrogLayer/progressBG.png", authored(Rect { { 0, 33 }, { 64, 58 } }))
        .size({ 64_px, 2062_px })
        .on(this)
        .anchor(0.5f, 0)
        .within(0.5f, 0);
    m_bar = QVProgressSprite::create(
        "FrogLayer/progress.png", authored(Rect { { 0, 20 }, { 38, 81 } }), false, QVProgressType::FromBottom);
    put(m_bar).on(this, 1).anchor(0.5f, 0).at(getContentSize().width / 2, BarFoot);
    // Must precede the frog and the light, as both are placed by m_height.
    setBarHeight(getTargetHeightForLevel(level));
    if (!divePending)
        showFrogAnimation();
    showLightSprite(false);
}

void FrogProgress::setBarHeight(float height)
{
    m_height = height;
    if (m_bar)
        m_bar->setProgressPreferredSize({ FullBar.width, height });
}

void FrogProgress::showFrogAnimation() { m_frog = rig(FrogRig).on(this, 2).at(FrogX, m_height); }

void FrogProgress::showLightSprite(bool pop)
{
    // Placed by the present m_height and m_level, 8 points below the bar's end, or 18 at the top
    // level.
    m_light = rig(GameAnimationType::CollectionBonusLight)
                  .scale(pop ? 0 : LightScale)
                  .on(this, 1)
                  .at(getContentSize().width / 2, m_height - (m_level >= TopFrogCell ? 18.0f : 8.0f));
    if (pop)
        put(m_light).run(scaleTo(0.3, LightScale));
}

void FrogProgress::hiddenLightSprite()
{
    // The field is cleared at once, so that showLightSprite() can set a new light while the old
    // one is still shrinking.
    put(std::exchange(m_light, nullptr)).run(sequence(scaleTo(0.3, 0).eased(sineIn), removeSelf()));
}

void FrogProgress::addCurLevel()
{
    // A call within the 0.6 seconds of a climb is dropped entirely, and the level does not rise.
    if (std::exchange(m_climbing, true))
        return;
    m_level = std::min(m_level + 1, TopFrogCell);
    float target = getTargetHeightForLevel(m_level);
    hiddenLightSprite();
    // At the top level the target equals m_height. No growth is scheduled then, and so no light or
    // report follows.
    if (target > m_height)
        schedule(Growth, 0, [this](float seconds) { updateProgress(seconds); });
    if (m_frog) {
        m_frog->setAnimation("active_climb", false);
        m_frog->queueAnimation("idle", true);
        m_frog->run(moveTo(0.6, { FrogX, target }));
    }
    run(sequence(wait(0.6), call([this] { m_climbing = false; })));
    playSound(SoundEffect::MiniAttack);
}

void FrogProgress::updateProgress(float seconds)
{
    float target = getTargetHeightForLevel(m_level);
    // A frame of 0.05 seconds adds 160 * 0.05 = 8 points, and the last step is cut off at the
    // target, so the test below ends the growth exactly there.
    setBarHeight(std::min(m_height + m_speed * seconds, target));
    if (m_height < target)
        return;
    unschedule(Growth);
    showLightSprite(true);
    if (m_delegate)
        m_delegate->frogProgressDelegate_UpdateDone();
}

void FrogProgress::moveToTopAction()
{
    // Stops a growth that is under way, which would otherwise go on to report.
    unschedule(Growth);
    m_level = TopFrogCell;
    setBarHeight(FullBar.height);
    put(m_frog).run(moveTo(0.3, { FrogX, FullBar.height }));
}

float FrogProgress::startFrogDiveAction()
{
    constexpr double Sinking = 1.5;
    // The flag is used up here, so a second call answers 0 and leaves the frog alone.
    if (!std::exchange(m_divePending, false))
        return 0;
    showFrogAnimation();
    if (!m_frog)
        return 0;
    auto trail = [this] {
        put(ParticleNode::create("GameEffect/BubbleParticle/BubbleParticleLong.plist"))
            .on(m_frog, -1)
            .at(-15, -30)
            .run(sequence(wait(Sinking), fadeOut(0.2), removeSelf()));
    };
    Step appear = swell({ { 0.2, 1 }, { 0.1, 0.97f }, { 0.1, 1 } });
    m_frog->setCrossFade("idle_down", "idle", 3);
    m_frog->setAnimation("idle_down", true);
    // The goal of the dive is the frog's position at this moment, beside its level. Moving the
    // frog to the top before this line would make it sink to where it already is.
    m_frog->run(sequence(appear, call(trail), moveTo(Sinking, m_frog->getPosition()).eased(powerInOut(3.2f)),
        call([this] { m_frog->setAnimation("idle", true); })));
    put(m_frog).at(FrogX, FullBar.height).scale(0);
    return float(appear->length());
}
