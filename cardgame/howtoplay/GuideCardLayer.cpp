/*
 * Runs the tutorial's guided deal with a speech bubble and a clown that acts out its text. init()
 * locks the table and schedules showFigerSprite() after 1.5 seconds; the automatic hints start
 * once the entry has finished. A new text replaces the bubble, while the clown stays and only
 * changes its pose.
 */
#include "cardgame/howtoplay/GuideCardLayer.h"

#include "media/GameAnimationHelper.h"
#include "media/GameAnimationType.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr int BubbleZ = 150, ClownZ = 151;
// By GuideStepText.
static constexpr const char* Poses[] { "Clown_Normal", "Clown_A", "Clown_Praise", "Clown_K", "Clown_Normal" };

bool GuideCardLayer::init(GameData* deal)
{
    if (!GuidedCardLayer::init(deal))
        return false;
    beginGuide();
    layerIsLock();
    run(sequence(wait(1.5), call([this] { showFigerSprite(); })));
    return true;
}

void GuideCardLayer::entryFinished()
{
    GuidedCardLayer::entryFinished();
    guideStarAutoHints();
}

void GuideCardLayer::showTipsTextSprite(GuideStepText text)
{
    removeChild(m_bubble);
    m_bubble = put(tipsBubble(text)).on(this, BubbleZ).at(windowCentre().x, 415_px);
    if (m_bubble)
        showTipsRoleAnimation(text);
}

void GuideCardLayer::showTipsRoleAnimation(GuideStepText text)
{
    // The same text again renews the bubble but does not restart the pose.
    if (std::exchange(m_acted, text) == text)
        return;
    if (!m_clown)
        m_clown = rig(GameAnimationType::ClownGuide, nullptr).on(this, ClownZ).at(180_px, 55_px);
    if (!m_clown)
        return;
    std::string pose = Poses[int(text)];
    m_clown->setAnimation(pose, false);
    m_clown->queueAnimation(pose + "_idle", true);
}

void GuideCardLayer::hiddenTipesTextSprite()
{
    // Clearing the fields first lets a new bubble or clown be made while the old ones still fade.
    Node* leaving[] { std::exchange(m_bubble, nullptr), std::exchange(m_clown, nullptr) };
    for (Node* node : leaving)
        put(node).run(sequence(fadeOut(0.5), removeSelf()));
}

void GuideCardLayer::startGameSuccessAction()
{
    markHowToPlayDone();
    if (getDelegate())
        getDelegate()->cardLayerDelegate_StartShowGameSuccessAction();
}
