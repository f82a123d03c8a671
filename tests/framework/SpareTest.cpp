#include "framework/widgets/QVDashLine.h"
#include "framework/widgets/QVMenu.h"
#include "framework/widgets/QVScrollLayerTest.h"
#include "stage/loop/View.h"
#include "tests/support/Running.h"
#include "tests/support/Screen.h"

using namespace stage;

// Widgets that no screen uses yet.
namespace {
using Dashes = Screen;
using View2D = Running;
}

TEST_F(Dashes, GoOnRoundCorners)
{
    struct Case {
        const char* name;
        float phase;
        std::vector<float> seen, gaps;
    };
    for (auto& [name, phase, seen, gaps] : {
             Case { "from the start", 0, { 5, 25, 45 }, { 15, 35, 55 } },
             Case { "a quarter on", 25, { 2, 20, 40 }, { 10, 30, 50 } },
             Case { "back over the start", -75, { 2, 20, 40 }, { 10, 30, 50 } },
             Case { "many times round", 1025, { 2, 20, 40 }, { 10, 30, 50 } },
         }) {
        SCOPED_TRACE(name);
        // Up, with the corner in the middle of a gap.
        auto* line = QVDashLine::create({ 100, 100 }, { 100, 135 }, 4, 10, 10, phase);
        line->addPath({ 100, 200 });
        line->update(1);
        show(line);
        for (float y : seen)
            expect(White, 100, 100 + y);
        for (float y : gaps)
            expect(Black, 100, 100 + y);
    }
    // No dashes at all, and dashes without end.
    for (float length : { 0.0f, 1e-9f, std::nanf("") })
        show(QVDashLine::create({}, { 400, 400 }, 1, length, 0, 1));
}

TEST_F(View2D, TakesHoldAfterAMoment)
{
    auto* view = QVScrollLayerTest::create({ 200, 200 });
    view->setPosition({ 200, 200 });
    view->setContentSize({ 1000, 1000 });
    scene->addChild(view);
    auto& touches = loop.touches();
    auto drag = [&](int finger, Point place) {
        touches.move(finger, place);
        frame();
        return view->getContentOffset().y;
    };
    touches.press(1, { 200, 250 });
    frame();
    EXPECT_EQ(drag(1, { 200, 248 }), 0);
    EXPECT_EQ(drag(1, { 200, 230 }), 0);
    EXPECT_EQ(drag(1, { 250, 200 }), -30);
    touches.lift(1, {});
    play(3);
    EXPECT_NEAR(view->getContentOffset().y, -30 - 30 / 0.05f, 60);
    // Two fingers on one point zoom nothing, and the one that stays scrolls on from where it is.
    view->setContentOffset({}, false);
    touches.press(1, { 200, 250 });
    touches.press(2, { 200, 250 });
    frame();
    drag(1, { 200, 150 });
    touches.lift(2, {});
    frame();
    EXPECT_EQ(view->getContentOffset().y, 0);
    drag(1, { 200, 130 });
    EXPECT_EQ(drag(1, { 200, 120 }), -10);
    // Only the content goes.
    view->addChild(Node::create());
    view->removeAllChildren();
    view->addChild(Node::create());
    EXPECT_EQ(view->getContainer()->children().size(), 1u);
}

TEST_F(View2D, MenusAlignTheirItems)
{
    std::vector<MenuItem*> items;
    for (int i = 0; i < 3; ++i) {
        items.push_back(MenuItem::create(nullptr));
        items.back()->setContentSize({ 60, 40 });
    }
    auto* menu = quorvane::QVMenu::create(items);
    auto places = [&] {
        return std::vector { items[0]->getPosition(), items[1]->getPosition(), items[2]->getPosition() };
    };
    using Points = std::vector<Point>;
    menu->alignItemsVertically();
    EXPECT_EQ(places(), (Points { { 0, 45 }, { 0, 0 }, { 0, -45 } }));
    menu->alignItemsHorizontally();
    EXPECT_EQ(places(), (Points { { -65, 0 }, { 0, 0 }, { 65, 0 } }));
    menu->alignItemsInColumns({ 1, 2 });
    EXPECT_EQ(places(), (Points { { 0, 22 }, { -80, -23 }, { 80, -23 } }));
    menu->alignItemsInRows({ 1, 5 });
    EXPECT_EQ(places(), (Points { { -35, -360 }, { 30, -315 }, { 30, -365 } }));
}
