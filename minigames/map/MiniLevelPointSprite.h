#pragma once

#include "data/minigames/MiniLevelData.h"
#include "kit/ShrinkingItem.h"

// One mini level on the map: grey while it is locked, with a tick once it is passed.
class MiniLevelPointSprite : public ShrinkingItem {
public:
    // Null without a level.
    static MiniLevelPointSprite* create(const MiniLevelData* level, stage::Callback pressed)
    {
        return stage::make<MiniLevelPointSprite>(level, std::move(pressed));
    }
    using ShrinkingItem::init;
    bool init(const MiniLevelData* level, stage::Callback pressed);

    int getLevelID() const { return m_id; }
    // The light of the level that the player is heading for.
    void showRoleAnimation();

private:
    int m_id = 0;
};
