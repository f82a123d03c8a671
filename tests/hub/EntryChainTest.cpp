/*
 * Enters the hub in many states of the player's data and watches the chain of popups that follows.
 * sitThrough() closes them one after another and answers their names, which are compared with what
 * was due. While the chain runs, bars and back key are locked; a popup in the way, flying gold or
 * another open tab makes it wait. The tests hold to two rules: nothing that is due gets lost or
 * comes twice, and at the end the hub answers to the player again.
 */
#include "aquarium/bowls/NewStarsLayer.h"
#include "aquarium/fishshop/BuyFishLayer.h"
#include "aquarium/fishshop/FishShopLayer.h"
#include "aquarium/unlocks/FishUnlockLayer.h"
#include "aquarium/unlocks/UniqueFishUnLockLayer.h"
#include "data/events/CollectionData.h"
#include "data/events/EndlessTreasureData.h"
#include "data/events/FrogData.h"
#include "data/events/MapEventsData.h"
#include "data/events/OceanPassData.h"
#include "data/tutorial/GuideMark.h"
#include "hub/settings/QuitLayer.h"
#include "hub/settings/SettingLayer.h"
#include "minigames/map/MiniMapLayer.h"
#include "shell/startup/HomeLayer.h"
#include "tests/hub/OnHub.h"

#include <gmock/gmock.h>

using namespace stage;

namespace {

class Chain : public OnHub {
public:
    // Reaches a number of wins, and has been told of all that the shop has by then.
    void settleAt(int wins)
    {
        winLevels(wins);
        skipGuides();
        guideMark()->setDidDisplayRareFishUnlock(true);
        // Each check names one thing at a time, and listing it lets the next one come forward. The
        // limit of 200 ends the loop even if a check should keep on answering.
        for (int left = 200; left > 0; --left) {
            if (FishID fish = gameUser()->checkFishUnlockForLevel())
                gameUser()->getFishDataInAllFishForID(fish)->setFishStatus(FishStatus::Listed);
            if (DecorationsID decoration = gameUser()->checkDecorationsForLevel())
                gameUser()->getDecorationDataInAllForID(decoration)->setDecorationStatus(DecorationStatus::Listed);
        }
        HomeLayer::startDay();
    }
    using Game::playAs;
    using OnHub::skipGuides;
    using OnHub::winLevels;
};

// One state to enter the hub in. The test runs prepare() first, then enters, and looks for the
// popups and the icons.
struct Arrival {
    const char* name;
    // A plain function pointer, so the lambdas of the table can capture nothing and get the
    // fixture as their argument.
    void (*prepare)(Chain&);
    // In this order; those of other days may come between them.
    std::vector<std::string> popups;
    // Empty by default, so rows without an icon to check can leave it out.
    std::vector<MainTopItem> icons {};
};

// Enough for the bowl's next star, so the entry has one to announce.
void earnAStar() { gameUser()->getInUseFishbowlData()->addLastAddExpNum(45); }

// clang-format off
const Arrival Arrivals[] = {
    { "NothingDue", [](Chain& t) { t.settleAt(3); }, {} },
    { "FirstWins", [](Chain& t) { t.winLevels(3); t.skipGuides(); },
        { "FishUnlockLayer", "FishUnlockLayer", "FishUnlockLayer" } },
    { "NewStar", [](Chain& t) { t.settleAt(3); earnAStar(); }, { "NewStarsLayer" } },
    { "DailyBonus", [](Chain& t) { t.settleAt(4); }, { "DailyBonusLayer" } },
    { "FrogStarts", [](Chain& t) {
            t.settleAt(6);
            // Claims the day and starts its wait. Otherwise the daily bonus, which is due from
            // four wins on, could take the frog's turn.
            gameUser()->checkDailyBonusForDaysEnable();
            gameUser()->setNextDailyBonusCoolTimeForDays();
        }, { "FrogLayer" }, { MainTopItem::Frog } },
    { "CollectionStarts", [](Chain& t) { t.settleAt(16); }, { "CollectionLayer" } },
    { "OceanPassStarts", [](Chain& t) {
            t.settleAt(21);
            // The collection has been running since the sixteenth win, so it is ended to clear the
            // way for the pass.
            collectionData()->setForceOver(true);
        }, { "OceanPassUnlockLayer", "OceanPassLayer" }, { MainTopItem::OceanPass } },
    { "PenguinStarts", [](Chain& t) {
            t.settleAt(21);
            collectionData()->setForceOver(true);
            // At the same number of wins the pass would come first. With the pass ended as well,
            // it is the penguin's turn.
            oceanPassData()->setOceanPassStatus(OceanPassStatus::Ended);
        }, { "PenguinUnlockLayer", "PenguinLayer" }, { MainTopItem::Penguin } },
    { "MapEventStarts", [](Chain& t) { t.settleAt(50); }, { "MEUnlockFishbowlLayer", "MapEventsShopLayer" } },
    { "EverythingAtOnce", [](Chain& t) {
            t.settleAt(50);
            // Wins after settleAt() bring new fish that nobody has listed, so there is an unlock
            // beside the star and the gold.
            t.winLevels(3);
            earnAStar();
            gameUser()->addGoldChangeNum(100);
        }, { "FishUnlockLayer", "NewStarsLayer" } },
    { "AWeek", [](Chain& t) { t.playAs("week"); t.skipGuides(); }, {} },
    { "AMonth", [](Chain& t) { t.playAs("month"); t.skipGuides(); }, {} },
};
// clang-format on

void PrintTo(const Arrival& arrival, std::ostream* out) { *out << arrival.name; }

// Lets one test body run for each row of Arrivals, with all the helpers of Chain.
class Arriving : public Chain, public testing::WithParamInterface<Arrival> { };

}

TEST_P(Arriving, BringsItsPopupsInOrderAndEndsWithWorkingBars)
{
    GetParam().prepare(*this);
    enter();
    Names seen = sitThrough();
    auto next = seen.begin();
    for (auto& popup : GetParam().popups) {
        // The search goes on from the last hit, so other popups may lie between, but none may come
        // too early. Stepping past each hit makes the three equal names of FirstWins need three
        // popups.
        next = std::find(next, seen.end(), popup);
        ASSERT_NE(next++, seen.end()) << popup << " is missing in " << testing::PrintToString(seen);
    }
    for (auto item : GetParam().icons)
        EXPECT_TRUE(icon(item));
    EXPECT_TRUE(gameUser()->getFishTouchEnable());
    // Some popups lead to another tab, and the settings button is on Play.
    if (openTab() != MainBottomItemType::Play)
        tapTab(MainBottomItemType::Play);
    tapOn("CommonResources/setting.png");
    EXPECT_TRUE(untilShown<SettingLayer>(1));
}

INSTANTIATE_TEST_SUITE_P(Hub, Arriving, testing::ValuesIn(Arrivals), [](auto& info) { return info.param.name; });

TEST_F(Chain, WithEverythingDueNothingComesTwiceOrOutOfTurn)
{
    settleAt(50);
    // Two fish are locked again after settleAt() has listed them, which gives exactly two unlock
    // popups.
    for (FishID fish : { 2, 3 })
        gameUser()->getFishDataInAllFishForID(fish)->setFishStatus(FishStatus::Locked);
    earnAStar();
    gameUser()->addGoldChangeNum(100);
    gameUser()->checkMapEventsAvaiable();
    // A running event brings its package, while the status New below brings its shop.
    mapEventsData()->setMapEventsStatus(MapEventsStatus::Running);
    enter();
    // The frog and the treasure have their turn while the collection and the daily bonus are open, and lose it.
    EXPECT_EQ(sitThrough(),
        (Names { "FishUnlockLayer", "FishUnlockLayer", "NewStarsLayer", "MEUnlockFishbowlLayer",
            "MapEventsPackageLayer", "CollectionLayer", "OceanPassUnlockLayer", "OceanPassLayer", "DailyBonusLayer" }));

    // Gives both events their automatic turn back. The popups of the first entry have been seen,
    // so they no longer stand in the way.
    frogData()->setDidForceDisplay(false);
    endlessTreasureData()->setDidAutoDisplay(false);
    mapEventsData()->setMapEventsStatus(MapEventsStatus::New);
    enter();
    EXPECT_EQ(sitThrough(), (Names { "FrogLayer", "EndlessTreasureLayer", "MapEventsShopLayer" }));

    // The new round has its own offer, once.
    enter();
    EXPECT_EQ(sitThrough(), Names { "MapEventsPackageLayer" });
    enter();
    // Nothing is left, which shows that each popup above has noted that it was shown.
    EXPECT_EQ(sitThrough(), Names {});
}

TEST_F(Chain, TheCollectionStartsWithTheSixteenthWin)
{
    settleAt(15);
    enterAtRest();
    EXPECT_FALSE(hub->topBar()->collection());
    // The place without the collection. Its icon then pushes this one down by 118 / 1.6, which is
    // 73.75.
    float top = icon(MainTopItem::SeaMonster)->getPosition().y;
    winLevels(1);
    enterAtRest();
    EXPECT_EQ(collectionData()->getCollectionStatus(), CollectionStatus::Running);
    EXPECT_TRUE(hub->topBar()->collection());
    EXPECT_NEAR(icon(MainTopItem::SeaMonster)->getPosition().y, top - 118 / 1.6f, 0.01f);
}

TEST_F(Chain, GoldFliesFirstWhileBarsAndBackKeyAreLocked)
{
    settleAt(3);
    // New wins after settleAt() make an unlock due, which has to wait until the gold has landed.
    winLevels(2);
    int gold = gameUser()->getGoldCoinsNum();
    gameUser()->addGoldChangeNum(120);
    enter();
    // The gold is booked at the entry, and the flight only shows it. Leaving the hub early would
    // cost him nothing.
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), gold + 120);
    tapOn("CommonResources/setting.png");
    tapOn("MainMenu/playSelected.png");
    backKey();
    play(1);
    // None of the three attempts may have left anything behind, neither a popup nor a request for
    // a level.
    EXPECT_FALSE(hub->popups().common());
    EXPECT_TRUE(asked.empty());
    EXPECT_TRUE(untilShown<FishUnlockLayer>());
}

TEST_F(Chain, GoldThatComesDuringAFlightIsNotLost)
{
    beQuietPlayer();
    enterAtRest();
    int gold = gameUser()->getGoldCoinsNum();
    gameUser()->addGoldChangeNum(300);
    EXPECT_TRUE(hub->goldFlyChangeAction());
    play(0.5);
    // The first 300 are still in the air. These 40 are accepted, and the 5 after them start no
    // flight of their own, yet all 345 must arrive in the data and on the counter.
    gameUser()->addGoldChangeNum(40);
    EXPECT_TRUE(hub->goldFlyChangeAction());
    gameUser()->addGoldChangeNum(5);
    EXPECT_EQ(hub->goldFlyChangeActionForPos({ 200, 300 }), 0);
    play(4);
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), gold + 345);
    EXPECT_TRUE(showing(std::to_string(gold + 345), hub->topBar()));
}

TEST_F(Chain, TheUniqueFishAreNotUsedUpByAPopupInTheWay)
{
    beQuietPlayer();
    enterAtRest();
    // This popup stands in the way when the unique fish become due.
    hub->open<SettingLayer>();
    while (gameUser()->getRareFishUnlockRemainLevel() > 0)
        winLevels(1);
    hub->chain().reopen();
    hub->doNextAction();
    // The chain was asked to run but could not show them. Had it set the mark already, they would
    // never be announced.
    EXPECT_FALSE(guideMark()->getDidDisplayRareFishUnlock());

    // Closing the popup lets the waiting chain go on, with no further call from the test.
    untilShown<SettingLayer>()->settingDismiss();
    ASSERT_TRUE(untilShown<UniqueFishUnLockLayer>());
    EXPECT_TRUE(guideMark()->getDidDisplayRareFishUnlock());
    sitThrough();
    EXPECT_EQ(openTab(), MainBottomItemType::FishShop);
    EXPECT_EQ(find<FishShopLayer>()->getFishShopSelectedType(), FishShopSelectedType::Rare);
}

TEST_F(Chain, TheBackKeyWorksAfterADecorationWasUnlocked)
{
    winLevels(3);
    skipGuides();
    enterAtRest();
    ASSERT_EQ(gameUser()->getDecorationDataInAllForID(1)->getDecorationStatus(), DecorationStatus::Listed);
    // A fish and a decoration, each in a run that comes although the chain is done.
    winLevels(2);
    // The fish comes in the first run and the second decoration in the other, both in the same
    // kind of popup.
    for (int run = 0; run < 2; ++run) {
        hub->doNextAction();
        ASSERT_TRUE(untilShown<FishUnlockLayer>());
        backKey();
        ASSERT_TRUE(untilGone<FishUnlockLayer>());
    }
    ASSERT_EQ(gameUser()->getDecorationDataInAllForID(2)->getDecorationStatus(), DecorationStatus::Listed);
    // A lock left over from the decoration's run would swallow this key, and no question would
    // come.
    backKey();
    EXPECT_TRUE(untilShown<QuitLayer>(1));
}

TEST_F(Chain, ComingFromAMiniGameItWaitsForThePlayTab)
{
    winLevels(3);
    skipGuides();
    enter(MainMenuFrom::MiniGame);
    play(2);
    // He is on the map, so what is due waits, and meanwhile nothing is locked.
    EXPECT_TRUE(find<MiniMapLayer>() && barsWork() && !hub->popups().common());
    tapTab(MainBottomItemType::Play);
    // The tap on Play starts the chain, which locks the bars at once, before its first popup is
    // there.
    EXPECT_FALSE(find<MiniMapLayer>() || barsWork());
    EXPECT_TRUE(untilShown<FishUnlockLayer>());
}

// Two fingers, on a ware and on the Play tab. A ware's popup starts no run as it leaves.
TEST_F(Chain, ItGoesOnAfterAnyPopupThatWasThereBeforeIt)
{
    winLevels(3);
    skipGuides();
    enter(MainMenuFrom::MiniGame);
    play(1);
    tapTab(MainBottomItemType::FishShop);
    hub->showBuyFishLayer(1, false);
    // Changes the tab directly, since the popup already covers the bar, just as the second finger
    // would have done it.
    hub->bottomBar()->checkReviewItem(MainBottomItemType::Play);
    play(2);
    untilShown<BuyFishLayer>()->onBackKey();
    ASSERT_TRUE(untilGone<BuyFishLayer>());
    // Other popups may come as well; what matters is that the chain was not stuck behind the
    // ware's popup.
    EXPECT_THAT(sitThrough(), testing::Contains("FishUnlockLayer"));
}

TEST_F(Chain, AStarBoughtWhileARunIsPendingIsAnnounced)
{
    beQuietPlayer();
    // Two ways to have a run pending: from the mini game he has not been on Play yet, and
    // otherwise the gold's flight is still under way.
    for (auto from : { MainMenuFrom::MiniGame, MainMenuFrom::Normal }) {
        enter(from);
        play(1);
        tapTab(MainBottomItemType::FishShop);
        if (from == MainMenuFrom::Normal) {
            gameUser()->addGoldChangeNum(10);
            hub->goldFlyChangeAction();
        }
        auto* bowl = gameUser()->getInUseFishbowlData();
        // Exactly what the current star lacks, so it is earned whatever the bowl held before.
        bowl->addLastAddExpNum(bowl->getCurStarRemainExpNum());
        hub->bowl().showBuyFishAction(1);
        EXPECT_EQ(sitThrough(), Names { "NewStarsLayer" });
        // The bar has to begin anew for the next star and must not stand full after the
        // announcement.
        EXPECT_LT(find<AquariumSprite>()->getShownPercentage(), 100);
    }
}

TEST_F(Chain, AStarWaitsForAPopupThatIsInItsWay)
{
    beQuietPlayer();
    enterAtRest();
    hub->open<QuitLayer>();
    // Not a star by itself in this test's terms; the fish bought next completes it behind the open
    // question.
    gameUser()->getInUseFishbowlData()->addLastAddExpNum(30);
    hub->bowl().showBuyFishAction(1);
    // Long enough for the fish to come in and for the star to want its popup. It must be kept
    // until he answers No.
    play(6);
    tapOn("QuitLayer/noBtn.png");
    EXPECT_EQ(sitThrough(), Names { "NewStarsLayer" });
}
