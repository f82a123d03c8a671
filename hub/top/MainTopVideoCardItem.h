#pragma once

#include "kit/ShrinkingItem.h"

// The way to the lucky cards. It shows while one is left today, with their number on its red dot.
class MainTopVideoCardItem : public ShrinkingItem {
public:
    static MainTopVideoCardItem* create(stage::Callback pressed)
    {
        return stage::make<MainTopVideoCardItem>(std::move(pressed));
    }
    bool init(stage::Callback pressed);

    // The first look of a new day starts that day.
    void refreshViewSprite();

private:
    stage::Node* m_redPoint = nullptr;
};
