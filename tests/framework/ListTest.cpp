/*
 * Drives a vertical scroll list with simulated fingers and checks where it comes to rest, what it
 * reports and how it shares touches with buttons. The test class is the list's delegate itself:
 * touches queue up in the loop, a frame delivers them and moves the list, and the list calls back
 * into the counters and the last reported offset. The offset follows the finger's y: 0 shows the
 * bottom of the content, 400 - 2000 = -1600 its top, and values outside are overshoot that must
 * spring back.
 */
#include "framework/widgets/QVMenu.h"
#include "framework/widgets/QVScrollLayer.h"
#include "stage/actions/Actions.h"
#include "tests/support/Running.h"

using namespace stage;
using namespace quorvane;

namespace {

// A view of 200 x 400 at (100, 100) onto 200 x 2000, beginning at the bottom.
class ListTest : public Running, public QVScrollLayerDelegate {
protected:
    void SetUp() override
    {
        Running::SetUp();
        list = QVScrollLayer::createList({ 200, 400 }, this);
        list->setContentSize({ 200, 2000 });
        list->setPosition({ 100, 100 });
        scene->addChild(list);
    }
    void scrollLayerDidScroll(QVScrollLayer*) override
    {
        // Stored before atReport runs, because that may start another movement, whose reports must
        // not be overwritten by this older offset.
        reported = offset();
        if (atReport)
            atReport();
    }
    void scrollLayerContentOffsetAutoMoveing() override { ++autoMoves; }
    void scrollLayerTouchBegin() override { ++touches; }
    void scrollLayerDidContentOffsetAnimationDone() override { ++arrivals; }

    float offset() { return list->getContentOffset().y; }
    void press(Point place, int finger = 0)
    {
        // Touches wait in the loop until a frame runs, so press, drag and lift each end with one.
        loop.touches().press(finger, place);
        frame();
    }
    void drag(Point to, int finger = 0)
    {
        loop.touches().move(finger, to);
        frame();
    }
    void lift(int finger = 0)
    {
        // The lift carries the place (0, 0). It must not count as a last move, or the list would
        // jump.
        loop.touches().lift(finger, {});
        frame();
    }

    Ref<QVScrollLayer> list;
    // Lets a test act from inside a report; empty by default, hence the check before the call.
    std::function<void()> atReport;
    float reported = 0;
    int touches = 0;
    int arrivals = 0;
    int autoMoves = 0;
};

}

TEST_F(ListTest, FollowsTheFingerAndGlidesOn)
{
    press({ 200, 400 });
    // The 50 points sideways are ignored, as this list moves in y alone.
    drag({ 250, 380 });
    drag({ 250, 350 });
    EXPECT_EQ(list->getContentOffset(), (Point { 0, -50 }));
    lift();
    // 30 points in the two frames up to the lift; a twentieth less at each frame.
    play(3);
    EXPECT_NEAR(offset(), -50 - 15 / 0.05f, 5);
    EXPECT_EQ(reported, offset());
    float rest = offset();
    play(0.5);
    EXPECT_EQ(offset(), rest);
}

TEST_F(ListTest, GlidesNoFartherOnASlowPhone)
{
    auto fling = [this](double seconds) {
        list->setContentOffset({}, false);
        press({ 200, 400 });
        // At 1/60 the finger makes six moves, at 1/20 two, and both end after 0.1 seconds and 30
        // points. Only the length of the frames differs, so the glides must end within a point of
        // each other.
        for (double passed = seconds; passed < 0.11; passed += seconds) {
            loop.touches().move(0, { 200, 400 - 300 * float(passed) });
            frame(seconds);
        }
        loop.touches().lift(0, {});
        for (double passed = 0; passed < 3; passed += seconds)
            frame(seconds);
        return offset();
    };
    float rest = fling(1 / 60.0);
    EXPECT_LT(rest, -60);
    EXPECT_NEAR(fling(1 / 20.0), rest, 1);
}

TEST_F(ListTest, AFlickWithinOneLongFrameIsNoFaster)
{
    // Press, move and lift reach the list in the same frame. The 100 points count over its 0.3
    // seconds, about 5.6 for a sixtieth. Taken as the way of one ordinary frame they would give a
    // glide of 100 / 0.05 = 2000, right to the top.
    loop.touches().press(0, { 200, 400 });
    loop.touches().move(0, { 200, 300 });
    loop.touches().lift(0, {});
    frame(0.3);
    play(3);
    EXPECT_LT(offset(), -150);
    EXPECT_GT(offset(), -300);
}

TEST_F(ListTest, AFingerThatRestsBeforeItLiftsFlingsNothing)
{
    press({ 200, 400 });
    drag({ 200, 300 });
    // A second at rest must wear off the speed of the 100 points before, which leaves at most a
    // small glide.
    play(1);
    lift();
    play(1);
    EXPECT_NEAR(offset(), -100, 40);
}

TEST_F(ListTest, GlidesNoFartherAfterALongFrame)
{
    press({ 200, 400 });
    loop.touches().move(0, { 200, 340 });
    // The long frame's real time must count: as 60 points in two ordinary frames the speed would
    // be 30 a frame and the glide 600.
    frame(0.3);
    lift();
    play(1);
    // 60 points in the 0.32 seconds up to the lift; a twentieth less at each frame.
    EXPECT_NEAR(offset(), -60 - 3.2f / 0.05f, 5);
}

TEST_F(ListTest, SpringsBackFromBothEnds)
{
    struct Case {
        const char* name;
        float start, way, rest;
    };
    // The way is the finger's step in each of four frames. From -300, 4 x 80 = 320 leads past 0;
    // from -1500, -320 leads past -1600.
    for (auto [name, start, way, rest] : { Case { "past the bottom, slowly", 0, 10, 0 },
             { "past the bottom, flung", -300, 80, 0 }, { "past the top, flung", -1500, -80, -1600 } }) {
        SCOPED_TRACE(name);
        list->setContentOffset({ 0, start }, false);
        // Once more while it may be on its way back.
        for (int flick = 1; flick <= 2; ++flick) {
            press({ 200, 300 });
            for (int i = 1; i <= 4; ++i)
                drag({ 200, 300 + way * float(i) });
            lift();
        }
        // Starting values that real offsets replace at once: the lowest is sought downwards from
        // 0, the highest upwards from -2000. The search covers the 180 frames after the second
        // flick.
        float lowest = 0, highest = -2000;
        for (int i = 0; i < 180; ++i) {
            frame();
            lowest = std::min(lowest, offset());
            highest = std::max(highest, offset());
        }
        EXPECT_NEAR(offset(), rest, 0.01f);
        EXPECT_EQ(reported, offset());
        // The overshoot is bounded at both ends to 200, half the height of the view.
        EXPECT_GE(lowest, -1600 - 200);
        EXPECT_LE(highest, 200);
    }
}

TEST_F(ListTest, DoesNotJumpWhenFlungFromFarPastTheEnd)
{
    press({ 200, 110 });
    for (int i = 1; i <= 6; ++i)
        drag({ 200, 110 + 60 * float(i) });
    float pulled = offset();
    lift();
    frame();
    // In the frames after the lift the list may still drift outward or stand, but must not snap
    // from the pulled place to a nearer limit. A second later it rests exactly at the end.
    EXPECT_GE(offset(), pulled);
    play(1);
    EXPECT_EQ(offset(), 0);
}

TEST_F(ListTest, OneFingerOnly)
{
    press({ 200, 400 }, 0);
    drag({ 200, 380 }, 0);
    press({ 200, 200 }, 1);
    drag({ 200, 370 }, 0);
    drag({ 200, 100 }, 1);
    // The first finger went from 400 to 370, which makes -30. The second one's 100 points downward
    // count for nothing, and its lift does not end the first one's drag, which goes on to -40.
    EXPECT_EQ(offset(), -30);
    lift(1);
    drag({ 200, 360 }, 0);
    EXPECT_EQ(offset(), -40);
}

TEST_F(ListTest, HiddenListHearsNothing)
{
    auto* tab = box({ 0, 0, 480, 800 });
    tab->addChild(list);
    list->setSwallowTouches(true);
    // Hidden through its parent, while the list's own visibility is untouched: it must neither
    // move nor report the touch.
    tab->setVisible(false);
    press({ 200, 400 });
    drag({ 200, 300 });
    lift();
    EXPECT_EQ(offset(), 0);
    EXPECT_EQ(touches, 0);
    tab->setVisible(true);
    // Outside the view the touch is only reported.
    press({ 50, 400 });
    drag({ 50, 300 });
    EXPECT_EQ(offset(), 0);
    EXPECT_EQ(touches, 1);
}

TEST_F(ListTest, RightAgainAfterALockAndAfterLeaving)
{
    // The finger stays down afterwards, so the callers decide whether the list is let go, locked
    // or taken away in that state.
    auto pullPastTheEnd = [&] {
        press({ 200, 200 });
        drag({ 200, 300 });
        EXPECT_GT(offset(), 0);
    };
    // The lock comes once during a pull from rest and once during a pull that caught the list on
    // its way back. Locked, it will see no lift, so it must return to 0 by itself.
    for (bool isOnItsWayBack : { false, true }) {
        if (isOnItsWayBack) {
            pullPastTheEnd();
            lift();
            play(0.2);
        }
        pullPastTheEnd();
        list->setTouchEnabled(false);
        play(1);
        EXPECT_EQ(offset(), 0);
        lift();
        list->setTouchEnabled(true);
    }

    pullPastTheEnd();
    lift();
    play(0.2);
    list->removeFromParent();
    EXPECT_GT(offset(), 0);
    // Away from the scene the offset stays past the end. Coming back sets it right at once, before
    // a frame has run.
    scene->addChild(list);
    EXPECT_EQ(offset(), 0);

    pullPastTheEnd();
    // Taken away with the finger still down, the list misses the lift. It must forget that finger,
    // or it would not follow the next press.
    list->removeFromParent();
    lift();
    scene->addChild(list);
    pullPastTheEnd();
    lift();
    // A value no report would leave at the end, so the 0 below must have come from the way back.
    reported = -1;
    play(1.2);
    EXPECT_EQ(reported, 0);
}

TEST_F(ListTest, ScrollsToAPlace)
{
    // A fling does not pull it aside.
    press({ 200, 400 });
    drag({ 200, 300 });
    lift();
    list->setContentOffset({ 0, offset() - 400 }, true);
    // The animated call has not moved the list yet, so this is the very goal it was given.
    float goal = offset() - 400;
    play(0.5);
    EXPECT_NE(offset(), goal);
    EXPECT_EQ(reported, offset());
    play(0.6);
    EXPECT_FLOAT_EQ(offset(), goal);

    // The list is already there, with no way to go. One arrival is counted for this and the
    // animated scroll before it together.
    list->setContentOffset({ 0, goal }, QVScrollLayerOffsetAnimation::SineOut, 700, 0);
    play(0.1);
    EXPECT_EQ(arrivals, 1);
    // Placed as asked, then sprung back.
    list->setContentOffset({ 0, 90 }, false);
    EXPECT_EQ(offset(), 90);
    play(1);
    EXPECT_EQ(offset(), 0);
    // Smaller content rests at the bottom.
    list->setContentSize({ 200, 100 });
    // 100 points of content in a view of 400 leave nothing to scroll, so top and bottom are both
    // 0.
    list->showTop();
    EXPECT_EQ(offset(), 0);
}

TEST_F(ListTest, TellsNowAndThenThatItMovesByItself)
{
    auto heardIn = [this](double seconds) {
        autoMoves = 0;
        play(seconds);
        return autoMoves;
    };
    list->setContentOffset({ 0, -200 }, QVScrollLayerOffsetAnimation::SineOut, 400, 0);
    EXPECT_EQ(heardIn(1), 3);
    list->setContentOffset({ 0, -1000 }, QVScrollLayerOffsetAnimation::SineOut, 400, 0);
    // Touching the list on its way to -1000 ends the reports. heardIn resets the count first, so
    // earlier ones do not matter.
    tap({ 200, 300 });
    EXPECT_EQ(heardIn(1), 0);
    // Started by hand, the reports come without a scroll to go with them, until they are stopped.
    list->startUpdateAutoMoving();
    EXPECT_EQ(heardIn(0.4), 2);
    list->stopUpdateAutoMoving();
    EXPECT_EQ(heardIn(1), 0);
}

TEST_F(ListTest, PausesWithItsContent)
{
    auto* cell = Node::create();
    list->addChild(cell);
    cell->run(moveTo(0.5, { 50, 0 }));
    list->setContentOffset({ 0, -200 }, true);
    // Pausing the list must hold both its own scroll and the actions of the nodes inside; resume
    // lets both run to their goals.
    list->pause();
    play(1);
    EXPECT_EQ(offset(), 0);
    EXPECT_EQ(cell->getPosition().x, 0);
    list->resume();
    play(1);
    EXPECT_EQ(offset(), -200);
    EXPECT_EQ(cell->getPosition().x, 50);
}

TEST_F(ListTest, TellsOfAMovementThatItsListenerStarts)
{
    list->setContentOffset({ 0, -200 }, false);
    list->setContentOffset({ 0, -240 }, true);
    atReport = [&] {
        // The check for the goal lets this start once, on arrival. The second scroll begins inside
        // the last report of the first, so the ending of the first must not stop it or silence its
        // reports.
        if (offset() == -240)
            list->setContentOffset({ 0, -400 }, true);
    };
    play(0.3);
    EXPECT_LT(offset(), -240);
    EXPECT_EQ(reported, offset());
}

TEST_F(ListTest, ButtonsGiveWayToADrag)
{
    int pressed = 0;
    auto* item = MenuItem::create([&] { ++pressed; });
    item->setContentSize({ 200, 50 });
    // The list stands at (100, 100), so the button's middle is at (200, 300) on the screen while
    // the offset is 0.
    put(item).on(listMenu(list)).at(100, 200);

    tap({ 200, 300 });
    EXPECT_EQ(pressed, 1);
    press({ 200, 300 });
    // 9 points still count as a press, 11 as a drag. After that the button stays out of it, even
    // when the finger returns to where it began.
    drag({ 200, 309 });
    EXPECT_TRUE(item->isSelected());
    drag({ 200, 311 });
    EXPECT_FALSE(item->isSelected());
    drag({ 200, 300 });
    lift();
    EXPECT_EQ(pressed, 1);

    // Moves the button's middle to 300 - 250 = 50, below the view's lower edge at 100, where it is
    // cut off and must not be hit.
    list->setContentOffset({ 0, -250 }, false);
    tap({ 200, 50 });
    EXPECT_EQ(pressed, 1);
}
