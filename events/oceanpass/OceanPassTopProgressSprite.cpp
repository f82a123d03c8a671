/*
 * Pours the waiting cakes into the bar and completes steps on the way. startUpdateCollectionNum
 * runs the number up, and fillEnded either reports to the delegate or marks the step completed and
 * hands over to showProgressFullAnimation. That moves the pass on, empties the bar and starts the
 * next fill, so one call of startProgressAction can go through several steps before the delegate
 * hears of it.
 */
#include "events/oceanpass/OceanPassTopProgressSprite.h"

#include "data/GameUser.h"
#include "data/SaveNow.h"
#include "events/oceanpass/OceanPassRules.h"
#include "media/GameSound.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

static constexpr float FramesForAFullBar = 60;

bool OceanPassTopProgressSprite::init()
{
    m_pass = oceanPassData();
    put(this).size({ 523_px, 86_px }).anchor(0.5f, 0.5f).cascadingOpacity();
    auto [width, height] = getContentSize();
    m_well = picture("OceanPassLayer/menuProgressBG.png").on(this).centred();
    m_bar = put(QVProgressSprite::create("OceanPassLayer/menuProgress.png", authored(Rect { 29, 0, 326, 44 }), false,
                    QVProgressType::FromLeft))
                .on(this, 1)
                .at(width / 2, height / 2 + 1_px);
    if (!m_well || !m_bar)
        return false;
    m_count = digits("", "OceanPassLayer/levelNum/", -1).on(this, 2).at(m_bar->getPosition());
    picture("OceanPassLayer/fishCake.png").on(this, 4).at(46_px, height / 2);
    auto badge = picture("OceanPassLayer/levelBG.png").cascadingOpacity().on(this, 4).at(width - 42_px, height / 2);
    m_step = digits("", "OceanPassLayer/levelNum/", -1).on(badge).within(0.5f, 0.53f);

    m_cakes.shown = m_cakes.goal = float(m_pass->isTrackCompleted() ? m_pass->getTargetNum() : m_pass->getDisplayNum());
    // A step left full still has to be seen filling: with 20 of 20 the goal stays 20, but the
    // shown number starts again from 0.
    if (checkStartOceanPassAction() && isStepLeftFull(m_pass))
        m_cakes.shown = 0;
    showStep();
    showCakes();
    return true;
}

bool OceanPassTopProgressSprite::checkStartOceanPassAction() const
{
    return !m_pass->isTrackCompleted() && (m_pass->getTargetAddNum() > 0 || isStepLeftFull(m_pass));
}

void OceanPassTopProgressSprite::startProgressAction()
{
    m_pass->checkSingleCollectionDone();
    startUpdateCollectionNum();
}

void OceanPassTopProgressSprite::startUpdateCollectionNum()
{
    m_cakes.goal += float(m_pass->getSingleCollectionNum());
    // The rate follows the target, so a full bar takes the same time on each step: a target of 30
    // runs at 0.5 a frame, for 60 frames.
    m_cakes.start(
        this, float(m_pass->getTargetNum()) / FramesForAFullBar, [this] { showCakes(); }, [this] { fillEnded(); });
}

void OceanPassTopProgressSprite::fillEnded()
{
    markChanged();
    // Short of the target the cakes are used up, and the round ends here.
    if (int(m_cakes.shown) < m_pass->getTargetNum())
        return reportDone();
    m_pass->setCurOceanPassItemCompleted(true);
    run(sequence(wait(0.1), call([this] { showProgressFullAnimation(); })));
}

void OceanPassTopProgressSprite::showProgressFullAnimation()
{
    m_pass->checkDoNextCollection();
    markChanged();
    // Returns before the reset below, so the bar stays full at the end of the track.
    if (m_pass->getOceanPassStatus() >= OceanPassStatus::Filled && gameUser()->checkOceanPassEnable())
        return reportDone();

    // The goal must go back to 0 as well, because the next fill adds to it: with 20 left over, 5
    // new cakes would run the bar to 25.
    m_cakes.shown = m_cakes.goal = 0;
    showCakes();
    flash("GameEffect/OceanPassFull/OceanPassFull", "active", 0.8).on(this, 3).centred();
    for (Node* part : { m_well, static_cast<Node*>(m_count) })
        part->run(sequence(scaleTo(0.15, 1.03f, 1.2f), scaleTo(0.3, 1).eased(backOut)));
    // The new step number appears after 0.24 s, and the next fill starts at 0.36 s.
    run(sequence(wait(0.24), sound(SoundEffect::Bonus), call([this] { showStep(); }), wait(0.12),
        call([this] { startUpdateCollectionNum(); })));
}

void OceanPassTopProgressSprite::showCakes()
{
    int target = m_pass->getTargetNum();
    m_bar->setProgressPercentage(m_cakes.shown / float(target));
    m_count->setString(format("%dX%d", int(m_cakes.shown), target));
}

void OceanPassTopProgressSprite::showStep() { m_step->setString(std::to_string(m_pass->getCurOceanPassItemID())); }

void OceanPassTopProgressSprite::reportDone()
{
    if (m_delegate)
        m_delegate->oceanPassTopProgress_ActionDone();
}
