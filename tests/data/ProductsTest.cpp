/*
 * Checks how a shop product finds its row in the product table and which price it shows.
 * readTable() hands the configuration a small property list, and products then get their row by
 * id, whether they were made before the table was read or from a row of it. Configuration and
 * language are shared by the whole program, so the fixture's destructor puts both back after each
 * test.
 */
#include "data/GameConfig.h"
#include "data/shop/IAPConfig.h"
#include "data/shop/IAPProduct.h"
#include "framework/core/QVLanguageHelper.h"
#include "stage/files/PropertyList.h"

#include <gtest/gtest.h>

using namespace quorvane;
using namespace stage;

namespace {

class Products : public testing::Test {
protected:
    ~Products() override
    {
        GameConfig::forget();
        QVLanguageHelper::setCurrentLanguage(LanguageUnknown);
        emptyPool();
    }

    // The second row has no prices, and says "yes" where the first says "TRUE", to show which
    // texts count as true.
    static void readTable()
    {
        auto* configuration = Dictionary::create();
        configuration->set("IAPProductConfigDic", parsePropertyList(R"(<plist><dict><key>Android</key><array>
            <dict><key>product_id</key><string>driftwell.gold9</string><key>price_usd</key><string>1.99</string>
                <key>price_rmb</key><string>12</string><key>reward_gold</key><integer>10000</integer>
                <key>isconsumable</key><string>TRUE</string></dict>
            <dict><key>product_id</key><string>driftwell.pkg.seamonster2</string><key>reward_bomb</key><integer>900</integer>
                <key>isconsumable</key><string>yes</string></dict>
            </array></dict></plist>)"));
        gameConfig()->readTables(configuration);
    }
};

}

// A purchase of the last run may come before the configuration does, here one that the shipped table lacks.
TEST_F(Products, FindTheirRowOnceItIsThere)
{
    // Without a table there is no row, and the price is empty. The same object finds its row
    // later, so a failed lookup must not be remembered.
    auto* product = IAPProduct::create();
    product->setProductId("driftwell.gold9");
    EXPECT_EQ(product->getProductCfg(), nullptr);
    EXPECT_EQ(product->getPrice(), "");
    readTable();
    EXPECT_EQ(product->getRewardGoldNumber(), 10000);
    EXPECT_TRUE(product->getIsConsumable());
    EXPECT_FALSE(product->isSeaMonsterProduct());

    auto* bombs = IAPProduct::create(IAPConfig::sharedIAPConfig()->getProductCfg("driftwell.pkg.seamonster2"));
    EXPECT_EQ(bombs->getProductId(), "driftwell.pkg.seamonster2");
    EXPECT_TRUE(bombs->isSeaMonsterProduct() && bombs->isBigSeaMonsterProduct());
    // Of the two texts in the table only "TRUE" makes a product consumable, "yes" does not.
    EXPECT_FALSE(bombs->getIsConsumable());
}

TEST_F(Products, ShowTheStoresPriceOrTheTables)
{
    readTable();
    auto* product = IAPProduct::create(IAPConfig::sharedIAPConfig()->getProductCfg("driftwell.gold9"));
    QVLanguageHelper::setCurrentLanguage(English);
    // The language picks the column: dollars for English, yuan for simplified Chinese. The double
    // price is worked out from the row, 2 x 12 = 24.
    EXPECT_EQ(product->getPrice(), "$1.99");
    QVLanguageHelper::setCurrentLanguage(ChineseSimplified);
    EXPECT_EQ(product->getPrice(), "¥12");
    EXPECT_EQ(product->getDoublePrice(), "¥24");
    // The store's texts go before the table's and are shown as they are, decimal comma included. A
    // copy has to take them along.
    product->setLocalizedPrice("1,99 €");
    product->setLocalizedPriceDouble("3,98 €");
    for (auto* shown : { product, product->copyProduct() }) {
        EXPECT_EQ(shown->getPrice(), "1,99 €");
        EXPECT_EQ(shown->getDoublePrice(), "3,98 €");
    }
}

TEST_F(Products, WithoutAnIdAreCalledZero)
{
    EXPECT_EQ(IAPProductCfg::create(Dictionary::create())->getProductId(), "0");
}
