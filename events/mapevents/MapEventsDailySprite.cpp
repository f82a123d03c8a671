/*
 * Builds the card of the daily bonus and passes a press on its button to the delegate. The amounts
 * are fixed when the card is made, and the same numbers are drawn and offered to the delegate
 * through the properties.
 */
#include "events/mapevents/MapEventsDailySprite.h"

#include "events/mapevents/MapEventsBonusSprite.h"
#include "kit/Ground.h"
#include "kit/Words.h"
#include "shop/StoreWords.h"

using namespace quorvane;
using namespace stage;

// Answers false without an event or a ground, before any field is set.
bool MapEventsDailySprite::init(MapEventsData* event)
{
    auto ground = offerCard("MapEventsPackageLayer/dailyBG.png");
    if (!event || !ground)
        return false;
    // Both amounts depend on checkDisplayVideoView() as it stands now; a later change does not
    // reach this card.
    m_gold = MapEventsData::getDailyBonusNum(MapEventsBonusType::Gold, event->checkDisplayVideoView());
    m_crystals = MapEventsData::getDailyBonusNum(MapEventsBonusType::Crystals, event->checkDisplayVideoView());
    takeGround(this, ground);
    auto [width, height] = getContentSize();
    caption("MapEventsShop_Daily").scale(0.72f).fit(461_px).on(this).at(width / 2, height - 28_px);
    m_crystalSprite = put(MapEventsBonusSprite::create(MapEventsBonusType::Crystals, m_crystals))
                          .on(this)
                          .at(100_px, 108_px)
                          .mirrored();
    m_goldSprite
        = put(MapEventsBonusSprite::create(MapEventsBonusType::Gold, m_gold)).on(this).at(272_px, 108_px).mirrored();

    // Locks before it reports, so a second press cannot claim twice. The card never unlocks
    // itself.
    auto claim = [this] {
        layerIsLock();
        if (m_delegate)
            m_delegate->mapEventsDailyDelegate_DidPressItem();
    };
    m_menu = put(Menu::create()).size(getContentSize()).cascadingOpacity().on(this, 1).at(0, 0);
    auto text = caption("LuckyCard_Claim", LabelStyle::WhiteOnGreen).scale(0.9f).fit(170_px);
    button(buttonFace("MapEventsPackageLayer/buyItemBig.png", text, 0.55f), claim, 30)
        .on(m_menu)
        .at(width - 143_px, 92_px)
        .mirrored();
    return true;
}

// The sprites' positions are relative to this card, so the card converts them.
Point MapEventsDailySprite::getCrsystalPosForWorld() const { return worldPoint(m_crystalSprite->getPosition()); }
Point MapEventsDailySprite::getGoldPosForWorld() const { return worldPoint(m_goldSprite->getPosition()); }
