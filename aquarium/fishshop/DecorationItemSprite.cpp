#include "aquarium/fishshop/DecorationItemSprite.h"

#include "aquarium/DecorationSprite.h"

using namespace quorvane;
using namespace stage;

static constexpr Color LockedTint { 160, 160, 160 };

// Large ones are shown smaller, to fit the bubble.
static float scaleInBubble(DecorationsID id)
{
    switch (id) {
    case 5:
    case 8:
    case 9:
    case 28:
        return 0.6f;
    case 34:
        return 0.65f;
    case 7:
    case 10:
    case 22:
    case 32:
    case 36:
    case 38:
    case 43:
    case 46:
    case 47:
    case 50:
        return 0.7f;
    default:
        return isMapEventsDecoration(id) ? 0.6f : 0.8f;
    }
}

bool DecorationItemSprite::init(DecorationData* decoration, Callback pressed, DecorationsFrom from)
{
    bool inList = from == DecorationsFrom::List;
    if (!build(decoration, std::move(pressed), authored(inList ? Size { 219, 290 } : Size { 286, 375 })))
        return false;
    auto [width, height] = getContentSize();
    auto bubble = picture("FishShopLayer/bubble.png").on(this).anchor(0.5f, 1).within(0.5f, 1);

    if (inList) {
        bubble.scale(0.75f);
        auto image = picture(decoration->getNormalFileName()).scale(0.9f).on(this).at(width / 2, height - 104_px);
        if (ware().isLocked()) {
            bubble.color(LockedTint);
            image.color(LockedTint);
        }
        showInList(0.92f);
        return true;
    }
    auto alive = put(DecorationSprite::create(decoration, false)).scale(scaleInBubble(getDecorationID()));
    alive.on(this).anchor(0.5f, 0.5f).at(width / 2, height - 140_px)->startTouchedAction();
    showOffer(0.85f, 0.42f);
    return true;
}
