/*
 * Ties a shrinking menu button to one level id, which create() takes together with the callback to
 * run on a press.
 */
#pragma once

#include "framework/core/Property.h"
#include "kit/ShrinkingItem.h"

// A level's button in the editor's lists.
class EditLevelPointsSprite : public ShrinkingItem {
public:
    static EditLevelPointsSprite* create(stage::Callback pressed, int id)
    {
        return stage::make<EditLevelPointsSprite>(std::move(pressed), id);
    }
    bool init(stage::Callback pressed, int id);

    PROPERTY(int, LevelPointIndex, m_id) = 0;
};
