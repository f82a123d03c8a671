// A new crown lands on its day, flies to the month's count, and may complete a medal. The records have it already.

#include "daily/challenge/DailyChallengeLayer.h"

#include "daily/challenge/MonthScore.h"
#include "kit/Ink.h"
#include "kit/Motions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

namespace {

// Something is held up on its light in the middle of the calendar, and then flies to its place.
struct Presentation {
    static constexpr float Seconds = 1.45f;

    std::string image;
    // The scale at which it is held up, and the one at which it arrives.
    float held;
    float arrived;
    Point place;
    float lightScale;
    float lightHeight;
};

}

static void present(Popup* calendar, const Presentation& what)
{
    auto thing = picture(what.image).on(calendar->panel(), 5).centred().scale(0);
    auto light = picture("AlertLayer/light2.pvr.ccz").scale(what.lightScale).on(thing, -1);
    light.within(0.5f, what.lightHeight).run(sequence(wait(0.4), rotateBy(0.8, 360 * 0.8f / 3.5f), removeSelf()));
    thing.run(sequence(swell({ { 0.3, 1.2f }, { 0.1, 1 } }, what.held), wait(0.8),
        together(moveTo(0.2, what.place), scaleTo(0.2, what.arrived)), wait(0.05), removeSelf()));
    put(ColorLayer::create(deepWater(), windowSize()))
        .on(calendar->panel(), 4)
        .at(calendar->inPanel({}))
        .run(sequence(fadeTo(0.3, 140), wait(0.9), fadeTo(0.3, 0), removeSelf()));
}

void DailyChallengeLayer::showMedalChange()
{
    layerIsLock();
    run(sequence(wait(selectedCell()->showMedalChangeAction()), call([this] { showMonthCrownAction(); }),
        wait(Presentation::Seconds + 0.2), call([this] { showProgressAction(); })));
}

void DailyChallengeLayer::showMonthCrownAction()
{
    present(this, { "DailyChallengeLayer/crownAward.png", 1, 0.27f, m_score->crownPlace(), 1.8f, 0.48f });
}

void DailyChallengeLayer::showProgressAction()
{
    int medal = m_month->medal();
    if (!m_crownIsUpgrade)
        m_month->countNewCrown();
    showCrownCount();
    if (m_month->medal() == medal)
        return medalChangeActionDone();

    Point top { getVisibleSize().width / 2, 0.95f * getVisibleSize().height };
    present(
        this, { medalImage(m_month->medal()), 1.6f * MedalScale, 0.32f * MedalScale, top, 1.3f / MedalScale, 0.54f });
    double shown = 0.8 * Presentation::Seconds;
    put(m_medal).run(sequence(wait(shown), scaleTo(0.2, 0)));
    run(sequence(wait(shown + 0.25), call([this] {
        refreshMonthCrownSprite();
        medalChangeActionDone();
    })));
}

void DailyChallengeLayer::refreshMonthCrownSprite()
{
    showMonthMdealSprite();
    put(m_medal).scale(0.28f).run(swell({ { 0.2, 1.1f }, { 0.1, 0.9f }, { 0.1, 1 } }, MedalScale));
}

void DailyChallengeLayer::medalChangeActionDone()
{
    m_isLock = false;
    if (isInHub()) {
        m_month->selectDefaultDay();
        showSelection();
        return layerIsUnlock();
    }
    layerIsLock();
    setLayerAnimation(QVAlertAnimation::None);
    report(Awarded);
    run(sequence(wait(0.3), call([this] { dismiss(); })));
}
