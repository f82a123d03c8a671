/*
 * Plays the farewell of a paid reward as one sequence run by the reward itself, ending in its
 * removal.
 */
#include "events/RewardFlight.h"

#include "framework/core/QVRandomHelper.h"
#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

static constexpr Point Rise { 0, 75 };

void fly(Node* reward, RewardFlight flight)
{
    if (!reward)
        return;
    auto burst = [reward, heard = flight.heard] {
        if (auto sparks
            = flash(GameAnimationType::GoldChange, "active_White", 0.8).scale(0.8f).on(reward, -1).centred())
            sparks->setRotation(float(QVRandomHelper::randomIntBetween(0, 360)));
        if (heard)
            playSound(SoundEffect::Bonus);
    };
    // Scale 0 keeps the reward unseen during the delay; later it rises by 75 in 0.3 seconds, then
    // by 75 more while it fades.
    put(reward).scale(0).run(sequence(wait(flight.delay), call(burst), spring(), wait(0.4), moveBy(0.3, Rise),
        call(flight.fading), together(fadeOut(0.3), moveBy(0.3, Rise)), removeSelf()));
}
