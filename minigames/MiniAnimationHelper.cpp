/*
 * Keeps one store of rigs, built at first use and never deleted, and hands out rigs from it with
 * an animation already started.
 */
#include "minigames/MiniAnimationHelper.h"

MiniAnimationHelper* MiniAnimationHelper::sharedInstance()
{
    static auto* helper = new MiniAnimationHelper;
    return helper;
}

quorvane::Placed<stage::SkeletonNode> miniRig(GameAnimationType type, const char* animation, bool loop)
{
    auto* node = MiniAnimationHelper::sharedInstance()->createSpinAnimation(type);
    GameAnimationHelper::playSpineAnimation(node, animation, false, loop, 0);
    return node;
}
