#pragma once

#include "aquarium/fishshop/Ware.h"
#include "framework/widgets/Placing.h"
#include "framework/widgets/Resources.h"
#include "kit/ShrinkingItem.h"

// What the cells of fish and of decorations share: the plate below, and the badge of something new. Making one unlocks
// its ware if the level is reached; one in the shop's list also counts as the ware's announcement.
class ShopCell : public ShrinkingItem {
public:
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
    // Price or stock if it is unlocked, else a lock and what opens it.
    void showInList(float badgeHeight);
    // The plate's middle lies this share of its height above the cell's lower edge.
    void showOffer(float rowScale, float plateHeight = 0.5f);

private:
    // Words on the plate of a locked ware, which light up while it is held.
    struct Dim {
        stage::Node* node;
        uint8_t opacity;
    };

    quorvane::Placed<stage::Picture> addPlate(float height);
    void showLevelsToWin();
    void showUnlockingBowl();

    quorvane::Resources m_resources { "MainMenu/FishShopLayer.plist" };
    Ware m_ware;
    std::vector<Dim> m_dim;
    stage::Node* m_badge = nullptr;
    // As a share of the cell's; 0 outside the list.
    float m_badgeHeight = 0;
};
