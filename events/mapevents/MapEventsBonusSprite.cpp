#include "events/mapevents/MapEventsBonusSprite.h"

#include "framework/widgets/Placing.h"

using namespace quorvane;

bool MapEventsBonusSprite::init(MapEventsBonus kind, int amount)
{
    m_kind = kind;
    m_amount = amount;
    put(this).size({ 100, 100 }).anchor(0.5f, 0.5f).cascadingOpacity();
    picture(kind == MapEventsBonus::Crystals ? "MapEventsPackageLayer/crystal.png" : "MapEventsPackageLayer/gold.png")
        .on(this)
        .centred();
    digits(std::to_string(amount), "MapEventsPackageLayer/wNum/", -2).on(this, 1).at(50, 25);
    return true;
}
