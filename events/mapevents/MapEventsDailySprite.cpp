#include "events/mapevents/MapEventsDailySprite.h"

#include "kit/Ink.h"
#include "kit/Words.h"

using namespace quorvane;
using namespace stage;

static constexpr Point AboveAmount { 2, 22 };

bool MapEventsDailySprite::init(MapEventsData* event)
{
    auto ground = picture("MapEventsPackageLayer/dailyBG.png");
    if (!event || !ground)
        return false;
    m_gold = MapEventsData::getDailyBonusNum(MapEventsBonusType::Gold, event->checkDisplayVideoView());
    m_crystals = MapEventsData::getDailyBonusNum(MapEventsBonusType::Crystals, event->checkDisplayVideoView());
    put(this).size(ground->getContentSize()).anchor(0.5f, 0.5f).cascadingOpacity();
    auto [width, height] = getContentSize();
    ground.on(this).centred();
    caption("MapEventsShop_Daily", LabelStyle::Plain).fit(150).color(InkOnPaper).on(this).at(152_px, height - 33_px);

    auto amount = [&](int number, float x) {
        return digits(std::to_string(number), "MapEventsPackageLayer/wNum/", -2).on(this).at(x, height - 163_px);
    };
    m_crystalLabel = amount(m_crystals, 92_px);
    m_goldLabel = amount(m_gold, 274_px);

    auto claim = [this] {
        layerIsLock();
        if (m_delegate)
            m_delegate->mapEventsDailyDelegate_DidPressItem();
    };
    m_menu = put(Menu::create()).cascadingOpacity().on(this, 1).at(0, 0);
    auto text = caption("LuckyCard_Claim", LabelStyle::WhiteOnGreen).scale(0.9f).fit(100 / 0.9f);
    button(buttonFace("MapEventsPackageLayer/buyItemBig.png", text, 0.55f), claim, 30)
        .on(m_menu)
        .at(width - 143_px, height - 78_px);
    return true;
}

Point MapEventsDailySprite::getCrsystalPosForWorld() const
{
    return worldPoint(m_crystalLabel->getPosition() + AboveAmount);
}
Point MapEventsDailySprite::getGoldPosForWorld() const { return worldPoint(m_goldLabel->getPosition() + AboveAmount); }
