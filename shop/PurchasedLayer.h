#pragma once

#include "kit/rewards/RewardPopup.h"
#include "shop/PurchaseNode.h"

// Celebrates a purchase, inside the screen on which it was made. The store has paid it already.
class PurchasedLayer : public RewardPopup {
public:
    // From the store's answer to this popup.
    static constexpr double Delay = 0.5;

    static PurchasedLayer* create(int gold, bool removedAds, int shells, PurchaseNodeFrom from)
    {
        return stage::make<PurchasedLayer>(gold, removedAds, shells, from);
    }
    void init(int gold, bool removedAds, int shells, PurchaseNodeFrom from);

private:
    void panelArrived() override;
    void announce() override;
};
