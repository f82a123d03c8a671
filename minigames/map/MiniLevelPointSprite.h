#pragma once

#include "data/minigames/MiniLevelData.h"
#include "kit/ShrinkingItem.h"

// One mini level on the map: grey while it is locked, with a tick once it is passed.
class MiniLevelPointSprite : public ShrinkingItem {
public:
    // Null without a level.
    static MiniLevelPointSprite* create(MiniLevelData* level, stage::Callback pressed)
    {
        return stage::make<MiniLevelPointSprite>(level, std::move(pressed));
    }
    bool init(MiniLevelData* level, stage::Callback pressed);

    int getLevelID() const { return m_level->getLevelID(); }
    MiniLevelStatus getMiniLevelStatus() const { return m_level->getLevelStatus(); }
    // The card games that open it.
    int getTargetUnlockLevel() const { return m_level->getUnlockLevel(); }
    stage::Point getLevelMapPosition() const { return m_level->getMapPosition(); }

    // The light of the level that the player is heading for.
    void showRoleAnimation();
    void hiddenRoleAnimation() { removeChild(std::exchange(m_light, nullptr)); }

private:
    stage::Ref<MiniLevelData> m_level;
    stage::Node* m_light = nullptr;
};
