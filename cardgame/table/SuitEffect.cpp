/*
 * Plays the collect sound for the given combo, then flashes one of four suit animations. The
 * animation is drawn at random, so the suit shown depends neither on the combo nor on the card
 * collected.
 */
#include "cardgame/table/SuitEffect.h"

#include "framework/core/QVRandomHelper.h"
#include "kit/Motions.h"
#include "media/GameSound.h"

using namespace quorvane;

static constexpr float Length = 0.84f;
static constexpr std::pair<GameAnimationType, const char*> Effects[] {
    { GameAnimationType::HeartsEffect, "active2" },
    { GameAnimationType::SpadesEffect, "active" },
    { GameAnimationType::DiamondsEffect, "active3" },
    { GameAnimationType::ClubsEffect, "active4" },
};

Placed<stage::SkeletonNode> suitEffect(int combo)
{
    GameSound::sharedGameSound()->playSuitCollectSoundEffect(combo);
    auto [type, animation] = Effects[QVRandomHelper::randomInt(std::size(Effects))];
    return flash(type, animation, Length);
}
