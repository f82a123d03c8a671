/*
 * Checks the order in which the loop calls hooks, schedules, queued code and observers, also when
 * these change the stage or each other as they run. Most tests let every callback add a letter to
 * the string heard and compare the whole string, which shows order, repeats and gaps at once. Time
 * passes only through frame and play, so intervals can be counted exactly.
 */
#include "stage/actions/Actions.h"
#include "stage/base/Notifications.h"
#include "stage/loop/Application.h"
#include "stage/nodes/Layer.h"
#include "tests/support/Running.h"

#include <thread>

using namespace stage;

namespace {

class Hooked : public Node {
public:
    explicit Hooked(std::string& heard, char name)
        : m_heard(heard)
        , m_name(name)
    { }
    std::function<void()> onEntered;
    void entered() override
    {
        // Writes a small letter on entering, the capital when the entry has finished, and a minus
        // with the letter on leaving. The letter comes before the base call, so a parent is heard
        // before its children.
        m_heard += m_name;
        if (onEntered)
            onEntered();
        Node::entered();
    }
    void entryFinished() override
    {
        m_heard += char(std::toupper(m_name));
        Node::entryFinished();
    }
    void left() override
    {
        // A node still has its parent while it leaves; only a scene has none.
        EXPECT_TRUE(getParent() || as<Scene>(this));
        m_heard += '-';
        m_heard += m_name;
        Node::left();
    }

private:
    // The string belongs to the test and has to outlive the last hook of the node.
    std::string& m_heard;
    char m_name;
};

class Recorder : public Application {
public:
    std::string heard;
    bool launch() override { return true; }
    void toBackground() override { heard += "away "; }
    void toForeground() override { heard += "back "; }
};

}

class LoopTest : public Running {
protected:
    std::string heard;
};

TEST_F(LoopTest, HooksComeOnceBeforeTheAddReturns)
{
    auto* parent = pooled(new Hooked(heard, 'p'));
    auto* child = pooled(new Hooked(heard, 'c'));
    auto* late = pooled(new Hooked(heard, 'l'));
    parent->addChild(child);
    // Adds a sibling while the parent is still entering its children. It must be heard once,
    // neither skipped nor entered twice.
    child->onEntered = [&] { parent->addChild(late); };
    scene->addChild(parent);
    EXPECT_EQ(heard, "pclPCL");
    heard.clear();
    scene->removeChild(parent);
    EXPECT_EQ(heard, "-p-c-l");

    // A node that has nothing to show goes as it enters.
    heard.clear();
    child->onEntered = [&] { child->removeFromParent(); };
    scene->addChild(parent);
    EXPECT_EQ(heard, "pc-clPL");
    // The base entered of the child runs after its removal here, and must not put it back on the
    // stage.
    EXPECT_FALSE(child->isOnStage());
}

TEST_F(LoopTest, EntryFinishesOnlyAfterTheFadeAndNoTouchIsOffered)
{
    auto* next = Scene::create();
    auto* child = pooled(new Hooked(heard, 'n'));
    next->addChild(child);
    int presses = 0;
    auto* listener = TouchListener::create(true);
    listener->began = [&](Touch*) { return ++presses > 0; };
    child->listen(listener);
    // Keeps the old scene alive, so that it can still be asked after the loop has let it go.
    Ref<Scene> old = scene;
    auto* oldChild = pooled(new Hooked(heard, 'o'));
    old->addChild(oldChild);
    heard.clear();
    loop.replaceScene(next, 0.3);
    frame();
    EXPECT_EQ(heard, "n");
    tap({ 5, 5 });
    play(0.2);
    EXPECT_TRUE(old->isOnStage());
    EXPECT_EQ(heard, "n");
    play(0.1);
    // The old scene leaves first, and only then does the new one finish its entry.
    EXPECT_EQ(heard, "n-oN");
    EXPECT_EQ(presses, 0);
    tap({ 5, 5 });
    EXPECT_EQ(presses, 1);
}

TEST_F(LoopTest, TheLastSceneAskedForWinsAndEndsARunningFade)
{
    auto ask = [&](char name, double fade) {
        auto* next = Scene::create();
        next->addChild(pooled(new Hooked(heard, name)));
        loop.replaceScene(next, fade);
    };
    ask('a', 1);
    frame();
    EXPECT_EQ(heard, "a");
    ask('b', 1);
    // No frame lies between the two requests, so "b" never enters. The fade to "a" is cut short:
    // "A" is heard before "c" enters.
    ask('c', 0.1);
    frame();
    EXPECT_EQ(heard, "aAc");
    EXPECT_FALSE(scene->isOnStage());
    play(0.2);
    EXPECT_EQ(heard, "aAc-aC");
}

TEST_F(LoopTest, SchedulesKeepTimeAndBearBeingChangedWhileTheyRun)
{
    auto* node = box({});
    int ticks = 0, once = 0;
    node->schedule("tick", 0.1, [&](float) { ++ticks; });
    node->scheduleOnce("once", 0.25, [&] {
        ++once;
        // The callback takes its own name again while it runs. The new entry must not be removed
        // along with the one just done.
        node->scheduleOnce("once", 0, [&] { ++once; });
    });
    frame();
    play(1);
    EXPECT_EQ(ticks, 10);
    EXPECT_EQ(once, 2);
    // The same name replaces the former schedule, so ticks stays at 10. The callback then removes
    // itself while running.
    node->schedule("tick", 0.5, [&](float) { node->unschedule("tick"); });
    play(2);
    EXPECT_FALSE(node->isScheduled("tick"));
    EXPECT_EQ(ticks, 10);

    // A long frame calls once and carries the remainder on.
    int late = 0;
    node->schedule("late", 0.03, [&](float) { ++late; });
    // Of 0.1 seconds, three times 0.03 are dropped and 0.01 is kept. With 0.015 that makes 0.025,
    // still too short, and the last 0.005 reaches 0.03.
    frame(0.1);
    EXPECT_EQ(late, 1);
    frame(0.015);
    EXPECT_EQ(late, 1);
    frame(0.005);
    EXPECT_EQ(late, 2);

    node->schedule("gone", 0.1, [&](float) { ++ticks; });
    scene->removeChild(node);
    scene->addChild(node);
    play(1);
    EXPECT_EQ(ticks, 10);
}

TEST_F(LoopTest, WhatWasPushedAwayWithCleanUpComesBackWhole)
{
    struct Popup : Layer {
        static Popup* create(std::string& heard)
        {
            auto* popup = make<Popup>();
            popup->heard = &heard;
            popup->setTouchEnabled(true);
            popup->setTicking(true);
            return popup;
        }
        void entered() override
        {
            *heard += "in ";
            Layer::entered();
        }
        bool onTouchBegan(Touch*) override
        {
            *heard += "touched ";
            return true;
        }
        void tick(float) override { ++ticks; }
        std::string* heard = nullptr;
        int ticks = 0;
    };
    auto* behind = Popup::create(heard);
    scene->addChild(behind);
    Ref<Popup> popup = Popup::create(heard);
    scene->addChild(popup);
    popup->scheduleOnce("old", 0.1, [&] { heard += "old "; });
    popup->run(sequence(wait(0.1), call([&] { heard += "old "; })));
    frame();
    // Cleaning up ends the schedule and the action given so far, but touches and ticking stay
    // enabled. The action given afterwards waits until the popup is on the stage again.
    popup->removeFromParent(true);
    popup->run(sequence(wait(0.1), call([&] { heard += "new "; })));
    int ticks = popup->ticks;
    play(0.5);
    EXPECT_EQ(popup->ticks, ticks);
    heard.clear();
    scene->addChild(popup);
    tap({ 5, 5 });
    play(0.5);
    EXPECT_EQ(heard, "in touched new ");
    EXPECT_GT(popup->ticks, ticks);
}

TEST_F(LoopTest, QueuedCodeOutlastsAStopAndRunsBeforeTheFirstAction)
{
    box({})->run(sequence(wait(0.03), call([&] { heard += '!'; })));
    frame();
    // It is handed to nobody, yet it hears the calls below. Entering the background twice is
    // reported once.
    Recorder application;
    enterBackground();
    enterBackground();
    // Joining each thread before the next fixes the order of "a" and "b".
    std::thread([&] { runOnStage([&] { heard += 'a'; }); }).join();
    std::thread([&] {
        runOnStage([&] {
            heard += 'b';
            runOnStage([&] { heard += 'c'; });
        });
    }).join();
    play(1);
    EXPECT_EQ(heard, "");
    enterForeground();
    // The five seconds must not reach the action, whose "!" is still to come. Code queued by
    // queued code, here "c", waits for the next frame.
    frame(5);
    EXPECT_EQ(heard, "ab");
    frame(0.05);
    EXPECT_EQ(heard, "abc!");
    EXPECT_EQ(application.heard, "away back ");
}

TEST_F(LoopTest, StepsKeepTimeOnASlowPhone)
{
    int steps = 0, last = 1000;
    auto* wheel = box({});
    wheel->everySixtieth("turning", [&] {
        if (++steps == last)
            wheel->unschedule("turning");
    });
    // Twenty frames of 0.05 make one second, so each has to take three steps.
    for (int i = 0; i < 20; ++i)
        frame(0.05);
    EXPECT_EQ(steps, 60);
    // The next frame would take three steps, but the first one unschedules, and the other two must
    // not follow.
    last = 61;
    frame(0.05);
    frame(0.05);
    EXPECT_EQ(steps, 61);
}

TEST_F(LoopTest, StepsAreEvenOnADisplayOfNearlySixtyPictures)
{
    int steps = 0, uneven = 0;
    auto* wheel = box({});
    wheel->everySixtieth("turning", [&] { ++steps; });
    for (int i = 0; i < 3600; ++i) {
        int before = steps;
        // Frames are 1 millisecond too short and too long in turn, yet each should take one step.
        // In all they last 60.06 seconds, which hold about 3603 steps, so only three or four
        // frames may take two.
        frame(1 / 59.94 + (i % 2 ? 0.001 : -0.001));
        uneven += steps != before + 1;
    }
    wheel->unschedule("turning");
    EXPECT_LE(uneven, 4);
    EXPECT_NEAR(steps, 3603, 1);
}

TEST_F(LoopTest, ObserversMayChangeEverythingDuringAPost)
{
    // Only the addresses serve, as names for the owners; the values are never read.
    int first, second, third;
    auto& centre = Notifications::shared();
    Ref<Node> victim = Node::create();
    centre.observe(&first, "changed", [&] {
        heard += '1';
        // The second observer is removed before its turn in the same post, so "2" is never heard.
        // The third, added during the post, is first called in the next one.
        centre.removeAll(&second);
        if (heard == "1") {
            centre.observe(&third, "changed", [&] { heard += '3'; });
            post("other");
            victim = nullptr;
        }
    });
    centre.observe(&second, "changed", [&] { heard += '2'; });
    centre.observe(&first, "other", [&] { heard += 'o'; });
    post("changed");
    EXPECT_EQ(heard, "1o");
    post("changed");
    EXPECT_EQ(heard, "1o13");
    centre.removeAll(&first);
    centre.removeAll(&third);
    centre.removeAll(&third);
    post("changed");
    EXPECT_EQ(heard, "1o13");
}
