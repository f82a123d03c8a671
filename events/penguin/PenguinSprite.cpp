/*
 * Wraps a skeleton rig that plays one hop and then returns to its looping idle; a 0.6 second timer
 * marks the length of a hop.
 */
#include "events/penguin/PenguinSprite.h"

#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

static constexpr char Hopping[] = "hop";

bool PenguinSprite::init()
{
    put(this).size({ 39, 75 }).anchor(0.5f, 0.5f).cascadingOpacity();
    m_rig = rig("GameEffect/Penguin/Penguin").on(this).centred();
    return m_rig;
}

void PenguinSprite::startJumpAnimation()
{
    // A call during a running hop is dropped, so the hop isn't restarted halfway.
    if (isScheduled(Hopping))
        return;
    m_rig->setAnimation("active", false);
    scheduleOnce(Hopping, 0.6, [this] { m_rig->setAnimation("idle", true); });
}
