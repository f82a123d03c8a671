/*
 * Shows the landed hammers as a count and a bar on one plate. init() lays everything out from the
 * size of the plate's picture and starts at 0, and updateHummerData() then sets count and bar
 * together.
 */
#include "minigames/rescue/SaveFishProgressNode.h"

#include "cards/GameData.h"
#include "framework/widgets/Placing.h"

using namespace quorvane;
using namespace stage;

// From the plate's middle.
static constexpr Point ToBar { -23, 1 }, ToCount { -30, 1 };

// Measured from the right and upper edges. The picture and getHummerPos() both use it, so flying
// hammers end on the drawn one.
static Point hammerSpot(Size size) { return { size.width - 54_px, size.height - 54.6_px }; }

void SaveFishProgressNode::init()
{
    auto plate = picture("SaveFishLayer/progressBG.png");
    // Without its picture the plate has an empty size, and the layout still goes on.
    Size size = plate ? plate->getContentSize() : Size {};
    put(this).size(size).anchor(0.5f, 0.5f).cascadingOpacity();
    plate.on(this).centred();

    Rect middle = authored(Rect { { 21, 0 }, { 172, 43 } });
    m_bar = put(QVProgressSprite::create("SaveFishLayer/progress.png", middle, false, QVProgressType::FromLeft))
                .on(this, 1)
                .at(size.centre() + ToBar)
                .anchor(0.5f, 0.5f);
    m_count = digits("", "SaveFishLayer/hummerNum/", -3_px).on(this, 1).at(size.centre() + ToCount).anchor(0.5f, 0.5f);
    picture("SaveFishLayer/progressCircle.png").on(this, 1).within(1, 0.5f).anchor(1, 0.5f);
    picture("SaveFishLayer/progressHummer.png").on(this, 2).at(hammerSpot(size));
    updateHummerData(0);
}

void SaveFishProgressNode::updateHummerData(int hammers)
{
    m_count->setString(format("%dX%d", hammers, GameData::RescueHammers));
    // The bar takes a share from 0 to 1. Without the cast the whole-number division would give 0
    // until the last hammer.
    if (m_bar)
        m_bar->setProgressPercentage(float(hammers) / GameData::RescueHammers);
}

Point SaveFishProgressNode::getHummerPos() const { return worldPoint(hammerSpot(getContentSize())); }
