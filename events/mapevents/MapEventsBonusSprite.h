#pragma once

#include "framework/core/Property.h"
#include "stage/nodes/Node.h"

enum class MapEventsBonus { Gold, Crystals };

// One half of the daily bonus, on its card and as it flies off.
class MapEventsBonusSprite : public stage::Node {
public:
    static MapEventsBonusSprite* create(MapEventsBonus kind, int amount)
    {
        return stage::make<MapEventsBonusSprite>(kind, amount);
    }
    using Node::init;
    bool init(MapEventsBonus kind, int amount);

    READ_PROPERTY(MapEventsBonus, MapEventsBonus, m_kind) {};
    READ_PROPERTY(int, BonusNum, m_amount) = 0;
};
