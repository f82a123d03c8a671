/*
 * Wraps a picture with a light behind it, springs both up from nothing and later flies them to a
 * corner, where the node removes itself.
 */
#include "kit/rewards/RewardItem.h"

#include "kit/Motions.h"
#include "kit/Words.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

void RewardItem::init(Node* picture, float lightScale)
{
    put(this).size(picture ? picture->boundingBox().size() : Size {}).anchor(0.5f, 0.5f).cascadingOpacity();
    put(picture).on(this).centred();
    m_light = rig(GameAnimationType::BonusLight).scale(lightScale).on(this, -1).within(0.5f, 0.53f);
}

void RewardItem::shine(const char* animation, bool loop)
{
    if (m_light)
        m_light->setAnimation(animation, loop);
}

void RewardItem::showLightAnimation(float delay, SoundEffect effect)
{
    // Scale zero hides the item through its delay, until the spring brings it up.
    setScale(0);
    run(sequence(wait(delay), call([this] { shine("active", false); }), sound(effect), spring(), wait(0.83),
        call([this] { shine("idle", true); })));
}

void RewardItem::flyToCorner(float delay)
{
    if (!getParent())
        return;
    // The spot is converted to the parent's space, because the item's position is counted there;
    // without a parent there is no such space, hence the return above.
    Point from = getPosition(), to = getParent()->ownPoint(counterSpot(20_px, 40_px, 90_px));
    // The curve swings towards the middle of the window.
    float swing = onward() * 90_px;
    Step curve = curveTo(Flight, { to.x + 2 * swing, (from.y + to.y) / 2 }, { to.x + swing, to.y }, to);
    run(sequence(wait(delay), together(curve.eased(sineIn), scaleTo(Flight, 0.2f)), removeSelf()));
}
