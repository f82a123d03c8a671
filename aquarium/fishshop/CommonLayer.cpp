/*
 * Explains why a purchase stopped, with a clown beside a picture of the trouble, a line of text
 * and one button. init() maps three types onto two layouts, lack of room and lack of gold. The
 * button closes the notice in the first and reports Play in the second.
 */
#include "aquarium/fishshop/CommonLayer.h"

#include "kit/Turning.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

// In the scene.
static constexpr Point ClownPlace { 128, 56 }, TroublePlace { 384, 178 };
static constexpr float ClownScale = 0.72f;

namespace {
struct Crammed {
    FishID fish;
    // In authored pixels, in the picture of the bowl.
    Point place;
    bool leftwards;
};
}
// The fish are added in this order, roughly from the top of the bowl at y 266 down to its floor,
// so the order bears on which of them overlaps which.
static constexpr Crammed Crowd[]
    = { { 8, { 176, 266 }, true }, { 4, { 104, 206 }, false }, { 6, { 246, 208 }, true }, { 3, { 172, 176 }, false },
          { 5, { 96, 128 }, true }, { 9, { 258, 132 }, false }, { 1, { 132, 72 }, false }, { 2, { 212, 84 }, true } };

static Placed<Picture> crowdedBowl()
{
    auto bowl = picture("CommonLayer/manyFish.png").cascadingOpacity();
    for (auto [id, place, leftwards] : Crowd) {
        auto fish = fishPicture(id, 128_px).on(bowl).at(authored(place));
        // Only the fish marked leftwards are turned; the others stay as fishPicture() gives them.
        if (leftwards)
            turnedRound(fish);
    }
    return bowl;
}

void CommonLayer::init(CommonLayerType type)
{
    m_type = type;
    bool forFish = type == CommonLayerType::NoRoomForFish;
    // NoRoomForFish sets both flags and NoRoomForDecoration only this one. NotEnoughGold sets
    // neither and so takes the last branch, as would a type added later.
    bool noRoom = forFish || type == CommonLayerType::NoRoomForDecoration;
    build(noRoom ? "CommonLayer_NoRoom_Titile" : "CommonLayer_NotEnough_Title", Tag);
    addCloseButton();
    if (noRoom) {
        show(forFish ? crowdedBowl() : picture("CommonLayer/manyDecorations.png"), "Clown_Normal_idle");
        say(forFish ? "CommonLayer_NoRoom_Des" : "CommonLayer_NoRoom_Des2");
        addButton("CommonLayer_NoRoom_Btn", [this] { close(); });
    } else {
        show(picture("CommonLayer/notEnoughGold.png"), "idle");
        say("CommonLayer_NotEnough_Des");
        addButton("CommonLayer_NotEnough_Btn", [this] { press(Play); });
    }
}

void CommonLayer::show(Node* trouble, const char* clownsMood)
{
    inScene(trouble, TroublePlace);
    // The clown's place and size are the same for each trouble; only the mood changes with the
    // caller.
    facing(rig("GameEffect/ClownCry/ClownCry", clownsMood).scale(ClownScale), ClownPlace);
}

void CommonLayer::addButton(std::string_view textId, Callback pressed)
{
    captionButton("CommonResources/btn_Green.png", textId, std::move(pressed), 15).on(menu()).at(buttonPlace());
}
