/*
 * Plays the sound at once and hands back the burst for the caller to place; its suit is random,
 * not that of the landed card.
 */
#include "cardgame/SuitEffect.h"

#include "framework/core/QVRandomHelper.h"
#include "kit/Motions.h"
#include "media/GameSound.h"

using namespace quorvane;

static constexpr float Length = 0.84f;

Placed<stage::SkeletonNode> suitEffect(int combo)
{
    GameSound::sharedGameSound()->playSuitCollectSoundEffect(combo);
    auto type = GameAnimationData::getAnimationTypeForCardsType(QVRandomHelper::randomIntBetween(Clubs, Diamonds + 1));
    return flash(type, GameAnimationData::getAnimationName(type), Length);
}
