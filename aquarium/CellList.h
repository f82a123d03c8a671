#pragma once

#include "framework/widgets/QVMenu.h"
#include "framework/widgets/QVScrollLayer.h"

// The base of the lists that fill the window below a top bar: cells in a menu that scrolls, of which only those in
// view are shown. It hangs from the middle of its upper edge.
class CellList : public stage::Node, public quorvane::QVScrollLayerDelegate {
public:
    // In the window, for the lists of a tab screen.
    static stage::Point tabPlace();

    quorvane::QVScrollLayer* scroller() const { return m_scroller; }
    stage::Menu* cells() const { return m_cells; }

    virtual void updateFishSpriteVisable();
    void scrollLayerDidScroll(quorvane::QVScrollLayer*) override { updateFishSpriteVisable(); }

protected:
    // How far right of the list's middle a column lies. They are counted in reading order.
    static float columnOffset(int column, int columns, float step);

    // So much lower than the window. The margin is for what hangs over the cells' own sizes.
    void build(float lessHeight, float margin);
    // Shows the top. Answers the height that the content has, which is at least the view's.
    float setContentHeight(float height);

private:
    quorvane::QVScrollLayer* m_scroller = nullptr;
    stage::Menu* m_cells = nullptr;
    float m_margin = 0;
};
