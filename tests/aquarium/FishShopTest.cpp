/*
 * Plays the fish shop through taps and drags and then reads the player's data to see what was paid
 * and what was gained. A test first sets gold, shells, stored goods or won levels, since the shop
 * and its popups decide by these what they offer. Purchases in the hub are checked for closed
 * layers, then for the sprite or the counts after comeBackLater(). Where the popup or the shop is
 * opened alone, a Listener stands in for the hub and records what it is told.
 */
#include "aquarium/DecorationSprite.h"
#include "aquarium/FishSprite.h"
#include "aquarium/fishshop/BuyDecorationsLayer.h"
#include "aquarium/fishshop/BuyFishLayer.h"
#include "aquarium/fishshop/CommonLayer.h"
#include "aquarium/fishshop/FishShopLayer.h"
#include "aquarium/fishshop/SeashellsHelpLayer.h"
#include "aquarium/fishshop/ShopCell.h"
#include "aquarium/fishshop/UniqueFishLockNode.h"
#include "shop/gold/ShopLayer.h"
#include "tests/aquarium/AtTheAquarium.h"

using namespace stage;

namespace {

constexpr char NewBadge[] = "CommonResources/newGet_En.png";

class FishShop : public AtTheAquarium {
protected:
    // Gives nullptr when the shop has no cell with this id, which the scrolling test uses to show
    // that a fish is hidden. Cells are looked up afresh on each call, so a result should not be
    // kept across a change of tab.
    ShopCell* cell(int id) const
    {
        for (auto* cell : findAll<ShopCell>(find<FishShopLayer>())) {
            if (cell->ware().id() == id)
                return cell;
        }
        return nullptr;
    }
    void openShop(const char* tabId = nullptr)
    {
        // Without a tabId the shop stays on the tab it opens with. The second at the end is played
        // after the tab was tapped, so callers start with the cells of the tab they asked for.
        openTab(MainBottomItemType::FishShop);
        if (tabId)
            tapOn(tabId);
        play(1);
    }
    static void listDecoration(DecorationsID id)
    {
        // Sets the status directly, so that a decoration can be bought without winning the levels
        // it would take.
        gameUser()->getDecorationDataInAllForID(id)->setDecorationStatus(DecorationStatus::Listed);
    }
};

// Hears what a buy popup says.
struct Listener : QVAlertLayerDelegate {
    void alertLayerDelegateDidPressMenuItem(QVAlertLayer*, int code) override { codes.push_back(code); }
    void alertLayerDelegateBuyFish(QVAlertLayer*, FishID fish, int) override { bought.push_back(fish); }
    void alertLayerDelegateBuyDecorations(QVAlertLayer*, DecorationsID decoration, int) override
    {
        bought.push_back(decoration);
    }
    // Fish and decorations go into the same list as plain ids, so the list tells how many sales
    // there were and in which order, but not of which sort.
    std::vector<int> codes, bought;
};

}

TEST_F(FishShop, SellsAFishForThePlayersLastCoin)
{
    // Gold is exactly the price: a shop that asked for more gold than the price would refuse here.
    // The 50 shells must come through untouched.
    own(kind(1)->getPrice(), 50);
    arrive();
    openShop();
    tapOn(cell(1));
    tapOn("BuyFish_Buy_Btn");
    EXPECT_FALSE(find<BuyFishLayer>() || find<FishShopLayer>());
    ASSERT_TRUE(untilHubIsFree());
    EXPECT_TRUE(until([this] { return find<FishSprite>(); }));

    comeBackLater();
    EXPECT_EQ(gold(), 0);
    EXPECT_EQ(shells(), 50);
    EXPECT_EQ(bowl()->getAllFishCounts(), 1);
    EXPECT_EQ(bowl()->getTotalExpNum(), kind(1)->getBonusExpNum());
}

TEST_F(FishShop, SellsADecorationThatStaysWhereItLanded)
{
    // Listed before arriving, so the shop already finds the decoration for sale when it opens.
    listDecoration(1);
    own(1000, 0);
    arrive();
    openShop("FishShop_Decorations");
    tapOn(cell(1));
    tapOn("BuyFish_Buy_Btn");
    ASSERT_TRUE(untilHubIsFree());
    auto* bought = find<DecorationSprite>();
    ASSERT_TRUE(bought);
    Point landed = bought->getPosition();
    // within() gives back the position it was handed only if that already lies inside the floor
    // for a sprite of this size, so equality means that nothing had to be corrected.
    EXPECT_EQ(DecorationFloor().within(landed, bought->getFitContentSize()), landed);
    play(1);
    tapOn(bought);
    EXPECT_TRUE(find<DecorationOPNode>());

    comeBackLater();
    // The sprite is looked up anew and compared with the copied point; the earlier pointer is not
    // used after comeBackLater().
    EXPECT_EQ(find<DecorationSprite>()->getPosition(), landed);
    auto* pot = gameUser()->getDecorationDataInAllForID(1);
    EXPECT_EQ(gold(), 1000 - pot->getPrice());
    EXPECT_EQ(bowl()->getAllDecorationCounts(), 1);
    EXPECT_EQ(bowl()->getTotalExpNum(), pot->getBonusExpNum());
}

TEST_F(FishShop, PlacesWhatIsStoredForNothing)
{
    // With no gold and no shells, placing can only succeed if it is free. Two of each are stored
    // and one is placed, so one must remain in store and one must be in the bowl.
    own(0, 0);
    gameUser()->addSaveFishNum(1, 2);
    listDecoration(1);
    gameUser()->addSaveDecorationsForID(1, 2);
    arrive();
    for (const char* tab : { "FishShop_Normal", "FishShop_Decorations" }) {
        openShop(tab);
        EXPECT_TRUE(showing("Decoration_Stored", cell(1)));
        tapOn(cell(1));
        tapOn("Decoration_Place_btn");
        ASSERT_TRUE(untilHubIsFree());
    }

    comeBackLater();
    EXPECT_EQ(kind(1)->getSavedNum(), 1);
    EXPECT_EQ(bowl()->getAllFishCounts(), 1);
    EXPECT_EQ(gameUser()->getDecorationDataInAllForID(1)->getSavedNum(), 1);
    EXPECT_EQ(bowl()->getAllDecorationCounts(), 1);
}

TEST_F(FishShop, TakesNothingWhenGoldOrRoomIsLacking)
{
    keep(std::vector<FishID>(bowl()->getFishBowlCapacity(), 1));
    // Adds decorations until the bowl takes no more and null comes back; the last check finds 15
    // of them.
    while (gameUser()->addNewDecorationToFishbowl(1)) { }
    keep({});
    listDecoration(1);
    // Gold is plentiful here, so that the lack of room is the only thing that can stop the
    // purchase.
    own(5000, 0);
    arrive();
    openShop();
    for (auto [tab, notice] : { std::pair { "FishShop_Normal", CommonLayerType::NoRoomForFish },
             { "FishShop_Decorations", CommonLayerType::NoRoomForDecoration } }) {
        tapOn(tab);
        play(1);
        tapOn(cell(1));
        tapOn("BuyFish_Buy_Btn");
        ASSERT_TRUE(untilShown<CommonLayer>());
        EXPECT_EQ(find<CommonLayer>()->getLayerType(), notice);
        tapOn("CommonLayer_NoRoom_Btn");
        ASSERT_TRUE(untilGone<CommonLayer>());
        // The notice lies over the buy popup, so it has to be gone before the cancel button below
        // can be tapped. Cancelling closes the popup at once, which frees the cells for the next
        // round.
        tapOn("BuyFish_Cancle_Btn");
        ASSERT_FALSE(find<BuyLayer>());
    }
    EXPECT_EQ(gold(), 5000);

    // The decorations tab is still open and the bowl still full. The gold shop comes up without a
    // notice about room, so missing gold is answered before missing room.
    own(10, 0);
    tapOn(cell(1));
    tapOn("BuyFish_Buy_Btn");
    EXPECT_TRUE(untilShown<ShopLayer>());
    EXPECT_TRUE(find<BuyLayer>() && !find<CommonLayer>());

    comeBackLater();
    EXPECT_EQ(gold(), 10);
    EXPECT_EQ(bowl()->getAllFishCounts(), bowl()->getFishBowlCapacity());
    EXPECT_EQ(bowl()->getAllDecorationCounts(), 15);
}

TEST_F(FishShop, AUniqueFishCostsShellsAlone)
{
    // Wins as many levels as the rare fish still ask for, whatever number the configuration sets.
    while (gameUser()->getRareFishUnlockRemainLevel() > 0)
        gameUser()->addPlaySuccessNum();
    gameUser()->setRareFishUnlockForFirstAquarium();
    int price = kind(RareFish)->getPrice();
    // One shell short, with far more gold than needed: gold must not make up for the missing
    // shell.
    own(100'000, price - 1);
    Listener hub;
    auto* popup = BuyFishLayer::create(RareFish, false);
    popup->setDelegate(&hub);
    open(popup);

    tapOn("BuyFish_Buy_Btn");
    EXPECT_EQ(hub.codes, std::vector<int> { BuyLayer::NeedsShells });
    EXPECT_EQ(shells(), price - 1);

    // The second press meets a locked popup.
    own(100'000, 2 * price);
    tapOn("BuyFish_Buy_Btn");
    tapOn("BuyFish_Buy_Btn");
    // There were shells for two fish. A second sale would show as two entries here and as 0 shells
    // left instead of one price.
    EXPECT_EQ(hub.bought, std::vector { RareFish });
    EXPECT_EQ(shells(), price);
    EXPECT_EQ(gold(), 100'000);
}

TEST_F(FishShop, ALockedCellOpensNothingAndASeenOneIsNoLongerNew)
{
    arrive();
    openShop();
    // With no level won, fish 2 is one win away and fish 3 three wins away. A locked cell carries
    // no badge for new goods and its tap opens no popup.
    EXPECT_TRUE(showing("Win 1 more level", cell(2)) && showing("Win 3 more levels", cell(3)));
    EXPECT_FALSE(showing(NewBadge, cell(2)));
    tapOn(cell(2));
    EXPECT_FALSE(find<BuyLayer>());

    EXPECT_TRUE(showing(NewBadge, cell(1)));
    // Opening the popup is enough to make the fish known; the back key closes it without a
    // purchase and the badge is still gone.
    tapOn(cell(1));
    backKey();
    EXPECT_FALSE(find<BuyLayer>() || showing(NewBadge, cell(1)));
}

TEST_F(FishShop, ListsWhatEventsLeftFirstAndUnlocksWhatIsDue)
{
    // The fish from the map is stored first but has to come second in the list, so the order
    // cannot stem from the order of storing.
    gameUser()->addSaveFishNum(MapEventsFish + 1, 1);
    gameUser()->addSaveFishNum(EventsFish + 2, 1);
    // One win is just what fish 2 needs and too little for fish 3. The shop is opened after it and
    // has to list the fish by itself.
    gameUser()->addPlaySuccessNum();
    open(FishShopLayer::create(true, FishShopSelectedType::Normal));
    std::vector<int> ids;
    for (auto* cell : findAll<ShopCell>())
        ids.push_back(cell->ware().id());
    // Keeps the first four. Were there fewer cells, resize() would fill up with zeros, and the
    // comparison would fail instead of reading past the end.
    ids.resize(4);
    EXPECT_EQ(ids, (std::vector { EventsFish + 2, MapEventsFish + 1, 1, 2 }));
    EXPECT_EQ(kind(2)->getFishStatus(), FishStatus::Listed);
    EXPECT_EQ(kind(3)->getFishStatus(), FishStatus::Locked);
}

TEST_F(FishShop, ScrollingBuysNothingAndKeepsTheTutorialsFishHidden)
{
    Listener hub;
    auto* shop = open(FishShopLayer::create(false, FishShopSelectedType::Normal));
    shop->setDelegate(&hub);
    // Fish 4 is made buyable so that a drag mistaken for a tap on its cell would have something to
    // sell.
    kind(4)->setFishStatus(FishStatus::Listed);
    play(1.5);
    Point from = middleOf(cell(4));
    drag(from, from + Point { 0, 30 }, 1);
    play(1);
    EXPECT_TRUE(hub.codes.empty());
    // The shop was created with false as its first argument, and fish 1 has no cell until
    // showClownFish() is called.
    EXPECT_FALSE(cell(1));
    EXPECT_LE(findAll<ShopCell>().size(), 15u);
    shop->showClownFish();
    EXPECT_TRUE(cell(1));
}

TEST_F(FishShop, ExplainsShellsAndClearsTheDecorationsDotOnEveryTab)
{
    gameUser()->setFSTopDecorationRedPoint(true);
    arrive();
    openShop("FishShop_Rare");
    auto* shop = find<FishShopLayer>();
    EXPECT_TRUE(find<UniqueFishLockNode>() && !find<ShopCell>());

    tapOn("CommonResources/help.png");
    play(0.8);
    // The help is not ready to close this early, so this tap must leave it open; the same tap
    // later closes it.
    tap(Point { 240, 400 });
    ASSERT_TRUE(untilShown<SeashellsHelpLayer>());
    tap(Point { 240, 400 });
    ASSERT_TRUE(untilGone<SeashellsHelpLayer>());

    EXPECT_TRUE(showing("CommonResources/redPoint.png", shop));
    // The dot is still there on the rare tab. It goes with the visit to the decorations and must
    // stay away on the next tab, in the picture as well as in the saved flag.
    tapOn("FishShop_Decorations");
    play(0.2);
    tapOn("FishShop_Normal");
    EXPECT_EQ(shop->getFishShopSelectedType(), FishShopSelectedType::Normal);
    EXPECT_FALSE(showing("CommonResources/redPoint.png", shop) || gameUser()->getFSTopDecorationRedPoint());
}

TEST_F(FishShop, TheShellsHelpSlidesInAndRestsBeforeItTakesATap)
{
    auto* help = SeashellsHelpLayer::create();
    help->showInNode(scene);
    // Finds the picture again on each call, so it gives the position at that moment.
    auto place = [&] { return middleOf(showing("SeashellsHelp_Buy_Des", help)); };
    play(0.5);
    Point onItsWay = place();
    play(0.5);
    Point landed = place();
    EXPECT_LT(onItsWay.x, landed.x - 100);
    // After one second the help lies where it will stay, but a tap is not taken yet. After two
    // seconds it has not moved and can be closed.
    EXPECT_FALSE(help->canClose());
    play(1);
    EXPECT_EQ(place(), landed);
    EXPECT_TRUE(help->canClose());
}
