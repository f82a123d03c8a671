/*
 * Lays cells out in rows from the top of a scrolling list, and gives lists a base that hides cells
 * out of view. build() makes the scroller and its menu; after that each scroll leads to
 * updateFishSpriteVisable().
 */
#include "kit/CellList.h"

#include "kit/Words.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

float setContentHeight(QVScrollLayer* list, float height)
{
    Size view = list->getBoundSize();
    height = std::max(height, view.height);
    list->setContentSize({ view.width, height });
    list->showTop();
    return height;
}

void placeCells(QVScrollLayer* list, std::vector<Node*> cells, const CellRows& rows)
{
    std::erase(cells, nullptr);
    float height = rows.above + rows.below;
    // Goes by whole rows: 5 cells in 2 columns add the heights of cells 0, 2 and 4.
    for (size_t i = 0; i < cells.size(); i += size_t(rows.columns))
        height += cells[i]->getContentSize().height + rows.gap;
    // The height that comes back may have been raised to the view's, so a short list still starts
    // at the top.
    float top = setContentHeight(list, height) - rows.above, middle = list->getBoundSize().width / 2;
    int column = 0;
    for (Node* cell : cells) {
        float high = cell->getContentSize().height;
        cell->setPosition({ middle + CellList::columnOffset(column, rows.columns, rows.columnStep), top - high / 2 });
        if (++column < rows.columns)
            continue;
        column = 0;
        top -= high + rows.gap;
    }
}

Point CellList::tabPlace() { return { windowCentre().x, windowSize().height - notched(99_px, 175_px) }; }

float CellList::columnOffset(int column, int columns, float step)
{
    // With 3 columns and a step of 100 this gives -100, 0 and 100, times onward().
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

void CellList::updateFishSpriteVisable()
{
    // The scroller gets its delegate before the menu exists, so a call during build() could come
    // too early.
    if (m_cells)
        m_scroller->showOnlyInView(m_cells, m_margin);
}
