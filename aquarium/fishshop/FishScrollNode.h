#pragma once

#include "aquarium/fishshop/FishControlNode.h"
#include "aquarium/fishshop/Ware.h"
#include "kit/CellList.h"

class ShopCell;

class FishScrollNodeDelegate {
public:
    virtual ~FishScrollNodeDelegate() = default;
    // A fish or a decoration, also a locked one.
    virtual void fishScrollNodeDelegate_SelectedCell(ShopCell* cell) = 0;
    virtual void fishScrollNodeDelegate_ControlSelectedItem(FishShopSelectedType tab) = 0;
};

// The list of one of the shop's tabs: three cells to a row below the tabs.
class FishScrollNode : public CellList {
public:
    // The tutorial hides the first fish, to show its own in that place.
    static FishScrollNode* create(FishShopSelectedType type, bool showClownFish)
    {
        return stage::make<FishScrollNode>(type, showClownFish);
    }
    void init(FishShopSelectedType type, bool showClownFish);

    // What a tab offers, in order: what events have left in the store, then all that can be bought some day.
    static std::vector<Ware> wares(FishShopSelectedType type);
    // In the window, while the list shows its top.
    static stage::Point firstCellPlace();

    FishControlNode* tabs() const { return m_tabs; }
    // The cells of the first and the last tab are unseen until this call. True the first time.
    bool showAllFishAction();
    void showClownFish();
    void refreshNewSprite();
    void updateFishSpriteVisable() override;
    void setLocked(bool locked);

    PROPERTY(FishScrollNodeDelegate*, Delegate, m_delegate) = nullptr;
    READ_PROPERTY(FishShopSelectedType, ShopSelectedType, m_type) = FishShopSelectedType::Normal;

private:
    static stage::Point cellOffset(int index);
    ShopCell* makeCell(const Ware& ware);

    FishControlNode* m_tabs = nullptr;
    std::vector<ShopCell*> m_cells;
    ShopCell* m_hiddenFish = nullptr;
    bool m_revealed = false;
};
