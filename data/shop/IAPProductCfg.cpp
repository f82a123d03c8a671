/*
 * Sorts products into kinds by comparing their identifiers with the families in ProductFamily.h,
 * and formats the table's prices as text.
 */
#include "data/shop/IAPProductCfg.h"

#include "data/shop/ProductFamily.h"

using namespace products;

bool IAPProductCfg::isTreasureFrogProduct() const { return TreasureFrog.isId(id); }
bool IAPProductCfg::isEndlessTreasureProduct() const
{
    // Goes through id(), so an identifier from the other edition doesn't match.
    return id == EndlessTreasure.id(1) || id == EndlessTreasure.id(2) || id == EndlessTreasure.id(3);
}
bool IAPProductCfg::isSeaMonsterProduct() const { return id == SeaMonster.id(1) || id == SeaMonster.id(2); }
bool IAPProductCfg::isBigSeaMonsterProduct() const { return SeaMonster.isId(id, 2); }
// Crystal product 2 passes this test and the next one, so ask isCrystalPkg2Product first to tell
// them apart.
bool IAPProductCfg::isCrystalPkgProduct() const { return Crystals.isId(id, 1) || Crystals.isId(id, 2); }
bool IAPProductCfg::isCrystalPkg2Product() const { return Crystals.isId(id, 2); }
bool IAPProductCfg::is2HUnlimitedLivesProduct() const { return UnlimitedLives.isId(id); }

std::string IAPProductCfg::priceText(float price, IAPPriceLocale locale)
{
    // Yuan are shown whole, dollars with cents: 30 becomes ¥30 and 4.99 becomes $4.99.
    return locale == IAPPriceLocale::Yuan ? stage::format("¥%.0f", price) : stage::format("$%.2f", price);
}
