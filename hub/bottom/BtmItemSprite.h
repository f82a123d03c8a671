#pragma once

#include "hub/bottom/Tabs.h"
#include "kit/ShrinkingItem.h"

// A closed tab of the bottom bar. Its pictures are in "MainMenu/MainMenu.plist".
class BtmItemSprite : public ShrinkingItem {
public:
    // With `line`, a separator stands at its right edge, unless it is the last tab. Null for what is no tab.
    static BtmItemSprite* create(MainBottomItemType type, stage::Callback pressed, bool line)
    {
        return stage::make<BtmItemSprite>(type, std::move(pressed), line);
    }
    bool init(MainBottomItemType type, stage::Callback pressed, bool line);

    void showRedPointSprite(bool shown = true);

private:
    stage::Node* m_redPoint = nullptr;
};
