/*
 * Sets up a titled popup with the machine on it, and lays a looping gold animation over the
 * machine on request.
 */
#include "daily/capsules/GashaponLayer.h"

#include "daily/capsules/GashaponSprite.h"
#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

void GashaponLayer::init()
{
    Popup::init({ .picture = "AlertLayer/GashaponBG.webp", .scale = 1 });
    showTitle("Gashapon_Title");
    m_machine = put(GashaponSprite::create()).on(panel()).at(belowTop(524));
}

float GashaponLayer::showGashaponGoldAnimation()
{
    // The old one goes first; once m_gold is overwritten, nothing here could remove it.
    hiddenGashaponGoldAnimation();
    m_gold = rig("GameEffect/Gashapon_Gold/Gashapon_Gold", "active")
                 .on(panel(), 2)
                 .at(m_machine->getPosition() - Point { 14_px, 143_px });
    return m_gold ? 1.84f : 0;
}
