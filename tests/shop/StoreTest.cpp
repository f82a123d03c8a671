/*
 * Calls the purchase callbacks directly and checks what a product changes, which notifications it
 * posts and that it is saved. A small product table replaces the usual one, so the amounts are
 * known here. bought() compares the holdings before and after a purchase and names just those that
 * differ, which also shows any change that was not meant. Other tests check that answers from the
 * store and ads take down their covers, and how products are found by number.
 */
#include "ads/QVAdController.h"
#include "ads/QVVideoAdCallback.h"
#include "data/AppInfo.h"
#include "data/NotificationNames.h"
#include "data/SaveNow.h"
#include "data/events/MapEventsData.h"
#include "data/events/SeaMonsterData.h"
#include "data/shop/IAPInfo.h"
#include "framework/bridge/QVGameCommon.h"
#include "framework/core/QVNumber.h"
#include "shop/IAPCallback.h"
#include "shop/IAPHelper.h"
#include "stage/base/Notifications.h"
#include "stage/files/Files.h"
#include "tests/support/Data.h"
#include "tests/support/Products.h"

#include <filesystem>

using namespace quorvane;
using namespace stage;

namespace {

// The store by itself, without screens.
class Store : public Data {
protected:
    Store()
    {
        // Rows without rewards are deliberate in effect: sale2 still sets its own flag, and the
        // frog package pays though its row names no amount.
        configure({ { "IAPProductConfigDic",
            productTable({
                { "driftwell.gold1", { { "reward_gold", "500" }, { "price_usd", "1.99" } } },
                { "driftwell.pkg.onetimeHD", { { "reward_gold", "10" }, { "reward_shell", "3" } } },
                { "driftwell.pkg.sale2", {} },
                { "driftwell.removeads", { { "remove_ad", "true" } } },
                { "driftwell.pkg.seamonster1", { { "reward_bomb", "300" } } },
                { "driftwell.pkg.seamonster2", { { "reward_bomb", "900" } } },
                { "driftwell.pkg.crystal2", { { "reward_jewel", "600" } } },
                { "driftwell.pkg.treasurefrog", {} },
            }) } });
        // Keeps the names in the order of posting, so a test can check order as well as number.
        for (const char* name : { kGoldNumDidChanged, kShellNumDidChanged, kBombNumDidChanged, kCrystalNumDidChanged,
                 kNotificationDidPurchaseProduct, kNotificationPurchaseProductFailed })
            Notifications::shared().observe(this, name, [=, this] { posted.push_back(name); });
    }
    // The observers refer to this fixture and have to go with it.
    ~Store() override { Notifications::shared().removeAll(this); }

    using Holdings = std::vector<std::pair<std::string, int>>;
    static Holdings holdings()
    {
        auto* user = gameUser();
        auto* monster = seaMonsterData();
        auto* map = mapEventsData();
        // Flags count as 0 or 1, so one that gets set appears as "+1" beside the amounts.
        return { { "gold", user->getGoldCoinsNum() }, { "shells", user->getShellCoinsNum() },
            { "bombs", monster->getBombNum() }, { "crystals", user->getCrystalNum() },
            { "one-time", user->getDidPurcasedOnlyOnceIAP() }, { "sale1", user->getDidPurcasedSpecialOne() },
            { "sale2", user->getDidPurcasedSpecialTwo() }, { "no ads", appInfo()->getDidRemoveAd() },
            { "bombs1", monster->getDidBuyPkg1() }, { "bombs2", monster->getDidBuyPkg2() },
            { "crystals1", map->getDidPayCrystalPKG1() }, { "crystals2", map->getDidPayCrystalPKG2() } };
    }

    // What changes with a purchase.
    std::string bought(const char* id)
    {
        // Leaves in posted just what this one purchase sends.
        posted.clear();
        Holdings before = holdings();
        // Passes no transaction, so the same product can be bought repeatedly, unlike through
        // payOnce.
        IAPCallback::didPurchaseProduct(IAPProduct::create(IAPConfig::sharedIAPConfig()->getProductCfg(id)));
        std::string changes;
        for (size_t i = 0; const auto& [name, count] : holdings()) {
            // Both lists have the same fixed order, so entries are matched by position. Unchanged
            // ones are left out.
            if (int more = count - before[i++].second)
                changes += format("%s+%d ", name.c_str(), more);
        }
        return changes;
    }

    std::vector<std::string> posted;
};

}

TEST_F(Store, PaysWhatAProductHoldsAndSaves)
{
    EXPECT_EQ(bought("driftwell.gold1"), "gold+500 ");
    // The gold is announced before the purchase, so whoever hears of the purchase finds the
    // counters already told.
    EXPECT_EQ(posted, (std::vector<std::string> { kGoldNumDidChanged, kNotificationDidPurchaseProduct }));
    EXPECT_EQ(bought("driftwell.pkg.onetimeHD"), "gold+10 shells+3 one-time+1 ");
    EXPECT_EQ(bought("driftwell.pkg.sale2"), "sale2+1 ");
    // Nothing countable was paid, so no counter is told.
    EXPECT_EQ(posted, std::vector<std::string> { kNotificationDidPurchaseProduct });
    EXPECT_EQ(bought("driftwell.removeads"), "no ads+1 ");
    EXPECT_EQ(bought("driftwell.pkg.seamonster1"), "bombs+300 bombs1+1 ");
    EXPECT_EQ(bought("driftwell.pkg.seamonster2"), "bombs+900 bombs2+1 ");
    EXPECT_EQ(bought("driftwell.pkg.crystal2"), "crystals+600 crystals2+1 ");
    // All that is left of the ladder.
    EXPECT_EQ(bought("driftwell.pkg.treasurefrog"), "gold+1470 shells+14 ");

    // No test code saves, so the purchases must have done it themselves.
    restart();
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), 1500 + 500 + 10 + 1470);
    // Only the first product has a price in the table; the others add nothing to the amount paid.
    EXPECT_FLOAT_EQ(gameUser()->getUserPurcasedPrice(), 1.99f);
    EXPECT_TRUE(seaMonsterData()->checkSeaMonsterAvailable(SeaMonsterData::FirstGame));
    EXPECT_EQ(seaMonsterData()->getBombNum(), 20 + 300 + 900);
}

// The store and ads may end without having taken the screen. Else the home key would save no more.
TEST_F(Store, WhatReachesTheRunningGameUncoversWhatItHadCovered)
{
    // The cases run in order, and the two with payOnce need it: the first pays transaction A, the
    // second finds it already paid. Both are answers and uncover the game.
    struct {
        Cover by;
        Callback answer;
    } const cases[] = {
        { Cover::Store, [] { IAPCallback::purchaseProductFailed(nullptr, "no connection", 3); } },
        { Cover::Store, [] { IAPCallback::restorePurchasedFailed(nullptr, 3); } },
        { Cover::Store, [] { IAPCallback::didRestorePurchased(nullptr); } },
        { Cover::Store, [] { EXPECT_TRUE(IAPCallback::payOnce("driftwell.gold1", "A")); } },
        { Cover::Store, [] { EXPECT_FALSE(IAPCallback::payOnce("driftwell.gold1", "A")); } },
        { Cover::Interstitial, [] { QVAdController::onInterstitialAdDidClose(0); } },
        { Cover::Video, [] { QVVideoAdCallback::videoAdsDidDismiss(QVVideoAdsPlatform::Admob); } },
    };
    auto opens = [] { return true; };
    for (const auto& c : cases) {
        SCOPED_TRACE(&c - cases);
        // A second cover stands beside the one under test, to show that an answer takes down its
        // own and no other.
        Cover other = c.by == Cover::Video ? Cover::Store : Cover::Video;
        coverGame(c.by, opens);
        coverGame(other, opens);
        c.answer();
        // Stays true as long as one cover is left.
        EXPECT_TRUE(gameUser()->getIsPlayingAds());
        uncoverGame(other);
        EXPECT_FALSE(gameUser()->getIsPlayingAds());
    }
}

TEST_F(Store, TriesAgainToSaveAPurchase)
{
    // Loads the data while its folder still exists; the next line makes the save after the
    // purchase fail.
    gameUser();
    std::filesystem::remove_all(Files::shared().writableFolder());
    bought("driftwell.gold1");
    // The failed save must leave the data marked as unsaved, or nothing would try again.
    EXPECT_TRUE(gameUser()->checkSaveDataAvailabel());
}

TEST_F(Store, ShowsThatAdsAreGoneOnce)
{
    bought("driftwell.removeads");
    EXPECT_TRUE(iapInfo()->getIsDisplayIconAds());
    // Takes the news as a screen would after showing it. Buying again finds the ads already gone
    // and must not set it anew.
    iapInfo()->setIsDisplayIconAds(false);
    bought("driftwell.removeads");
    EXPECT_FALSE(iapInfo()->getIsDisplayIconAds());
}

TEST_F(Store, FindsProductsByTheirFamily)
{
    auto* store = IAPHelper::sharedIAPHelper();
    // The number picks a member of the family, so 1 leads to the same object as the full name.
    EXPECT_EQ(store->getProduct(1), store->getProduct("driftwell.gold1"));
    EXPECT_EQ(store->getProduct(1)->getPrice(), "$1.99");
    EXPECT_EQ(store->getProductSeaMonsterPKG(2)->getRewardBombNumber(), 900);
    // The table has no second gold product; a number without a row gives null, which callers have
    // to expect.
    EXPECT_EQ(store->getProduct(2), nullptr);
    EXPECT_EQ(store->getProductPackage(0), nullptr);
    EXPECT_EQ(store->getProductPackage(7), nullptr);
}
