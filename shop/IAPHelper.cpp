/*
 * Keeps one product object for each row of the store's table and lends these to the screens, so a
 * local price set on one of them shows wherever it is used. The lookups all end in
 * getAllProducts(), which makes the objects anew when the table's rows differ from those it saw
 * last. Requests for prices, a purchase or a restore go out to Java from here; the answers do not
 * come back as return values but through the bridge entries and IAPCallback.
 */
#include "shop/IAPHelper.h"

#include "data/SaveNow.h"
#include "data/shop/ProductFamily.h"
#include "framework/bridge/QVJniHelper.h"
#include "framework/core/QVLocalizedString.h"
#include "shop/IAPCallback.h"

#include <algorithm>
#include <iterator>

using quorvane::QVLocalizedString;

IAPHelper* IAPHelper::sharedIAPHelper()
{
    static auto* shared = new IAPHelper;
    return shared;
}

const IAPHelper::Products& IAPHelper::getAllProducts()
{
    const auto& rows = IAPConfig::sharedIAPConfig()->getAllProductCfgs();
    // New rows mean new objects without the local prices received so far; until the store answers
    // again they show the table's. The returned reference is to this same list, so a rebuild also
    // changes it under a caller that kept it.
    if (m_rows != rows) {
        m_rows = rows;
        m_products.clear();
        for (const auto& row : rows)
            m_products.emplace_back(IAPProduct::create(row));
    }
    return m_products;
}

IAPProduct* IAPHelper::getProduct(std::string_view id)
{
    const auto& products = getAllProducts();
    // Takes the first match in table order.
    auto product = std::ranges::find_if(products, [=](auto& product) { return product->getProductId() == id; });
    return product == products.end() ? nullptr : product->get();
}

IAPProduct* IAPHelper::getProduct(int gold) { return getProduct(products::Gold.id(gold)); }
IAPProduct* IAPHelper::getProductPackage(int index)
{
    // Index 1 is Packages[0]. The bounds are tested first, so 0 or a number past the end gives
    // null without reading the array.
    return index >= 1 && index <= int(std::size(products::Packages)) ? getProduct(products::Packages[index - 1].id())
                                                                     : nullptr;
}
IAPProduct* IAPHelper::getProductRemoveAd() { return getProduct(products::RemoveAds.id()); }
IAPProduct* IAPHelper::getProductSpecialSalePKG(int index) { return getProduct(products::SpecialSale.id(index)); }
IAPProduct* IAPHelper::getProductEndlessTreasurePKG(int index)
{
    return getProduct(products::EndlessTreasure.id(index));
}
IAPProduct* IAPHelper::getProductSeaMonsterPKG(int index) { return getProduct(products::SeaMonster.id(index)); }
IAPProduct* IAPHelper::getProductTreasureFrog() { return getProduct(products::TreasureFrog.id()); }
IAPProduct* IAPHelper::getProductMapEventsPKG(int index) { return getProduct(products::Crystals.id(index)); }
IAPProduct* IAPHelper::getProductPackagePlayOn(int index) { return getProduct(products::PlayOnGold.id(index)); }
IAPProduct* IAPHelper::getProduct2HUmlimitedLives() { return getProduct(products::UnlimitedLives.id()); }

// Asks for the price of every product. False when nobody will answer.
static bool QVJniRequestLocalizedPrice()
{
    std::vector<std::string> ids;
    for (const auto& product : IAPHelper::sharedIAPHelper()->getAllProducts()) {
        if (!product->getProductId().empty())
            ids.push_back(product->getProductId());
    }
    return JavaHelper.call("requestLocalizedPrice", ids, std::vector<std::string>());
}

// Opens the store's screen, or reports a product that the table lacks.
static void QVJniPurchaseProduct(IAPProduct* product)
{
    auto* row = product->getProductCfg();
    if (!row || row->getProductId().empty()) {
        auto* sorry = QVLocalizedString::sharedInstance()->getLocalizedString("InvalidProduct");
        // Takes the path of a refusal by the store, so whoever handles a failed purchase needs no
        // second case for a missing row.
        return IAPCallback::purchaseProductFailed(product, sorry->c_str(), kInvalidProduct);
    }
    coverGame(Cover::Store, [=] { return JavaHelper.call("purchaseProduct", row->getProductId(), false); });
}

static void QVJniRestorePurchased()
{
    coverGame(Cover::Store, [] { return JavaHelper.call("restorePurchased"); });
}

void IAPHelper::requestAllLocalizedPrice()
{
    // The flag takes the result of the call: if Java could not be asked it stays false, and the
    // next call tries again. While it is true, further requests are dropped.
    if (!requestingPrices)
        requestingPrices = QVJniRequestLocalizedPrice();
}

void IAPHelper::purchaseProduct(IAPProduct* product)
{
    // The store may need a moment to appear, and the player taps again.
    if (product && !isStoreAwaited())
        QVJniPurchaseProduct(product);
}

void IAPHelper::restorePurchased() { QVJniRestorePurchased(); }
