/*
 * Puts the clown on a fixed square and pops up speech bubbles at his upper right. init() makes him
 * without an animation and then starts the idle one itself. m_bubble holds the current bubble,
 * which showText() replaces.
 */
#include "kit/guides/GuideSprite.h"

#include "kit/guides/SpeechBubble.h"
#include "media/GameAnimationHelper.h"
#include "media/GameAnimationType.h"

using namespace quorvane;
using namespace stage;

static constexpr float Side = 178, TextWidth = 280;

void GuideSprite::init()
{
    put(this).size({ Side, Side }).anchor(0.5f, 0.5f).cascadingOpacity();
    showRoleAnimation();
    GameAnimationHelper::playSpineAnimation(as<SkeletonNode>(m_clown), "Clown_Normal_idle", false, true, 0);
}

void GuideSprite::showRoleAnimation()
{
    if (m_clown)
        m_clown->setVisible(true);
    else
        m_clown = rig(GameAnimationType::ClownGuide, nullptr).on(this, 1).within(0.5f, 0);
}

void GuideSprite::showText(std::string_view text, bool isFollowUp, float delay)
{
    if (text.empty())
        return;
    // The first text is set at 0.96, a follow-up at full size.
    auto bubble = speechBubble("GuideLayer/textBGSm.png", text, isFollowUp ? 1 : 0.96f, TextWidth, 0.6f);
    m_bubble.show(bubble.on(this).within(0.8f, 0.95f).anchor(0.7f, 0));
    popUpBubble(bubble, 0.3, delay);
}
