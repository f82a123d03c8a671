/*
 * Draws one reward as a picture with its amount, and remembers both for its owner.
 */
#include "events/mapevents/MapEventsBonusSprite.h"

#include "shop/StoreWords.h"

using namespace quorvane;

void MapEventsBonusSprite::init(MapEventsBonusType kind, int amount)
{
    m_kind = kind;
    m_amount = amount;
    put(this).size({ 100, 100 }).anchor(0.5f, 0.5f).cascadingOpacity();
    // Every kind other than Crystals gets the gold picture.
    auto ware = picture(
        kind == MapEventsBonusType::Crystals ? "MapEventsPackageLayer/crystal.png" : "MapEventsPackageLayer/gold.png");
    withAmount(ware, amount, "MapEventsPackageLayer/wNum/").on(this).centred();
}
