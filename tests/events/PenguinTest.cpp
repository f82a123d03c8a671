/*
 * Plays the penguin's board game with a die whose rolls are chosen beforehand. A test sets moves,
 * tile and dice with start(), picks the rolls with load(), presses the button with roll() and lets
 * the walk end with settle(). The data is settled at the press and the screen follows later, so
 * the tests check both and cut the game off between the two. Reaching certain totals of moves
 * opens chests, the first at 120 and the last at 600.
 */
#include "ads/QVVideoAdCallback.h"
#include "events/penguin/PenguinBonusLayer.h"
#include "events/penguin/PenguinHelpLayer.h"
#include "events/penguin/PenguinLayer.h"
#include "stage/base/Notifications.h"
#include "stage/base/Random.h"
#include "tests/events/Purse.h"
#include "tools/month/Seasons.h"

using namespace quorvane;
using namespace stage;

namespace {

class Penguin : public Purse {
protected:
    static PenguinData* record() { return penguinData(); }

    // The dice are set by adding the difference, so the player has exactly the number asked for,
    // whatever startPenguin() gave him.
    void start(int moves, PenguinTileIndex tile, int dice)
    {
        month::startPenguin(moves)->setTileIndex(tile);
        record()->addDiceNum(dice - record()->getDiceNum());
        board = open(PenguinLayer::create(false));
    }
    // The die will show these.
    static void load(const std::vector<int>& rolls)
    {
        // Tries one seed after another until the die gives the wanted rolls, then sets that seed
        // again, because the trial has used up its numbers. Any other draw between load() and
        // roll() would shift the sequence. There is no upper limit, so a roll the die cannot show
        // would search forever.
        for (unsigned seed = 1;; ++seed) {
            seedRandom(seed);
            // Spending a die draws a number too, for its cipher.
            record()->addDiceNum(0);
            if (std::ranges::all_of(rolls, [](int roll) { return record()->diceRandomMovesNum() == roll; }))
                return seedRandom(seed);
        }
    }
    void roll() { tapOn("PenguinLayer/dice_Btn.png", board->menu()); }
    void settle()
    {
        frame();
        EXPECT_TRUE(until([this] { return board->canClose(); }, 40)) << "the board stays locked";
    }
    // Reads the tile from the picture and not from the data, so it tells whether the playback
    // ended where the turn did. The result is 0 while the penguin is between tiles.
    PenguinTileIndex standsOn() const
    {
        for (auto* tile : findAll<PenguinTile>()) {
            auto [x, y] = tile->getPosition() - find<PenguinSprite>()->getPosition();
            if (std::hypot(x, y) < 0.1f)
                return tile->getTileIndex();
        }
        return 0;
    }
    // One step from 119 makes 120, which opens the first chest. The step ends on tile 6, which
    // pays nothing, so what is gained afterwards is the chest alone.
    PenguinBonusLayer* reachFirstChest()
    {
        start(119, 5, 1);
        load({ 1 });
        roll();
        return untilShown<PenguinBonusLayer>();
    }

    PenguinLayer* board = nullptr;
};

// The moves are the steps that count towards the chests. They can exceed the rolls when a tile
// sends the penguin further, and a way back is not counted.
struct Turn {
    PenguinTileIndex from;
    std::vector<int> rolls;
    PenguinTileIndex end;
    int moves;
    Prize prize;
};
// The board has 24 tiles: from 23 a 3 leads to 26, which is tile 2. From 17 a 2 leads to 19, which
// sends him two further to 21, so 4 moves count. From 1 a 3 leads to 4, which rolls again, and the
// 5 leads to 9, which sends him on to 10: 9 moves.
const Turn Turns[] = {
    { 1, { 2 }, 3, 2, {} },
    { 23, { 3 }, 2, 3, { .gold = 320 } },
    { 6, { 6 }, 12, 6, { .shells = 2 } },
    // Back to where it came from, which does not pay again.
    { 21, { 3 }, 21, 3, {} },
    { 20, { 4 }, 20, 4, {} },
    { 18, { 6 }, 18, 6, {} },
    { 17, { 2 }, 21, 4, {} },
    // Another roll, and one further.
    { 1, { 3, 5 }, 10, 9, { .gold = 40 } },
};

}

TEST_F(Penguin, ATurnIsSettledAtThePressAndThenPlayedBack)
{
    Prize all;
    for (auto& turn : Turns) {
        SCOPED_TRACE(testing::Message() << "from " << turn.from);
        start(10, turn.from, 2);
        load(turn.rolls);
        roll();
        all = all + turn.prize;
        // Asked before settle(), so the prize has to be there while the penguin is still walking.
        EXPECT_EQ(gained(), all);
        EXPECT_EQ(record()->getTileIndex(), turn.end);

        // A second press and the back key during the playback must do nothing: one die of two is
        // left below, even after a turn that rolled twice, and the prize is unchanged.
        roll();
        board->onBackKey();
        settle();
        EXPECT_EQ(standsOn(), turn.end);
        EXPECT_EQ(record()->getDiceNum(), 1);
        EXPECT_EQ(record()->getTotalMovesCount(), 10 + turn.moves);
        EXPECT_TRUE(showing(std::to_string(10 + turn.moves), find<PenguinProgressNode>()));
        EXPECT_EQ(gained(), all);
        tapOn("PenguinLayer/close.png");
        ASSERT_TRUE(untilGone<PenguinLayer>());
    }
}

TEST_F(Penguin, IsPlayedFromItsHelpToTheLastChestAndPaysEverythingOnce)
{
    month::startPenguin()->addDiceNum(200);
    board = open(PenguinLayer::create(true));
    ASSERT_TRUE(untilShown<PenguinHelpLayer>());
    tapOn(board);
    ASSERT_TRUE(untilGone<PenguinHelpLayer>());

    Prize all;
    PenguinBoxType chests = 0;
    // The failure check ends the loop when a chest never comes, since a failed expectation alone
    // does not stop it.
    for (PenguinTileIndex tile = 1; chests < 4 && !HasFailure();) {
        // Sixes where they end the turn, so that it is soon over.
        int steps = 6;
        // Relies on the order of the effects: from RollAgain upwards a tile keeps the turn going.
        // The steps are lowered until the target is a tile that ends it, so one loaded roll is
        // enough.
        while (penguinTileRule(aroundTheBoard(tile + steps)).effect >= PenguinEffect::RollAgain)
            --steps;
        // The rules work out the expected end and prize apart from the screen, and the same number
        // of steps is then loaded into the die.
        auto walk = walkFrom(tile, steps);
        load({ steps });
        roll();
        settle();
        tile = walk.end();
        all = all + walk.prize();
        if (!find<PenguinBonusLayer>())
            continue;
        // The chest is added before it is claimed, and the sum is compared once at the end, after
        // a restart.
        all = all + chestPrize(++chests);
        // Leaves time for the chest to open, as the claim button comes after that.
        play(3.5);
        tapOn("LuckyCard_Claim");
        ASSERT_TRUE(untilGone<PenguinBonusLayer>());
        EXPECT_TRUE(showing(format("PenguinLayer/boxOpen%d.png", chests)));
    }
    EXPECT_TRUE(showing("600", find<PenguinProgressNode>()));
    restart();
    EXPECT_EQ(gained(), all);
    EXPECT_FALSE(gameUser()->checkPenguinAdventureEnable());
    EXPECT_TRUE(gameUser()->checkOceanPassEnable());
}

TEST_F(Penguin, TheLastDiePaysItsTileAndItsChestOnceWheneverTheGameIsEnded)
{
    // The turn is settled, its moves are counted, the chest is paid.
    const std::function<bool()> moments[] = {
        [] { return record()->getTempMoveTilesAddNum() > 0; },
        [] { return record()->checkBonusBoxType() > 0; },
        [] { return record()->getDidClaimBonus1(); },
    };
    for (auto& hasCome : moments) {
        SCOPED_TRACE(&hasCome - moments);
        start(119, 1, 1);
        // What was gained in the earlier rounds stays in the purse, so each round is measured from
        // here.
        Prize before = gained();
        load({ 1 });
        roll();
        ASSERT_TRUE(until(hasCome));
        leaveAndBeEnded();
        // The new board must take up the turn where it was cut off. The end is the same for all
        // three moments: 320 gold from tile 2, one chest, and 120 moves.
        board = open(PenguinLayer::create(false));
        settle();
        EXPECT_EQ(gained(), before + Prize { .gold = 320 } + chestPrize(1));
        EXPECT_EQ(record()->getTotalMovesCount(), 120);
        EXPECT_EQ(standsOn(), 2);
        restart();
    }
}

TEST_F(Penguin, TheLastChestLeavesTheBoardAsItIsAlsoAfterARestart)
{
    start(599, 1, 3);
    load({ 1 });
    roll();
    // The moves are counted but the chest is not yet claimed. With 600 reached the event must stay
    // enabled until it is, or the player could not come back for it.
    ASSERT_TRUE(until([] { return record()->getTotalMovesCount() == 600; }));
    leaveAndBeEnded();
    // As the hub does for its icon.
    ASSERT_TRUE(gameUser()->checkPenguinAdventureEnable());
    board = open(PenguinLayer::create(false));
    ASSERT_TRUE(untilShown<PenguinBonusLayer>());
    play(3.5);
    tapOn("LuckyCard_Claim");
    ASSERT_TRUE(untilGone<PenguinBonusLayer>());
    // Claiming after the restart must not begin a new board: the total stays at 600, and two of
    // the three dice are left.
    EXPECT_EQ(record()->getTotalMovesCount(), 600);
    EXPECT_EQ(record()->getDiceNum(), 2);
}

TEST_F(Penguin, ThreeVideosRollForFreeAndThenItAsksForALevel)
{
    // Has to be set before the board opens, which is when the button first shows whether a video
    // is there.
    video(Video::Missing);
    start(0, 1, 0);
    tapOn("Penguin_Free_Btn");
    EXPECT_TRUE(showing("Loading_Btn"));
    video(Video::ClosedEarly);
    post(kNotificationVideoAdsDidCache);
    tapOn("Penguin_Free_Btn");
    settle();
    EXPECT_EQ(record()->getTotalMovesCount(), 0);

    for (int watched = 0; watched < 3; ++watched) {
        // The first round expects 0 of 3, so the video that was closed early has not been counted.
        EXPECT_TRUE(showing(format("L%dS3R", watched)));
        int moves = record()->getTotalMovesCount();
        video(Video::Watched);
        tapOn("Penguin_Free_Btn");
        settle();
        // The roll is not loaded here, so it is known just that the penguin moved.
        EXPECT_GT(record()->getTotalMovesCount(), moves);
    }
    EXPECT_EQ(record()->getDiceNum(), 0);
    EXPECT_TRUE(showing("SeaCollection_Play_Btn") && showing("Penguin_PlayGameTips"));
    EXPECT_FALSE(showing("Penguin_Free_Btn"));
}

TEST_F(Penguin, AVideoDoublesAChestOnce)
{
    ASSERT_TRUE(reachFirstChest());
    play(3.5);
    video(Video::ClosedEarly);
    tapOn("PenguinLayer/double.png");
    play(2);
    // The chest was paid before its buttons came, so a video closed early leaves the single prize
    // as it is.
    EXPECT_EQ(gained(), chestPrize(1));

    video(Video::Watched);
    tapOn("PenguinLayer/double.png");
    board->onBackKey();
    EXPECT_TRUE(until([this] { return showing("x1000") && showing("x10"); }));
    // A second report of the same video must not pay a third time.
    post(kNotificationVideoAdsCompleted);
    EXPECT_TRUE(untilGone<PenguinBonusLayer>());
    EXPECT_EQ(gained(), chestPrize(1) + chestPrize(1));
    EXPECT_TRUE(board->canClose());
}

TEST_F(Penguin, AChestThatIsLeftWhileItOpensOffersNothingAndIsSaved)
{
    ASSERT_TRUE(reachFirstChest());
    ASSERT_TRUE(until([this] { return find<PenguinBonusSprite>(); }));
    play(0.8);
    board->onBackKey();
    // Waits for whichever comes first, the end of the layer or its double button. The next line
    // then tells that it was the end.
    EXPECT_TRUE(until([this] { return !find<PenguinBonusLayer>() || showing("PenguinLayer/double.png"); }));
    EXPECT_FALSE(find<PenguinBonusLayer>());
    restart();
    EXPECT_EQ(gained(), chestPrize(1));
    EXPECT_TRUE(record()->getDidClaimBonus1());
}

TEST_F(Penguin, MovesThatTheBarRefusesAreKeptAndTheBoardUnlocks)
{
    start(10, 1, 1);
    load({ 2 });
    roll();
    // Stops shortly before the board hands its 2 moves to the bar. The count of 1 started here
    // keeps the bar busy, so the board is refused: the total becomes 11, and the 2 stay stored for
    // later.
    play(2.9);
    ASSERT_TRUE(find<PenguinProgressNode>()->startTilesCountAction(1));
    play(2);
    EXPECT_TRUE(board->canClose());
    EXPECT_EQ(record()->getTotalMovesCount(), 11);
    EXPECT_EQ(record()->getTempMoveTilesAddNum(), 2);
}

TEST_F(Penguin, AStoppedCountStaysWhereItIsAndTakesTheNextMoves)
{
    start(10, 1, 1);
    auto* bar = find<PenguinProgressNode>();
    ASSERT_TRUE(bar->startTilesCountAction(100));
    ASSERT_TRUE(until([&] { return showing("50", bar); }));
    bar->stopUpdateCollectionNum();
    play(1);
    EXPECT_TRUE(showing("50", bar));
    EXPECT_TRUE(bar->startTilesCountAction(1));
    // The stop halts the number on show but drops no moves: 10, the 100 and the new 1 make 111.
    EXPECT_TRUE(until([&] { return showing("111", bar); }));
}

TEST_F(Penguin, OneShutChestAtATimeShowsWhatIsInIt)
{
    // With 130 moves the first chest is already open and the second still shut, so both kinds can
    // be tapped.
    start(130, 1, 1);
    tapOn("PenguinLayer/boxOpen1.png");
    EXPECT_FALSE(showing("PenguinLayer/bonusTips.png"));
    tapOn("PenguinLayer/box2.png");
    EXPECT_TRUE(showing("1000"));
    tapOn("PenguinLayer/box3.png");
    play(0.2);
    EXPECT_TRUE(showing("2000") && !showing("1000"));
    tapOn("PenguinLayer/tileCenter.png");
    play(0.2);
    EXPECT_FALSE(showing("PenguinLayer/bonusTips.png"));
}

TEST_F(Penguin, ItsEndLeavesTheBoardOpenForTheLastDice)
{
    start(10, 1, 1);
    // A clock that is behind while it is opened ends nothing when it is set right.
    pass(-30 * Day);
    // Asked while the clock is 30 days behind, so that the check meets the wrong time. Setting the
    // clock right afterwards looks like 30 days passing and must not end the week.
    gameUser()->checkPenguinAdventureEnable();
    board->removeFromParent();
    board = open(PenguinLayer::create(false));
    pass(30 * Day);
    play(1.1);
    EXPECT_EQ(record()->getPenguinStatus(), PenguinStatus::Running);
    pass(7 * Day);
    play(1.1);
    EXPECT_EQ(record()->getPenguinStatus(), PenguinStatus::Ended);
    load({ 1 });
    roll();
    settle();
    // The event has ended, yet the die that was left still rolls and pays tile 2.
    EXPECT_EQ(gained(), Prize { .gold = 320 });
    EXPECT_TRUE(showing("Penguin_Free_Btn"));
}
