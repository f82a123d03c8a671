#pragma once

#include "shop/PackCell.h"

// A pack of crystals and gold. Null without a product.
class MapEventsPackageCell : public PackCell {
public:
    static MapEventsPackageCell* create(IAPProduct* product, bool bought)
    {
        return stage::make<MapEventsPackageCell>(product, bought);
    }
    bool init(IAPProduct* product, bool bought);
};
