/*
 * Follows fish, decorations and bowls along the paths by which they change places: from the shop
 * or the store into the bowl, and back. The fixture gives the player gold and a hub at rest. A
 * test then starts a flow with taps or through hub->bowl(), and checks three things that must
 * agree at its end: the saved counts, the names in asked, and whether the bars work again.
 */
#include "aquarium/bowls/AquariumLayer.h"
#include "aquarium/bowls/AquariumNode.h"
#include "aquarium/bowls/ChangeAquariumLayer.h"
#include "aquarium/bowls/FishnetItemSprite.h"
#include "aquarium/fishshop/BuyFishLayer.h"
#include "aquarium/fishshop/CommonLayer.h"
#include "aquarium/fishshop/FishShopLayer.h"
#include "aquarium/fishshop/ShopCell.h"
#include "aquarium/sale/SaleFishItemSprite.h"
#include "aquarium/sale/SaleFishLayer.h"
#include "aquarium/sale/SaleTipsLayer.h"
#include "data/tutorial/GuideMark.h"
#include "hub/settings/QuitLayer.h"
#include "tests/hub/OnHub.h"

using namespace stage;
using enum MainBottomItemType;

namespace {

class Flows : public OnHub {
protected:
    void SetUp() override
    {
        OnHub::SetUp();
        beQuietPlayer();
        gameUser()->addGoldCoinsNum(10000);
        enterAtRest();
    }
    static FishbowlData* bowl() { return gameUser()->getInUseFishbowlData(); }
    static int stored(FishID id) { return gameUser()->getFishDataInAllFishForID(id)->getSavedNum(); }
    void buyFirstFish()
    {
        // The shop may still be open from the step before, and a tap on an open tab can mean
        // something else, as with Play.
        if (openTab() != FishShop)
            tapTab(FishShop);
        play(1);
        tapOn(findAll<ShopCell>().front());
        ASSERT_TRUE(untilShown<BuyFishLayer>());
        play(0.5);
        tapOn("BuyFish_Buy_Btn");
    }
};

}

TEST_F(Flows, ABoughtFishComesInAndTheOneThatEarnsAStarKeepsTheBarsLocked)
{
    buyFirstFish();
    EXPECT_EQ(asked, Names { "new fish" });
    EXPECT_TRUE(openTab() == Play && !find<Popup>() && !barsWork());
    // An ordinary fish holds the bars for less than 0.9 seconds. The second one earns a star, so
    // they are still locked after 1.5 seconds, until its popup has been closed.
    play(0.9);
    EXPECT_TRUE(barsWork() && find<FeedFishItemSprite>());
    play(4);

    buyFirstFish();
    play(1.5);
    EXPECT_FALSE(barsWork());
    EXPECT_EQ(sitThrough(), Names { "NewStarsLayer" });
    EXPECT_EQ(bowl()->getAllFishCounts(), 2);
}

TEST_F(Flows, AFullBowlLeavesTheBarsWorking)
{
    // Both loops end when the bowl takes no more.
    while (gameUser()->addFishToFishbowl(1)) { }
    while (gameUser()->addNewDecorationToFishbowl(1)) { }
    buyFirstFish();
    EXPECT_TRUE(untilShown<CommonLayer>());

    // Called directly, because the shop already stops a purchase for a full bowl. The refusal must
    // come before the bars are locked, or nothing would unlock them.
    EXPECT_FALSE(hub->bowl().showBuyFishAction(1));
    EXPECT_FALSE(hub->bowl().showBuyDecorationsAction(1));
    play(1);
    EXPECT_TRUE(barsWork());
    EXPECT_TRUE(asked.empty());
}

TEST_F(Flows, OnlyAnEventsFishFromTheStoreLeavesTheStore)
{
    gameUser()->addSaveFishNum(MapEventsFish, 2);
    // A bought fish is not one of the two stored ones, so they stay two. Only the second call
    // takes one out, and the bowl then holds one fish of each call.
    hub->bowl().showBuyEventsFishAction(MapEventsFish);
    EXPECT_EQ(stored(MapEventsFish), 2);
    hub->bowl().showStoredEventsFishAction(MapEventsFish);
    EXPECT_EQ(stored(MapEventsFish), 1);
    EXPECT_EQ(bowl()->getAllFishCounts(), 2);

    // In a full bowl there is no place for the fish, so it must not leave the store either.
    while (gameUser()->addFishToFishbowl(1)) { }
    hub->bowl().showStoredEventsFishAction(MapEventsFish);
    EXPECT_EQ(stored(MapEventsFish), 1);
}

TEST_F(Flows, TheFishOfTheDailyBonusIsSavedWithItsDayAlsoWhileAnotherIsPresented)
{
    hub->bowl().claimDailyBonusFish(EventsFish);
    // The first fish is still on the screen. The second gets no popup of its own, but its fish and
    // its day must be saved all the same.
    hub->bowl().claimDailyBonusFish(EventsFish + 1);
    EXPECT_EQ(findAll<EventsFishUnlockLayer>().size(), 1u);
    // The popup was never closed, so what is there after the restart was saved with the claim
    // itself.
    hub = nullptr;
    restart();
    // Two days are claimed, so the third is next.
    EXPECT_EQ(gameUser()->getDailyDays(), 3);
    EXPECT_EQ(stored(EventsFish), 1);
    EXPECT_EQ(stored(EventsFish + 1), 1);
}

TEST_F(Flows, APresentedFishMovesIntoTheBowl)
{
    hub->bowl().showEventsFishUnlockLayer(EventsFish);
    ASSERT_TRUE(untilShown<EventsFishUnlockLayer>());
    backKey();
    ASSERT_TRUE(untilGone<EventsFishUnlockLayer>());
    sitThrough();
    EXPECT_EQ(asked, Names { "new fish" });
    // The fish was in the store only while it was presented.
    EXPECT_EQ(stored(EventsFish), 0);
}

TEST_F(Flows, StoringFishLeadsBackToPlayAndLookingOnlyBackToTheBowls)
{
    buyFirstFish();
    play(5);
    asked.clear();
    tapTab(Fishbowls);
    // First he only looks and returns to the bowls; then he stores a fish, which leads to Play.
    // The other way round, the second visit would not start from the bowls.
    for (bool store : { false, true }) {
        play(1);
        tapOn<FishnetItemSprite>();
        ASSERT_TRUE(untilShown<SaleFishLayer>());
        EXPECT_FALSE(find<AquariumLayer>());
        if (store) {
            tapOn<SaleFishItemSprite>();
            tapOn("SF_Move_Btn");
            ASSERT_TRUE(untilShown<SaleTipsLayer>());
            // The question has a button with the same picture, so the second tap confirms what the
            // first began.
            tapOn("SF_Move_Btn");
        } else {
            backKey();
        }
        ASSERT_TRUE(untilGone<SaleFishLayer>());
        EXPECT_EQ(find<AquariumLayer>() != nullptr, !store);
    }
    // One name each for two visits: the fish are hidden when the bowls open and shown again at
    // Play, not at each step into the store.
    EXPECT_EQ(asked, (Names { "hide fish", "show fish" }));
    EXPECT_EQ(openTab(), Play);
    EXPECT_EQ(stored(1), 1);
    EXPECT_TRUE(showing("MainMenu/fish.png", hub->bottomBar()));
}

TEST_F(Flows, ADecorationIsStoredAtOnceAndSoldAfterAQuestion)
{
    auto* record = gameUser()->addNewDecorationToFishbowl(1);
    // Saving acts at once. Selling only opens the question, so asked still holds the one name
    // after both rounds.
    for (const char* button : { "MainMenu/selectedSave.png", "MainMenu/selectedSale.png" }) {
        auto* decoration = DecorationSprite::create(record, true);
        scene->addChild(decoration, -1);
        hub->showSelectedDecorationSp(decoration);
        play(0.5);
        tapOn(button);
        // The toolbar must go quickly in both cases, also when a question follows.
        EXPECT_TRUE(untilGone<DecorationOPNode>(0.2));
    }
    EXPECT_EQ(asked, Names { "store decoration" });
    ASSERT_TRUE(untilShown<SaleTipsLayer>());
    tapOn("Decoration_Sale");
    EXPECT_EQ(asked.back(), "sell decoration");
    EXPECT_TRUE(untilGone<SaleTipsLayer>());
}

TEST_F(Flows, TheToolbarKeepsOffItsDecorationWhereverThatIsDragged)
{
    auto* decoration = DecorationSprite::create(gameUser()->addNewDecorationToFishbowl(1), true);
    scene->addChild(decoration, -1);
    decoration->setPosition({ 240, 400 });
    hub->showSelectedDecorationSp(decoration);
    auto* toolbar = find<DecorationOPNode>();
    stage::Point usual = toolbar->getPosition();
    // The low places bring the decoration into the toolbar's way, so that it has to move. 400
    // comes last because the usual place was read there, and the toolbar must have returned to it.
    for (float foot : { 145.0f, 165.0f, 200.0f, 240.0f, 400.0f }) {
        decoration->setPosition({ 240, foot });
        play(1);
        EXPECT_FALSE(toolbar->toWorld()(toolbar->bounds()).intersects(decoration->boundingBox())) << foot;
    }
    EXPECT_NEAR(toolbar->getPosition().y, usual.y, 0.1);
}

TEST_F(Flows, AnotherBowlIsPresentedBehindTheCurtain)
{
    gameUser()->getFishbowlDataForKey(2)->setFishbowlStatus(FishbowlStatus::Open);
    tapTab(Fishbowls);
    play(1);
    // Cleared first, so that the flag seen below can only come from the change of bowl.
    gameUser()->setUserDataChanged(false);
    tapOn(findAll<AquariumNode>().at(1));
    EXPECT_EQ(asked, (Names { "curtain", "hide fish" }));
    EXPECT_TRUE(gameUser()->getFishbowlID() == 2 && gameUser()->getUserDataChanged());
    // The back key must do nothing behind the curtain: the bowls are still there after 1.1 seconds
    // and leave by themselves before 1.3.
    backKey();
    play(1.1);
    EXPECT_TRUE(find<AquariumLayer>());
    play(0.2);
    EXPECT_TRUE(!find<AquariumLayer>() && openTab() == Play);
    EXPECT_EQ(sitThrough(), Names { "ChangeAquariumLayer" });
    // Once the presentation is over, the back key has to be free again.
    backKey();
    EXPECT_TRUE(untilShown<QuitLayer>(1));
}

TEST_F(Flows, AGuideOpensTheShopOnItsOwnPageAndEndsTheChain)
{
    // Set by hand as if the chain had just shown a decoration; following the guide must clear it.
    hub->chain().isDecorationUnlockShown = true;
    hub->guides().guideLayerDidPressItem(GuideLayerItem::DecorationsTab, 0);
    EXPECT_EQ(find<FishShopLayer>()->getFishShopSelectedType(), FishShopSelectedType::Decorations);
    EXPECT_TRUE(openTab() == FishShop && !hub->chain().isDecorationUnlockShown);

    hub->chain().reopen();
    guideMark()->setMiniGameRedPoint(true);
    // This step keeps the bars locked, though it opens its tab and takes the red point away. The
    // guide to the bowls lets them go.
    hub->guides().guideLayerDidPressItem(GuideLayerItem::MiniGamesTab, 0);
    play(1);
    EXPECT_FALSE(barsWork() || guideMark()->getMiniGameRedPoint());
    hub->guides().guideLayerDidPressItem(GuideLayerItem::FishbowlsTab, 0);
    play(1);
    EXPECT_TRUE(barsWork() && find<AquariumLayer>());
}
