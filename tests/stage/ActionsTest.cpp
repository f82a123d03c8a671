/*
 * Runs chains of steps on nodes and checks, frame by frame, where the nodes stand and which calls
 * were made. The steps made by say() append to the shared string said, so its letters give the
 * order of the calls. Tests that reckon with single long frames run frame(0) first, in which the
 * actions start, so that the next frame counts in full.
 */
#include "stage/actions/Actions.h"
#include "tests/support/Running.h"

using namespace stage;

class ActionsTest : public Running {
protected:
    std::string said;
    Step say(char letter)
    {
        return call([this, letter] { said += letter; });
    }
    // A call chained behind the step notes the frame in which it ended. The step has to be over
    // within the three seconds played, or ended stays 0 and the unsigned difference wraps around.
    unsigned long framesOf(const Step& step)
    {
        unsigned long begun = loop.frameNumber(), ended = 0;
        box({})->run(sequence(step, call([&] { ended = loop.frameNumber(); })));
        play(3);
        return ended - begun;
    }
};

// Two chains last 0.24 s and two 0.5 s, one of them as 0.1 + 0.25 + 0.15. Rounding must not part a
// pair, so in each frame said grows by no letter or by two.
TEST_F(ActionsTest, ChainsOfEqualLengthEndTogetherInTheOrderStarted)
{
    box({})->run(sequence(moveTo(0.24, { 10, 10 }), say('a')));
    box({})->run(sequence(wait(0.24), say('b')));
    box({})->run(sequence(wait(0.1), wait(0.25), wait(0.15), say('c')));
    box({})->run(sequence(wait(0.5), say('d')));
    size_t last = 0;
    for (int i = 0; i < 60; ++i) {
        frame();
        EXPECT_EQ((said.size() - last) % 2, 0u) << "after " << said;
        last = said.size();
    }
    EXPECT_EQ(said, "abcd");
}

TEST_F(ActionsTest, OneLongFrameRunsEveryCallOnceInOrder)
{
    auto* node = box({});
    node->run(sequence(moveBy(0.01, { 10, 0 }), say('a'), wait(0), say('b'), moveBy(0.02, { 0, 5 }), say('c'),
        moveBy(0.1, { 100, 0 }), say('d')));
    frame(0);
    frame(0.08);
    EXPECT_EQ(said, "abc");
    // 0.05 s are left over for the last way.
    EXPECT_NEAR(node->getPosition().x, 10 + 50, 0.01);
    EXPECT_EQ(node->getPosition().y, 5);
    frame(0.08);
    EXPECT_EQ(said, "abcd");
    EXPECT_EQ(node->getPosition().x, 110);
}

// Once the node is gone, the chain still runs the calls that follow directly, those in a nested
// chain too, up to the first timed step. Even wait(0) counts as one, so 'c' and 'd' are not said.
TEST_F(ActionsTest, ACallThatRemovesItsNodeIsFollowedByCallsOnly)
{
    auto* node = box({});
    node->run(together(sequence(removeSelf(), say('a'), sequence(say('b'), wait(0), say('c')), say('d')), wait(1)));
    frame();
    EXPECT_EQ(said, "ab");
    play(1);
    EXPECT_EQ(said, "ab");
}

TEST_F(ActionsTest, TheLaterMoveToAPlaceWinsAndAFingerIsNotFought)
{
    auto* node = box({});
    // This move would end at 0.5 s, the later one at 0.7 s. It loses the node to the later one but
    // runs its course, so 'a' is said.
    node->run(sequence(moveTo(0.5, { 100, 100 }), say('a')));
    play(0.2);
    node->run(moveTo(0.5, { 37.3f, 11.1f }));
    play(0.6);
    EXPECT_EQ(node->getPosition(), (Point { 37.3f, 11.1f }));
    EXPECT_EQ(said, "a");

    node->setPosition({});
    node->run(moveTo(0.5, { 100, 0 }));
    play(0.25);
    // A move adds its advances to wherever the node stands, so this shift is kept: 100 + 7 and 0 +
    // 3.
    node->setPosition(node->getPosition() + Point { 7, 3 });
    play(0.5);
    EXPECT_NEAR(node->getPosition().x, 107, 1e-3);
    EXPECT_NEAR(node->getPosition().y, 3, 1e-3);
}

TEST_F(ActionsTest, MovesAlongXAndYRunSideBySide)
{
    auto* node = box({});
    node->run(moveXTo(0.2, 50));
    node->run(moveYTo(0.3, 20));
    node->run(moveBy(0.1, { 5, 0 }));
    play(0.5);
    EXPECT_NEAR(node->getPosition().x, 55, 1e-3);
    EXPECT_EQ(node->getPosition().y, 20);
}

TEST_F(ActionsTest, WaysEndExactly)
{
    Point end { 123.4f, 56.7f };
    for (const Step& way : { jumpTo(0.4, end, 80, 3), curveTo(0.4, { 0, 90 }, { 90, 0 }, end),
             pathThrough(0.4, { { 1, 2 }, { 50, 90 }, end }, 0.5f), moveTo(0.4, end).eased(backOut), moveTo(0, end) }) {
        auto* node = box({ 1, 2, 0, 0 });
        node->run(way);
        play(0.5);
        EXPECT_EQ(node->getPosition(), end);
        EXPECT_EQ(node->actionCount(), 0);
    }
}

TEST_F(ActionsTest, EasingsReachAroundWholeChains)
{
    auto* node = box({});
    node->run(sequence(moveBy(0.2, { 100, 0 }), say('a'), moveBy(0.2, { 0, 100 }), say('b')).eased(backInOut));
    float lowest = 0;
    for (int i = 0; i < 40; ++i) {
        frame();
        lowest = std::min(lowest, node->getPosition().x);
    }
    EXPECT_LT(lowest, -1);
    EXPECT_EQ(said, "ab");
    EXPECT_NEAR(node->getPosition().x, 100, 1e-3);
    EXPECT_NEAR(node->getPosition().y, 100, 1e-3);
}

TEST_F(ActionsTest, RepetitionsCarryOnWhatIsLeftOver)
{
    // 0.07 s are 4.2 frames. Rounds that each began on a new frame would take 10 * 5 = 50 frames,
    // against 42 for 0.7 s in one piece.
    EXPECT_EQ(framesOf(repeat(10, wait(0.07))), framesOf(wait(0.7)));
    auto* node = box({});
    node->run(forever(say('x')));
    said.clear();
    play(5 * Sixtieth);
    EXPECT_EQ(said, "xxxxx");
}

TEST_F(ActionsTest, RotatesTheShorterWayAndLeavesTheAngleGiven)
{
    auto* node = box({});
    node->setRotation(75);
    // From 75 to -75 it is 150 degrees down through 0 or 210 up, so halfway the angle is near 0
    // and not 180.
    node->run(rotateTo(1, -75));
    play(0.5);
    EXPECT_NEAR(node->getRotation(), 0, 3);
    play(0.6);
    EXPECT_EQ(node->getRotation(), -75);
    // Backwards the turn comes first, falling to 10, and the rotation follows with -30: -75 - 30 =
    // -105.
    node->run(backwards(sequence(rotateBy(0.1, 30), turnBy(0.1, 10, 20))));
    play(0.05);
    EXPECT_GT(node->getTurn(), 10);
    play(0.3);
    EXPECT_EQ(node->getTurn(), 10);
    EXPECT_NEAR(node->getRotation(), -105, 1e-3);
}

TEST_F(ActionsTest, ActionsWaitForTheStageAndHiddenNodesGoOn)
{
    Ref<Node> node = Node::create();
    node->run(moveTo(0.2, { 60, 0 }));
    play(1);
    EXPECT_EQ(node->getPosition().x, 0);
    node->setVisible(false);
    scene->addChild(node);
    play(0.1);
    EXPECT_NEAR(node->getPosition().x, 30, 6);
    node->pause();
    Point held = node->getPosition();
    play(1);
    EXPECT_EQ(node->getPosition(), held);
    node->resume();
    scene->removeChild(node, false);
    play(1);
    scene->addChild(node);
    play(0.2);
    EXPECT_EQ(node->getPosition().x, 60);
}

// What follows the stop directly is still gone through: the inner group starts and says 'a', but
// its move does nothing, and 'b' behind it is not reached.
TEST_F(ActionsTest, AStoppedChainRunsCallsInsideGroupsButMovesNothing)
{
    auto* node = box({});
    auto stopAll = call([=] { node->stopAllActions(); });
    // The second member is on its way when the first one stops them both.
    node->run(together(sequence(wait(0.1), stopAll, together(say('a'), moveBy(1, { 0, 100 })), say('b')),
        sequence(say('x'), moveBy(1, { 100, 0 }))));
    play(0.1 - Sixtieth);
    Point before = node->getPosition();
    play(0.5);
    EXPECT_EQ(said, "xa");
    EXPECT_EQ(node->getPosition(), before);
}

TEST_F(ActionsTest, HooksFollowEveryStep)
{
    // Writes '(' at the start, '1' for an update with a progress of exactly 1 and ')' at the stop.
    // A full run reads (1), one cut short reads ().
    struct Watched : TimedAction {
        std::string& said;
        Watched(std::string& said, double seconds)
            : TimedAction(seconds)
            , said(said)
        { }
        void start(Node* node) override
        {
            TimedAction::start(node);
            said += '(';
        }
        void update(float progress) override { said += progress == 1 ? "1" : ""; }
        void stop() override { said += ')'; }
        Ref<Action> copy() const override { return Ref<Action>::adopt(new Watched(said, length())); }
    };
    auto watched = [&](double seconds) { return Step(Ref<Action>::adopt(new Watched(said, seconds))); };
    auto* node = box({});
    // In a bent group each one ends in its own time, once.
    node->run(together(watched(0.1), wait(0.2), watched(0)).eased(sineOut));
    frame();
    EXPECT_EQ(said, "((1)");
    play(0.3);
    EXPECT_EQ(said, "((1)1)");
    said.clear();
    // The same action twice, and stopped early.
    auto step = watched(0.1);
    node->run(sequence(step, step, watched(9)));
    play(0.3);
    node->stopAllActions();
    EXPECT_EQ(said, "(1)(1)()");
}

TEST_F(ActionsTest, SpeedCountsForWholeChains)
{
    auto* node = box({});
    auto speed = Ref<Speed>::adopt(new Speed(sequence(moveBy(1, { 100, 0 }), say('a'), moveBy(1, { 0, 100 })), 2));
    node->run(sequence(Step(speed.get()), say('b')));
    EXPECT_EQ(speed->length(), 1);
    frame(0);
    // At factor 2 these 0.1 s count as 0.2 s of the chain, so x is 20. At factor 10 the next 0.1 s
    // count as 1 s: the first move ends, 'a' is said, and 0.2 s are left for the second, so y is
    // 20.
    frame(0.1);
    EXPECT_NEAR(node->getPosition().x, 20, 1e-3);
    speed->setFactor(0);
    play(1);
    EXPECT_NEAR(node->getPosition().x, 20, 1e-3);
    speed->setFactor(10);
    frame(0.1);
    EXPECT_NEAR(node->getPosition().y, 20, 1e-3);
    EXPECT_EQ(said, "a");
    frame(0.1);
    EXPECT_EQ(said, "ab");
}

TEST_F(ActionsTest, EndlessRepeatsNeverHoldAFrameUp)
{
    auto* node = box({});
    // About 10^11 rounds would fit into a frame of 0.1 s, but one a frame is run.
    node->run(forever(sequence(wait(1e-12), say('a'))));
    // After the wait 0.05 s are left, half a round and so 5: the easing does not bend an endless
    // step.
    node->run(sequence(wait(0.05), forever(moveBy(0.1, { 10, 0 })).eased(backOut)));
    frame(0);
    EXPECT_EQ(said, "a");
    frame(0.1);
    EXPECT_EQ(said, "aa");
    EXPECT_NEAR(node->getPosition().x, 5, 1e-3);
}

TEST_F(ActionsTest, HalfATurnGoesClockwiseWhateverTheRounding)
{
    for (int tenth = 0; tenth < 3600; tenth += 7) {
        auto* node = box({});
        float from = float(tenth) / 10;
        node->setRotation(from);
        // In floats the difference may come out a little over or under 180, and the direction must
        // not depend on that.
        node->run(rotateTo(1, from + 180));
        frame(0);
        frame(0.1);
        EXPECT_GT(node->getRotation(), from);
        node->removeFromParent();
    }
}

TEST_F(ActionsTest, CopiesRunBesideEachOther)
{
    float shown = 0;
    Step dance = sequence(moveBy(0.1, { 10, 0 }).eased(sineOut),
        repeat(2, together(jumpBy(0.1, { 0, 5 }, 20, 1), runNumber(0.1, 0, 7, [&](float number) { shown = number; }))),
        say('.'));
    auto *first = box({}), *second = box({ 100, 0, 0, 0 });
    first->run(dance);
    play(0.15);
    // At 0.15 s the first node is halfway through its 0.3 s. The copy needs progress of its own,
    // while said and shown are shared by both.
    second->run(dance.copy());
    play(0.5);
    EXPECT_EQ(first->getPosition(), (Point { 10, 10 }));
    EXPECT_EQ(second->getPosition(), (Point { 110, 10 }));
    EXPECT_EQ(said, "..");
    EXPECT_EQ(shown, 7);
}
