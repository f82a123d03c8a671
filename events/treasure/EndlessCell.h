#pragma once

#include "data/events/EndlessTrCellData.h"
#include "data/shop/IAPProduct.h"
#include "framework/widgets/Placing.h"
#include "stage/skeleton/SkeletonNode.h"

class PressArea;

class EndlessCellDelegate {
public:
    virtual void endlessCellDelegate_LayerIsLock() = 0;
    // A locked cell was tapped.
    virtual void endlessCellDelegate_ShowTips() = 0;
    // The show of a claim begins, with the cell's middle in the window and what has been paid.
    virtual void endlessCellDelegate_showBonusSprite(int cellID, stage::Point from, int shells, int gold, bool removeAd)
        = 0;
    // The cell has shrunk away.
    virtual void endlessCellDelegate_CellClaimDone(int cellID) = 0;

protected:
    ~EndlessCellDelegate() = default;
};

// One link of the Endless Treasure: free, for a package of the store, or the fish at the end.
class EndlessCell : public stage::Node {
public:
    // Null without a record.
    static EndlessCell* create(EndlessTrCellData* data) { return stage::make<EndlessCell>(data); }
    bool init(EndlessTrCellData* data);

    // A heap of gold or of shells with its amount.
    static quorvane::Placed<stage::Node> getBonusGoldSprite(int amount, bool gold);

    int getEndlessTrCellID() const { return m_data->getEndlessTrItemID(); }
    EndlessTrCellStatus getCellStatus() const { return m_data->getCellStatus(); }
    void setTouchEnable(bool on);

    void showUnlockAction();
    // The store has paid something. If that has taken this cell, its claim is shown.
    void didPurchaseProduct();

    PROPERTY(EndlessCellDelegate*, Delegate, m_delegate) = nullptr;

private:
    void showAmounts();
    void showPackage();
    void showEventsFishSprite();
    void showButton();
    stage::Point getButtonPos() const;

    void buttonItemAction();
    void showLockShakeAction();
    void startClaimAction();
    void showClaimAction(bool paid);
    void didClaimSpriteAction();

    stage::Ref<EndlessTrCellData> m_data;
    // Null for a package that the store does not know.
    stage::Ref<IAPProduct> m_package;
    stage::Node* m_button = nullptr;
    PressArea* m_press = nullptr;
    stage::SkeletonNode* m_lock = nullptr;
};
