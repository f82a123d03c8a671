/*
 * A product joins an identifier to its row in the store's table and answers most questions by
 * asking that row. The row is found on first use and then kept, so a product that has just been
 * read from a record needs only its identifier. Each getter that needs the row goes through
 * getProductCfg().
 */
#include "shop/IAPProduct.h"

#include "data/GameConfig.h"
#include "framework/core/QVLanguageHelper.h"
#include "shop/IAPConfig.h"

using Row = IAPProductCfg;

IAPProduct* IAPProduct::create(Row* row)
{
    auto* product = stage::pooled(new IAPProduct);
    product->setProductCfg(row);
    return product;
}

// The row and the local price are not listed: the row is found again by identifier, and the price
// has to come from the store anew.
void IAPProduct::fields(quorvane::Fields& f)
{
    f("productId", id);
    f("purchasedInfo", purchase);
}

Row* IAPProduct::getProductCfg()
{
    // A failed lookup leaves the row null, so the next call searches again and can succeed once
    // the table has it.
    if (!row)
        row = IAPConfig::sharedIAPConfig()->getProductCfg(id);
    return row;
}

void IAPProduct::setProductCfg(Row* row)
{
    // With the row unchanged the identifier is left alone too; otherwise it follows the row, and
    // null empties it.
    if (this->row == row)
        return;
    this->row = row;
    id = row ? row->getProductId() : std::string();
}

std::string IAPProduct::getPrice()
{
    // The call to getProductCfg() also fills the member row, which the last line uses without a
    // check.
    if (!localPrice.empty() || !getProductCfg())
        return localPrice;
    bool yuan = quorvane::QVLanguageHelper::getCurrentLanguage() == quorvane::ChineseSimplified;
    return row->getPriceString(yuan ? IAPPriceLocale::Yuan : IAPPriceLocale::Dollars);
}

float IAPProduct::getConfigPriceUSD() { return ask(getProductCfg(), &Row::getConfigPriceUSD); }
int IAPProduct::getRewardGoldNumber() { return ask(getProductCfg(), &Row::getRewardGoldNumber); }
int IAPProduct::getRewardShellNumber() { return ask(getProductCfg(), &Row::getRewardShellNumber); }
int IAPProduct::getRewardBombNumber() { return ask(getProductCfg(), &Row::getRewardBombNum); }
int IAPProduct::getRewardCrystalNumber() { return ask(getProductCfg(), &Row::getRewardCrystalNumber); }
int IAPProduct::getDiscount() { return ask(getProductCfg(), &Row::getDiscount); }
bool IAPProduct::getIsConsumable() { return ask(getProductCfg(), &Row::getIsConsumable); }
bool IAPProduct::getIsRemovedAds() { return ask(getProductCfg(), &Row::getIsRemoveAds); }
bool IAPProduct::isTreasureFrogProduct() { return ask(getProductCfg(), &Row::isTreasureFrogProduct); }
bool IAPProduct::isEndlessTreasureProduct() { return ask(getProductCfg(), &Row::isEndlessTreasureProduct); }
bool IAPProduct::isSeaMonsterProduct() { return ask(getProductCfg(), &Row::isSeaMonsterProduct); }
bool IAPProduct::isBigSeaMonsterProduct() { return ask(getProductCfg(), &Row::isBigSeaMonsterProduct); }
bool IAPProduct::isCrystalPkgProduct() { return ask(getProductCfg(), &Row::isCrystalPkgProduct); }
bool IAPProduct::isCrystalPkg2Product() { return ask(getProductCfg(), &Row::isCrystalPkg2Product); }
