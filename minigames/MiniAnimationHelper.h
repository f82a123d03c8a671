#pragma once

#include "media/GameAnimationHelper.h"

// The mini-games keep their rigs apart, so that all of them can be let go when the player leaves.
class MiniAnimationHelper : public GameAnimationHelper {
public:
    static MiniAnimationHelper* sharedInstance();
};

// As rig(), from that store.
quorvane::Placed<stage::SkeletonNode> miniRig(GameAnimationType type, const char* animation = "idle", bool loop = true);
