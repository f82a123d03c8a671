/*
 * Loads the skeleton data of an animation type on first use, keeps it for later nodes, and creates
 * and starts those nodes. rig joins the two steps for callers that want a node ready to place.
 */
#include "shell/media/GameAnimationHelper.h"

#include "data/GameConfig.h"
#include "shell/media/GameAnimationData.h"
#include "stage/actions/Actions.h"

using namespace stage;

GameAnimationHelper* GameAnimationHelper::sharedInstance()
{
    static auto* helper = new GameAnimationHelper;
    return helper;
}

SkeletonData* GameAnimationHelper::data(GameAnimationType type)
{
    if (auto loaded = m_loaded.find(type); loaded != m_loaded.end())
        return loaded->second;
    std::string stem = GameAnimationData::getAnimationFileName(type);
    // A type without files has an empty stem and ends as null, without a load being tried.
    auto* atlas = stem.empty() ? nullptr : SkeletonAtlas::create(stem + ".atlas");
    auto* data = atlas ? SkeletonData::create(stem + ".json", atlas, gameConfig()->getAnimationScale()) : nullptr;
    // A failure is not stored, so the next request for the type tries the files again.
    if (data)
        m_loaded[type] = data;
    return data;
}

SkeletonNode* GameAnimationHelper::createSpinAnimation(GameAnimationType type)
{
    return SkeletonNode::create(data(type));
}

void GameAnimationHelper::playSpineAnimation(
    SkeletonNode* node, const char* name, bool removeWhenDone, bool loop, double delay)
{
    if (!node || !name)
        return;
    node->setAnimation(name, loop);
    // The delay alone decides when the node goes, whether or not the animation has ended. A
    // looping one is removed as well.
    if (removeWhenDone)
        node->run(sequence(wait(delay), removeSelf()));
}

quorvane::Placed<SkeletonNode> rig(GameAnimationType type, const char* animation, bool loop)
{
    auto* node = GameAnimationHelper::sharedInstance()->createSpinAnimation(type);
    // With a null animation name the node is returned with nothing playing, for callers that start
    // it later.
    GameAnimationHelper::playSpineAnimation(node, animation, false, loop, 0);
    return node;
}
