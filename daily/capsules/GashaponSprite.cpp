/*
 * Stacks two animations on one foot point over a translucent red field.
 */
#include "daily/capsules/GashaponSprite.h"

#include "media/GameAnimationHelper.h"
#include "stage/nodes/ColorLayer.h"

using namespace quorvane;
using namespace stage;

void GashaponSprite::init()
{
    Size size { 451_px, 773_px };
    put(this).size(size).anchor(0.5f, 0.5f).cascadingOpacity();
    put(ColorLayer::create({ 100, 0, 0, 100 }, size)).on(this);
    Point foot = size.centre() - Point { 0, 128_px };
    rig("GameEffect/Gashapon_Behind/Gashapon_Behind").on(this).at(foot);
    // Depth 3 keeps it in front, and leaves room between the two.
    rig("GameEffect/Gashapon_Front/Gashapon_Front").on(this, 3).at(foot);
}
