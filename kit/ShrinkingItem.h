#pragma once

#include "stage/nodes/MenuItem.h"

// The base of menu items that are built of several things, and shrink while they are held: as a whole, or one part.
class ShrinkingItem : public stage::PictureItem {
public:
    // An empty item of this size, to be filled.
    bool init(stage::Size size, stage::Callback pressed);

    // In place of the item itself; null for nothing. Let go, it has the scale that it has now.
    void shrinks(stage::Node* part, float factor = 0.92f);

    void selected() override;
    void unselected() override;

private:
    stage::Node* m_part = this;
    float m_scale = 1;
    float m_factor = 0.92f;
};
