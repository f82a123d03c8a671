#pragma once

#include "shop/gold/ShopOfferCell.h"

// One of the six packages. The first is sold once, and pays twice the usual gold.
class ShopPackageNode : public ShopOfferCell {
public:
    static constexpr int OneTime = 1, Last = 6;

    // Null when the store lacks it.
    static ShopPackageNode* create(int index) { return stage::make<ShopPackageNode>(index); }
    bool init(int index);

    READ_PROPERTY(int, Index, m_index) = OneTime;

private:
    void showOverviewSprite();
    void showGoldNum();
    void showDoubledGold();
};
