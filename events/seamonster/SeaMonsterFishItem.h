#pragma once

#include "data/Ids.h"
#include "framework/widgets/QVMenuItemNormalSprite.h"

// The button that shows the fish of the big prize in its box.
class SeaMonsterFishItem : public QVMenuItemNormalSprite {
public:
    static SeaMonsterFishItem* create(stage::Callback pressed, FishID fish)
    {
        return stage::make<SeaMonsterFishItem>(std::move(pressed), fish);
    }
    bool init(stage::Callback pressed, FishID fish);
};
