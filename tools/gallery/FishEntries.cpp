/*
 * Builds one CastSheet, handing it a lookup from fish type to animation type and another from fish
 * id to its text key.
 */
#include "data/GameConfig.h"
#include "media/GameAnimationData.h"
#include "tools/gallery/CastSheet.h"
#include "tools/gallery/Gallery.h"

namespace gallery {

static Entry fish("fish", "all fish with their names; SUBJECT: 29, 1001-1020 or 1-54:Eat", [] {
    auto nameOf = [](int id) { return gameConfig()->getFishConfigIndex(id)->getTextKeyStr(); };
    return CastSheet { { 236, 226 }, 126, GameAnimationData::getAnimationTypeForFishType, nameOf }.build();
});

}
