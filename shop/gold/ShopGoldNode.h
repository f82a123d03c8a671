#pragma once

#include "shop/gold/ShopOfferCell.h"

// Gold alone, 1 or 2.
class ShopGoldNode : public ShopOfferCell {
public:
    // Null when the store lacks it.
    static ShopGoldNode* create(int index) { return stage::make<ShopGoldNode>(index); }
    bool init(int index);

    READ_PROPERTY(int, Index, m_index) = 1;
};
