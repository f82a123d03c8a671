#pragma once

#include "data/shop/IAPProductCfg.h"
#include "data/shop/IAPPurchasedInfo.h"

enum class IAPProductDetailType { Gold = 1 };

// A product of the store, as screens show it and as purchases keep it.
class IAPProduct final : public quorvane::Record {
public:
    static IAPProduct* create(IAPProductCfg* row = nullptr);

    // Its row in the table, looked up by its identifier; null when the table lacks it.
    IAPProductCfg* getProductCfg();
    void setProductCfg(IAPProductCfg* row);

    // The store's local price, else the table's; empty without either.
    std::string getPrice();
    // What an offer at half its price cost before.
    std::string getDoublePrice();

    // From the row; 0 or false without one.
    float getConfigPriceUSD();
    int getRewardGoldNumber();
    int getRewardShellNumber();
    int getRewardBombNumber();
    int getRewardCrystalNumber();
    int getDiscount();
    bool getIsConsumable();
    bool getIsRemovedAds();
    std::string getUmengEventId();
    int getRewardsNumber(IAPProductDetailType type)
    {
        return type == IAPProductDetailType::Gold ? getRewardGoldNumber() : 0;
    }
    bool isTreasureFrogProduct();
    bool isEndlessTreasureProduct();
    bool isSeaMonsterProduct();
    bool isBigSeaMonsterProduct();
    bool isCrystalPkgProduct();
    bool isCrystalPkg2Product();
    bool is2HUnlimitedLivesProduct();

    // The same product with its prices, not purchased.
    IAPProduct* copyProduct();
    void copyProductData(IAPProduct* product);

    PROPERTY(std::string, ProductId, id);
    // As the store writes it; empty until it has told.
    PROPERTY(std::string, LocalizedPrice, localPrice);
    PROPERTY(std::string, LocalizedPriceDouble, localDoublePrice);
    // The local price for the attribution service, which hears of purchases with a currency alone.
    PROPERTY(std::string, CurrencyCode, currency);
    PROPERTY(float, LocalizedPriceFloat, localAmount) = 0;
    PROPERTY(stage::Ref<IAPPurchasedInfo>, PurchasedInfo, purchase) = IAPPurchasedInfo::create();

private:
    void fields(quorvane::Fields& f) override;

    stage::Ref<IAPProductCfg> row;
};
