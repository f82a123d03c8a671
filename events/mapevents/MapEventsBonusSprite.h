#pragma once

#include "data/events/MapEventsData.h"
#include "stage/nodes/Node.h"

// One half of the daily bonus, on its card and as it flies off.
class MapEventsBonusSprite : public stage::Node {
public:
    static MapEventsBonusSprite* create(MapEventsBonusType kind, int amount)
    {
        return stage::make<MapEventsBonusSprite>(kind, amount);
    }
    void init(MapEventsBonusType kind, int amount);

    READ_PROPERTY(MapEventsBonusType, MapEventsBonus, m_kind) {};
    READ_PROPERTY(int, BonusNum, m_amount) = 0;
};
