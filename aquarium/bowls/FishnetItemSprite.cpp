/*
 * Puts a fishnet picture on a node of fixed size, with a press area over it that posts the id of
 * its bowl.
 */
#include "aquarium/bowls/FishnetItemSprite.h"

#include "data/NotificationNames.h"
#include "framework/core/QVNumber.h"
#include "framework/widgets/Placing.h"
#include "kit/Click.h"
#include "kit/PressArea.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

void FishnetItemSprite::init(FishbowlID bowl)
{
    m_bowl = bowl;
    put(this).size({ 70_px, 70_px }).anchor(0.5f, 0.5f).cascadingOpacity();
    picture("AquariumCommon/fishnet.png").on(this).centred();
    // The id is captured by value, so the callback reads nothing from this sprite.
    auto pressed = withClick([bowl] { post(kDidTouchedFishnet, QVNumber::create(bowl)); });
    // The card below must not be pressed with it.
    PressArea::on(this, pressed, { .held = 0.9f, .swallows = true });
}
