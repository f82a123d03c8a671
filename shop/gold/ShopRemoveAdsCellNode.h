#pragma once

#include "shop/gold/ShopCell.h"

// The end of the ads by itself. The shop does not list it: its packages include it.
class ShopRemoveAdsCellNode : public ShopCell {
public:
    static ShopRemoveAdsCellNode* create() { return stage::make<ShopRemoveAdsCellNode>(); }
    bool init() override;
};
