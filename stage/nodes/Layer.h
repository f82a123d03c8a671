#pragma once

#include "stage/input/Touch.h"
#include "stage/nodes/Node.h"

namespace stage {

// A node of window size that hears no touches or keys until it asks for them.
class Layer : public Node {
public:
    static Layer* create() { return make<Layer>(); }
    Layer();
    bool init();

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

}
