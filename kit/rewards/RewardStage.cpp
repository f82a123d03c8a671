/*
 * Builds the celebration scene around its own origin, so that a caller places all of it by one
 * point, the middle of the rewards.
 */
#include "kit/rewards/RewardStage.h"

#include "kit/Ribbon.h"
#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

// Authored pixels above the rewards.
static constexpr float ClownY = 296, TitleY = 270;

Placed<Node> rewardStage(std::string_view titleId)
{
    auto scene = put(Node::create()).cascadingOpacity();
    rig("GameEffect/RewardStage/RewardStage").on(scene).at(0, 0);
    // The praise plays once and the queued idle loops after it; without the clown nothing is
    // queued.
    if (auto clown
        = rig("GameEffect/ClownGuide/ClownGuide", "Clown_Praise", false).on(scene).at(-4_px, authored(ClownY)))
        clown->queueAnimation("Clown_Praise_idle", true);
    ribbonTitle(titleId).on(scene).at(0, authored(TitleY));
    return scene;
}

float belowRewardStage() { return 410_px; }
