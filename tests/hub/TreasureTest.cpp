/*
 * Plays the chain of treasure cells: free ones, one that is bought, and a last one that gives a
 * fish. The helper standAt puts the shared chain data at a chosen cell and has to run before the
 * popup opens; openFromHub then goes in through the hub's icon, and tapCell presses the button of
 * one cell. The tests compare purse, fish and current cell before and after, some of them across a
 * restart, to show that a claim is paid once and not lost.
 */
#include "data/GameConfig.h"
#include "events/treasure/EndlessTreasureLayer.h"
#include "framework/core/QVDateKitHelper.h"
#include "shop/IAPHelper.h"
#include "stage/base/Notifications.h"
#include "tests/hub/OnHub.h"

using namespace quorvane;
using namespace stage;

namespace {

constexpr char Button[] = "EndlessTreasureLayer/btn.png", Heap[] = "EndlessTreasureLayer/gold.png";
// The product that getProductEndlessTreasurePKG(1) returns pays for this cell, so its purchase
// moves the chain from 3 to 4.
constexpr int FirstPackage = 3;

class Treasure : public OnHub {
protected:
    static EndlessTreasureData* chain() { return endlessTreasureData(); }
    static int last() { return gameConfig()->getAllEndlessCellCont(); }
    static std::pair<int, int> purse() { return { gameUser()->getGoldCoinsNum(), gameUser()->getShellCoinsNum() }; }
    // Adds the saved fish of this kind to all fish in the bowl in use, whatever their kind. The
    // sum alone means little; the difference between two calls shows a new fish, whether it was
    // stored or put in the bowl.
    static int owned(FishID id)
    {
        auto* bowl = gameUser()->getInUseFishbowlData();
        return gameUser()->getFishDataInAllFishForID(id)->getSavedNum() + bowl->getAllFishCounts();
    }

    // A week in which the cells before this one have been taken.
    void standAt(int cell)
    {
        playAs("month");
        skipGuides();
        gameUser()->checkEndlessTreasureStart();
        // The reset comes before the setters below, which would otherwise lose what they set.
        chain()->resetAllData();
        // Marks the first run up the chain and the opening by itself as done. Without these two,
        // the popup would start locked, and the hub would open it before the icon is tapped.
        chain()->setDidDisplayAllBonus(true);
        chain()->setDidAutoDisplay(true);
        chain()->setCurEndlessTrCellID(cell);
        chain()->getEndlessTrCellData(cell)->setCellStatus(EndlessTrCellStatus::Unlocked);
        purchase(Purchase::Granted);
    }
    void openFromHub()
    {
        enterAtRest();
        tapOn(icon(MainTopItem::EndlessTreasure));
        ASSERT_TRUE(untilShown<EndlessTreasureLayer>());
    }
    // Searches anew on each call, because cells come and go as the chain moves on. Null means that
    // there is no such cell at the moment, which one test waits for.
    EndlessCell* cell(int id)
    {
        auto cells = findAll<EndlessCell>();
        auto found = std::ranges::find(cells, id, &EndlessCell::getEndlessTrCellID);
        return found == cells.end() ? nullptr : *found;
    }
    void tapCell(int id)
    {
        ASSERT_TRUE(cell(id)) << id;
        tapOn(Button, cell(id));
    }
    bool untilFree()
    {
        // The popup must stay open for the whole wait, as it is looked up and used again at each
        // check.
        return until([this] { return find<EndlessTreasureLayer>()->canClose(); });
    }
    void endApp()
    {
        // Dropped before the restart, so that the pointer doesn't outlast the run it belongs to.
        hub = nullptr;
        restart();
    }
};

}

TEST_F(Treasure, TheWholeChainPaysEachCellOnceAndEndsWithItsFish)
{
    standAt(1);
    openFromHub();
    auto expected = purse();
    // The height of the first cell is the mark: after each claim the next cell has to close up to
    // it, to within one point.
    float top = middleOf(cell(1)).y;
    for (int id = 1; id < last(); ++id) {
        ASSERT_TRUE(cell(id)) << id;
        EXPECT_NEAR(middleOf(cell(id)).y, top, 1) << id;
        Point button = middleOf(showing(Button, cell(id)));
        tap(button);
        ASSERT_TRUE(until([&] { return chain()->getCurEndlessTrCellID() > id; })) << id;
        // The same point is pressed again while the chain moves, and then the back key. Neither
        // may claim a second time or close the popup, or the sums below would differ or the next
        // cell be missing.
        tap(button);
        backKey();
        ASSERT_TRUE(untilFree());
        expected.first += chain()->getEndlessTrCellData(id)->getGoldNum();
        expected.second += chain()->getEndlessTrCellData(id)->getShellNum();
        EXPECT_EQ(purse(), expected) << id;
    }

    FishID fish = chain()->getEndlessTrCellData(last())->getEventsFishID();
    int before = owned(fish);
    tapCell(last());
    backKey();
    ASSERT_TRUE(untilShown<EventsFishUnlockLayer>());
    EXPECT_TRUE(untilGone<EndlessTreasureLayer>());
    // The icon may be gone or just hidden; the first operand keeps a null from being used.
    EXPECT_FALSE(icon(MainTopItem::EndlessTreasure) && icon(MainTopItem::EndlessTreasure)->isShown());
    DataSource::saveDataSource();
    endApp();
    EXPECT_EQ(owned(fish), before + 1);
    EXPECT_EQ(purse(), expected);
    EXPECT_FALSE(gameUser()->checkEndlessTreasureEnable());
}

TEST_F(Treasure, NoSaveHoldsTheLastCellWithoutItsFish)
{
    standAt(last());
    openFromHub();
    auto* data = chain()->getEndlessTrCellData(last());
    int before = owned(data->getEventsFishID());
    tapCell(last());
    // Checked on each of 90 frames: the left side is the number of new fish, and the right side
    // turns into 0 or 1. Both must change within the same frame, so that a save between two frames
    // can't hold one without the other.
    for (int i = 0; i < 90; ++i, frame())
        ASSERT_EQ(owned(data->getEventsFishID()) - before, data->getCellStatus() == EndlessTrCellStatus::Claimed) << i;
    EXPECT_EQ(data->getCellStatus(), EndlessTrCellStatus::Claimed);
}

TEST_F(Treasure, AnAppEndedRightAfterAPurchaseKeepsTheStep)
{
    standAt(FirstPackage);
    openFromHub();
    int gold = purse().first;
    tapCell(FirstPackage);
    ASSERT_TRUE(until([&] { return purse().first > gold; }));
    // No save is asked for here, so the step must have been stored by the time the gold shows in
    // the purse.
    endApp();
    EXPECT_EQ(purse().first, gold + chain()->getEndlessTrCellData(FirstPackage)->getGoldNum());
    EXPECT_EQ(chain()->getCurEndlessTrCellID(), FirstPackage + 1);
    EXPECT_TRUE(chain()->checkCurEndlessTrCellClaim());
}

TEST_F(Treasure, APurchaseThatArrivesAfterClosingStillTakesItsCell)
{
    standAt(FirstPackage);
    openFromHub();
    backKey();
    ASSERT_TRUE(untilGone<EndlessTreasureLayer>());
    // The second finds a free cell open, and leaves it alone.
    for (int times = 0; times < 2; ++times) {
        IAPHelper::sharedIAPHelper()->purchaseProduct(IAPHelper::sharedIAPHelper()->getProductEndlessTreasurePKG(1));
        // Read after the request but before a frame has run, so the wait below needs the pay to
        // arrive later than the call itself.
        int gold = purse().first;
        ASSERT_TRUE(until([&] { return purse().first > gold; }));
        // The first purchase moves the chain from 3 to 4. The second still pays gold but must
        // leave it at 4.
        EXPECT_EQ(chain()->getCurEndlessTrCellID(), FirstPackage + 1);
    }
}

TEST_F(Treasure, APurchaseThatArrivesRightAfterATapClosesTheChainUpToTheTop)
{
    standAt(FirstPackage - 1);
    openFromHub();
    float top = middleOf(cell(FirstPackage - 1)).y;
    tapCell(FirstPackage - 1);
    // Requested right after the tap on cell 2, so two cells leave the chain close together. Cell 4
    // must then stand where cell 2 stood, and not one place off.
    IAPHelper::sharedIAPHelper()->purchaseProduct(IAPHelper::sharedIAPHelper()->getProductEndlessTreasurePKG(1));
    ASSERT_TRUE(until([this] { return !cell(FirstPackage); }));
    ASSERT_TRUE(untilFree());
    play(0.5);
    EXPECT_NEAR(middleOf(cell(FirstPackage + 1)).y, top, 1);
}

TEST_F(Treasure, ItOpensByItselfOnceAndTheHubGoesOnAfterIt)
{
    standAt(1);
    for (int visit = 0; visit < 3; ++visit)
        enterAtRest();
    // Cleared once for both visits: the first must show the popup and remember it, so that the
    // second shows nothing.
    chain()->setDidAutoDisplay(false);
    for (Names expected : { Names { "EndlessTreasureLayer" }, Names {} }) {
        enter();
        EXPECT_EQ(sitThrough(), expected);
    }
}

TEST_F(Treasure, LockedCellsRefusedPurchasesAndScrollingClaimNothing)
{
    standAt(FirstPackage - 1);
    openFromHub();
    auto before = purse();
    tapCell(FirstPackage);
    EXPECT_TRUE(showing("EndlessTreasure_Unlock_Tips"));
    Point button = middleOf(showing(Button, cell(FirstPackage - 1)));
    // The drag begins on a button that could be claimed, so a lift taken for a tap would change
    // the purse.
    drag(button, button - Point { 0, 60 });
    play(2);
    EXPECT_EQ(purse(), before);

    tapCell(FirstPackage - 1);
    ASSERT_TRUE(untilFree());
    // Read again, because the free cell has just paid.
    before = purse();
    purchase(Purchase::Refused);
    tapCell(FirstPackage);
    play(3);
    EXPECT_EQ(purse(), before);
    EXPECT_EQ(chain()->getCurEndlessTrCellID(), FirstPackage);
    backKey();
    EXPECT_TRUE(untilGone<EndlessTreasureLayer>());
}

TEST_F(Treasure, APackageThatTheStoreLacksIsPassedWithoutPayOrShow)
{
    standAt(FirstPackage);
    auto* product = IAPHelper::sharedIAPHelper()->getProductEndlessTreasurePKG(1);
    std::string id = product->getProductId();
    // The product has another id just while the popup is created, so the popup must notice the
    // lack then. The helper is shared, so the id is put back at once.
    product->setProductId("withdrawn");
    open(EndlessTreasureLayer::create());
    product->setProductId(id);
    auto before = purse();
    tapCell(FirstPackage);
    play(0.5);
    // A heap that flew would lie over those of the cells.
    ASSERT_TRUE(showing(Heap));
    // One search covers the whole stage and the other just the list, so they differ when a heap
    // lies outside the list.
    EXPECT_EQ(showing(Heap), showing(Heap, find<quorvane::QVScrollLayer>()));
    ASSERT_TRUE(untilFree());
    EXPECT_EQ(purse(), before);
    EXPECT_EQ(chain()->getCurEndlessTrCellID(), FirstPackage + 1);
}

TEST_F(Treasure, TheFirstOpeningRunsUpTheChainAndThenUnlocks)
{
    // From the last cell there is no way to scroll.
    for (int first : { 1, last() }) {
        standAt(first);
        chain()->setDidDisplayAllBonus(false);
        auto* popup = open(EndlessTreasureLayer::create());
        EXPECT_TRUE(cell(last()));
        // Starting from cell 1, the popup has to stay locked during the run. From the last cell
        // there is no run, so either answer will do.
        EXPECT_TRUE(first == last() || !popup->canClose());
        ASSERT_TRUE(untilFree());
        EXPECT_TRUE(cell(first));
        EXPECT_EQ(chain()->getEndlessTrStatus(), EndlessTrStatus::Shown);
        tapOn("CommonResources/closeRed.png");
        ASSERT_TRUE(untilGone<EndlessTreasureLayer>());
    }
}

TEST_F(Treasure, TheClockWaitsForTheNetworksTimeAndEndsTheWeek)
{
    standAt(1);
    // The end is an hour ahead, but the failed time notice below leaves the clock without a base.
    // It must then show zeros without taking the week for over.
    chain()->setBonusCoolTime(gameUser()->getCurrentLocalServerTime() + 3600);
    post(kNotificationQVDateKitLoadServerTimeFailed);
    open(EndlessTreasureLayer::create());
    play(2);
    EXPECT_TRUE(showing("00S00S00"));
    EXPECT_NE(chain()->getEndlessTrStatus(), EndlessTrStatus::Over);

    post(kNotificationQVDateKitDidLoadServerTime, QVDate::now());
    play(1);
    EXPECT_FALSE(showing("00S00S00"));
    pass(3600);
    play(1);
    EXPECT_EQ(chain()->getEndlessTrStatus(), EndlessTrStatus::Over);
    // The week is over but the popup is still open, and its cell can still be claimed.
    tapCell(1);
    EXPECT_EQ(chain()->getCurEndlessTrCellID(), 2);
}
