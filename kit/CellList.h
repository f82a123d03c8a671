#pragma once

#include "framework/widgets/QVMenu.h"
#include "framework/widgets/QVScrollLayer.h"

// How cells stand in a list: in rows from the top down, each so high as its first cell. In points.
struct CellRows {
    float above = 0;
    // Below each row.
    float gap = 0;
    // Below the last one's gap.
    float below = 0;
    int columns = 1;
    // From the middle of one column to that of the next.
    float columnStep = 0;
};

// Makes a list's content so high, and at least as high as its view. Shows the top and answers the height.
float setContentHeight(quorvane::QVScrollLayer* list, float height);
// Places cells that are in a list, or in its menu, and makes its content as high as they need.
void placeCells(quorvane::QVScrollLayer* list, std::vector<stage::Node*> cells, const CellRows& rows = {});

// The base of the lists that fill the window below a top bar: cells in a menu that scrolls, of which only those in
// view are shown. It hangs from the middle of its upper edge.
class CellList : public stage::Node, public quorvane::QVScrollLayerDelegate {
public:
    // In the window, for the lists of a tab screen.
    static stage::Point tabPlace();
    // How far right of the list's middle a column lies. They are counted in reading order.
    static float columnOffset(int column, int columns, float step);

    quorvane::QVScrollLayer* scroller() const { return m_scroller; }
    stage::Menu* cells() const { return m_cells; }

    virtual void updateFishSpriteVisable();
    void scrollLayerDidScroll(quorvane::QVScrollLayer*) override { updateFishSpriteVisable(); }

protected:
    // So much lower than the window. The margin is for what hangs over the cells' own sizes.
    void build(float lessHeight, float margin);

private:
    quorvane::QVScrollLayer* m_scroller = nullptr;
    stage::Menu* m_cells = nullptr;
    float m_margin = 0;
};
