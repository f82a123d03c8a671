#pragma once

#include "stage/input/Touch.h"
#include "stage/nodes/Node.h"

namespace stage {

// A node of window size that hears no touches or keys until it asks for them.
class Layer : public Node {
public:
    static Layer* create() { return make<Layer>(); }
    Layer();
    bool init() override;

    // Binds one listener to the four handlers below, replacing the last one. The handler of a new finger answers
    // whether the layer claims it; a swallowing layer then keeps it from everything behind.
    void setTouchEnabled(bool on, bool swallow = true);
    bool isTouchEnabled() const { return m_listener; }
    TouchListener* touchListener() const { return m_listener; }
    virtual bool onTouchBegan(Touch*) { return true; }
    virtual void onTouchMoved(Touch*) { }
    virtual void onTouchEnded(Touch*) { }
    virtual void onTouchCancelled(Touch*) { }

    // The back key, on release.
    void setKeysEnabled(bool on) { m_keys = on; }
    bool hearsKeys() const { return m_keys; }
    virtual void onBackKey() { }

private:
    Ref<TouchListener> m_listener;
    bool m_keys = false;
};

// One colour over its size. Its alpha is its opacity.
class ColorLayer : public Layer {
public:
    static ColorLayer* create(ColorAlpha color);
    static ColorLayer* create(ColorAlpha color, Size size);
    using Layer::init;
    bool init(ColorAlpha color, Size size);
    void draw(Canvas& canvas, const Paint& paint) override;
};

// From one colour and alpha to another along a direction; (0, 1) has the first colour at the bottom.
class GradientLayer : public Layer {
public:
    static GradientLayer* create(ColorAlpha from, ColorAlpha to, Point direction = { 0, -1 });
    using Layer::init;
    bool init(ColorAlpha from, ColorAlpha to, Point direction);
    void draw(Canvas& canvas, const Paint& paint) override;

private:
    ColorAlpha m_from;
    ColorAlpha m_to;
    Point m_direction;
};

// What the loop shows: one at a time, replaced through a fade.
class Scene : public Node {
public:
    static Scene* create() { return make<Scene>(); }
    bool init() override;
};

}
