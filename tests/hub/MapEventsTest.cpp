/*
 * Plays the crystal event through taps on the hub: its shop, packs, daily gift, help, guides and
 * new bowl. The fixture leaves the event running, its empty bowl in use, and the guides, help and
 * offer marked as seen. A test that is about one of these clears its mark or changes the status
 * before the step that should open it. settle() first clears away other announcements, so that the
 * popup under test is not held up by them. Crystals, fish and gold are then read from the player's
 * data, in some tests after a restart.
 */
#include "aquarium/fishshop/SquareSprites.h"
#include "data/tutorial/GuideMark.h"
#include "events/mapevents/MEUnlockFishbowlLayer.h"
#include "events/mapevents/MapEventsHelpLayer.h"
#include "events/mapevents/MapEventsPackageCell.h"
#include "events/mapevents/MapEventsShopLayer.h"
#include "kit/LockSprite.h"
#include "kit/counters/CounterItems.h"
#include "kit/guides/GuideLayer.h"
#include "tests/hub/OnHub.h"
#include "tests/support/Copies.h"
#include "tests/support/Lacking.h"

#include <gmock/gmock.h>

using namespace stage;

namespace {

constexpr char Buy[] = "MapEventsShop_Buy_Btn", Price[] = "MapEventsPackageLayer/button.png";

class MapEvents : public OnHub {
protected:
    static MapEventsData* event() { return mapEventsData(); }
    static FishbowlData* bowl() { return gameUser()->getInUseFishbowlData(); }
    static int crystals() { return gameUser()->getCrystalNum(); }
    // Looks the ware up at each call instead of keeping it, so the tests can ask again after
    // endApp().
    static Ware firstWare(bool fish)
    {
        if (fish)
            return gameUser()->getFishDataInAllFishForID(MapEventsFish);
        return gameUser()->getDecorationDataInAllForID(MapEventsDecoration);
    }

    // In a running event whose bowl, still empty, is in use, and of which all has been seen today.
    void SetUp() override
    {
        OnHub::SetUp();
        playAs("month");
        skipGuides();
        gameUser()->addMapEventsFishbowlDic(MapEventsBowl);
        gameUser()->setFishbowlID(MapEventsBowl);
        // The reset comes first, or it would undo the status and the marks set after it.
        event()->resetAllData();
        event()->setMapEventsStatus(MapEventsStatus::Running);
        event()->setDidDisplayHelp(true);
        event()->setDidDisplayPKGForMain(true);
        // The tests that buy packs rely on the purchase being granted.
        purchase(Purchase::Granted);
    }
    // One visit does not announce all that a month has brought.
    void settle()
    {
        gameUser()->setNextDailyBonusCoolTimeForDays();
        for (int visit = 0; visit < 3; ++visit)
            enterAtRest();
    }
    // The player's data takes a difference: with 40 crystals, own(25) adds -15.
    void own(int count) { gameUser()->addCrystalNum(count - crystals()); }
    void fillBowl()
    {
        // An add that is refused ends its loop, so the bowl is full without its capacity being
        // known here.
        while (gameUser()->addFishToFishbowl(1)) { }
        while (gameUser()->addNewDecorationToFishbowl(1)) { }
    }
    void enterToNewBowl()
    {
        // SetUp() has already given the event's bowl to the player. He is moved to bowl 1 and
        // settled there before the other is locked and taken back, so that the next entry has a
        // bowl to hand over.
        gameUser()->setFishbowlID(1);
        settle();
        auto* circus = gameUser()->getFishbowlDataForKey(MapEventsBowl);
        circus->setFishbowlStatus(FishbowlStatus::Locked);
        circus->setDidUserOwned(false);
        enter();
        ASSERT_TRUE(untilShown<MEUnlockFishbowlLayer>());
    }
    void openShop()
    {
        tapOn(icon(MainTopItem::MapEventsShop));
        ASSERT_TRUE(untilShown<MapEventsShopLayer>());
    }
    void lookAt(bool fish)
    {
        // The cast gives the conditional one common type, as the two lists hold different sprite
        // classes.
        tapOn(fish ? static_cast<Node*>(findAll<FishSquareItemSprite>().at(0)) : findAll<DecSquareItemSprite>().at(0));
        play(1.2);
    }
    void endApp()
    {
        // Lets go of the old hub before the restart. The next enter() finds no hub to remove and
        // just builds a new one.
        hub = nullptr;
        restart();
    }
};

// full decides where the bought ware goes: into the store when the bowl has no room, otherwise
// into the bowl.
struct Deal {
    bool fish, full;
};
class CrystalDeals : public MapEvents, public testing::WithParamInterface<Deal> { };

}

TEST_P(CrystalDeals, TakeThePriceOnceAndGiveOneWare)
{
    auto [fish, full] = GetParam();
    if (full)
        fillBowl();
    settle();
    // Enough for two, so that a second sale would go through and show: at a price of 50, 100 must
    // end as 50 and not as 0.
    own(2 * firstWare(fish).price());
    // With one ware in store beforehand, the last check also shows that a sale into the bowl
    // leaves the store as it was.
    fish ? gameUser()->addSaveFishNum(MapEventsFish, 1) : gameUser()->addSaveDecorationsForID(MapEventsDecoration, 1);
    int stored = firstWare(fish).stored();
    openShop();
    lookAt(fish);
    // Keeps the place and not the button, because the second tap must land there even if the first
    // has removed the button.
    Point buy = middleOf(showing(Buy));
    tap(buy);
    EXPECT_TRUE(showing(std::to_string(crystals()), find<CrystalItemSprite>()));
    tap(buy);
    ASSERT_TRUE(untilGone<MapEventsShopLayer>());
    // With room in the bowl the scene is asked to show the new ware. With a full bowl it is asked
    // nothing, and a guide appears in the hub instead.
    EXPECT_EQ(asked, full ? Names {} : Names { fish ? "new fish" : "new decoration" });

    EXPECT_EQ(hub->guides().isShowing(), full);

    // Saving and starting again makes the last two checks read what was stored.
    DataSource::saveDataSource();
    endApp();
    EXPECT_EQ(crystals(), firstWare(fish).price());
    // The bool adds as 0 or 1, so the stored number rises by one for a full bowl and stays
    // otherwise.
    EXPECT_EQ(firstWare(fish).stored(), stored + full);
}

INSTANTIATE_TEST_SUITE_P(Hub, CrystalDeals,
    testing::Values(Deal { true, false }, Deal { true, true }, Deal { false, false }, Deal { false, true }),
    [](auto& info) {
        // GoogleTest needs a different name for each case; these become Fish, FishStored,
        // Decoration and DecorationStored.
        return std::string(info.param.fish ? "Fish" : "Decoration") + (info.param.full ? "Stored" : "");
    });

TEST_F(MapEvents, APreviewCancelledAtOnceLeavesNoBuyButtonBehind)
{
    settle();
    openShop();
    tapOn<FishSquareItemSprite>();
    // Well short of the 1.2 seconds that lookAt() waits, so the cancel meets a preview that is
    // still opening.
    play(0.3);
    tapOn("MapEventsShop/buyRBtn.png");
    play(1);
    EXPECT_FALSE(showing(Buy));
    EXPECT_EQ(findAll<FishSquareItemSprite>().size(), 6u);
    // A preview of the other kind must still open, which shows that the cancel has not left the
    // shop blocked.
    lookAt(false);
    EXPECT_TRUE(find<DecSquareSprite>());
}

TEST_F(MapEvents, AShortageLeadsToThePacksOnceAndThenToVideoAndLevel)
{
    settle();
    video(Video::Watched);
    // Eleven short on purpose: the video pays 10, which leaves the player at the price less 1, so
    // the next tap on Buy still meets a shortage.
    own(firstWare(true).price() - 11);
    openShop();
    lookAt(true);
    tapOn(Buy);
    ASSERT_TRUE(untilShown<MapEventsPackageLayer>());
    backKey();
    ASSERT_TRUE(untilShown<MapEventsShopLayer>());

    // The same tap as before, but the packs have had their turn, so it now leads to the layer with
    // the video and the level.
    tapOn(Buy);
    ASSERT_TRUE(untilShown<MapEventsCrystalsLayer>());
    backKey();
    ASSERT_TRUE(untilShown<MapEventsShopLayer>());
    tapOn(Buy);
    ASSERT_TRUE(untilShown<MapEventsCrystalsLayer>());
    tapOn("Penguin_Free_Btn");
    ASSERT_TRUE(untilShown<BonusLayer>());
    play(2);
    backKey();
    ASSERT_TRUE(untilGone<BonusLayer>());
    EXPECT_EQ(crystals(), firstWare(true).price() - 1);
    EXPECT_TRUE(showing(std::to_string(crystals()), find<CrystalItemSprite>()));

    tapOn(Buy);
    ASSERT_TRUE(untilShown<MapEventsCrystalsLayer>());
    tapOn("SeaCollection_Play_Btn");
    EXPECT_EQ(asked, Names { "level" });
}

TEST_F(MapEvents, APackBoughtFromTheShopIsShownThereAndPaysForAFish)
{
    settle();
    own(0);
    openShop();
    tapOn<CrystalItemSprite>();
    ASSERT_TRUE(untilShown<MapEventsPackageLayer>());
    // Read before the purchase, since the pack's layer is gone by the time the amount is checked.
    int paid = find<MapEventsPackageCell>()->getProduct()->getRewardCrystalNumber();
    tapOn(Price, find<MapEventsPackageCell>());
    ASSERT_TRUE(untilShown<BonusLayer>());
    // The reward has to lie inside the shop from which the pack was bought, not elsewhere in the
    // hub.
    EXPECT_TRUE(find<BonusLayer>(find<MapEventsShopLayer>()));
    play(2);
    tapOn<BonusLayer>();
    ASSERT_TRUE(untilGone<BonusLayer>());
    EXPECT_FALSE(find<MapEventsPackageLayer>());
    EXPECT_EQ(crystals(), paid);
    // A pack's amount need not match the price, so the exact price is set here and the sale must
    // end at 0.
    own(firstWare(true).price());
    lookAt(true);
    tapOn(Buy);
    EXPECT_EQ(crystals(), 0);
}

TEST_F(MapEvents, TheHubsOfferPaysItsGiftAndAPackOnceEach)
{
    settle();
    event()->setDidDisplayPKGForMain(false);
    enter();
    ASSERT_TRUE(untilShown<MapEventsPackageLayer>());
    int before = crystals(), gold = gameUser()->getGoldCoinsNum();
    Point claim = middleOf(showing("LuckyCard_Claim"));
    // Two taps and the back key follow at once: the gift must be paid a single time, and the layer
    // must stay open.
    tap(claim);
    tap(claim);
    backKey();
    play(2);
    ASSERT_TRUE(find<MapEventsPackageLayer>());
    EXPECT_FALSE(find<MapEventsDailySprite>());
    EXPECT_TRUE(showing(std::to_string(before + 5)));

    auto* pack = findAll<MapEventsPackageCell>().at(0);
    // The gift is worth 5 crystals and 150 gold. The pack's own amounts come on top, and these
    // sums are what must be found after the restart.
    before += 5 + pack->getProduct()->getRewardCrystalNumber();
    gold += 150 + pack->getProduct()->getRewardGoldNumber();
    tapOn(Price, pack);
    ASSERT_TRUE(untilShown<BonusLayer>());
    play(2);
    backKey();
    ASSERT_TRUE(untilGone<BonusLayer>());
    // A tap on the button of a pack already taken must not pay again; the totals below would show
    // it.
    tapOn("CommonResources/taken.png", pack);
    play(2);
    EXPECT_FALSE(find<MapEventsPackageCell>()->getDidBuy());
    backKey();
    EXPECT_TRUE(until([this] { return barsWork(); }));

    endApp();
    EXPECT_EQ(crystals(), before);
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), gold);
    // Opens the layer anew after the restart, where the claimed gift must not be on offer again.
    open(MapEventsPackageLayer::create(true));
    EXPECT_FALSE(find<MapEventsDailySprite>());
}

TEST_F(MapEvents, ANewEventOpensItsShopAndHelpAndItsEndLeavesTheShopOpen)
{
    settle();
    event()->setMapEventsStatus(MapEventsStatus::New);
    enter();
    // The help opens although SetUp() has marked it as seen, because the event is new.
    ASSERT_TRUE(untilShown<MapEventsHelpLayer>());
    EXPECT_EQ(event()->getMapEventsStatus(), MapEventsStatus::Running);
    backKey();
    ASSERT_TRUE(untilGone<MapEventsHelpLayer>());
    // The week runs out while the shop is open. The event closes and the shop's clock stands at
    // zero, but leaving is up to the player.
    pass(7 * 86400);
    play(1);
    EXPECT_EQ(event()->getMapEventsStatus(), MapEventsStatus::Closed);
    EXPECT_TRUE(showing("00S00S00", find<MapEventsShopLayer>()));
    backKey();
    EXPECT_TRUE(untilGone<MapEventsShopLayer>());
}

TEST_F(MapEvents, TheNewBowlIsOwnedAtOnceAndHasALockToBreak)
{
    enterToNewBowl();
    EXPECT_TRUE(gameUser()->getFishbowlDataForKey(MapEventsBowl)->getDidUserOwned());
    EXPECT_TRUE(find<LockSprite>(find<MEUnlockFishbowlLayer>()));
    tapOn("NewStar_Btn");
    // One tap is enough, as the guide's test below shows; the second must not disturb the popup on
    // its way out.
    tapOn("NewStar_Btn");
    EXPECT_TRUE(untilGone<MEUnlockFishbowlLayer>(2));
    EXPECT_TRUE(until([this] { return barsWork(); }));
}

TEST_F(MapEvents, TheFirstNewBowlsGuideLeadsIntoItAndOnToWorkingBars)
{
    enterToNewBowl();
    // Cleared only once the popup is open, so that the entries before it cannot start this guide.
    guideMark()->setDidGuideMEAquariumShop(false);
    tapOn("NewStar_Btn");
    ASSERT_TRUE(untilShown<GuideLayer>());
    EXPECT_EQ(find<GuideLayer>()->kind(), GuideKind::MapEventsBowl);
    for (int step = 0; step < 2; ++step) {
        play(1);
        tapOn(find<MenuItem>(find<GuideLayer>()));
    }
    ASSERT_TRUE(untilGone<GuideLayer>());
    sitThrough();
    EXPECT_TRUE(barsWork());
    // enterToNewBowl() left the player in bowl 1, so this shows that the guide has moved him.
    EXPECT_EQ(gameUser()->getFishbowlID(), MapEventsBowl);
}

TEST_F(MapEvents, WithoutThatGuideTheEntryGoesOn)
{
    enterToNewBowl();
    guideMark()->setDidGuideMEAquariumShop(false);
    // The guide is due but cannot be built without its tables. The entry must pass over it instead
    // of waiting for it to end.
    loseGuideTables();
    tapOn("NewStar_Btn");
    EXPECT_TRUE(until([this] { return barsWork(); }));
    EXPECT_FALSE(find<GuideLayer>());
}

TEST_F(MapEvents, TheShopsGuideEndsWithWorkingBarsAlsoWhenTheBowlIsFull)
{
    // Both rounds run in the same game, first with room for a fish and then with a full bowl.
    for (bool full : { false, true }) {
        if (full)
            fillBowl();
        settle();
        own(100);
        // The second time it is a guide that was cut short, and meets a running event.
        event()->setMapEventsStatus(full ? MapEventsStatus::Running : MapEventsStatus::New);
        event()->setDidDisplayHelp(false);
        guideMark()->setDidGuideMEShop(false);
        int fish = bowl()->getAllFishCounts();
        enter();
        ASSERT_TRUE(untilShown<GuideLayer>());
        for (int step = 0; step < 3; ++step) {
            play(2.5);
            // The help is due as well, since its mark was cleared, but it must not come up during
            // the guide.
            EXPECT_FALSE(find<MapEventsHelpLayer>()) << step;
            tapOn(find<MenuItem>(find<GuideLayer>()));
        }
        ASSERT_TRUE(untilGone<GuideLayer>());
        // With room the guide sells a fish for 75, so 100 becomes 25 and the bowl gains one. With
        // a full bowl nothing is sold and both numbers stay.
        EXPECT_EQ(crystals(), full ? 100 : 25);
        EXPECT_EQ(bowl()->getAllFishCounts(), fish + !full);
        play(2);
        // After a sale the shop closes by itself; without one the back key has to close it.
        if (full)
            backKey();
        EXPECT_TRUE(untilGone<MapEventsShopLayer>());
        // sitThrough() answers the classes it has closed, so this shows that the entry does not
        // open the shop a second time.
        EXPECT_THAT(sitThrough(), testing::Not(testing::Contains("MapEventsShopLayer")));
    }
}

TEST_F(MapEvents, TheShopsGuideLiesOnTheRealControlsAndSellsForWhatThereIs)
{
    for (bool tall : { false, true }) {
        SCOPED_TRACE(tall);
        // The rounds differ in screen shape and in the direction of writing, so the controls the
        // guide has to find may stand elsewhere.
        useScreen(tall ? Size { 1080, 2340 } : Size { 768, 1280 }, tall ? 80 : 0);
        speak(tall ? quorvane::QVLanguageType::Arabic : quorvane::QVLanguageType::English);
        settle();
        // Less than the 75 taken in the test before: the guide must sell for the 40 there are and
        // end at 0.
        own(40);
        guideMark()->setDidGuideMEShop(false);
        enter();
        for (int step = 0; step < 3; ++step) {
            // Waits until the guide is unlocked, and a little longer so that its copy is at rest
            // before its place is measured.
            ASSERT_TRUE(until([this] { return find<GuideLayer>() && !find<GuideLayer>()->getIsLock(); }));
            play(0.5);
            auto* copy = find<MenuItem>(find<GuideLayer>());
            ASSERT_TRUE(copy);
            EXPECT_LT(distanceToRealOne(copy, hub), 1) << step;
            tapOn(copy);
        }
        EXPECT_TRUE(until([this] { return !find<GuideLayer>() && barsWork(); }));
        EXPECT_EQ(crystals(), 0);
    }
}
