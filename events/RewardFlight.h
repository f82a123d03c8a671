#pragma once

#include "stage/base/Callback.h"
#include "stage/nodes/Node.h"

// A reward that has been paid leaves the place where it was offered: after the delay it springs up in a burst of
// sparks, rests, rises, fades and is removed.
struct RewardFlight {
    double delay = 0;
    // With the sound of a bonus.
    bool heard = false;
    // As it begins to fade.
    stage::Callback fading {};
};
void fly(stage::Node* reward, RewardFlight flight);
