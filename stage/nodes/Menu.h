#pragma once

#include "stage/nodes/Layer.h"
#include "stage/nodes/MenuItem.h"

namespace stage {

// Turns touches into presses of its items. It follows one finger at a time and swallows it; a second finger, and one on
// no item, go on to whatever lies below. Placed at the window's centre until moved.
class Menu : public Layer {
public:
    static Menu* create() { return make<Menu>(); }
    static Menu* create(const std::vector<MenuItem*>& items) { return make<Menu>(items); }
    bool init() { return init({}); }
    bool init(const std::vector<MenuItem*>& items);

    bool isEnabled() const { return m_enabled; }
    virtual void setEnabled(bool on) { m_enabled = on; }

    // The first item in drawing order that can be pressed there, in window points; also outside the menu's own size.
    virtual MenuItem* itemAt(Point world) const;

    // One column around the menu's origin, by scaled heights.
    void stack(float gap = 5);

    bool onTouchBegan(Touch* touch) override;
    void onTouchMoved(Touch* touch) override;
    void onTouchEnded(Touch* touch) override;
    void onTouchCancelled(Touch* touch) override;
    void left() override;

protected:
    // Moves the press to another item, or to none.
    void hold(MenuItem* item);

private:
    bool canPress(const MenuItem* item) const;

    Ref<MenuItem> m_held;
    bool m_following = false;
    bool m_enabled = true;
};

}
