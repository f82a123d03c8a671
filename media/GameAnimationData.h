#pragma once

#include "cards/CardTypes.h"
#include "data/Ids.h"
#include "stage/skeleton/SkeletonData.h"

#include <string>

enum class GameAnimationType;

// A rig, read from its files.
class GameAnimationData : public stage::Object {
public:
    // Null without the files.
    static GameAnimationData* create(GameAnimationType type) { return stage::make<GameAnimationData>(type); }
    bool init(GameAnimationType type);
    stage::SkeletonData* getAnimationSkeletonData() const { return m_skeleton; }

    // Which rig shows what. Ids without one give None.
    static GameAnimationType getAnimationTypeForCardsType(CardSuitTypes suit);
    static GameAnimationType getAnimationTypeForFishType(FishID fish);
    static GameAnimationType getAnimationTypeForDecorationsType(DecorationsID decoration);
    static GameAnimationType getAnimationTypeForAquariumID(FishbowlID bowl);

    // The path of its files without their endings; empty for none.
    static std::string getAnimationFileName(GameAnimationType type);
    // What a suit plays of the rig that all four share; null for all others.
    static const char* getAnimationName(GameAnimationType type);

private:
    stage::Ref<stage::SkeletonData> m_skeleton;
};
