#pragma once

#include "cardgame/model/CardTypes.h"
#include "data/Ids.h"
#include "shell/media/GameAnimationType.h"

#include <string>

// Which rig shows what. Ids without one give None.
class GameAnimationData {
public:
    static GameAnimationType getAnimationTypeForCardsType(CardSuitTypes suit);
    static GameAnimationType getAnimationTypeForFishType(FishID fish);
    static GameAnimationType getAnimationTypeForDecorationsType(DecorationsID decoration);
    static GameAnimationType getAnimationTypeForAquariumID(FishbowlID bowl);

    // The path of its files without their endings; empty for none.
    static std::string getAnimationFileName(GameAnimationType type);
    // What a suit plays of the rig that all four share; null for all others.
    static const char* getAnimationName(GameAnimationType type);
};
