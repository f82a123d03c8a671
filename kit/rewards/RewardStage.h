#pragma once

#include "framework/widgets/Placing.h"

// What rewards are celebrated on: an islet in a pool of light, under a ribbon over which the clown cheers. It takes the
// window's width. Its place is the middle of the rewards, which go on top of it.
quorvane::Placed<stage::Node> rewardStage(std::string_view titleId);

// From that place down to the middle of what ends the celebration: a prompt, or buttons.
float belowRewardStage();
