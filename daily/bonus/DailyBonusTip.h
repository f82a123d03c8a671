#pragma once

#include "daily/bonus/DailyBonusSprite.h"

// The bubble that tells what the second or the seventh day will bring: a fish, or the amounts on its tile.
class DailyBonusTip : public stage::Node {
public:
    // It stands at the tile, in the space of the tile's parent, and opens by itself.
    static DailyBonusTip* create(const DailyBonusSprite* tile) { return stage::make<DailyBonusTip>(tile); }
    bool init(const DailyBonusSprite* tile);

private:
    void showAmounts(const DailyBonusSprite* tile);
};
