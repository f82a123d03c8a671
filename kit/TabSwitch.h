#pragma once

#include "kit/PressArea.h"

// A bar of tabs. Each is a button while another one is chosen, and has a second look for when it is.
class TabSwitch : public stage::Node {
public:
    // The callback hears of presses, and chooses with select() if it wants to.
    static TabSwitch* create(stage::Size size, std::function<void(int tab)> pressed)
    {
        return stage::make<TabSwitch>(size, std::move(pressed));
    }
    void init(stage::Size size, std::function<void(int tab)> pressed);

    void addTab(int tab, stage::Point place, stage::Node* button, stage::Node* chosen);
    void select(int tab);
    void setTouchEnable(bool on);

private:
    struct Tab {
        int number;
        stage::Node* button;
        stage::Node* chosen;
        PressArea* area;
    };

    std::function<void(int)> m_pressed;
    std::vector<Tab> m_tabs;
};
