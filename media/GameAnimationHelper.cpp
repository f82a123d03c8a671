/*
 * Makes skeleton nodes by type or by path and starts their first animation. Types go through
 * m_loaded, which nodes of the same type share; the rig that takes a path goes around it.
 */
#include "media/GameAnimationHelper.h"

#include "data/GameConfig.h"
#include "stage/actions/Actions.h"

using namespace stage;

GameAnimationHelper* GameAnimationHelper::sharedInstance()
{
    static auto* helper = new GameAnimationHelper;
    return helper;
}

void GameAnimationHelper::loadSpineAnimationFileInfo(GameAnimationType type)
{
    if (m_loaded.contains(type))
        return;
    // A failed load is not stored, so createSpinAnimation answers null and the next request tries
    // the files again.
    if (auto* data = GameAnimationData::create(type))
        m_loaded[type] = data;
}

SkeletonNode* GameAnimationHelper::createSpinAnimation(GameAnimationType type)
{
    loadSpineAnimationFileInfo(type);
    auto loaded = m_loaded.find(type);
    return loaded == m_loaded.end() ? nullptr : SkeletonNode::create(loaded->second->getAnimationSkeletonData());
}

void GameAnimationHelper::playSpineAnimation(
    SkeletonNode* node, const char* name, bool removeWhenDone, bool loop, double delay)
{
    // Both forms of rig rely on this: a null node passes through untouched, and a null name leaves
    // the node without an animation.
    if (!node || !name)
        return;
    node->setAnimation(name, loop);
    if (removeWhenDone)
        node->run(sequence(wait(delay), removeSelf()));
}

static SkeletonNode* playing(SkeletonNode* node, const char* animation, bool loop)
{
    GameAnimationHelper::playSpineAnimation(node, animation, false, loop, 0);
    return node;
}

quorvane::Placed<SkeletonNode> rig(GameAnimationType type, const char* animation, bool loop)
{
    return playing(GameAnimationHelper::sharedInstance()->createSpinAnimation(type), animation, loop);
}

quorvane::Placed<SkeletonNode> rig(const std::string& files, const char* animation, bool loop)
{
    float scale = gameConfig()->getAnimationScale();
    return playing(SkeletonNode::create(files + ".json", files + ".atlas", scale), animation, loop);
}
