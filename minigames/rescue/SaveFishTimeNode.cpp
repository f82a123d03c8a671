/*
 * Draws the time left as digits and as a dial, both set from the same number of seconds; init()
 * starts them at the full time.
 */
#include "minigames/rescue/SaveFishTimeNode.h"

#include "cards/GameData.h"
#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

static constexpr Size Plate { 150, 60 };
static constexpr Point DialSpot { 27.6f, 31 }, TimeSpot { 103, 29 };

void SaveFishTimeNode::init()
{
    put(this).size(Plate).anchor(0.5f, 0.5f).cascadingOpacity();
    picture("SaveFishLayer/timeBG.png").on(this).centred();
    m_time = digits("", "SaveFishLayer/time/", -3_px).on(this).at(TimeSpot).anchor(0.5f, 0.5f);
    m_ring = put(RadialProgress::create("SaveFishLayer/timeProgress.png")).on(this).at(DialSpot);
    // Mirrored, so that the dial sweeps the other way round.
    if (m_ring)
        m_ring->setScaleX(-1);
    picture("SaveFishLayer/timeCircle.png").on(this, 1).at(DialSpot);
    updateTime(GameData::RescueSeconds);
}

void SaveFishTimeNode::updateTime(int remaining)
{
    // 75 seconds give "01X15", with the X between minutes and seconds.
    m_time->setString(format("%.2dX%.2d", remaining / 60, remaining % 60));
    // In percent: 100 at the start and 0 at the end.
    if (m_ring)
        m_ring->setPercentage(100 * float(remaining) / GameData::RescueSeconds);
}
