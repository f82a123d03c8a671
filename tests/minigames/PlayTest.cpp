/*
 * Plays both kinds of mini game, the line and the towers, by touch from the first move to the
 * result. A test stores progress, starts a level, makes moves by hint or by the number on a fish,
 * and waits on the board's lock, which opens when a turn is over. The fixture counts the ways home
 * as the screen's delegate, and a second fixture also watches whether an interstitial was used up.
 * Times are counted in frames, not read from a clock.
 */
#include "data/AppInfo.h"
#include "data/AppSetting.h"
#include "data/NotificationNames.h"
#include "minigames/MiniFailedLayer.h"
#include "minigames/MiniGameLayer.h"
#include "minigames/MiniSuccessLayer.h"
#include "minigames/line/LineEatFishLayer.h"
#include "minigames/line/LineFingerSprite.h"
#include "minigames/line/LineFishSprite.h"
#include "minigames/towers/EatFishLayer.h"
#include "stage/loop/View.h"
#include "tests/minigames/MiniGames.h"
#include "tests/support/Interstitials.h"

using namespace quorvane;
using namespace stage;

namespace {

constexpr char Close[] = "MiniCommon/close.png", Retry[] = "MiniCommon/retry.png";

class Play : public MiniGames, public MiniGameLayerDelegate {
protected:
    void miniGameLayerDelegate_BackHome() override { ++timesHome; }

    // Replaces whatever is on the scene with a fresh game and returns once the player may move. An
    // assertion that fails in here ends this helper only, not the test that called it.
    void start(MiniGameType level)
    {
        scene->removeAllChildren();
        // The screen is created without an argument, so the level has to be stored before.
        progress()->setPlayingLevelID(level);
        auto* screen = MiniGameLayer::create();
        screen->setDelegate(this);
        scene->addChild(screen);
        ASSERT_TRUE(until([this] { return !isLocked(); }));
    }
    LineEatFishLayer* line() const { return find<LineEatFishLayer>(); }
    EatFishLayer* towers() const { return find<EatFishLayer>(); }
    // Needs one of the two boards on the scene: without a line board the towers are asked.
    bool isLocked() const { return line() ? line()->getIsLock() : towers()->getIsLock(); }

    // Until the player may move again or a result shows.
    double secondsOfTurn()
    {
        int frames = 0;
        // The comma expression counts a frame at each check before it tests the condition, so a
        // turn that ends at the 144th check took 144 / 60 = 2.4 seconds.
        EXPECT_TRUE(until([&] { return ++frames, !isLocked() || find<Popup>(); }));
        return frames / 60.0;
    }
    static Rect expectInWindow(const QVLabelSpriteFrame* number)
    {
        Rect box = number->toWorld()(number->bounds());
        EXPECT_TRUE(box.x >= 0 && box.right() <= windowSize().width && box.y >= 0 && box.top() <= windowSize().height)
            << number->getString();
        return box;
    }
    // The fish's number must lie wholly in the window, and no other fish that carries a number may
    // overlap it. Fish without a number are not looked at.
    void expectNumberInSight(const MiniFishSprite* fish) const
    {
        auto* label = fish->getLifeLabel();
        Rect box = expectInWindow(label);
        for (auto* other : findAll<MiniFishSprite>()) {
            bool covers = other != fish && other->getLifeLabel() && box.intersects(other->toWorld()(other->bounds()));
            EXPECT_FALSE(covers) << label->getString();
        }
    }
    // Plays a line level to its result by dragging the role to the hinted fish, turn after turn.
    // It stops at the first popup, won or lost, and also at the first failed check, so that a
    // broken board cannot keep it looping.
    void followHints()
    {
        while (!find<Popup>() && !HasFailure()) {
            auto* hint = line()->getBoard().hint();
            ASSERT_TRUE(hint);
            auto *role = line()->getFishSpriteForIndex(kLineRole),
                 *target = line()->getFishSpriteForIndex(hint->getFishID());
            EXPECT_EQ(role->getLifeLabel()->getString(), std::to_string(line()->getBoard().getLife()));
            // Fish whose middle is outside the window are left out, as their numbers cannot be in
            // sight yet.
            for (auto* fish : findAll<LineFishSprite>()) {
                if (fish->getLifeLabel() && Rect({}, windowSize()).contains(middleOf(fish)))
                    expectNumberInSight(fish);
            }
            drag(middleOf(role), middleOf(target), 0.05);
            // The condition is checked again and again during the turn, so numbers that appear
            // under the role only for a moment are caught too. The role's own life label is left
            // to the check above.
            until([&] {
                for (auto* number : findAll<QVLabelSpriteFrame>(role)) {
                    if (number != role->getLifeLabel())
                        expectInWindow(number);
                }
                return !isLocked() || find<Popup>();
            });
            play(0.5);
        }
    }
    // Taps the number written on the enemy, so that number must be on show, and returns how long
    // the turn took.
    double attack(int enemy)
    {
        tapOn(std::to_string(enemy));
        return secondsOfTurn();
    }
    EatFishTileSprite* tile(EatFishTowerType tower, size_t index) const
    {
        return towers()->getTowerSpriteForIndex(tower)->tiles().at(index);
    }
    // Asks the tile for the role's place and allows a tenth of a point for rounding.
    void expectRoleOn(const EatFishTileSprite* tile) const
    {
        auto* role = towers()->getRoleFish();
        EXPECT_LT(middleOf(role).distanceTo(tile->getRolePosForWorld(*role)), 0.1f);
    }

    int timesHome = 0;
};

// Notices an ad by its absence: the phone holds a loaded interstitial until it is shown. The flag
// is sticky, so an ad that came and was replaced by a new one in the meantime still counts.
class Ads : public Play {
protected:
    void begin(MiniGameType level)
    {
        start(level);
        // Without a loaded ad at the start, the first frame would already look as if one had been
        // shown.
        ASSERT_TRUE(until(phoneHoldsInterstitial));
        adCame = false;
    }
    void frame(double seconds = Sixtieth) override
    {
        // Looks before the frame runs, so an ad used up in one frame is noted at the next.
        adCame |= !phoneHoldsInterstitial();
        Play::frame(seconds);
    }

    bool adCame = false;
};

}

TEST_F(Play, EveryLevelIsWonByTouchesAndPays)
{
    useScreen({ 768, 1280 });
    gameUser()->setPlayGameCount(1000);
    // The levels are won in order because each win is what unlocks the next, as the first
    // assertion in the loop relies on.
    for (int level = 1; level <= gameConfig()->getALLMiniLevelNum() && !HasFailure(); ++level) {
        SCOPED_TRACE(level);
        ASSERT_EQ(statusOf(level), MiniLevelStatus::Unlocked);
        int gold = gameUser()->getGoldCoinsNum();
        start(level);
        if (level == kMiniTowerGame) {
            // The one order that wins: the role starts at 7 and eats its way through 10, 18, 27,
            // 46 and 81 to 161, stronger than the next enemy each time.
            for (int enemy : { 3, 8, 9, 19, 35, 80 })
                attack(enemy);
        } else {
            followHints();
        }
        ASSERT_TRUE(untilShown<MiniSuccessLayer>());
        tapOn("LuckyCard_Claim");
        // One claim goes home once, so the count equals the level number as long as no claim is
        // missed or doubled.
        EXPECT_TRUE(until([&] { return timesHome == level; }));
        EXPECT_EQ(statusOf(level), MiniLevelStatus::Passed);
        EXPECT_EQ(gameUser()->getGoldCoinsNum(), gold + 300);
    }
}

TEST_F(Play, AWinIsSavedBeforeItsClaimAndClaimedOnce)
{
    int gold = gameUser()->getGoldCoinsNum(), announced = 0;
    // An ad would save it, too.
    appInfo()->setDidRemoveAd(true);
    start(1);
    EXPECT_FALSE(showing(Close));
    scene->observe(kGoldNumDidChanged, [&] { ++announced; });
    followHints();
    auto* dialog = untilShown<MiniSuccessLayer>();
    ASSERT_TRUE(dialog);
    // The back key neither closes the result nor claims it.
    backKey();
    play(1);
    EXPECT_EQ(timesHome, 0);

    tapOn("LuckyCard_Claim");
    // A second dismissal right after the tap must not pay or go home again.
    dialog->layerDismiss();
    play(2);
    EXPECT_EQ(timesHome, 1);
    EXPECT_EQ(announced, 1);

    // Reads everything back from storage, so what was only in memory would be missing here.
    restart();
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), gold + 300);
    EXPECT_EQ(statusOf(1), MiniLevelStatus::Passed);
    EXPECT_EQ(statusOf(2), MiniLevelStatus::Unlocked);
}

TEST_F(Play, TurnsOfTheTowersTakeTheirTimeAndEndOnTheirTiles)
{
    using enum EatFishTowerType;
    passLevels(1);
    progress()->setNeedForceGuideMain(true);
    start(kMiniTowerGame);
    // Three frames of tolerance at 60 a second.
    constexpr double Frames = 0.05;

    // A drop on no tile sends the role back to where it stood.
    drag(middleOf(towers()->getRoleFish()), { 240, 700 });
    secondsOfTurn();
    expectRoleOn(tile(Middle, 0));
    EXPECT_NEAR(attack(3), 2.4, Frames);
    drag(middleOf(towers()->getRoleFish()), middleOf(tile(Middle, 0)));
    EXPECT_NEAR(secondsOfTurn(), 0.45, Frames);
    expectRoleOn(tile(Middle, 0));
    EXPECT_NEAR(attack(8), 5.1, Frames);
    expectRoleOn(tile(Middle, 0));

    EXPECT_NEAR(attack(9), 2.4, Frames);
    // Once the 9 is eaten in the right tower, the way home is closed and the right tower's first
    // tile is out of reach, so the role returns to the tile it came from.
    for (auto* refused : { tile(Middle, 1), tile(Right, 0) }) {
        drag(middleOf(towers()->getRoleFish()), middleOf(refused));
        secondsOfTurn();
        expectRoleOn(tile(Right, 4));
    }
    // Also before the blow the role stands on its tile, whether that has sunk or not.
    for (int enemy : { 19, 35 }) {
        tapOn(std::to_string(enemy));
        play(0.55);
        expectRoleOn(tile(Right, 2));
        // The whole turn takes 2.85 seconds, of which 0.55 have been played above.
        EXPECT_NEAR(secondsOfTurn(), 2.85 - 0.55, Frames);
    }
    EXPECT_NEAR(attack(80), 3.55, Frames);
    expectRoleOn(tile(Right, 0));
    // The final life, 81 + 80.
    EXPECT_TRUE(showing("161"));
    EXPECT_FALSE(progress()->getNeedForceGuideMain());
}

TEST_F(Play, ALostGameIsPlayedAgainOrLeftAndPaysNothing)
{
    passLevels(2);
    int gold = gameUser()->getGoldCoinsNum();
    // Plays until the role meets a stronger fish. In the towers that is at once, 7 against 8; in
    // level 3 it eats 3, 7 and 14 before it tries the 35. Each turn has to end before the next
    // tap, as a locked board takes none.
    auto lose = [&](MiniGameType level) {
        for (int enemy : level == kMiniTowerGame ? std::vector { 8 } : std::vector { 3, 7, 14, 35 }) {
            tapOn(showing(std::to_string(enemy))->getParent());
            secondsOfTurn();
        }
        return untilShown<MiniFailedLayer>();
    };
    for (MiniGameType level : { kMiniTowerGame, 3 }) {
        SCOPED_TRACE(level);
        timesHome = 0;
        start(level);
        ASSERT_TRUE(lose(level));
        // A replay starts over in the same screen, so the test waits for the board and does not
        // call start again.
        tapOn("MinigGeme_Replay_Btn");
        EXPECT_TRUE(untilGone<MiniFailedLayer>());
        ASSERT_TRUE(until([this] { return !isLocked(); }));
        ASSERT_TRUE(lose(level));
        tapOn(Close);
        // The second tap must not go home a second time.
        tapOn(Close);
        EXPECT_EQ(timesHome, 1);
    }
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), gold);
    EXPECT_EQ(statusOf(3), MiniLevelStatus::Unlocked);
}

TEST_F(Ads, FollowWinsAndReplaysFromTheirLevelOnUntilTheyAreBoughtOff)
{
    // Loses a tower game on purpose, replays it and tells whether that used up the ad.
    auto replayBringsAd = [&] {
        begin(kMiniTowerGame);
        attack(8);
        EXPECT_TRUE(untilShown<MiniFailedLayer>());
        EXPECT_FALSE(adCame) << "losing alone brings none";
        tapOn("MinigGeme_Replay_Btn");
        play(1);
        return adCame;
    };
    useScreen({ 768, 1280 });
    gameUser()->setPlayGameCount(1000);
    // The win of level 1 opens a level below 3 and brings no ad, while the win of the towers opens
    // level 3 and does.
    appSetting()->setMiniGameAdStartLevel(3);
    begin(1);
    followHints();
    EXPECT_TRUE(untilShown<MiniSuccessLayer>() && !adCame);
    EXPECT_FALSE(replayBringsAd());

    // The level that a win opens counts already.
    begin(kMiniTowerGame);
    for (int enemy : { 3, 8, 9, 19, 35, 80 })
        attack(enemy);
    EXPECT_TRUE(untilShown<MiniSuccessLayer>() && adCame);
    EXPECT_TRUE(replayBringsAd());

    begin(3);
    // Set only after the game has begun, while an ad is loaded: the purchase has to be looked at
    // when the ad is due.
    appInfo()->setDidRemoveAd(true);
    followHints();
    EXPECT_TRUE(untilShown<MiniSuccessLayer>());
    EXPECT_FALSE(adCame);
}

TEST_F(Play, AMoveIsNeverDisturbedButItsScreenMayGo)
{
    passLevels(2);
    for (MiniGameType level : { kMiniTowerGame, 3 }) {
        SCOPED_TRACE(level);
        timesHome = 0;
        start(level);
        // Looks the fish up anew at each call, as a retry or a new start puts other sprites on the
        // screen.
        auto firstFish = [this] { return showing("3")->getParent(); };
        Point fish = middleOf(firstFish());
        tap(fish);
        // The move is under way, so neither button nor the second tap may do anything. The turn
        // then ends with one meal of 3: 9 + 3 = 12 on the line, 7 + 3 = 10 in the towers.
        tapOn(Close);
        tapOn(Retry);
        tap(fish);
        secondsOfTurn();
        EXPECT_EQ(timesHome, 0);
        EXPECT_TRUE(showing(line() ? "12" : "10"));

        tapOn(Retry);
        ASSERT_TRUE(until([this] { return !isLocked(); }));
        EXPECT_TRUE(showing(line() ? "9" : "7"));
        tapOn(Close);
        // A tap after closing must neither start a move nor call home again.
        tapOn(firstFish());
        EXPECT_EQ(timesHome, 1);

        start(level);
        tapOn(firstFish());
        play(0.7);
        // The screen goes in the middle of a move. The three seconds after it let whatever that
        // move had still scheduled come due.
        scene->removeAllChildren();
        play(3);
    }
}

TEST_F(Play, TheFingerShowsTheFirstMoveAtOnceAndLaterOnesAfterAWhile)
{
    start(1);
    play(0.1);
    ASSERT_TRUE(find<LineFingerSprite>());
    EXPECT_EQ(find<LineFingerSprite>()->getTarget(), line()->getFishSpriteForIndex(18)->getPosition());

    tapOn(line()->getFishSpriteForIndex(18));
    EXPECT_FALSE(find<LineFingerSprite>());
    EXPECT_NEAR(secondsOfTurn(), 3.215, 0.05);
    play(3);
    // A line into empty water is no move, but the wait begins again.
    drag(middleOf(line()->getFishSpriteForIndex(kLineRole)), { 100, 100 });
    EXPECT_FALSE(isLocked());
    // Three seconds had passed before the drag, so without a new wait the finger would be back by
    // now. It returns between 3.8 and 4.2 seconds after the drag.
    play(3.8);
    EXPECT_FALSE(find<LineFingerSprite>());
    play(0.4);
    EXPECT_TRUE(find<LineFingerSprite>());
}
