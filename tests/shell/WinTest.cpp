/*
 * Wins levels, by touches, from a nearly finished layout or by calling payWonLevel directly, and
 * checks the payment, the records and the way through the celebration and results back home. Won
 * gold first waits in getGoldChangeNum, where the results can double it, and joins the purse
 * later, so most checks look at that number or at the sum of both. A restart in a test shows what
 * had been saved by then.
 */
#include "data/events/CollectionData.h"
#include "data/events/MapEventsData.h"
#include "data/events/OceanPassData.h"
#include "data/events/PenguinData.h"
#include "data/events/SeaMonsterData.h"
#include "tests/shell/OnLevel.h"

#include "ads/QVVideoAdCallback.h"
#include "data/AppInfo.h"
#include "hub/MainMenuLayer.h"
#include "shell/level/GameOverLayer.h"
#include "shell/level/LevelRules.h"
#include "shell/level/ShellBonusLayer.h"
#include "shell/root/GameBGLayer.h"
#include "stage/base/Notifications.h"
#include "tests/support/Interstitials.h"
#include "tests/support/Winning.h"

using namespace stage;

class Win : public OnLevel {
protected:
    // One tap on the queen; the four kings follow by themselves.
    static void layTheEnd()
    {
        // Clubs, hearts and spades lie finished up to the queen on stacks 7 to 9, diamonds up to
        // the jack on stack 10. That makes 47 cards, and the five here complete the deck. The
        // queen of diamonds covers the king of clubs and is the one card to tap.
        std::string piles = "0:KcQd 1:Kh 2:Ks 12:Kd";
        for (auto [stack, suit] : { std::pair("7", 'c'), { "8", 'h' }, { "9", 's' }, { "10", 'd' } }) {
            piles += std::string(" ") + stack + ":";
            for (char number : std::string_view(suit == 'd' ? "A23456789TJ" : "A23456789TJQ"))
                piles += { number, suit };
        }
        deal()->gotoPlayNextLevel();
        layOver(deal(), piles);
    }
    void winQuickly()
    {
        layTheEnd();
        appSetting()->setQuickPlayEnable(false);
        resume();
        appSetting()->setQuickPlayEnable(true);
        tapPile(0);
        // Returns while the celebration can still be skipped; callers decide whether to tap.
        ASSERT_TRUE(until([this] { return table()->getDidShowTapSkip(); }));
    }
    void reachTheGold()
    {
        winQuickly();
        tap({ 240, 400 });
        ASSERT_TRUE(untilShown<GameOverLayer>());
        // Kept before anything is doubled, as the measure for the checks that follow.
        paid = gameUser()->getGoldChangeNum();
    }
    void expectHomeWith(int gold)
    {
        EXPECT_TRUE(until([this] { return wentHome; }));
        // Two taps or a late callback must not lead home twice.
        EXPECT_EQ(wentHome, 1);
        EXPECT_EQ(gameUser()->getGoldChangeNum(), gold);
    }

    int paid = 0;
};

namespace {

struct Earnings {
    int level, gold, shells, crystals, bombs, cakes, dice, items;

    // Adds the waiting gold to the purse, so that moving it from one to the other does not look
    // like earning.
    static Earnings now()
    {
        auto* user = gameUser();
        return { user->getPlayGameCount(), user->getGoldCoinsNum() + user->getGoldChangeNum(), user->getShellCoinsNum(),
            user->getCrystalNum(), seaMonsterData()->getBombNum(), oceanPassData()->getTargetAddNum(),
            penguinData()->getTempDiceAddNum(), collectionData()->getTargetAddNum() };
    }
    // Keeps the order of the fields. Tests compare the whole array, so a reward that should not
    // have come fails them as well.
    std::array<int, 8> since(const Earnings& was) const
    {
        return { level - was.level, gold - was.gold, shells - was.shells, crystals - was.crystals, bombs - was.bombs,
            cakes - was.cakes, dice - was.dice, items - was.items };
    }
};

// A player for whom everything runs.
void joinAllEvents()
{
    auto* user = gameUser();
    collectionData()->setCollectionStatus(CollectionStatus::Running);
    oceanPassData()->setOceanPassStatus(OceanPassStatus::Running);
    penguinData()->setPenguinStatus(PenguinStatus::Running);
    // A failed ASSERT leaves just this helper; the calling test goes on with map events not
    // running.
    ASSERT_TRUE(user->checkSeaMonsterAvaiable());
    ASSERT_TRUE(user->checkMapEventsAvaiable());
    mapEventsData()->setMapEventsStatus(MapEventsStatus::Running);
}

}

TEST_F(Win, ALevelWonByTouchesIsPaidOnceAlsoWhenTheGameEndsInTheCelebration)
{
    playAs("month");
    joinAllEvents();
    auto before = Earnings::now();
    start();
    ASSERT_TRUE(winByTouches(table(), [this] { frame(); }));
    auto* user = gameUser();
    // With a move bonus of 120 and star level 2 this is 150 + 120 + 10 = 280.
    int forMoves = user->getGoldBonusMovesNum(), gold = 150 + forMoves + 5 * user->getAquariumStarLevel();
    // About a fiftieth of the score, within a tenth of that and one more: a score of 7500 allows
    // 150, give or take 16.
    EXPECT_NEAR(forMoves, deal()->getScore() / 50, deal()->getScore() / 500 + 1);
    int items = 0;
    // Cards are numbered from 1. Each collected one should pay one item.
    for (int card = 1; card <= 52; ++card)
        items += deal()->getCardForIndex(card)->getCardCollectionStatus() == CardCollectionStatus::Collected;
    EXPECT_GT(items, 0);

    // Stops in the middle of the celebration, so the payment must have been saved before the
    // results appear.
    play(0.5);
    restart();
    EXPECT_EQ(Earnings::now().since(before), (std::array { 1, gold, 2, 5, 15, 2, 1, items }));
    EXPECT_FALSE(deal()->getGameStatus() == GameStatus::Playing) << "it would be won and paid again";
}

TEST_F(Win, NothingOfALevelIsSavedBeforeAllOfItIsPaid)
{
    // This win begins the first battle with the Sea Monster.
    gameUser()->setPlayGameCount(SeaMonsterData::FirstGame - 1);
    // Makes the saved state equal to the one that is measured next.
    DataSource::saveDataSource();
    auto before = Earnings::now();
    payWonLevel(deal());
    EXPECT_EQ(seaMonsterData()->getSeaMonsterStatus(), SeaMonsterStatus::Fighting);
    // The battle has begun in memory, but beginning it must not write a half-paid level. After the
    // restart, all eight differences are zero.
    restart();
    EXPECT_EQ(Earnings::now().since(before), (std::array<int, 8> {}));
}

TEST_F(Win, TheLastCardsCountBeforeTheBonusAndTheRecords)
{
    winQuickly();
    // Four from the table, one from the discard pile, and 25000 - 292 * 5 + 1.24 * 25 - 0.0018 * 125.
    constexpr int Score = 4 * 20 + 25 + 23570;
    EXPECT_EQ(deal()->getMoves(), 5);
    // The bonus for five moves is 23570.775, cut to 23570. With 105 for the cards the score is
    // 23675.
    EXPECT_EQ(deal()->getScore(), Score);
    // Cards that land later in the celebration must not add to the score again.
    play(1);
    EXPECT_EQ(deal()->getScore(), Score);
    restart();
    EXPECT_EQ(gameUser()->getHighScore(), Score);
    EXPECT_EQ(gameUser()->getHighMoves(), 5);
}

TEST_F(Win, DrawingThreePaysMoreAndAReplayNoShells)
{
    playAs("month");
    joinAllEvents();
    gameUser()->setIs3CardsEnable(true);
    for (bool isFirstTry : { true, false }) {
        auto before = Earnings::now();
        // The argument is true for a replay, which is otherwise paid the same but gets no shells.
        deal()->resetAllPlayData(!isFirstTry);
        deal()->setCurLevelType(LevelType::DrawThree);
        payWonLevel(deal());
        int gold = 250 + gameUser()->getGoldBonusMovesNum() + gameUser()->getGoldBonusForStarNum();
        EXPECT_EQ(Earnings::now().since(before), (std::array { 1, gold, isFirstTry ? 3 : 0, 6, 22, 3, 2, 0 }));
    }
}

TEST_F(Win, OnlyBetterResultsAreKept)
{
    // Each record comes from a different win: the time from the second, the moves from the third.
    // The last is worse in both and must change nothing.
    for (auto [time, moves] : { std::pair(200, 100), { 150, 120 }, { 300, 90 }, { 400, 130 } }) {
        deal()->resetAllPlayData(false);
        deal()->addPlayTime(float(time));
        deal()->addMoves(moves);
        payWonLevel(deal());
    }
    EXPECT_EQ(gameUser()->getHighTimes(), 150);
    EXPECT_EQ(gameUser()->getHighMoves(), 90);
    // From the 90 moves: 25000 - 292 * 90 + 1.24 * 8100 - 0.0018 * 729000 = 7451.8, cut down. The
    // other wins have more moves and score less.
    EXPECT_EQ(gameUser()->getHighScore(), 7451);
}

TEST_F(Win, AChallengeWinsItsCrown)
{
    using enum DailyChItemCrownType;
    struct {
        bool isFirstPlay;
        // A first play wins gold at once; a later one wins silver, or gold if silver is already
        // held.
        DailyChItemCrownType held, won;
    } cases[] { { true, None, Gold }, { false, None, Silver }, { false, Silver, Gold } };
    int date = 0;
    for (auto [isFirstPlay, held, won] : cases) {
        auto* day = pickDay(++date);
        day->setIsFirstPlay(isFirstPlay);
        day->setCrownType(held);
        payWonLevel(deal());
        EXPECT_EQ(day->getNewCrownType(), won) << date;
        EXPECT_TRUE(takeNewsOfCrown(deal()));
        // Taking the news uses it up, so the same crown is not announced twice.
        EXPECT_FALSE(takeNewsOfCrown(deal()));
    }
}

TEST_F(Win, TheFifteenthLevelShowsItsShellsFirstAndTheBackKeySkipsNothing)
{
    // Fourteen wins make the next one the fifteenth.
    while (gameUser()->getPlaySuccessNum() < 14)
        gameUser()->addPlaySuccessNum();
    winQuickly();
    ASSERT_TRUE(untilShown<ShellBonusLayer>(20));
    EXPECT_TRUE(showing("x2"));
    backKey();
    // The results follow the shells by themselves, the back key having done nothing.
    ASSERT_TRUE(untilShown<GameOverLayer>());
    backKey();
    play(1);
    EXPECT_FALSE(find<ShellBonusLayer>());
    EXPECT_EQ(gameUser()->getShellCoinsNum(), 52);
    paid = gameUser()->getGoldChangeNum();
    tapOn("OK");
    expectHomeWith(paid);
    // Going home without doubling keeps the free one for later.
    EXPECT_FALSE(guideMark()->getDidGameOverDouble());
}

TEST_F(Win, NoQuestionComesBetweenAResumedDealAndItsResults)
{
    while (gameUser()->getPlaySuccessNum() < 20)
        gameUser()->addPlaySuccessNum();
    guideMark()->setDidGuideHowToPlay(true);
    layTheEnd();
    scene->addChild(GameLayer::create(deal()));
    // No card is tapped here: the resumed deal has to play itself to the results.
    EXPECT_TRUE(untilShown<GameOverLayer>(25));
}

TEST_F(Win, AnAdComesBeforeTheResultsUntilAdsAreBoughtOff)
{
    for (int win : { 1, 2, 3 }) {
        SCOPED_TRACE(win);
        winQuickly();
        // Without a loaded ad the level would end without one, and the check below would prove
        // nothing.
        ASSERT_TRUE(until(phoneHoldsInterstitial));
        appInfo()->setDidRemoveAd(win == 3);
        // The second celebration runs to its end.
        if (win != 2)
            tap({ 240, 400 });
        ASSERT_TRUE(until([this] { return find<GameOverLayer>(); }, 20));
        // A shown ad is used up, so the phone still holds one only in the third win, after ads
        // were bought off.
        EXPECT_EQ(phoneHoldsInterstitial(), win == 3);
        ASSERT_TRUE(untilShown<GameOverLayer>());
        tapOn("OK");
        ASSERT_EQ(wentHome, win);
    }
}

TEST_F(Win, TheFirstDoublingIsFree)
{
    // With no video to be had, the doubling can only be the free one.
    video(Video::Missing);
    reachTheGold();
    EXPECT_TRUE(showing(std::to_string(paid)));
    EXPECT_FALSE(showing("GameOverLayer/ad.png"));
    tapOn("GameOverLayer/rewards_En.png");
    // The second tap must not double again: the gold ends at 2 * paid, not 4 * paid.
    tapOn("GameOverLayer/rewards_En.png");
    tapOn("OK");
    play(0.5);
    EXPECT_TRUE(showing(std::to_string(2 * paid)));
    expectHomeWith(2 * paid);
    EXPECT_TRUE(guideMark()->getDidGameOverDouble());
}

TEST_F(Win, LaterOnesTakeAWatchedVideo)
{
    guideMark()->setDidGameOverDouble(true);
    video(Video::Missing);
    reachTheGold();
    tapOn("GameOverLayer/videoBg.png");
    EXPECT_TRUE(showing("Loading_Btn"));

    video(Video::ClosedEarly);
    // Ends the wait for a video and gives the button back.
    post(quorvane::kNotificationVideoAdsDidCache);
    EXPECT_FALSE(showing("Loading_Btn"));
    tapOn("GameOverLayer/videoBg.png");
    play(2);
    // A video closed early pays nothing and leaves the button usable for another try.
    EXPECT_EQ(gameUser()->getGoldChangeNum(), paid);

    video(Video::Watched);
    tapOn("GameOverLayer/videoBg.png");
    play(0.3);
    // Going home soon after the video must not lose the doubled gold.
    tapOn("OK");
    expectHomeWith(2 * paid);
}

TEST_F(Win, FromTheHubAndBackWithTheGold)
{
    gameUser()->setDidSaveFish(true);
    guideMark()->setDidGuideHowToPlay(true);
    launch();
    play(2);
    find<GameBGLayer>()->MainMenuLayerDelegate_PlayGame();
    ASSERT_TRUE(untilShown<GameLayer>());
    play(1);
    ASSERT_TRUE(winByTouches(find<CardLayer>(), [this] { frame(); }));
    // Read before the results open, while it is not yet doubled.
    int gold = gameUser()->getGoldChangeNum();
    ASSERT_TRUE(untilShown<GameOverLayer>(20));
    tapOn("GameOverLayer/videoBg.png");
    ASSERT_TRUE(untilShown<MainMenuLayer>());
    EXPECT_FALSE(find<GameLayer>());
    play(5);
    // The purse began with 1500; the doubled gold has moved into it and nothing is left waiting.
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), 1500 + 2 * gold);
    EXPECT_EQ(gameUser()->getGoldChangeNum(), 0);
}
