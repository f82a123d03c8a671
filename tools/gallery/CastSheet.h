#pragma once

#include "media/GameAnimationType.h"
#include "stage/nodes/Node.h"

#include <functional>

namespace gallery {

// Rigs of one kind side by side with their names, as large as the window allows. The subject chooses ids and an
// animation: 29, 1001-1020 or 1-54:Eat.
struct CastSheet {
    stage::Size cell;
    // Of a rig's origin, above the lower edge of its cell.
    float originHeight;
    std::function<GameAnimationType(int id)> rigOf;
    std::function<std::string(int id)> nameOf;

    stage::Node* build() const;
};

}
