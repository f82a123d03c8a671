#pragma once

#include "hub/bottom/Tabs.h"
#include "kit/ShrinkingItem.h"

// The open tab: twice as wide, with its name. That of Play breathes, and offers a new deal in a bubble.
class BtmSelectedItemSprite : public ShrinkingItem {
public:
    static BtmSelectedItemSprite* create(MainBottomItemType type, stage::Callback pressed)
    {
        return stage::make<BtmSelectedItemSprite>(type, std::move(pressed));
    }
    bool init(MainBottomItemType type, stage::Callback pressed);

    // It cannot be pressed while its icon pops.
    void showSelectedItemAction(bool pop);
    void hiddenNewDealSprite();

private:
    void fitName();
    void showSelectedActionDone();
    void showNewDealSprite();

    MainBottomItemType m_type {};
    stage::Node* m_icon = nullptr;
    class QVLanguageFitLabelBMFont* m_name = nullptr;
    stage::Node* m_bubble = nullptr;
};
