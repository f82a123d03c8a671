/*
 * Checks that the shop does not wait for a Java side that is not there. The test observes both
 * purchase notifications and collects what they carry, then asks for prices, buys a product that
 * is in the table and one that is not. Only the last of these is answered, with a failure, and no
 * request stays open.
 */
#include "framework/bridge/QVGameCommon.h"
#include "framework/core/QVNumber.h"
#include "shop/IAPCallback.h"
#include "shop/IAPHelper.h"
#include "stage/base/Notifications.h"
#include "tests/support/Data.h"
#include "tests/support/Products.h"

using namespace quorvane;
using namespace stage;

// Not among the shop's tests: their screens start the Java side, which then stays for the whole program.
using StoreWithoutJava = Data;

TEST_F(StoreWithoutJava, LeavesNothingWaitingForAnAnswer)
{
    configure({ { "IAPProductConfigDic", productTable({ { "driftwell.gold1", { { "reward_gold", "500" } } } }) } });
    // The references keep the answers alive until they are looked at, after the calls.
    std::vector<Ref<Object>> answers;
    for (const char* name : { kNotificationDidPurchaseProduct, kNotificationPurchaseProductFailed })
        Notifications::shared().observe(this, name, [&](Object* answer) { answers.emplace_back(answer); });

    auto* store = IAPHelper::sharedIAPHelper();
    EXPECT_EQ(QVGameCommon::getChannel(), 21);
    store->requestAllLocalizedPrice();
    EXPECT_FALSE(store->getIsRequestingLocalizedPrice());

    store->purchaseProduct(store->getProduct(1));
    EXPECT_FALSE(gameUser()->getIsPlayingAds());
    EXPECT_TRUE(answers.empty());

    auto* unknown = IAPProduct::create();
    unknown->setProductId("driftwell.gold99");
    store->purchaseProduct(unknown);
    // The observers write into a local list, so they have to go before the test returns. An ASSERT
    // below may return early, hence the place above them.
    Notifications::shared().removeAll(this);
    EXPECT_FALSE(gameUser()->getIsPlayingAds());
    ASSERT_EQ(answers.size(), 1u);
    auto* failure = as<Dictionary>(answers[0].get());
    ASSERT_TRUE(failure);
    // The failure carries the very object that was to be bought, not a copy, along with the
    // reason.
    EXPECT_EQ(failure->get(kIAPUserInfoKeyProduct), unknown);
    EXPECT_EQ(failure->get<QVNumber>(kIAPUserInfoKeyErrorCode)->intValue(), kInvalidProduct);
}
