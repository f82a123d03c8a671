#pragma once

#include "shop/PackCell.h"

// A pack of bombs, with gold and shells.
class SeaMonsterPackCell : public PackCell {
public:
    static SeaMonsterPackCell* create(IAPProduct* product, bool bought)
    {
        return stage::make<SeaMonsterPackCell>(product, bought);
    }
    bool init(IAPProduct* product, bool bought);
};
