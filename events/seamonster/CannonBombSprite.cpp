/*
 * Shows a bomb that shrinks in the second half of its flight, with an explosion drawn over it. The
 * caller gives the length of the flight.
 */
#include "events/seamonster/CannonBombSprite.h"

#include "framework/core/QVRandomHelper.h"
#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

void CannonBombSprite::init(bool big)
{
    put(this).size({ 62, 78 }).anchor(0.5f, 0.5f).cascadingOpacity();
    m_picture = picture(big ? "SeaMonsterLayer/bomb2.png" : "SeaMonsterLayer/bomb1.png").on(this).centred();
}

void CannonBombSprite::startBombScaleAction(double flight)
{
    put(m_picture).run(sequence(wait(flight / 2), scaleTo(flight / 2, 0.4f), hide()));
    // With a flight of 1 second the picture shrinks from 0.5 to 1, and the burst starts at 0.85.
    // The burst hangs on this node and not on the picture, so it stays when the picture hides.
    run(sequence(wait(0.85 * flight), call([this] { explode(); })));
}

void CannonBombSprite::explode()
{
    flash(GameAnimationType::SeaMonster_Bomb, "active", Explosion)
        .scale(QVRandomHelper::randomFloatBetween(1, 1.4f))
        .on(this, 1)
        .centred();
    playSound(SoundEffect::Bomb);
}
