/*
 * Builds a scrolling menu of cells and keeps its content size and the cells' visibility up to
 * date. A subclass calls build() first, since setContentHeight() uses the scroller made there.
 */
#include "aquarium/CellList.h"

#include "kit/Words.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

Point CellList::tabPlace() { return { windowCentre().x, windowSize().height - notched(99_px, 175_px) }; }

// Three columns with a step of 100 lie at -100, 0 and 100, each multiplied by onward().
float CellList::columnOffset(int column, int columns, float step)
{
    return onward() * step * (float(column) - float(columns - 1) / 2);
}

void CellList::build(float lessHeight, float margin)
{
    Size view { windowSize().width, windowSize().height - lessHeight };
    put(this).size(view).anchor(0.5f, 1).cascadingOpacity();
    m_margin = margin;
    m_scroller = put(QVScrollLayer::createList(view, this)).on(this).anchor(0, 0).at(0, 0);
    m_cells = listMenu(m_scroller, 2);
}

float CellList::setContentHeight(float height)
{
    // Content of 500 in a view of 800 is stretched to 800.
    height = std::max(height, getContentSize().height);
    m_scroller->setContentSize({ getContentSize().width, height });
    m_scroller->showTop();
    return height;
}

void CellList::updateFishSpriteVisable()
{
    // The scroller has this as its delegate before m_cells is set, so a scroll reported in between
    // must find nothing to do.
    if (m_cells)
        m_scroller->showOnlyInView(m_cells, m_margin);
}
