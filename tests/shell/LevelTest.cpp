/*
 * Plays single levels through GameLayer, without the hub around it, and checks score, clock,
 * collected items, the pause, ads and the popup for a stuck deal. Tests prepare the player's data
 * first, then call start() for the next level or resume() for the deal as it stands, because the
 * layer is built from that data. Expected values are read back from the deal and the user, which
 * outlive the layer. Stuck adds layouts that run out of moves after one tap.
 */
#include "data/events/CollectionData.h"
#include "tests/shell/OnLevel.h"

#include "hub/settings/RateUsLayer.h"
#include "hub/settings/SettingLayer.h"
#include "shell/level/FirstTryTipsNode.h"
#include "shell/level/NoMoreMovesLayer.h"
#include "shell/level/PauseLayer.h"
#include "shop/gold/ShopLayer.h"
#include "tests/support/Interstitials.h"

using namespace stage;

using Level = OnLevel;

TEST_F(Level, MovesEarnPointsAndKeepTheCombo)
{
    appSetting()->setQuickPlayEnable(false);
    // A pile's cards before the bar lie face down, those after it face up, the last one on top.
    // Pile 12 is the discard pile, so its two of hearts can follow the ace from pile 0.
    start("0:Kc|Ah 1:Qc|8s 2:Jc|9d 3:Tc|Ts 4:9c|5d4c3d 5:8c|6s 11:2s 12:7h2h");
    auto expect = [this](int score, int moves, int combo) {
        settle();
        EXPECT_EQ(std::tuple(deal()->getScore(), deal()->getMoves(), deal()->getSuitCombeNum()),
            std::tuple(score, moves, combo))
            << describe(deal());
    };
    // Two seconds pass without a move, and the clock still reads 0: it waits for the first one.
    play(2);
    EXPECT_EQ(deal()->getPlayTime(), 0);

    gameUser()->setUserDataChanged(false);
    tapPile(0);
    EXPECT_EQ(deal()->getScore(), 0) << "it counts when it lands";
    EXPECT_TRUE(until([this] { return showing("A20"); }));
    expect(20, 1, 2);
    EXPECT_TRUE(gameUser()->getUserDataChanged());
    tapPile(DiscardStack);
    expect(45, 2, 3);
    // Three cards are one move, and leave the combo alone.
    tapPile(4, 2);
    expect(45, 3, 3);
    // The seven of hearts goes onto the eight of spades in pile 1. That earns 10 points, 45 to 55,
    // and drops the combo from 3 to 1.
    tapPile(DiscardStack);
    expect(55, 4, 1);
    EXPECT_GT(deal()->getPlayTime(), 0);

    // Undo gives back the points of one move at a time. From 55 it goes to 45, stays there for the
    // three cards that earned nothing, then falls to 20 and 0.
    for (int score : { 45, 45, 20, 0 }) {
        tapOn("BottomLayer/undoIcon.png");
        settle();
        EXPECT_EQ(deal()->getScore(), score);
    }
}

TEST_F(Level, ItemsOnCardsCountByTheMultipleAndAreLostWithTheDeal)
{
    auto* collection = collectionData();
    collection->setCollectionStatus(CollectionStatus::Running);
    collection->setCollectionMultipleNum(3);
    layOver(deal(), "0:Kc|Ah 1:Qc|Qd");
    auto* ace = deal()->getCardForIndex(cardIndex(Hearts, Ace));
    ace->setCollectionID(Starfish);
    ace->setCardCollectionStatus(CardCollectionStatus::Carried);
    // The ace had to be marked before the layer is built. start() would deal the next level first
    // and leave no room for that.
    resume();
    tapPile(0);
    EXPECT_TRUE(until([this] { return showing("A3"); }));
    // One item on the ace times the multiple of 3 makes 3.
    EXPECT_EQ(collection->getTempTargetAddNum(), 3);

    // A replay takes back the 3 items and sets the multiple to 1, but the deal keeps the kind of
    // item it carries.
    level->replayGameAction();
    EXPECT_EQ(collection->getTempTargetAddNum(), 0);
    EXPECT_EQ(collection->getCollectionMultipleNum(), 1);
    EXPECT_EQ(deal()->getCollectionID(), Starfish);
}

TEST_F(Level, ItemsWaitForTheirDealWhileChallengesArePlayed)
{
    auto counts = [] {
        auto* collection = collectionData();
        return std::pair(collection->getTempTargetAddNum(), collection->getCollectionMultipleNum());
    };
    auto collect = [](int items, int multiple) {
        collectionData()->addTempTargetAddNum(items);
        collectionData()->setCollectionMultipleNum(multiple);
    };
    start();
    collect(20, 5);
    for (int day : { 1, 2 }) {
        Ref<GameData> challenge = GameData::create();
        challenge->createCardsForLevelConigData(gameUser()->getNewChallengeLevelConfig(2024, 2, day), false);
        ASSERT_TRUE(GameLayer::create(challenge));
        // Creating the layer is enough to switch the counts to the challenge. The second day also
        // starts from 0 and 1, although the first left 7 and 2 behind.
        EXPECT_EQ(counts(), std::pair(0, 1));
        collect(7, 2);
    }
    // The game is ended in the challenge.
    DataSource::saveDataSource();
    // The save was written while the challenge's 7 and 2 were current. The player's own 20 and 5
    // must come back once his deal is on the screen again.
    restart();
    resume();
    EXPECT_EQ(counts(), std::pair(20, 5));

    // A deal that was given up takes its items with it, so the next level starts from nothing.
    deal()->setGameStatus(GameStatus::GivenUp);
    start();
    EXPECT_EQ(counts(), std::pair(0, 1));
}

// --- The pause

TEST_F(Level, PauseStopsTheClockUntilItCloses)
{
    start();
    draw();
    backKey();
    ASSERT_TRUE(untilShown<PauseLayer>());
    int time = deal()->getPlayTime();
    play(3);
    EXPECT_EQ(deal()->getPlayTime(), time);
    backKey();
    EXPECT_TRUE(untilGone<PauseLayer>());
    // The tenth above two seconds lets the second full second be counted, so the clock gains
    // exactly 2.
    play(2.1);
    EXPECT_EQ(deal()->getPlayTime(), time + 2);
}

TEST_F(Level, PauseReplaysDealsAnewAndGoesHome)
{
    auto choose = [this](const char* button) {
        tapOn("BottomLayer/newGameIcon.png");
        ASSERT_TRUE(untilShown<PauseLayer>());
        tapOn(button);
        EXPECT_FALSE(find<PauseLayer>());
    };
    start();
    // Taken before the draw, to compare with the cards after the replay.
    std::string dealt = describe(deal());
    EXPECT_EQ(gameUser()->getPlayLevelNum(), 2);
    draw();

    choose("Pause_Replay_Btn");
    backKey();
    settle();
    EXPECT_FALSE(find<PauseLayer>()) << "no pause while the cards are dealt";
    play(2);
    EXPECT_EQ(describe(deal()), dealt);
    // Neither value is negative, so a sum of 0 means that both are 0.
    EXPECT_EQ(deal()->getMoves() + deal()->getPlayTime(), 0);
    // The number of played levels goes up with a new deal, from 2 to 3, but not with a replay or a
    // return from home.
    EXPECT_EQ(gameUser()->getPlayLevelNum(), 2);
    EXPECT_FALSE(deal()->getIsFirstTry());

    choose("Pause_NewDeal_Btn");
    settle();
    EXPECT_EQ(deal()->getLevelConfigID(), 2);
    EXPECT_EQ(gameUser()->getPlayLevelNum(), 3);
    EXPECT_TRUE(deal()->getIsFirstTry());

    draw();
    std::string left = describe(deal());
    choose("Pause_Home_Btn");
    EXPECT_EQ(wentHome, 1);
    // Going home removed the old layer. The new one is built over the same deal and must show it
    // with its one move.
    resume();
    EXPECT_EQ(describe(deal()), left);
    EXPECT_EQ(deal()->getMoves(), 1);
    EXPECT_EQ(gameUser()->getPlayLevelNum(), 3);
}

TEST_F(Level, GivingADealUpBringsAnAdFromTheSecondLevelOnAndGoingHomeNever)
{
    // Reports whether choosing this button in the pause used up the loaded interstitial.
    auto bringsAd = [this](const char* button) {
        settle();
        // An ad must be loaded beforehand, or one that is merely missing would pass for one that
        // was shown.
        EXPECT_TRUE(until(phoneHoldsInterstitial));
        backKey();
        EXPECT_TRUE(untilShown<PauseLayer>());
        tapOn(button);
        return !phoneHoldsInterstitial();
    };
    start();
    for (bool isDue : { false, true }) {
        EXPECT_EQ(bringsAd("Pause_Replay_Btn"), isDue);
        EXPECT_EQ(bringsAd("Pause_NewDeal_Btn"), isDue);
        // The win at the end of the first pass makes ads due in the second. Going home brings none
        // even after two wins.
        gameUser()->addPlaySuccessNum();
    }
    EXPECT_FALSE(bringsAd("Pause_Home_Btn"));
}

TEST_F(Level, AChallengeHasNoNewDealAndItsReplayCostsTheFirstTry)
{
    auto* day = pickDay(14);
    // resume() keeps the challenge that pickDay() put into the deal. start() would move on to the
    // next level.
    resume();
    int challenge = deal()->getLevelConfigID();
    backKey();
    ASSERT_TRUE(untilShown<PauseLayer>());
    EXPECT_FALSE(showing("Pause_NewDeal_Btn"));
    tapOn("Pause_Replay_Btn");
    settle();
    EXPECT_EQ(deal()->getLevelConfigID(), challenge);
    EXPECT_FALSE(day->getIsFirstPlay());

    // Once the day has its silver crown, the pause no longer offers a replay.
    day->setCrownType(DailyChItemCrownType::Silver);
    backKey();
    ASSERT_TRUE(untilShown<PauseLayer>());
    EXPECT_FALSE(showing("Pause_Replay_Btn"));
}

TEST_F(Level, ShellsArePromisedForAFirstTryOnly)
{
    // Waits up to a second for the tip, then plays on for four, so that an old tip is not mistaken
    // for the next one.
    auto isPromised = [this] {
        bool shown = until([this] { return find<FirstTryTipsNode>(); }, 1);
        play(4);
        return shown;
    };
    start();
    level->gotoPlayNextLevel(false, nullptr);
    EXPECT_FALSE(isPromised()) << "there are no rare fish yet";
    // Adds wins until the rare fish are unlocked, the condition for the promise.
    while (gameUser()->getRareFishUnlockRemainLevel() > 0)
        gameUser()->addPlaySuccessNum();
    level->gotoPlayNextLevel(false, nullptr);
    EXPECT_TRUE(isPromised());
    // The same level played again is no first try, so nothing is promised.
    level->replayGameAction();
    EXPECT_FALSE(isPromised());
}

TEST_F(Level, SettingsStopTheClockUntilTheNextMove)
{
    start();
    draw();
    tapOn("CommonResources/setting.png");
    ASSERT_TRUE(untilShown<SettingLayer>());
    int time = deal()->getPlayTime();
    backKey();
    play(3);
    // The back key closes the settings and brings up no alert in their place.
    EXPECT_FALSE(find<QVAlertLayer>());
    EXPECT_EQ(deal()->getPlayTime(), time);
    // The clock has stood still for three seconds after the settings closed. This draw is what
    // starts it again.
    draw();
    play(1);
    EXPECT_GT(deal()->getPlayTime(), time);
}

TEST_F(Level, TheTwentiethAsksForARating)
{
    while (gameUser()->getPlaySuccessNum() < 20)
        gameUser()->addPlaySuccessNum();
    start();
    ASSERT_TRUE(untilShown<RateUsLayer>());
    backKey();
    EXPECT_TRUE(untilGone<RateUsLayer>());
}

// --- No more moves

class Stuck : public OnLevel {
protected:
    // The one move that is left uncovers nothing of use. The ace of spades lies buried.
    void getStuck(int sticksUsed, const char* piles = "0:As2s|9h 1:4c|4d 2:Jc|Ah")
    {
        // Sets how many sticks the player has used before. After 2 the next one is still free,
        // after 3 it costs gold or a video.
        for (int i = 0; i < sticksUsed; ++i)
            guideMark()->addMagicStickCount();
        start(piles);
        // Sends the ace of hearts away and turns up the jack of clubs, which fits nowhere. That
        // brings the popup.
        tapPile(2);
        ASSERT_TRUE(untilShown<NoMoreMovesLayer>());
    }
    // Checks that the stick worked: the popup is gone, the table is unlocked again, and the ace of
    // spades has reached a suit pile.
    void expectGoingAgain()
    {
        EXPECT_TRUE(untilGone<NoMoreMovesLayer>());
        settle();
        EXPECT_TRUE(deal()->getDidUseMagicStick());
        EXPECT_TRUE(isSuitStack(deal()->getCardForIndex(cardIndex(Spades, Ace))->getCardStackIndex()));
    }
    static int gold() { return gameUser()->getGoldCoinsNum(); }
    // The difference may be negative: from 1500 to 999 it adds -501.
    static void leaveGold(int amount) { gameUser()->addGoldCoinsNum(amount - gold()); }
};

TEST_F(Stuck, TheThirdStickIsStillFree)
{
    getStuck(2);
    tapOn("FreeMagic_Btn");
    expectGoingAgain();
    EXPECT_EQ(guideMark()->getMagicStickCount(), 3);
    EXPECT_EQ(gold(), 1500);
}

TEST_F(Stuck, GoldBuysAStick)
{
    leaveGold(999);
    getStuck(3);
    EXPECT_FALSE(showing("NoMoreMove_Replay_Btn"));
    // Topped up while the popup is open, so the price must be checked at the tap and not when the
    // popup appeared. The stick costs 1000 and leaves 0.
    leaveGold(1000);
    tapOn("NoMovesLayer/blueBtn.png");
    play(0.5);
    EXPECT_FALSE(until([this] { return showing("A20"); }, 2)) << "its card earns nothing";
    expectGoingAgain();
    EXPECT_EQ(gold(), 0);
}

TEST_F(Stuck, AStickAndItsUndoAreChangesToSave)
{
    getStuck(0);
    // The stick comes first, because the second pass undoes it. The flag is cleared before each
    // tap, so that each must set it by itself.
    for (const char* button : { "FreeMagic_Btn", "BottomLayer/undoIcon.png" }) {
        gameUser()->setUserDataChanged(false);
        tapOn(button);
        EXPECT_TRUE(gameUser()->getUserDataChanged()) << button;
        settle();
    }
}

TEST_F(Stuck, TooLittleGoldBuysNothing)
{
    leaveGold(999);
    getStuck(3);
    tapOn("NoMovesLayer/blueBtn.png");
    ASSERT_TRUE(untilShown<ShopLayer>());
    backKey();
    EXPECT_TRUE(untilGone<ShopLayer>());
    // The popup has waited beneath the shop, so the player can still choose another way out.
    EXPECT_TRUE(find<NoMoreMovesLayer>());
    EXPECT_EQ(gold(), 999);
    EXPECT_FALSE(deal()->getDidUseMagicStick());
}

TEST_F(Stuck, AVideoBuysAStickOnlyWhenWatchedAndNoGoldIsTakenMeanwhile)
{
    video(Video::ClosedEarly);
    getStuck(3);
    tapOn("FreeMagic_Btn");
    play(2);
    EXPECT_FALSE(deal()->getDidUseMagicStick());

    video(Video::Watched);
    tapOn("FreeMagic_Btn");
    // The video is under way now. The tap on the gold button and the back key that follow must
    // both come to nothing, which the untouched 1500 shows.
    play(0.3);
    tapOn("NoMovesLayer/blueBtn.png");
    backKey();
    expectGoingAgain();
    EXPECT_EQ(gold(), 1500);
    // From the save that the video brought.
    restart();
    EXPECT_TRUE(deal()->getDidUseMagicStick());
}

TEST_F(Stuck, WithoutAVideoItsButtonWaits)
{
    video(Video::Missing);
    getStuck(3);
    tapOn("FreeMagic_Btn");
    // With no video to show, the button changes to a waiting state. The back key must still close
    // the popup and leave the table unlocked.
    EXPECT_TRUE(showing("Loading_Btn"));
    backKey();
    EXPECT_TRUE(untilGone<NoMoreMovesLayer>());
    EXPECT_FALSE(table()->getIsLock());
}

TEST_F(Stuck, NothingIsTakenForAStickThatCannotHelp)
{
    // The five of spades takes the place of the buried ace and two, so there is no card that a
    // stick could bring into play.
    getStuck(3, "0:5s|9h 1:4c|4d 2:Jc|Ah");
    ASSERT_FALSE(deal()->findMagicStickMove());
    EXPECT_TRUE(showing("NoMoreMove_NoCard_Des"));
    video(Video::Watched);
    tapOn("FreeMagic_Btn");
    tapOn("1000");
    play(2);
    EXPECT_TRUE(find<NoMoreMovesLayer>());
    EXPECT_EQ(gold(), 1500);

    // Nor would one that was granted after all leave the table locked.
    auto* popup = find<NoMoreMovesLayer>();
    // Calls the popup's delegate directly, as if the stick had been granted. settle() fails if the
    // table stays locked afterwards.
    popup->getDelegate()->alertLayerDelegateDidPressMenuItem(popup, NoMoreMovesLayer::MagicStick);
    settle();
}

TEST_F(Stuck, TheClownCriesOnceBeforeThePlayerGivesUp)
{
    getStuck(0);
    tapOn("NoMovesLayer/giveUp_En.png");
    // A second tap straight after the first must not count as the confirmation. Only the one after
    // the pause below gives the deal up.
    tapOn("NoMovesLayer/giveUp_En.png");
    play(0.5);
    EXPECT_TRUE(showing("NoMoreMove_AreYou_Des"));
    EXPECT_EQ(wentHome, 0);
    tapOn("NoMovesLayer/giveUp_En.png");
    EXPECT_EQ(wentHome, 1);
    EXPECT_EQ(deal()->getGameStatus(), GameStatus::GivenUp);
}

TEST_F(Stuck, OrReplaysAndLosesHisItems)
{
    auto* collection = collectionData();
    collection->setCollectionStatus(CollectionStatus::Running);
    // With the full target collected there is a reward to lose, so the first tap on replay brings
    // a warning and the second one replays.
    collection->addTempTargetAddNum(collection->getTargetNum());
    getStuck(0);
    tapOn("NoMoreMove_Replay_Btn");
    play(0.5);
    EXPECT_TRUE(showing("NoMoreMove_LoseReward_Des"));
    tapOn("NoMoreMove_Replay_Btn");
    settle();
    EXPECT_FALSE(find<NoMoreMovesLayer>());
    // 24 is the stock of a fresh deal, 52 cards less the 28 in the seven piles. The replay thus
    // brings back the level's own cards, not the piles laid over them.
    EXPECT_EQ(deal()->getDeckStackRemainNum(), 24);
    EXPECT_EQ(deal()->getLevelConfigID(), 1);
}
