/*
 * Builds a decoration's cell in one of two forms: a still picture on a card for the list, or a
 * moving figure with a price plate for the buy window. The base's build() has to come first,
 * because it stores the ware that showCard() and showPlate() read.
 */
#include "aquarium/fishshop/DecorationItemSprite.h"

#include "aquarium/DecorationSprite.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

// In authored pixels, from the cell's lower edge to where it stands on the sand.
static constexpr float FootOnCard = 88, FootInWindow = 44;
static constexpr Size RoomInWindow { 400, 390 };
static constexpr float LargestScale = 1.15f;

bool DecorationItemSprite::init(DecorationData* decoration, Callback pressed, DecorationsFrom from)
{
    bool inList = from == DecorationsFrom::List;
    if (!build(decoration, std::move(pressed), authored(inList ? CardSize : WindowSize)))
        return false;
    float middle = getContentSize().width / 2;
    if (inList) {
        showCard(picture(decoration->getNormalFileName()).anchor(0.5f, 0).at(middle, authored(FootOnCard)));
        return true;
    }
    auto* alive = DecorationSprite::create(decoration, false);
    // The figure is fitted into 400 by 390 but never enlarged beyond 1.15, so a small one does not
    // fill the window.
    fitted(alive, authored(RoomInWindow), LargestScale).on(this).at(middle, authored(FootInWindow));
    alive->startTouchedAction();
    showPlate();
    return true;
}
