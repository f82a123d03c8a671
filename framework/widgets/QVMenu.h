#pragma once

#include "framework/widgets/Placing.h"
#include "stage/nodes/Menu.h"

namespace quorvane {

// A menu that may let its touches through to what lies below.
class QVMenu : public stage::Menu {
public:
    static QVMenu* create(const std::vector<stage::MenuItem*>& items = {}) { return stage::make<QVMenu>(items); }
    void updateTouchListener(bool swallow) { setTouchEnabled(true, swallow); }

    // Around the menu's own place.
    void alignItemsVertically(float gap = 5) { stack(gap); }
    void alignItemsHorizontally(float gap = 5);
    // Rows from the top with so many items each, spread over the menu's width.
    void alignItemsInColumns(const std::vector<int>& counts);
    // Columns from the left with so many items each.
    void alignItemsInRows(const std::vector<int>& counts);

private:
    std::vector<stage::MenuItem*> items() const;
    // One list for each count.
    std::vector<std::vector<stage::MenuItem*>> share(const std::vector<int>& counts) const;
};

// The menu for buttons in a list, which goes on scrolling below it: a press that has become a drag is given up. While
// it clips to bounds, buttons that have scrolled out of the list's view cannot be pressed.
class QVIgnoreMoveMenu : public QVMenu {
public:
    static QVIgnoreMoveMenu* create(const std::vector<stage::MenuItem*>& items = {})
    {
        return stage::make<QVIgnoreMoveMenu>(items);
    }
    void init(const std::vector<stage::MenuItem*>& items);

    bool onTouchBegan(stage::Touch* touch) override;
    void onTouchMoved(stage::Touch* touch) override;

    PROPERTY(bool, ClipToBounds, m_clips) = false;
};

// The menu for the buttons of a list, on its content. What has scrolled out of view is not pressed.
Placed<QVIgnoreMoveMenu> listMenu(stage::Node* list, int z = 0);

}
