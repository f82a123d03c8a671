/*
 * Checks the node tree: how places pass through a node's transform and its parent's, what counts
 * as hit, in which order children are drawn, and how opacity and colour come down from the parent.
 * Other tests change the tree while it is being walked, from inside a draw or a leaving hook. They
 * rely on nodes without an owner living on until the frame ends, so the order of removing, adding
 * and running a frame matters in them.
 */
#include "stage/draw/Canvas.h"
#include "stage/nodes/Layer.h"
#include "tests/support/Running.h"

using namespace stage;

class NodesTest : public Running { };

TEST_F(NodesTest, PlacesGoThroughAnchorScaleRotationAndTurn)
{
    struct Case {
        const char* name;
        std::function<void(Node*)> change;
        // Of the lower left and the upper right corner of a node of 100 x 50 at (200, 100).
        Point low, high;
    };
    const Case cases[] = {
        { "plain", [](Node*) {}, { 200, 100 }, { 300, 150 } },
        { "anchored",
            [](Node* node) {
                node->setAnchor({ 0.5f, 1 });
            },
            { 150, 50 }, { 250, 100 } },
        { "anchored outside",
            [](Node* node) {
                node->setAnchor({ -1, 0 });
            },
            { 300, 100 }, { 400, 150 } },
        { "scaled around an ignored anchor",
            [](Node* node) {
                // The position still means the lower left corner, but scaling works around the
                // middle at (250, 125). Doubling the half size of 50 x 25 gives 250 - 100 = 150
                // and 125 - 50 = 75 for the low corner.
                node->setAnchor({ 0.5f, 0.5f });
                node->setIgnoresAnchor(true);
                node->setScale(2);
            },
            { 150, 75 }, { 350, 175 } },
        { "mirrored", [](Node* node) { node->setScaleX(-1); }, { 200, 100 }, { 100, 150 } },
        { "a quarter clockwise", [](Node* node) { node->setRotation(90); }, { 200, 100 }, { 250, 0 } },
        { "turned over",
            [](Node* node) {
                node->setAnchor({ 0.5f, 0 });
                node->setTurn(180);
            },
            { 250, 100 }, { 150, 150 } },
        { "turned by a third",
            [](Node* node) {
                node->setAnchor({ 0.5f, 0 });
                // The cosine of 60 degrees is 0.5, so the half width of 50 on either side of x =
                // 200 shrinks to 25; the height is untouched.
                node->setTurn(60);
            },
            { 175, 100 }, { 225, 150 } },
    };
    for (const Case& one : cases) {
        SCOPED_TRACE(one.name);
        // Not on the stage, and below a parent whose own anchor plays no part.
        auto* parent = Node::create();
        parent->setContentSize({ 40, 40 });
        parent->setScale(2);
        parent->setPosition({ 10, 20 });
        auto* node = Node::create();
        node->setContentSize({ 100, 50 });
        node->setPosition({ 200, 100 });
        one.change(node);
        parent->addChild(node);
        for (auto [own, expected] : { std::pair(Point {}, one.low), { Point { 100, 50 }, one.high } }) {
            Point place = node->toParent()(own);
            EXPECT_NEAR(place.x, expected.x, 1e-3);
            EXPECT_NEAR(place.y, expected.y, 1e-3);
            Point world = node->worldPoint(own);
            EXPECT_NEAR(world.x, 10 + 2 * expected.x, 1e-3);
            EXPECT_LT(node->ownPoint(world).distanceTo(own), 1e-3);
        }
        Rect box = node->boundingBox();
        // Mirrored and turned cases swap the corners, as in 250 to 150, while the box must keep a
        // positive width and start at the smaller value.
        EXPECT_NEAR(box.width, std::fabs(one.high.x - one.low.x), 1e-3);
        EXPECT_NEAR(box.y, std::min(one.low.y, one.high.y), 1e-3);
    }
}

TEST_F(NodesTest, WhatHasNoWidthIsNotHit)
{
    auto* node = box({ 200, 200, 100, 100 });
    node->setAnchor({ 0.5f, 0.5f });
    // Edge on, the node has no width. The cosine computed for these angles is a tiny number rather
    // than exactly 0, so this also covers widths that merely come close to nothing, even at the
    // anchor itself.
    for (float turn : { 90.0f, 270.0f, -90.0f }) {
        node->setTurn(turn);
        EXPECT_FALSE(node->holds({ 200, 200 })) << turn;
    }
    node->setTurn(180);
    EXPECT_TRUE(node->holds({ 249, 249 }));
    node->setOpacity(0);
    EXPECT_TRUE(node->holds({ 200, 200 }));
    // A scale of 0 cannot be undone, so ownPoint() has to answer with the origin instead of
    // dividing by zero. An opacity of 0, in contrast, leaves the node touchable.
    node->setScale(0);
    EXPECT_FALSE(node->holds({ 200, 200 }));
    EXPECT_EQ(node->ownPoint({ 200, 200 }), Point {});
    EXPECT_EQ(node->boundingBox().size(), Size {});
}

TEST_F(NodesTest, ChildrenKeepTheirPlaceAmongEqualsAndMayChangeWhileTheyAreDrawn)
{
    struct Drawn : Node {
        std::string& seen;
        std::function<void()> code;
        Drawn(std::string& seen, int tag)
            : seen(seen)
        {
            setTag(tag);
        }
        void draw(Canvas&, const Paint&) override
        {
            // One digit for a node, so tags have to stay between 0 and 9.
            seen += char('0' + getTag());
            if (code)
                code();
        }
    };
    std::string seen;
    auto* parent = pooled(new Drawn(seen, 0));
    scene->addChild(parent);
    std::vector<Drawn*> drawn;
    for (int i = 1; i < 5; ++i) {
        drawn.push_back(pooled(new Drawn(seen, i)));
        parent->addChild(drawn.back());
    }
    Canvas canvas;
    auto order = [&] {
        seen.clear();
        loop.frame(0, &canvas);
        return seen;
    };
    EXPECT_EQ(order(), "01234");
    drawn[1]->setZ(7);
    drawn[2]->setZ(-1);
    // Tag 3 with a negative z comes before the parent itself, and tag 2 with 7 after its siblings.
    // Back at 0, both return to the place in which they were added, not to the end.
    EXPECT_EQ(order(), "30142");
    drawn[1]->setZ(0);
    drawn[2]->setZ(0);
    EXPECT_EQ(order(), "01234");
    drawn[3]->setTag(2);
    EXPECT_EQ(parent->childByTag(2), drawn[1]);

    // This function belongs to the node that it removes, so the node must survive until the
    // function returns. The first order() runs the change; the second shows its result: 1 is gone,
    // the former 4 now draws as 2, and 5 to 9 follow.
    drawn[0]->code = [&] {
        drawn[0]->removeFromParent();
        for (int i = 5; i < 10; ++i)
            parent->addChild(pooled(new Drawn(seen, i)));
    };
    order();
    EXPECT_EQ(order(), "023256789");
}

TEST_F(NodesTest, OutliveTheirParentAndMoveHomeInItsHook)
{
    struct Mover : Node {
        std::function<void()> code;
        void left() override
        {
            Node::left();
            code();
        }
    };
    Ref<Node> bar = Node::create();
    int ticks = 0;
    bar->schedule("tick", 0, [&](float) { ++ticks; });
    auto* popup = Node::create();
    auto* mover = pooled(new Mover);
    // Runs while the popup is leaving the stage and takes a sibling out of the very children that
    // are leaving.
    mover->code = [&] { scene->addChild(bar); };
    popup->addChild(mover);
    popup->addChild(bar);
    scene->addChild(popup);
    // With false, the removal leaves schedules in place, so the bar's "tick" must go on once it is
    // home.
    popup->removeFromParent(false);
    frame();
    EXPECT_TRUE(bar->isOnStage());
    play(3 * Sixtieth);
    EXPECT_GE(ticks, 3);

    // The last parent dies with the frame.
    auto* last = Node::create();
    last->addChild(bar);
    EXPECT_FALSE(bar->isOnStage());
    frame();
    // The parent is gone by now, so a pointer left behind would dangle and spoil the next
    // addChild().
    EXPECT_EQ(bar->getParent(), nullptr);
    scene->addChild(bar);
    EXPECT_TRUE(bar->isOnStage());
    // The tick writes to a local variable, and the scene still holds the bar after this test has
    // returned.
    bar->unscheduleAll();
}

TEST_F(NodesTest, OpacityAndColourAreShownLevelByLevel)
{
    auto* parent = box({});
    auto* child = Node::create();
    parent->addChild(child);
    parent->setOpacity(100);
    parent->setColor({ 255, 51, 0 });
    child->setOpacity(51);
    child->setColor({ 100, 100, 100 });
    EXPECT_EQ(child->shownOpacity(), 51);
    parent->setCascadesOpacity(true);
    // 51 * 100 / 255 = 20. The colour below works alike for each channel: 100 * 51 / 255 = 20 for
    // green.
    EXPECT_EQ(child->shownOpacity(), 20);
    EXPECT_EQ(child->getOpacity(), 51);
    EXPECT_EQ(child->shownColor(), (Color { 100, 100, 100 }));
    parent->setCascadesColor(true);
    EXPECT_EQ(child->shownColor(), (Color { 100, 20, 0 }));
}
