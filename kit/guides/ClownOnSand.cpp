/*
 * Builds the sandbank and the clown's scene, adding light, sand and clown in that order around the
 * origin, where the sand's anchor lies.
 */
#include "kit/guides/ClownOnSand.h"

#include "kit/Motions.h"
#include "media/GameAnimationType.h"

using namespace quorvane;
using namespace stage;

Placed<Picture> sandbank() { return picture("AlertLayer/Sandbank.png").anchor(0.5f, 0.43f); }

Placed<Node> clownOnSand()
{
    auto scene = put(Node::create()).cascadingOpacity();
    rig(GameAnimationType::AquariumUnlockLight).on(scene).at(0, 170_px);
    sandbank().on(scene);
    rig(GameAnimationType::ClownGuide, "Clown_Normal_idle").scale(1.1f).on(scene).at(0, 40_px);
    return scene;
}
