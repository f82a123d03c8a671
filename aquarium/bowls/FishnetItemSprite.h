#pragma once

#include "data/Ids.h"
#include "framework/core/Property.h"
#include "stage/nodes/Node.h"

// The button on the card of a bowl with fish. A tap posts kDidTouchedFishnet.
class FishnetItemSprite : public stage::Node {
public:
    static FishnetItemSprite* create(FishbowlID bowl) { return stage::make<FishnetItemSprite>(bowl); }
    void init(FishbowlID bowl);

    READ_PROPERTY(FishbowlID, FishbowlID, m_bowl) = 0;
};
