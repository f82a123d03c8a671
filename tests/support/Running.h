#pragma once

#include "stage/loop/Loop.h"

#include <gtest/gtest.h>

namespace stage {

// A running, empty scene, driven by hand-stepped frames without drawing.
class Running : public testing::Test {
protected:
    static constexpr double Sixtieth = 1.0 / 60;

    void SetUp() override
    {
        loop.start();
        scene = Scene::create();
        loop.replaceScene(scene);
        frame();
    }
    void TearDown() override
    {
        loop.touches().cancelAll();
        loop.replaceScene(Scene::create());
        frame();
    }
    virtual void frame(double seconds = Sixtieth) { loop.frame(seconds, nullptr); }
    void play(double seconds)
    {
        for (double passed = 0; passed < seconds - Sixtieth / 2; passed += Sixtieth)
            frame();
    }
    // A node on the stage, of a size, with its lower left corner at a place.
    Node* box(Rect rect)
    {
        auto* node = Node::create();
        node->setContentSize(rect.size());
        node->setPosition(rect.origin());
        scene->addChild(node);
        return node;
    }
    void tap(Point place)
    {
        loop.touches().press(1, place);
        frame();
        loop.touches().lift(1, place);
        frame();
    }
    void tap(const Node* node) { tap(node->worldPoint(node->storedSize().centre())); }

    Loop& loop = Loop::shared();
    Ref<Scene> scene;
};

}
