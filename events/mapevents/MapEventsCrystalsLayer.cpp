#include "events/mapevents/MapEventsCrystalsLayer.h"

#include "data/DataSource.h"
#include "data/GameUser.h"

using namespace quorvane;
using namespace stage;

static constexpr int CrystalsAVideo = 10, VideosADay = 3;

bool MapEventsCrystalsLayer::init()
{
    if (!EarnMoreLayer::init({ .folder = "ActivityCommon/",
                                 .icon = "ActivityCommon/crystalBtn.png",
                                 .digits = "ActivityCommon/yNum/",
                                 .forVideo = CrystalsAVideo,
                                 .forLevel = gameUser()->getBonusCrystalNumForPlay(),
                                 .event = "Video_MapEventsCrystal" },
            {}))
        return false;
    auto [width, height] = getVisibleSize();
    picture("ActivityCommon/bg.png").on(panel()).anchor(0.5f, 1).at(width / 2, height - 107_px);
    picture("ActivityCommon/win.png").on(panel()).at(220_px, height - 410_px);
    picture("ActivityCommon/crystal.png").on(panel()).at(width - 176_px, height - 390_px);
    picture("ActivityCommon/titleBG.png").on(panel(), 1).at(width / 2, height - 76_px);
    caption("MapEventsNoCrys_Title", LabelStyle::Title)
        .scale(0.72f)
        .fit(375)
        .on(panel(), 2)
        .at(width / 2, height - 57_px);
    caption("MapEventsNoCrys_Des")
        .lines(483)
        .scale(0.66f)
        .fit(484)
        .on(panel(), 1)
        .anchor(0.5f, 1)
        .at(width / 2, height - 150_px);
    closeButton(width - 30_px, height - 30_px, "ActivityCommon/close.png");
    return true;
}

bool MapEventsCrystalsLayer::hasVideosLeft() const
{
    return gameUser()->getMapEventsData()->getVideoBonusCount() < VideosADay;
}

void MapEventsCrystalsLayer::payVideo(int amount)
{
    gameUser()->getMapEventsData()->addVideoBonusCount(1);
    gameUser()->addCrystalNum(amount);
}

void MapEventsCrystalsLayer::showPayment(int amount)
{
    if (m_shop)
        m_shop->mapEventsCrystalsDelegate_showBonusLayer(amount);
}

void MapEventsCrystalsLayer::playLevel()
{
    if (m_shop)
        m_shop->mapEventsCrystalsDelegate_DidPressItem(Play);
}
