#pragma once

#include "framework/core/Property.h"
#include "stage/nodes/Menu.h"

namespace quorvane {

// A menu that may let its touches through to what lies below.
class QVMenu : public stage::Menu {
public:
    static QVMenu* create(const std::vector<stage::MenuItem*>& items = {}) { return stage::make<QVMenu>(items); }
    void updateTouchListener(bool swallow) { setTouchEnabled(true, swallow); }
};

// The menu for buttons in a list, which goes on scrolling below it: a press that has become a drag is given up. While
// it clips to bounds, buttons that have scrolled out of the list's view cannot be pressed.
class QVIgnoreMoveMenu : public QVMenu {
public:
    static QVIgnoreMoveMenu* create(const std::vector<stage::MenuItem*>& items = {})
    {
        return stage::make<QVIgnoreMoveMenu>(items);
    }
    using QVMenu::init;
    bool init(const std::vector<stage::MenuItem*>& items);

    bool onTouchBegan(stage::Touch* touch) override;
    void onTouchMoved(stage::Touch* touch) override;

    PROPERTY(bool, ClipToBounds, m_clips) = false;
};

}
