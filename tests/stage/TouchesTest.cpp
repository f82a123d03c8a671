/*
 * Sends touches through a running scene and reads the order of the listeners' calls from one
 * string. Each listener adds its letter when a touch begins inside its node, and its letter with
 * m, e or c when the touch moves, ends or is cancelled. So "nnmne" is a touch that began, moved
 * once and ended. Presses and moves are queued at the loop and reach the listeners with a frame.
 */
#include "stage/actions/Actions.h"
#include "stage/loop/Application.h"
#include "tests/support/Running.h"

using namespace stage;

class TouchesTest : public Running {
protected:
    std::string heard;

    TouchListener* listen(Node* node, char name, bool swallow, bool claim = true)
    {
        auto* listener = TouchListener::create(swallow);
        // The letter is written even if the touch is not claimed, so the text shows who was asked
        // and hit, not just who follows the finger.
        listener->began = [=, this](Touch* touch) {
            bool inside = node->holds(touch->getLocation());
            if (inside)
                heard += name;
            return inside && claim;
        };
        listener->moved = [=, this](Touch*) { (heard += name) += 'm'; };
        listener->ended = [=, this](Touch*) { (heard += name) += 'e'; };
        listener->cancelled = [=, this](Touch*) { (heard += name) += 'c'; };
        node->listen(listener);
        return listener;
    }
};

TEST_F(TouchesTest, FrontNodesAreAskedFirstUntilOneSwallows)
{
    auto* behind = box({ 0, 0, 100, 100 });
    auto* parent = box({ 0, 0, 100, 100 });
    listen(behind, 'a', true);
    listen(parent, 'p', true);
    for (auto [name, z] : { std::pair('u', -1), std::pair('o', 0) }) {
        auto* child = Node::create();
        child->setContentSize({ 100, 100 });
        parent->addChild(child, z);
        listen(child, name, false);
    }
    tap({ 50, 50 });
    // The child in front is asked before its parent. The parent swallows, so neither the child
    // behind it nor the box behind both hears anything. The ends follow in the order of the
    // beginnings.
    EXPECT_EQ(heard, "opoepe");
    heard.clear();
    parent->setZ(-1);
    tap({ 50, 50 });
    EXPECT_EQ(heard, "aae");
}

TEST_F(TouchesTest, MovesWithinAFrameArriveAsOneThroughATurnedScaledTree)
{
    // Mirrored and turned by a quarter, the width of 50 * 2 points up and the height of 20 * 2 to
    // the right. Finger 4 lands one point inside the far corner, finger 5 one point left of the
    // box.
    auto* node = box({ 200, 200, 50, 20 });
    node->setScale(-2, 2);
    node->setRotation(90);
    listen(node, 'n', true);
    // The box now reaches from (200, 200) 40 to the right and 100 up.
    loop.touches().press(4, { 239, 299 });
    loop.touches().move(4, { 1, 1 });
    loop.touches().move(4, { 2, 2 });
    frame();
    // The two moves became one, and it arrives although the finger has left the box.
    EXPECT_EQ(heard, "nnm");
    loop.touches().press(5, { 199, 299 });
    loop.touches().lift(4, { 2, 2 });
    frame();
    EXPECT_EQ(heard, "nnmne");
}

TEST_F(TouchesTest, GoingAwayCancelsOnceBeforeTheHook)
{
    struct Leaving : Application {
        std::string& heard;
        explicit Leaving(std::string& heard)
            : heard(heard)
        { }
        bool launch() override { return true; }
        void toBackground() override { heard += '!'; }
    } application(heard);

    auto* node = box({ 0, 0, 100, 100 });
    listen(node, 'n', true);
    int waited = 0;
    node->run(sequence(wait(0.2), call([&] { ++waited; })));
    loop.touches().press(1, { 5, 5 });
    frame();
    enterBackground();
    EXPECT_EQ(heard, "nnc!");
    // A press in the background is dropped, and lifting the cancelled finger later tells nobody.
    loop.touches().press(2, { 5, 5 });
    enterForeground();
    loop.touches().lift(1, { 5, 5 });
    // The first frame after the return does not count its ten seconds, or the wait of 0.2 would be
    // over.
    frame(10);
    EXPECT_EQ(heard, "nnc!");
    EXPECT_EQ(waited, 0);
    play(0.3);
    EXPECT_EQ(waited, 1);
}

TEST_F(TouchesTest, ListenersMayRemoveTheirNodeInsideACall)
{
    Ref<Node> node = box({ 0, 0, 100, 100 });
    auto* behind = box({ 0, 0, 100, 100 });
    behind->setZ(-1);
    listen(behind, 'b', true);
    auto* listener = listen(node, 'n', false);
    // The digit tells that the node still has its listener after leaving the scene. The test's own
    // Ref keeps it alive through the call.
    listener->ended = [&](Touch*) {
        scene->removeChild(node);
        heard += char('0' + node->listeners().size());
    };
    tap({ 5, 5 });
    EXPECT_EQ(heard, "nb1be");
    heard.clear();
    tap({ 5, 5 });
    EXPECT_EQ(heard, "bbe");
    scene->addChild(node);
    node->setVisible(false);
    tap({ 5, 5 });
    // The text was not cleared, so "nb1be" is new: a hidden node in the scene still gets its
    // touches.
    EXPECT_EQ(heard, "bbenb1be");
}

TEST_F(TouchesTest, ACallThatSendsTheAppAwayLeavesNoFingerDown)
{
    auto* node = box({ 0, 0, 100, 100 });
    auto* behind = box({ 0, 0, 300, 300 });
    behind->setZ(-1);
    listen(behind, 'b', false);
    auto* listener = listen(node, 'n', false);
    // Copied first, because the new function replaces the old one and still calls it.
    auto began = listener->began;
    listener->began = [&](Touch* touch) {
        enterBackground();
        return began(touch);
    };
    runOnStage([&] { heard += 'q'; });
    loop.touches().press(1, { 5, 5 });
    loop.touches().press(2, { 200, 200 });
    frame();
    // Once the app is away, the claimed touch is cancelled, the box behind is not asked, the
    // second finger is dropped and the waiting call stays until the return.
    EXPECT_EQ(heard, "nnc");
    enterForeground();
    frame();
    EXPECT_EQ(heard, "nncq");

    // In a move, those that are asked later hear of the end alone.
    heard.clear();
    listener->began = began;
    listener->moved = [&](Touch*) { enterBackground(); };
    loop.touches().press(1, { 5, 5 });
    frame();
    loop.touches().move(1, { 6, 6 });
    frame();
    // The box behind gets its cancel but no move, as the move of the first listener ended the
    // touch.
    EXPECT_EQ(heard, "nbncbc");
    enterForeground();
}
