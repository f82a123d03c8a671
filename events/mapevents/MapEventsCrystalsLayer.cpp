/*
 * Fills the general earn-more popup with crystals: a video pays a fixed sum, a level the player's
 * own bonus. Payments are booked here, while the shop behind m_shop shows them and starts the
 * level.
 */
#include "events/mapevents/MapEventsCrystalsLayer.h"

#include "data/GameUser.h"
#include "data/events/MapEventsData.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

static constexpr int CrystalsAVideo = 10, VideosADay = 3;

void MapEventsCrystalsLayer::init()
{
    EarnMoreLayer::init({ .title = title("MapEventsNoCrys_Title"),
                            .textId = "MapEventsNoCrys_Des",
                            .folder = "ActivityCommon/",
                            .icon = "ActivityCommon/crystalBtn.png",
                            .digits = "ActivityCommon/yNum/",
                            .forVideo = CrystalsAVideo,
                            .forLevel = gameUser()->getBonusCrystalNumForPlay(),
                            .event = "Video_MapEventsCrystal" },
        { .picture = "AlertLayer/Shop/MapEventsCrystalsBG.webp" });
    FishID host = mapEventsData()->getStartMapEventsFishIndex();
    fishPicture(host, 280_px).on(panel(), -1).at(belowTop(90));
}

// Counts of 0, 1 and 2 leave a video; 3 leaves none.
bool MapEventsCrystalsLayer::hasVideosLeft() const { return mapEventsData()->getVideoBonusCount() < VideosADay; }

void MapEventsCrystalsLayer::payVideo(int amount)
{
    // Counted together with the payment, as hasVideosLeft() relies on this number.
    mapEventsData()->addVideoBonusCount(1);
    gameUser()->addCrystalNum(amount);
}

void MapEventsCrystalsLayer::showPayment(int amount)
{
    // Without a shop nothing is shown, but payVideo() does not depend on it.
    if (m_shop)
        m_shop->mapEventsCrystalsDelegate_showBonusLayer(amount);
}

void MapEventsCrystalsLayer::playLevel()
{
    if (m_shop)
        m_shop->mapEventsCrystalsDelegate_DidPressItem(Play);
}
