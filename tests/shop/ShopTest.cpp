/*
 * Buys from the shop and the special sale as a player would and checks the purse, the rows on
 * offer and the celebration after each purchase. Taps go through the sandbox store, which records
 * its sales, while deliver() hands the game an answer directly, so that one can come late, twice
 * or for another screen. The fixture empties the purse first, so the expected amounts are plain
 * sums of what was bought. Celebrations have to be closed before the screen below can be used
 * again.
 */
#include "ads/QVAdController.h"
#include "aquarium/fishshop/BuyFishLayer.h"
#include "data/AppInfo.h"
#include "desktop/JavaSide.h"
#include "framework/bridge/QVJniHelper.h"
#include "shop/IAPHelper.h"
#include "shop/PurchasedLayer.h"
#include "shop/gold/ShopGoldNode.h"
#include "shop/gold/ShopLayer.h"
#include "shop/gold/ShopPackageNode.h"
#include "shop/gold/ShopRemoveAdsCellNode.h"
#include "shop/sale/SpecialSaleLayer.h"
#include "stage/loop/View.h"
#include "tests/aquarium/AtTheAquarium.h"

#include <sstream>

using namespace quorvane;
using namespace stage;

namespace {

class Shopping : public AtTheAquarium {
protected:
    Shopping()
    {
        own(0, 0);
        // Reading empties the record, so sales of earlier tests do not show up in this one.
        takeSales();
        // An earlier test may have ended before its prices came.
        IAPHelper::sharedIAPHelper()->setIsRequestingLocalizedPrice(false);
    }

    // The store's own record: product and transaction, for each sale since the last look.
    static std::string takeSales()
    {
        return JavaClass { "com/quorvane/sandbox/Store" }.ask("takeSales", std::string());
    }
    static void deliver(const std::string& product, const std::string& transaction)
    {
        // Takes the way of the store's own answer. The transaction is what tells a repeated answer
        // from a second purchase.
        JavaHelper.call("didPurchaseProduct", product, transaction);
    }
    void celebrate()
    {
        // Waits for both ends of the celebration, since a tap made too early or a popup still
        // closing would disturb the next step.
        ASSERT_TRUE(untilShown<PurchasedLayer>());
        tap(windowCentre());
        ASSERT_TRUE(untilGone<PurchasedLayer>());
    }
};

class Shop : public Shopping {
protected:
    void enter()
    {
        tapOn(find<GoldItemSprite>(hub()));
        ASSERT_TRUE(untilShown<ShopLayer>());
        play(0.6);
    }
    // Packages by their numbers, "g" for gold, "+" for the row that asks for more.
    std::string offers() const
    {
        std::string listed;
        // Goes through the rows in the order of the tree: "12gg+" is packages 1 and 2, two rows of
        // gold and the row for more.
        for (auto* cell : findAll<Node>(find<ShopLayer>())) {
            if (auto* package = as<ShopPackageNode>(cell))
                listed += std::to_string(package->getIndex());
            else if (as<ShopGoldNode>(cell) || as<ShopMoreCellNode>(cell))
                listed += as<ShopGoldNode>(cell) ? "g" : "+";
        }
        return listed;
    }
    // Counts rows from 0, not packages: in "12gg+", cell(0) is package 1 and cell(2) the first
    // gold. The index must lie within the present list, which changes after a purchase.
    Node* cell(int index) const { return findAll<ShopOfferCell>()[index]; }
    void buy(int index) { tapOn("ShopLayer/buyItem.png", cell(index)); }
    void close()
    {
        tapOn("CommonResources/closeRed.png");
        EXPECT_TRUE(untilGone<ShopLayer>());
    }
};

class SpecialSale : public Shopping {
protected:
    void buy(int index) { tapOn("SpecialSaleLayer/btn.png", findAll<SpecialSaleNode>()[index]); }
    // Where the button was.
    void tapTick(Node* cell) { tapOn("CommonResources/taken.png", cell); }
    void close() { tapOn("SpecialSaleLayer/close.png"); }
};

}

TEST_F(Shop, ListsLittleUntilThePlayerAsksForMoreOrHasPaid)
{
    open(ShopLayer::create());
    EXPECT_EQ(offers(), "12gg+");
    tapOn<ShopMoreCellNode>();
    play(0.1);
    EXPECT_EQ(offers(), "123456gg");
    close();

    // The one-time offer is package 1. Once it is bought, package 3 moves up and the short list
    // keeps its length.
    gameUser()->setDidPurcasedOnlyOnceIAP(true);
    open(ShopLayer::create());
    EXPECT_EQ(offers(), "23gg+");
    close();

    // Any amount paid opens the whole list, so the row for more is gone.
    gameUser()->addUserPurcasedPrice(0.99f);
    open(ShopLayer::create());
    EXPECT_EQ(offers(), "23456gg");
}

TEST_F(Shop, APurchaseIsPaidOnceThoughTheStoreAnswersTwice)
{
    arrive();
    enter();
    buy(1);
    ASSERT_TRUE(untilShown<PurchasedLayer>());
    EXPECT_TRUE(showing("15000", find<PurchasedLayer>()) && showing("30", find<PurchasedLayer>()));
    std::string product, transaction;
    // The record holds the product first and the transaction after it; both are needed to repeat
    // the answer exactly.
    std::istringstream(takeSales()) >> product >> transaction;
    ASSERT_EQ(product, "driftwell.pkg.basic");

    backKey();
    ASSERT_TRUE(untilGone<PurchasedLayer>());
    // The same transaction again: no second celebration, and the gold stays at 15000.
    deliver(product, transaction);
    play(1.5);
    EXPECT_FALSE(find<PurchasedLayer>());
    EXPECT_TRUE(showing("15000", find<GoldSprite>(find<ShopLayer>())));
    backKey();
    ASSERT_TRUE(untilGone<ShopLayer>());
    EXPECT_TRUE(showing("15000", hub()));

    restart();
    // Paid transactions must be remembered in the saved data, or a repeat after a restart would
    // pay again.
    deliver(product, transaction);
    play(1);
    EXPECT_EQ(gold(), 15000);
    EXPECT_EQ(shells(), 30);
}

TEST_F(Shop, AnAnswerAfterItHasClosedStillPays)
{
    arrive();
    enter();
    // As with a payment that has to be approved first.
    purchase(Purchase::Refused);
    buy(2);
    play(1);
    // The shop is gone before the answer comes, so the payment cannot depend on its being open.
    close();
    deliver("driftwell.gold1", "approved");
    EXPECT_TRUE(until([this] { return showing("10000", hub()); }));
    restart();
    EXPECT_EQ(gold(), 10000);
}

TEST_F(Shop, OpensOverAFishThatCostsTooMuchWhichCanBeBoughtAfterwards)
{
    arrive();
    for (FishID fish : { FishID(1), RareFish }) {
        SCOPED_TRACE(fish);
        auto purse = isRareFish(fish) ? shells : gold;
        int price = kind(fish)->getPrice();
        // One short of the price in the currency that the fish costs. A rare fish is paid in
        // shells, so plenty of gold must not help.
        own(isRareFish(fish) ? 100'000 : price - 1, price - 1);
        auto* offer = hub()->open<BuyFishLayer>(fish, false);
        tapOn("BuyFish_Buy_Btn");
        ASSERT_TRUE(untilShown<ShopLayer>());
        // The failed attempt has taken nothing.
        EXPECT_EQ(purse(), price - 1);
        play(0.6);
        buy(1);
        celebrate();
        backKey();
        ASSERT_TRUE(untilGone<ShopLayer>());

        int owned = purse();
        // The same popup must still be there under the shop, now showing the new amount.
        ASSERT_EQ(find<BuyFishLayer>(), offer);
        EXPECT_TRUE(until([&] { return showing(std::to_string(owned), offer); }));
        tapOn("BuyFish_Buy_Btn");
        EXPECT_EQ(purse(), owned - price);
        play(1);
    }
    EXPECT_EQ(bowl()->getAllFishCounts(), 2);
}

TEST_F(Shop, StaysUsableAfterARefusal)
{
    open(ShopLayer::create());
    purchase(Purchase::Refused);
    buy(0);
    play(2);
    EXPECT_EQ(gold(), 0);
    // A refusal neither pays nor changes the list, and the buttons work again.
    EXPECT_EQ(offers(), "12gg+");

    purchase(Purchase::Granted);
    buy(0);
    celebrate();
    EXPECT_EQ(gold(), 10000);
    // The one-time offer has left the open shop, and having paid brings the other packages.
    EXPECT_EQ(offers(), "23456gg");
    close();
}

TEST_F(Shop, TellsOfTheEndOfTheAdsOnce)
{
    sandbox("bannerHeight", "100");
    QVAdController::initializeAds();
    QVAdController::showBannerAd(2);
    ASSERT_TRUE(until(QVAdController::isDisplayingBannerAd));
    auto* shop = open(ShopLayer::create());
    EXPECT_TRUE(showing("ShopLayer/removeAdIcon.png", cell(0)));
    // Either purchase ends the ads, but only the first one that does so shows it in the
    // celebration.
    for (auto [index, isNews] : { std::pair { 0, true }, { 1, false } }) {
        buy(index);
        ASSERT_TRUE(untilShown<PurchasedLayer>());
        EXPECT_EQ(bool(showing("ShopLayer/removeAdIcon.png", find<PurchasedLayer>())), isNews);
        celebrate();
        EXPECT_FALSE(showing("ShopLayer/removeAdIcon.png", shop));
        EXPECT_FALSE(QVAdController::isDisplayingBannerAd());
    }
}

TEST_F(Shop, WaitsForItsCelebrationAndClosesAfterAnyPurchases)
{
    auto* shop = open(ShopLayer::create());
    // Nothing in it is gold, shells or the end of the ads.
    deliver("driftwell.pkg.treasurefrog", "A");
    play(0.1);
    // Comes after the payment but before its celebration has opened; closing now would lose the
    // celebration.
    shop->onBackKey();
    ASSERT_TRUE(untilShown<PurchasedLayer>());

    deliver("driftwell.gold1", "B");
    play(1);
    // The second purchase arrives while the first is being celebrated and must not stack another
    // popup on it.
    EXPECT_EQ(findAll<PurchasedLayer>().size(), 1u);
    celebrate();
    close();
}

TEST_F(Shop, ScrollingFromAButtonBuysNothing)
{
    // Having paid gives the long list of eight rows, enough to scroll.
    gameUser()->addUserPurcasedPrice(1);
    open(ShopLayer::create());
    play(0.6);
    for (int pull = 0; pull < 3; ++pull) {
        Point from = middleOf(showing("ShopLayer/buyItem.png", cell(2)));
        // Starts no higher than 300, which leaves room for a pull of at least 350 up to 650.
        drag({ from.x, std::min(from.y, 300.0f) }, { from.x, 650 });
        play(1.5);
    }
    EXPECT_EQ(takeSales(), "");
    // The pulls have brought the last row, the second gold, within reach.
    buy(7);
    celebrate();
    EXPECT_EQ(gold(), 27000);
}

TEST_F(Shop, ShowsLocalPricesWhenTheyArrive)
{
    open(ShopLayer::create());
    EXPECT_TRUE(showing("$1.99", cell(2)));
    sandbox("price.driftwell.gold1", "8,99 zł");
    sandbox("price.driftwell.gold2", "129.000 ₫");
    IAPHelper::sharedIAPHelper()->requestAllLocalizedPrice();
    // The prices come some time after the request, so the rows have to change while the shop is
    // open.
    EXPECT_TRUE(until([this] { return showing("8,99 zł", cell(2)) && showing("129.000 ₫", cell(3)); }));
    // A product without a local price keeps the one in dollars.
    EXPECT_TRUE(showing("$0.99", cell(0)));
    // A letter that the font lacks would fail the test.
    sandbox("price.driftwell.gold1", "٩٫٩٩ ر.س.");
    IAPHelper::sharedIAPHelper()->requestAllLocalizedPrice();
    EXPECT_TRUE(until([this] { return showing("٩٫٩٩ ر.س.", cell(2)); }));
}

TEST_F(Shop, TakesCallsFromOutsideItsList)
{
    auto* shop = open(ShopLayer::create());
    // Until the matching call below, the shop does not close.
    shop->showCollectGoldAction();
    tapOn("CommonResources/closeRed.png");
    play(1);
    ASSERT_TRUE(find<ShopLayer>());
    shop->didCollectGoldActionDone();

    // A package's row is not one that sells the end of the ads, so the call buys nothing.
    shop->buyItemRemoveAdAction(cell(0));
    play(1);
    EXPECT_EQ(takeSales(), "");

    appInfo()->setDidRemoveAd(true);
    shop->didRestoreRemovAds(nullptr);
    EXPECT_EQ(offers(), "12gg+");
    EXPECT_FALSE(showing("ShopLayer/removeAdIcon.png", shop));
    // Without the icon beside it, the row moves to the middle.
    EXPECT_NEAR(middleOf(cell(0)).x, windowCentre().x, 1);

    // The right kind of row is enough; it need not be in the list.
    shop->buyItemRemoveAdAction(ShopRemoveAdsCellNode::create());
    celebrate();
    EXPECT_TRUE(takeSales().starts_with("driftwell.removeads"));
    close();
}

TEST_F(SpecialSale, GivesItsGiftOnce)
{
    open(SpecialSaleLayer::create());
    EXPECT_TRUE(gameUser()->getDidDisplaySpeicalSale());
    tapOn("LuckyCard_Claim");
    tapTick(find<SpecialSaleFreeNode>());
    // Comes too soon after the claim and is dropped, not put off: three seconds later the layer
    // still stands, and a second tap closes it.
    close();
    play(3);
    ASSERT_TRUE(find<SpecialSaleLayer>());
    tapTick(find<SpecialSaleFreeNode>());
    close();
    ASSERT_TRUE(untilGone<SpecialSaleLayer>());

    open(SpecialSaleLayer::create());
    tapTick(find<SpecialSaleFreeNode>());
    // The gift stays taken when the sale is opened again, so the tap adds nothing to the first
    // 100.
    EXPECT_EQ(gold(), 100);
}

TEST_F(SpecialSale, SellsEachPackageOnceAndClosesAfterBoth)
{
    open(SpecialSaleLayer::create());
    // Pays its 10000, but the sale celebrates only its own packages.
    deliver("driftwell.gold1", "another screen's");
    play(1);
    EXPECT_FALSE(find<PurchasedLayer>());

    buy(1);
    ASSERT_TRUE(untilShown<PurchasedLayer>());
    // Buying one package must not mark the other.
    EXPECT_FALSE(findAll<SpecialSaleNode>()[0]->getDidBuy());
    // The second package comes while the first is still being celebrated.
    deliver("driftwell.pkg.sale1", "left open");
    play(1);
    celebrate();
    // Taps where the buttons were, first in the layer as it stands and then in a new one; neither
    // may sell again.
    for (bool reopened : { false, true }) {
        if (reopened)
            open(SpecialSaleLayer::create());
        for (auto* package : findAll<SpecialSaleNode>())
            tapTick(package);
        play(2);
        close();
        ASSERT_TRUE(untilGone<SpecialSaleLayer>());
    }
    // The gold of the other screen and one payment for each of the two packages.
    EXPECT_EQ(gold(), 10000 + 40000 + 15000);
}
