#pragma once

#include "shop/gold/ShopOfferCell.h"

// The end of the ads by itself. The shop does not list it: its packages include it.
class ShopRemoveAdsCellNode : public ShopOfferCell {
public:
    static ShopRemoveAdsCellNode* create() { return stage::make<ShopRemoveAdsCellNode>(); }
    bool init();
};
