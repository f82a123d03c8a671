/*
 * Runs the whole game from its root layer and checks how hub, level and mini game replace one
 * another behind the curtain, and what survives a restart or a stay in the background. Most tests
 * begin with launchAtRest(), which gives the player something in his bowl and waits until the hub
 * takes touches. They then call the root's delegate methods or tap the screen. Timed steps look at
 * the scene before, during and after a transition, and restart() shows what was really saved.
 */
#include "cards/GameData.h"
#include "data/AppInfo.h"
#include "data/AppSetting.h"
#include "data/ArchiveKeys.h"
#include "data/NotificationNames.h"
#include "data/aquarium/FeedFishData.h"
#include "data/events/PenguinData.h"
#include "hub/bottom/FeedFishItemSprite.h"
#include "shell/level/GameLayer.h"
#include "shell/root/GameBGLayer.h"
#include "shell/root/GamePauseLayer.h"
#include "shell/root/TransitionsLayer.h"
#include "stage/base/Notifications.h"
#include "stage/files/Files.h"
#include "tests/support/Deals.h"
#include "tests/support/Game.h"

using namespace stage;

namespace {

class Root : public Game {
protected:
    GameBGLayer* root() const { return find<GameBGLayer>(); }
    // A player with one fish and one decoration, at a hub that has nothing more to tell him.
    void launchAtRest()
    {
        // The bowl is filled before the launch, so that the hub finds these things when it is
        // built.
        gameUser()->addNewFishToFishbowl(1);
        gameUser()->addNewDecorationToFishbowl(1)->setDecorationPos({ 240, 260 });
        gameUser()->getInUseFishbowlData()->addTotalExpNum();
        launch();
        ASSERT_TRUE(until([this] { return gameUser()->getFishTouchEnable() && !find<MainMenuLayer>()->getDidLock(); }));
    }
};

}

TEST_F(Root, LeadsFromTheHubToALevelAndBackBehindTheCurtain)
{
    launchAtRest();
    EXPECT_FALSE(appInfo()->getIsNewUser());
    root()->MainMenuLayerDelegate_PlayGame();
    // The hub and what swims or stands in it must go as soon as play is asked for, not when the
    // curtain has closed.
    EXPECT_FALSE(find<MainMenuLayer>() || find<DecorationSprite>() || gameUser()->getFishTouchEnable());
    play(1.15);
    // For a moment the curtain hides an empty root: the old screen is gone and the level is not
    // there yet. A tenth of a second later it is.
    EXPECT_TRUE(find<TransitionsLayer>() && !root()->foreground());
    play(0.1);
    ASSERT_TRUE(find<GameLayer>());
    EXPECT_EQ(root()->getCurGameSceneType(), GameSceneType::Level);
    play(0.5);
    EXPECT_FALSE(find<TransitionsLayer>());

    // Asked twice, it still brings one hub.
    root()->gameLayerDelegate_GoHome();
    root()->gameLayerDelegate_GoHome();
    play(0.1);
    // The reference keeps this hub alive, so a second one could not take its address and pass for
    // it in the comparison below.
    Ref<MainMenuLayer> hub = find<MainMenuLayer>();
    play(2);
    EXPECT_EQ(findAll<MainMenuLayer>(), std::vector { hub.get() });
    EXPECT_FALSE(find<GameLayer>());
    EXPECT_EQ(findAll<DecorationSprite>().size(), 1u);
}

TEST_F(Root, AMiniGameStaysUntilTheCurtainHidesIt)
{
    launchAtRest();
    root()->MainMenuLayerDelegate_PlayMiniGame();
    ASSERT_TRUE(untilGone<TransitionsLayer>() && find<MiniGameLayer>());
    root()->miniGameLayerDelegate_BackHome();
    // The mini game is still there after 0.65 seconds and gone after 0.8. The hub follows within
    // another half second.
    play(0.65);
    EXPECT_TRUE(find<MiniGameLayer>());
    play(0.15);
    EXPECT_FALSE(root()->foreground());
    ASSERT_TRUE(untilShown<MainMenuLayer>(0.5));
    EXPECT_EQ(find<MainMenuLayer>()->getMainMenuFrom(), MainMenuFrom::MiniGame);
    EXPECT_EQ(findAll<DecorationSprite>().size(), 1u);
}

TEST_F(Root, AFishThatMovesFromTheStoreIntoTheBowlIsSavedInOnePlace)
{
    launchAtRest();
    gameUser()->addSaveFishNum(EventsFish, 1);
    find<MainMenuLayer>()->bowl().showStoredEventsFishAction(EventsFish);
    // The restart reads the save. Two fish in the bowl and none in the store mean that both halves
    // of the move were written; with one half alone the fish would be lost or doubled.
    restart();
    EXPECT_EQ(gameUser()->getInUseFishbowlData()->getAllFishCounts(), 2);
    EXPECT_EQ(gameUser()->getFishDataInAllFishForID(EventsFish)->getSavedNum(), 0);
}

TEST_F(Root, WhoseBowlIsNoLongerInTheTablesLivesInTheFirst)
{
    // An id beyond the tables, as a save might hold it. The launch must replace it with bowl 1.
    gameUser()->setFishbowlID(MapEventsBowl + 99);
    launch();
    EXPECT_EQ(gameUser()->getFishbowlID(), 1);
}

TEST_F(Root, ADealInPlayOutlivesARestartAndADaysChallenge)
{
    auto* deal = GameBGLayer::dealToPlay();
    deal->setGameStatus(GameStatus::Playing);
    deal->addMoves(7);
    launchAtRest();
    root()->MainMenuLayerDelegate_PlayGameForGameData(2024, 3, 1);
    ASSERT_TRUE(untilShown<GameLayer>());
    play(5);
    // The challenge is on the screen, but the user's own deal still has its 7 moves, so the two
    // are kept apart.
    EXPECT_EQ(gameUser()->getGameData()->getMoves(), 7);

    // A deal that was won is not resumed. After the restart a fresh one with 0 moves has taken its
    // place.
    gameUser()->getGameData()->setGameStatus(GameStatus::Won);
    DataSource::saveDataSource();
    restart();
    EXPECT_EQ(gameUser()->getGameData()->getMoves(), 0);
}

// A phone makes the game anew in the old process, too.
TEST_F(Root, ADealThatWasFinishingByItselfIsPlayedOn)
{
    auto* deal = GameBGLayer::dealToPlay();
    // Draws first, so that the cards differ from a fresh deal and the comparison can tell the two
    // apart.
    drawCards(deal);
    auto cards = describe(deal);
    deal->setGameStatus(GameStatus::Finishing);
    EXPECT_EQ(describe(GameBGLayer::dealToPlay()), cards);
    EXPECT_EQ(deal->getGameStatus(), GameStatus::Playing);
}

TEST_F(Root, ALevelThatCannotBeDealtLeadsBackToTheHub)
{
    launchAtRest();
    auto& files = Files::shared();
    auto folders = files.searchFolders();
    // The writable folder goes to the front of the search, so that the damaged file is found
    // before the good one.
    folders.insert(folders.begin(), files.writableFolder());
    files.setSearchFolders(folders);
    files.createFolder(files.writableFolder() + "EncryptConfig");
    files.write(files.writableFolder() + archives::DailyLevels.file, "damaged");

    root()->MainMenuLayerDelegate_PlayGameForGameData(2024, 3, 1);
    ASSERT_TRUE(untilGone<TransitionsLayer>());
    // The failed level must bring back the whole hub, decorations included, and not just lift the
    // curtain from an empty root.
    EXPECT_TRUE(find<MainMenuLayer>() && find<DecorationSprite>());
}

TEST_F(Root, OnlyTheFirstStartOfADayBeginsItAnew)
{
    auto videos = [] { return penguinData()->getVideosCount(); };
    // Feeds once, saves, and returns the wait until the next feeding: 60 for the first of a day,
    // 600 for the second.
    auto waitAfterFeeding = [] {
        auto* feeding = feedFishData();
        feeding->canStartFeedingFish();
        feeding->feedingFishEnd();
        DataSource::saveDataSource();
        return feeding->getDelayCoolTime();
    };
    penguinData()->setVideosCount(2);
    EXPECT_EQ(waitAfterFeeding(), 60);
    restart();
    EXPECT_EQ(videos(), 2);
    EXPECT_EQ(waitAfterFeeding(), 600);
    // A full 24 hours lead to another date whatever the hour of the test. The restart after that
    // clears the videos and brings the short wait back.
    pass(24 * 60 * 60);
    restart();
    EXPECT_EQ(videos(), 0);
    EXPECT_EQ(waitAfterFeeding(), 60);
}

TEST_F(Root, ATouchedFishPaysNowAndThen)
{
    launchAtRest();
    // Counts gold that is still on its way together with gold already paid, so the sum holds at
    // whatever moment it is taken.
    auto wealth = [] { return gameUser()->getGoldCoinsNum() + gameUser()->getGoldChangeNum(); };
    int before = wealth();
    auto* fish = find<FishSprite>();
    // The fish must stand still, or it would swim out of the reach of the taps.
    fish->stopAllActions();
    fish->setPosition({ 240, 520 });
    // Thirty touches over 18 seconds bring exactly one bonus. The pause after the loop lets the
    // pending gold arrive, so that nothing remains in the change.
    for (int touch = 0; touch < 30; ++touch) {
        tapOn(fish);
        play(0.6);
    }
    play(3);
    EXPECT_EQ(wealth(), before + gameUser()->getTouchFishGoldBonus(fish->getPrice()));
    EXPECT_EQ(gameUser()->getGoldChangeNum(), 0);
}

TEST_F(Root, FedFishComeAndPay)
{
    gameUser()->addPlaySuccessNum();
    launchAtRest();
    int before = gameUser()->getGoldCoinsNum();
    play(1);
    tapOn<FeedFishItemSprite>();
    // The fish must notice the food within a second. The gold follows in the four seconds after
    // that.
    EXPECT_TRUE(until([this] { return find<FishSprite>()->getIsFeeding(); }, 1));
    play(4);
    EXPECT_GT(gameUser()->getGoldCoinsNum(), before);
}

TEST_F(Root, ATouchOfTheWaterPutsTheToolbarAwayUnlessTheHubIsLocked)
{
    launchAtRest();
    tapOn<DecorationSprite>();
    play(0.5);
    // Locked comes first: the toolbar has to survive that touch to be there for the second one,
    // which puts it away.
    for (bool locked : { true, false }) {
        find<MainMenuLayer>()->setDidLock(locked);
        tap({ 240, 690 });
        play(0.5);
        EXPECT_EQ(find<DecorationOPNode>() != nullptr, locked);
    }
}

TEST_F(Root, AnEditedDecorationIsThereAgainAfterTheGameWasLeft)
{
    launchAtRest();
    auto* sprite = find<DecorationSprite>();
    drag(middleOf(sprite), middleOf(sprite) + Point { -60, 40 });
    Point place = sprite->getPosition();
    // The decoration stood at 240, 260, so a drag by -60, 40 takes it to x 180.
    EXPECT_NEAR(place.x, 180, 0.1f);
    tapOn(sprite);
    play(0.5);
    tapOn("MainMenu/selectedSub.png");
    tapOn("MainMenu/selectedFlip.png");
    // Leaving is the only thing between the edits and the restart, so it must bring them into the
    // save.
    leaveFor(5);
    restart();
    // The restart has made the hub anew, so the sprite is looked up again and the old pointer
    // dropped.
    sprite = find<DecorationSprite>();
    EXPECT_EQ(sprite->getPosition(), place);
    EXPECT_EQ(sprite->getScaleLevelNum(), 4);
    EXPECT_TRUE(sprite->getDecorationSpriteFlipX());
}

TEST_F(Root, AnotherBowlBringsItsOwnPictureFishAndDecorations)
{
    launchAtRest();
    gameUser()->setFishbowlID(2);
    gameUser()->addNewFishToFishbowl(5);
    post(kGameBgDidChanged);
    auto* fish = find<FishSprite>();
    // The first post swapped the bowl. A second one for the same bowl must keep the fish that is
    // there, neither doubling nor replacing it.
    post(kGameBgDidChanged);
    EXPECT_EQ(findAll<FishSprite>(), std::vector { fish });
    EXPECT_EQ(fish->getFishID(), 5);
    EXPECT_FALSE(find<DecorationSprite>());
    EXPECT_TRUE(showing(GameBgFitSprite::getGameBgFileName(2)));

    root()->MainMenuLayerDelegate_FeedFish({ 240, 400 });
    // Food given straight after the swap is ignored by the fish. A quarter of a second later it
    // comes.
    EXPECT_FALSE(fish->getIsFeeding());
    play(0.25);
    root()->MainMenuLayerDelegate_FeedFish({ 240, 400 });
    EXPECT_TRUE(fish->getIsFeeding());
}

TEST_F(Root, GreetsThePlayerWhoComesBackUnlessHeHasPaidOrJustSeenAnAd)
{
    appSetting()->setIsReturnGameAdsEnable(true);
    launchAtRest();
    leaveFor(5);
    // Leaving again while the greeting is still up must not stack a second one on it.
    leaveFor(5);
    EXPECT_EQ(findAll<GamePauseLayer>().size(), 1u);
    play(1);
    tapOn("GamePauseLayer/gamePause.png");
    play(2);
    EXPECT_FALSE(find<GamePauseLayer>() || gameUser()->getDidShowGamePause());

    // The greeting was closed only just before, so this return brings none. The next is silent
    // because ads were removed, and the last, with ads back, greets again.
    leaveFor(200);
    EXPECT_FALSE(find<GamePauseLayer>());
    appInfo()->setDidRemoveAd(true);
    leaveFor(200);
    EXPECT_FALSE(find<GamePauseLayer>());
    appInfo()->setDidRemoveAd(false);
    leaveFor(1);
    EXPECT_TRUE(find<GamePauseLayer>());

    // The system has thrown the activity away, and launches the game again in the old process.
    EXPECT_TRUE(application.launch());
    EXPECT_TRUE(untilGone<GamePauseLayer>());
    EXPECT_FALSE(gameUser()->getDidShowGamePause()) << "the hub's back key waits for it";
}
