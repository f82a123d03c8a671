/*
 * Checks what the player is told when something new becomes available, and what it takes to get
 * it. Levels are won in the data before launch(), and the hub then has to bring up the popups by
 * itself, one after the other. Event fish and the feeding offer are opened directly, with a Host
 * or a set video outcome in place of the surroundings.
 */
#include "aquarium/FeedFishVideoLayer.h"
#include "aquarium/fishshop/FishShopLayer.h"
#include "aquarium/fishshop/ShopCell.h"
#include "aquarium/unlocks/EventsFishUnlockLayer.h"
#include "aquarium/unlocks/FishUnlockLayer.h"
#include "aquarium/unlocks/UniqueFishUnLockLayer.h"
#include "data/AppSetting.h"
#include "data/aquarium/FeedFishData.h"
#include "shop/gold/ShopLayer.h"
#include "tests/aquarium/AtTheAquarium.h"

using namespace stage;

namespace {

using Unlocks = AtTheAquarium;
using FeedingOffer = Game;

struct Host : QVEventsFishLayerDelegate {
    // Called when the fish cannot be placed, as with a full bowl; the other call reports one that
    // was placed.
    void eventsFishLayerDelegateDidPressMenuItem(EventsFishUnlockLayer*, FishID, int) override { ++refused; }
    void eventsFishLayerDelegateBuyFish(EventsFishUnlockLayer*, FishID, int) override { ++placed; }
    Point eventsFishLayerDelegateGetTargetPos(EventsFishUnlockLayer*, int, float) override { return {}; }
    int refused = 0, placed = 0;
};

}

TEST_F(Unlocks, AFishAndADecorationAreAnnouncedOnceEach)
{
    gameUser()->addPlaySuccessNum();
    gameUser()->addPlaySuccessNum();
    launch();
    for (auto type : { FishUnlockLayerType::Fish, FishUnlockLayerType::Decoration }) {
        // The Ref keeps the popup alive after it has left the scene, so its parent can still be
        // asked for. Waiting for the class to be gone would not do, as the next popup is of the
        // same class.
        Ref<FishUnlockLayer> popup = untilShown<FishUnlockLayer>();
        ASSERT_TRUE(popup);
        EXPECT_EQ(popup->getLayerType(), type);
        tapOn("FishUnlock_Btn");
        // Pressed while the popup is already closing: it must not take the second announcement
        // along.
        backKey();
        ASSERT_TRUE(until([&] { return !popup->getParent(); }));
    }
    ASSERT_TRUE(untilHubIsFree());
    comeBackLater();
    EXPECT_EQ(kind(2)->getFishStatus(), FishStatus::Listed);
}

TEST_F(Unlocks, TheUniqueFishLeadIntoTheShopWhereShellsAreAskedFor)
{
    while (gameUser()->getRareFishUnlockRemainLevel() > 0)
        gameUser()->addPlaySuccessNum();
    // One shell short, so the purchase at the end has to lead to the shop for more instead of
    // selling.
    own(100'000, kind(RareFish)->getPrice() - 1);
    launch();
    ASSERT_TRUE(untilShown<UniqueFishUnLockLayer>());
    // The back key does not close this popup; its button is still there for the next tap.
    backKey();
    tapOn("NewStar_Btn");
    ASSERT_TRUE(untilShown<FishShopLayer>());
    ASSERT_TRUE(untilHubIsFree());

    auto* first = findAll<ShopCell>().front();
    EXPECT_EQ(first->ware().id(), RareFish);
    tapOn(first);
    tapOn("BuyFish_Buy_Btn");
    EXPECT_TRUE(untilShown<ShopLayer>());
    EXPECT_EQ(shells(), kind(RareFish)->getPrice() - 1);
    EXPECT_EQ(gold(), 100'000);
    EXPECT_EQ(bowl()->getAllFishCounts(), 0);
}

TEST_F(Unlocks, AnEventsFishLeavesTheStoreOnlyForSomebodyWhoPlacesIt)
{
    struct Case {
        bool hasHost, full;
        int stays, placed, refused;
    };
    // With a host and room the fish is placed and leaves the store. Without a host nobody can
    // place it, so it stays. With a full bowl the host is told of the refusal and it stays too.
    // The full bowl comes last because it remains full.
    for (auto [hasHost, full, stays, placed, refused] :
        { Case { true, false, 0, 1, 0 }, { false, false, 1, 0, 0 }, { true, true, 1, 0, 1 } }) {
        SCOPED_TRACE(testing::Message() << "host " << hasHost << ", full " << full);
        if (full)
            keep(std::vector<FishID>(bowl()->getFishBowlCapacity(), 1));
        // Read anew in each round, since a fish that stayed behind is still in the store.
        int before = kind(EventsFish)->getSavedNum();
        Host host;
        auto* popup = open(EventsFishUnlockLayer::create(EventsFish));
        popup->setEventsFishDelegate(hasHost ? &host : nullptr);
        // Creating the popup already stores the fish, so it is not lost if nobody places it.
        EXPECT_EQ(kind(EventsFish)->getSavedNum(), before + 1);
        tapOn("NewStar_Btn");
        ASSERT_TRUE(untilGone<EventsFishUnlockLayer>());
        EXPECT_EQ(kind(EventsFish)->getSavedNum(), before + stays);
        EXPECT_EQ(host.placed, placed);
        EXPECT_EQ(host.refused, refused);
    }
}

TEST_F(FeedingOffer, OnlyAWatchedVideoEndsTheWait)
{
    auto* feeding = feedFishData();
    // Starts the wait that the offer is meant to shorten.
    feeding->feedingFishEnd();
    video(Video::Missing);
    open(FeedFishVideoLayer::create());
    tapOn("Feed_NoShow");
    EXPECT_FALSE(appSetting()->getIsFeedAdLayerDisplay());
    tapOn("Feed_Ad_Btn");
    EXPECT_TRUE(showing("Loading_Btn") && !showing("Feed_Ad_Btn"));

    video(Video::ClosedEarly);
    // Nothing is tapped here: once a video can be had, the button has to return by itself.
    ASSERT_TRUE(until([this] { return showing("Feed_Ad_Btn"); }));
    tapOn("Feed_Ad_Btn");
    play(3);
    // A video closed early earns nothing, but the offer stays open for another try.
    EXPECT_FALSE(feeding->checkFeedFishEnable());

    video(Video::Watched);
    tapOn("Feed_Ad_Btn");
    EXPECT_TRUE(untilGone<FeedFishVideoLayer>());
    EXPECT_TRUE(feeding->checkFeedFishEnable());
}
