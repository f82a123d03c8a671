#pragma once

#include "data/shop/IAPConfig.h"
#include "data/shop/IAPProduct.h"
#include "framework/core/Property.h"

#include <string_view>
#include <vector>

// The store as screens see it: its products, their prices, and buying one. What a purchase pays comes through
// IAPCallback.
class IAPHelper {
public:
    using Products = std::vector<stage::Ref<IAPProduct>>;

    static IAPHelper* sharedIAPHelper();

    // In the order of the table. A screen always gets the same object for the same identifier.
    const Products& getAllProducts();
    // Null for an unknown one; likewise below.
    IAPProduct* getProduct(std::string_view id);

    // Counted from 1.
    IAPProduct* getProduct(int gold);
    // 1 to 6.
    IAPProduct* getProductPackage(int index);
    IAPProduct* getProductRemoveAd();
    IAPProduct* getProductSpecialSalePKG(int index);
    IAPProduct* getProductEndlessTreasurePKG(int index);
    IAPProduct* getProductSeaMonsterPKG(int index);
    IAPProduct* getProductTreasureFrog();
    IAPProduct* getProductMapEventsPKG(int index);
    IAPProduct* getProductPackagePlayOn(int index);
    IAPProduct* getProduct2HUmlimitedLives();

    // The store shows its own screens.
    static bool getIsUseSystemPurchaseUI() { return true; }
    // One request at a time. Until the answer the table's own prices show.
    void requestAllLocalizedPrice();
    void purchaseProduct(IAPProduct* product);
    void restorePurchased();

    PROPERTY(bool, IsRequestingLocalizedPrice, requestingPrices) = false;
    PROPERTY(bool, DidUpdateLocalizedPrice, knowsPrices) = false;

private:
    Products m_products;
    // What they were made from.
    IAPConfig::Rows m_rows;
};
