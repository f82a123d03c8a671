#pragma once

#include "shop/IAPProductCfg.h"
#include "shop/IAPPurchasedInfo.h"

// A product of the store, as screens show it and as purchases keep it.
class IAPProduct final : public quorvane::Record {
public:
    static IAPProduct* create(IAPProductCfg* row = nullptr);

    // Its row in the table, looked up by its identifier; null when the table lacks it.
    IAPProductCfg* getProductCfg();
    void setProductCfg(IAPProductCfg* row);

    // The store's local price, else the table's; empty without either.
    std::string getPrice();

    // From the row; 0 or false without one.
    float getConfigPriceUSD();
    int getRewardGoldNumber();
    int getRewardShellNumber();
    int getRewardBombNumber();
    int getRewardCrystalNumber();
    int getDiscount();
    bool getIsConsumable();
    bool getIsRemovedAds();
    bool isTreasureFrogProduct();
    bool isEndlessTreasureProduct();
    bool isSeaMonsterProduct();
    bool isBigSeaMonsterProduct();
    bool isCrystalPkgProduct();
    bool isCrystalPkg2Product();

    PROPERTY(std::string, ProductId, id);
    // As the store writes it; empty until it has told.
    PROPERTY(std::string, LocalizedPrice, localPrice);
    PROPERTY(stage::Ref<IAPPurchasedInfo>, PurchasedInfo, purchase) = IAPPurchasedInfo::create();

    void fields(quorvane::Fields& f) override;

    stage::Ref<IAPProductCfg> row;
};
