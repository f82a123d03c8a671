/*
 * Shows decorations and bowls by turning ids into animation types and building rigs from them. The
 * overview of all decorations is left to CastSheet, while the other two entries stack their layers
 * by hand, from back to front.
 */
#include "media/GameAnimationHelper.h"
#include "media/GameBgFitSprite.h"
#include "stage/base/Text.h"
#include "stage/loop/View.h"
#include "tools/gallery/CastSheet.h"
#include "tools/gallery/Gallery.h"

using namespace stage;
using namespace quorvane;

namespace gallery {

static Entry decorations("decorations", "all decorations with their names; SUBJECT: 29, 1-12 or 1-12:Selected", [] {
    auto nameOf = [](int id) { return format("Decoration_%d", id); };
    // The origin stands 26 above the cell's edge, the same as the height kept for a name, so the
    // name fits below the rig.
    return CastSheet { { 236, 320 }, 26, GameAnimationData::getAnimationTypeForDecorationsType, nameOf }.build();
});

static Entry marked("DecorationSelected", "the decoration of the id SUBJECT on the sand, marked as being edited", [] {
    auto foot = put(Node::create()).at(windowCentre().x, 110);
    // The marking is split in two so that the decoration stands between its back and front parts.
    rig(GameAnimationType::DecorationSelected, "back").on(foot).at(0, -8);
    rig(GameAnimationData::getAnimationTypeForDecorationsType(number(37))).on(foot);
    rig(GameAnimationType::DecorationSelected, "front").on(foot);
    return overBowl(foot);
});

static Entry bowl("bowl", "the empty bowl of the id SUBJECT, with its light and bubbles", []() -> Node* {
    FishbowlID id = number(1);
    GameAnimationType type = GameAnimationData::getAnimationTypeForAquariumID(id);
    // An id without a rig ends here, before any file name is derived from it.
    if (type == GameAnimationType::None)
        return nullptr;
    // The part after the last slash also names the animation that light and bubbles play for this
    // bowl.
    std::string files = GameAnimationData::getAnimationFileName(type), name = files.substr(files.rfind('/') + 1);
    auto root = put(Node::create()).size(windowSize());
    picture(GameBgFitSprite::getGameBgFileName(id)).on(root).anchor(0.5f, 0).within(0.5f, 0);
    rig(type).on(root).within(0.5f, 0);
    for (const char* over : { "GameEffect/BGLight/BGLight", "GameEffect/MapBubble/MapBubble" })
        rig(over, name.c_str()).on(root).within(0.5f, 0);
    return root;
});

}
