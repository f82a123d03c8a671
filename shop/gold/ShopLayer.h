#pragma once

#include "framework/widgets/QVScrollLayer.h"
#include "framework/widgets/Resources.h"
#include "kit/popups/Popup.h"
#include "shop/gold/ShopMoreCellNode.h"

class IAPProduct;

// The gold shop: a list of offers that fills the window, and may lie over another popup. It only asks the store and
// shows what the store has granted.
class ShopLayer : public Popup, ShopMoreCellNodeDelegate {
public:
    static constexpr int Tag = 1008;

    static ShopLayer* create() { return stage::make<ShopLayer>(); }
    void init();
    static stage::Size getScrollBonusSize();
    // A button's face for restoring purchases, which the shop does not offer at present.
    static stage::Node* getRestorNode();

    // Unless one is open already.
    void showPurchasedLayer(int gold, bool removedAds, int shells);
    // While a purchase is being celebrated, that ends instead.
    void shopLayerDismiss() { layerDismiss(); }

    // For gold that flies into its counter: locked from the first call to the second.
    void showCollectGoldAction();
    void didCollectGoldActionDone();
    bool getDidStarGoldAction() const { return m_collectsGold; }
    // For buttons that stand outside the list's cells. The shop has none at present.
    void buyItemGoldAction(stage::Object* sender);
    void buyItemRemoveAdAction(stage::Object* cell);
    // The offers no longer promise the end of the ads.
    void didRestoreRemovAds(stage::Object*);

    bool canClose() const override { return Popup::canClose() && !m_granting; }

private:
    void setLocked(bool locked) override;
    static std::string textSheet();
    void showGround();
    void showTopNode();
    std::vector<stage::Node*> makeCells();
    void showIapProductSprites();
    void showStarted() override;
    void goAway() override { popAlert(); }
    void didPurchaseProduct(IAPProduct* product);
    void shopMoreCellNodeDelegate_DidSelected() override;

    quorvane::Resources m_resources { "AlertLayer/Shop/ShopLayer.plist", textSheet().c_str() };
    quorvane::QVScrollLayer* m_list = nullptr;
    std::vector<stage::Node*> m_cells;
    // Those who have never paid see a short list first.
    bool m_listsAll = false;
    // From the store's answer until it is celebrated.
    bool m_granting = false;
    bool m_collectsGold = false;
};
