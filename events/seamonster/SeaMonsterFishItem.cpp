/*
 * Stacks the back of the box, the fish and the front in that order, so that the fish stands
 * inside, and gives the stack to the menu item as its picture.
 */
#include "events/seamonster/SeaMonsterFishItem.h"

#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

bool SeaMonsterFishItem::init(Callback pressed, FishID fish)
{
    auto box = put(Node::create()).size({ 211_px, 228_px }).cascadingOpacity();
    picture("SeaMonsterLayer/boxBack.png").on(box, -1).centred();
    fishPicture(fish, 80).on(box, 1).within(0.5f, 0.55f);
    picture("SeaMonsterLayer/boxFront.png").on(box, 2).centred();
    return QVMenuItemNormalSprite::init(box, std::move(pressed), 100);
}
