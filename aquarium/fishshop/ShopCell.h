#pragma once

#include "aquarium/fishshop/Ware.h"
#include "framework/widgets/Placing.h"
#include "framework/widgets/Resources.h"
#include "kit/ShrinkingItem.h"

// What the cells of fish and of decorations share: card, price and the badge of something new. Making one unlocks
// its ware if the level is reached; one in the shop's list also counts as the ware's announcement.
class ShopCell : public ShrinkingItem {
public:
    // In authored pixels: a card of the list, and the buy popup's window, which the cell fills.
    static constexpr stage::Size CardSize { 236, 300 }, WindowSize { 630, 490 };

    const Ware& ware() const { return m_ware; }

    // Only in the list, until the ware's buy popup has been open.
    void showNewSprite();
    void hiddenNewSprite();

    void selected() override;
    void unselected() override;
    // Out of view nothing in it moves.
    void setVisible(bool on) override;

protected:
    bool build(Ware ware, stage::Callback pressed, stage::Size size);
    // In the list, the ware's picture on a card: with price or stock if it is unlocked, else with a lock and what opens
    // it.
    void showCard(stage::Node* image);
    // In the buy popup, price or stock on a plate across the cell's lower edge.
    void showPlate();

private:
    quorvane::Resources m_resources { "MainMenu/FishShopLayer.plist" };
    Ware m_ware;
    bool m_inList = false;
    // What opens a locked ware. It lights up while the cell is held.
    stage::Node* m_condition = nullptr;
    stage::Node* m_badge = nullptr;
};
