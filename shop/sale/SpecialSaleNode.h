#pragma once

#include "shop/PackCell.h"
#include "shop/sale/SpecialSaleType.h"

// A package of the special sale: gold, the end of the ads, and shells.
class SpecialSaleNode : public PackCell {
public:
    // Null without a product.
    static SpecialSaleNode* create(IAPProduct* product, SpecialSaleType type)
    {
        return stage::make<SpecialSaleNode>(product, type);
    }
    bool init(IAPProduct* product, SpecialSaleType type);

    IAPProduct* getIAPProduct() const { return getProduct(); }
    void showDidPurchasedSprite() { setDidBuy(true); }
};
