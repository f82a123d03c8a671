#pragma once

#include "aquarium/fishshop/BuyLayer.h"

// Tells its delegate alertLayerDelegateBuyFish(), with the price that was paid.
class BuyFishLayer : public BuyLayer {
public:
    // The tutorial shows a button of its own. Null for a fish without a record.
    static BuyFishLayer* create(FishID fish, bool hideBuyButton)
    {
        return stage::make<BuyFishLayer>(fish, hideBuyButton);
    }
    bool init(FishID fish, bool hideBuyButton);

private:
    void deliver(int paid) override { getDelegate()->alertLayerDelegateBuyFish(this, m_ware.id(), paid); }
};
