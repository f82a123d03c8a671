#pragma once

#include "framework/widgets/Resources.h"
#include "kit/Countdown.h"
#include "kit/popups/Popup.h"
#include "shop/sale/SpecialSaleFreeNode.h"
#include "shop/sale/SpecialSaleNode.h"
#include "stage/skeleton/SkeletonNode.h"

#include <array>

// Two reduced packages and a small gift, for a limited time. GameUser::checkSpecialOfferAvailabel() decides whether it
// is offered.
class SpecialSaleLayer : public Popup, SpecialSaleFreeDelegate {
public:
    static SpecialSaleLayer* create() { return stage::make<SpecialSaleLayer>(); }
    void init();

    // Unless one is open already.
    void showPurchasedLayer(int gold, bool removedAds, int shells);

    void startUpdateTimeLabel() { m_time->start(); }
    void stopUpdateTimeLabel() { m_time->stop(); }
    void hiddenTimeLabel() { m_time->setVisible(false); }
    // The counter is there only while the gift's coins fly.
    void hiddenGoldSprite();
    void specialSaleDismiss() { layerDismiss(); }

    using Popup::dismiss;
    void dismiss() override;
    bool canClose() const override { return Popup::canClose() && !m_claiming && !m_granting; }

private:
    void setLocked(bool locked) override;
    void showCells();
    void showTimeLabel();
    void showStarted() override;
    void didPurchaseProduct(IAPProduct* product);
    void specialSaleFreeDelegate_ClaimFreeGolds() override;

    quorvane::Resources m_resources { "AlertLayer/Shop/SpecialSaleLayer.plist" };
    // Null for a package that the store lacks.
    std::array<SpecialSaleNode*, 2> m_packages {};
    SpecialSaleFreeNode* m_gift = nullptr;
    stage::SkeletonNode* m_turtle = nullptr;
    Countdown* m_time = nullptr;
    stage::Ref<stage::Node> m_gold;
    // While the gift's coins fly.
    bool m_claiming = false;
    // From the store's answer until it is celebrated.
    bool m_granting = false;
};
