#pragma once

#include "data/ConfigRow.h"

// The currency of the table's own prices, shown where the store has told none.
enum class IAPPriceLocale { Yuan, Dollars };

// One product's row in the store's table.
class IAPProductCfg final : public ConfigRow<IAPProductCfg> {
public:
    using ConfigRow::ConfigRow;

    float getPrice(IAPPriceLocale locale) const { return locale == IAPPriceLocale::Yuan ? yuan : dollars; }
    std::string getPriceString(IAPPriceLocale locale) const { return priceText(getPrice(locale), locale); }
    std::string getDoublePriceString(IAPPriceLocale locale) const { return priceText(getPrice(locale) * 2, locale); }

    // By the identifier. Those of Endless Treasure and Sea Monster count in the edition that runs, the others in both.
    bool isTreasureFrogProduct() const;
    bool isEndlessTreasureProduct() const;
    bool isSeaMonsterProduct() const;
    bool isBigSeaMonsterProduct() const;
    bool isCrystalPkgProduct() const;
    bool isCrystalPkg2Product() const;
    bool is2HUnlimitedLivesProduct() const;

    READ_PROPERTY(std::string, ProductId, id) = value("product_id") ? text("product_id") : "0";
    READ_PROPERTY(int, RewardGoldNumber, gold) = number("reward_gold");
    // Percent, as the offer says.
    READ_PROPERTY(int, Discount, discount) = number("discount");
    READ_PROPERTY(int, RewardShellNumber, shells) = number("reward_shell");
    READ_PROPERTY(int, RewardBombNum, bombs) = number("reward_bomb");
    READ_PROPERTY(int, RewardCrystalNumber, crystals) = number("reward_jewel");
    READ_PROPERTY(bool, IsConsumable, consumable) = flag("isconsumable");
    READ_PROPERTY(bool, IsRemoveAds, removesAds) = flag("remove_ad");
    READ_PROPERTY(float, ConfigPriceUSD, dollars) = real("price_usd");
    // For analytics. The table has no key for it.
    PROPERTY(std::string, UmengEventId, event);

private:
    static std::string priceText(float price, IAPPriceLocale locale);

    float yuan = real("price_rmb");
};
