/*
 * Joins a product's identifier, its row in the store table, the store's local prices and its
 * purchase record. Most getters go through getProductCfg, which finds the row on first need, so a
 * product restored from a save with only its identifier still answers. Price getters prefer the
 * store's text and fall back to the row.
 */
#include "data/shop/IAPProduct.h"

#include "data/shop/IAPConfig.h"
#include "framework/core/QVLanguageHelper.h"

using Row = IAPProductCfg;

IAPProduct* IAPProduct::create(Row* row)
{
    auto* product = stage::pooled(new IAPProduct);
    // Sets the identifier too. With a null row it returns early and the identifier stays empty.
    product->setProductCfg(row);
    return product;
}

void IAPProduct::fields(quorvane::Fields& f)
{
    // Row and local prices aren't saved: the row is found again by identifier, and the prices are
    // absent until set again.
    f("productId", id);
    f("purchasedInfo", purchase);
}

Row* IAPProduct::getProductCfg()
{
    // A failed lookup isn't remembered, so it is tried again on each call and succeeds once the
    // table has been read. A row once found is kept and not compared with the identifier again.
    if (!row)
        row = IAPConfig::sharedIAPConfig()->getProductCfg(id);
    return row;
}

void IAPProduct::setProductCfg(Row* row)
{
    // Also protects a restored product whose row hasn't been looked up yet: passing null then
    // leaves its identifier alone.
    if (this->row == row)
        return;
    this->row = row;
    id = row ? row->getProductId() : std::string();
}

void IAPProduct::copyProductData(IAPProduct* product)
{
    // Uses the getter so that a row not yet looked up is found first. The purchase record is left
    // out, so a copy made by copyProduct has no transaction id and IAPInfo ignores it.
    row = product->getProductCfg();
    id = product->id;
    localPrice = product->localPrice;
    localDoublePrice = product->localDoublePrice;
    currency = product->currency;
    localAmount = product->localAmount;
}

IAPProduct* IAPProduct::copyProduct()
{
    auto* copy = create();
    copy->copyProductData(this);
    return copy;
}

static IAPPriceLocale priceLocale()
{
    // The language decides, not the region or the store account.
    bool yuan = quorvane::QVLanguageHelper::getCurrentLanguage() == quorvane::ChineseSimplified;
    return yuan ? IAPPriceLocale::Yuan : IAPPriceLocale::Dollars;
}

std::string IAPProduct::getPrice()
{
    // The call in the condition also fills row, which the branch then reads; keep that order.
    // Without a row the empty local price is returned.
    return localPrice.empty() && getProductCfg() ? row->getPriceString(priceLocale()) : localPrice;
}

std::string IAPProduct::getDoublePrice()
{
    // A table price of 4.99 dollars gives $9.98 here.
    return localDoublePrice.empty() && getProductCfg() ? row->getDoublePriceString(priceLocale()) : localDoublePrice;
}

float IAPProduct::getConfigPriceUSD() { return ask(getProductCfg(), &Row::getConfigPriceUSD); }
int IAPProduct::getRewardGoldNumber() { return ask(getProductCfg(), &Row::getRewardGoldNumber); }
int IAPProduct::getRewardShellNumber() { return ask(getProductCfg(), &Row::getRewardShellNumber); }
int IAPProduct::getRewardBombNumber() { return ask(getProductCfg(), &Row::getRewardBombNum); }
int IAPProduct::getRewardCrystalNumber() { return ask(getProductCfg(), &Row::getRewardCrystalNumber); }
int IAPProduct::getDiscount() { return ask(getProductCfg(), &Row::getDiscount); }
bool IAPProduct::getIsConsumable() { return ask(getProductCfg(), &Row::getIsConsumable); }
bool IAPProduct::getIsRemovedAds() { return ask(getProductCfg(), &Row::getIsRemoveAds); }
std::string IAPProduct::getUmengEventId() { return getProductCfg() ? row->getUmengEventId() : std::string(); }
bool IAPProduct::isTreasureFrogProduct() { return ask(getProductCfg(), &Row::isTreasureFrogProduct); }
bool IAPProduct::isEndlessTreasureProduct() { return ask(getProductCfg(), &Row::isEndlessTreasureProduct); }
bool IAPProduct::isSeaMonsterProduct() { return ask(getProductCfg(), &Row::isSeaMonsterProduct); }
bool IAPProduct::isBigSeaMonsterProduct() { return ask(getProductCfg(), &Row::isBigSeaMonsterProduct); }
bool IAPProduct::isCrystalPkgProduct() { return ask(getProductCfg(), &Row::isCrystalPkgProduct); }
bool IAPProduct::isCrystalPkg2Product() { return ask(getProductCfg(), &Row::isCrystalPkg2Product); }
bool IAPProduct::is2HUnlimitedLivesProduct() { return ask(getProductCfg(), &Row::is2HUnlimitedLivesProduct); }
