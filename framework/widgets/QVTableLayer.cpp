/*
 * Keeps a scrolling column of rows filled with cells from a data source. reloadData() measures the
 * rows into m_edges, and refreshVisibleCells(), also run on each scroll, compares those edges with
 * the view to add and drop cells. Dropped cells wait in m_spare, where the source can fetch them
 * by identifier. A touch highlights its row until it moves or ends, and only an unmoved one
 * selects.
 */
#include "framework/widgets/QVTableLayer.h"

#include "stage/actions/Actions.h"

#include <algorithm>

using namespace stage;

namespace quorvane {

bool QVTableLayerCell::init(std::string_view identifier)
{
    m_identifier = identifier;
    return Node::init();
}

void QVTableLayerCell::setSelected(bool selected, bool animated)
{
    m_selected = selected;
    if (!m_background)
        return;
    uint8_t opacity = selected ? 255 : 0;
    // A fade still running would go on changing the opacity set here.
    m_background->stopAllActions();
    if (animated)
        m_background->run(fadeTo(0.5, opacity));
    else
        m_background->setOpacity(opacity);
}

void QVTableLayerCell::setSelectedBGNode(Node* node)
{
    if (node == m_background)
        return;
    removeChild(m_background);
    m_background = node;
    if (!node)
        return;
    node->setAnchor({});
    node->setPosition({});
    node->setContentSize(storedSize());
    // The cell may have been selected before it had a background.
    node->setOpacity(m_selected ? 255 : 0);
    addChild(node, -100);
}

void QVTableLayerCell::setContentSize(Size size)
{
    Node::setContentSize(size);
    if (m_background)
        m_background->setContentSize(size);
}

void QVTableLayer::init(Size view, QVTableLayerDataSource* source)
{
    QVScrollLayer::init(view);
    setStyle(QVScrollLayerStyle::Vertical);
    setClipToBounds(true);
    setTableDataSource(source);
}

void QVTableLayer::entered()
{
    QVScrollLayer::entered();
    // The source is first asked here, not in init(), and again each time the table enters.
    reloadData();
}

void QVTableLayer::setRowHeight(float height)
{
    m_rowHeight = height > 0 ? height : 1;
    if (getParent())
        reloadData();
}

QVTableLayerCell* QVTableLayer::cellForRow(int row) const
{
    auto cell = m_cells.find(row);
    return cell == m_cells.end() ? nullptr : cell->second.get();
}

QVTableLayerCell* QVTableLayer::dequeueReusableCellWithIdentifier(std::string_view identifier)
{
    auto spare = std::find_if(
        m_spare.begin(), m_spare.end(), [&](auto& cell) { return cell->getReuseIdentifier() == identifier; });
    if (spare == m_spare.end())
        return nullptr;
    // The cell must outlast the erase below, which drops the spare list's hold on it.
    auto* cell = keepForFrame(spare->get());
    m_spare.erase(spare);
    return cell;
}

void QVTableLayer::reloadData()
{
    bool fresh = m_edges.size() == 1;
    int rows = m_source ? m_source->tableLayerNumberOfRows(this) : 0;
    bool own = rows > 0 && m_source->tableLayerHeightForRow(this, 0) >= 0;
    m_edges.assign(1, 0);
    // Three rows of 44 give the edges 0, 44, 88 and 132, always one more than there are rows.
    for (int row = 0; row < rows; ++row)
        m_edges.push_back(m_edges.back() + (own ? m_source->tableLayerHeightForRow(this, row) : m_rowHeight));

    // A little more than the view, so that it can always be pulled.
    Size view = getBoundSize(), content { view.width, std::max(view.height + 1, m_edges.back()) };
    getContainer()->setContentSize(content);
    // The offset that shows the first row at the top: a view of 200 over a content of 300 gives
    // -100. A lower offset, as after the list shrank, is raised to it.
    float top = view.height - content.height;
    if (fresh || getContentOffset().y < top)
        getContainer()->setPosition({ 0, top });

    m_spare.clear();
    // The old cells are held back until the refresh is done, so the source cannot dequeue one and
    // is asked for every row in view. They then become the spares for later scrolling.
    auto old = std::move(m_cells);
    m_cells.clear();
    refreshVisibleCells();
    for (auto& [row, cell] : old)
        putAside(cell);
}

void QVTableLayer::putAside(QVTableLayerCell* cell)
{
    m_spare.emplace_back(cell);
    cell->removeFromParent();
}

void QVTableLayer::refreshVisibleCells()
{
    auto old = std::move(m_cells);
    m_cells.clear();
    // Down from the top of the content.
    float height = getContentSize().height, bottom = height + getContentOffset().y;
    float top = bottom - getBoundSize().height;
    // Finds the first row that ends below the view's top. With rows of 44 and a top of 100 that is
    // the edge 132, so row 2. Starting at the second edge gives row 0 when the list is pulled
    // below its top.
    auto first = std::upper_bound(m_edges.begin() + 1, m_edges.end(), top) - m_edges.begin() - 1;
    for (auto row = int(first); row + 1 < int(m_edges.size()) && m_edges[row] <= bottom; ++row) {
        // A row still in view keeps its cell without asking the source, so changed data needs
        // reloadData(). A row that got null is asked for again at each refresh.
        if (auto kept = old.extract(row)) {
            m_cells.insert(std::move(kept));
        } else if (auto* cell = m_source ? m_source->tableLayerCellForRow(this, row) : nullptr) {
            // Edges count down but positions count up: in a content of 300, the row from 88 to 132
            // sits at 168.
            cell->setPosition({ 0, height - m_edges[row + 1] });
            cell->setContentSize({ getBoundSize().width, m_edges[row + 1] - m_edges[row] });
            addChild(cell);
            m_cells[row] = cell;
        }
    }
    // What nobody took up goes, or cells pile up behind a source that makes its own.
    if (!old.empty())
        m_spare.clear();
    for (auto& [row, cell] : old)
        putAside(cell);
}

void QVTableLayer::letGo()
{
    // The row is forgotten first, so a second call finds no cell and does nothing. A cell that was
    // selected before the touch stays so.
    auto* cell = cellForRow(std::exchange(m_touchedRow, NoRow));
    if (cell && !m_wasSelected)
        cell->setSelected(false, true);
}

bool QVTableLayer::onTouchBegan(Touch* touch)
{
    if (!QVScrollLayer::onTouchBegan(touch))
        return false;
    m_touchedRow = NoRow;
    for (auto& [row, cell] : m_cells) {
        if (!cell->holds(touch->getLocation()))
            continue;
        m_touchedRow = row;
        m_wasSelected = cell->getIsSelected();
        cell->setSelected(true, true);
        break;
    }
    return true;
}

void QVTableLayer::onTouchMoved(Touch* touch)
{
    letGo();
    QVScrollLayer::onTouchMoved(touch);
}

void QVTableLayer::onTouchEnded(Touch* touch)
{
    // Must come before letGo(), which clears the touched row.
    if (m_touchedRow != NoRow && m_tableDelegate)
        m_tableDelegate->tableLayerDidSelectRow(this, m_touchedRow);
    letGo();
    QVScrollLayer::onTouchEnded(touch);
}

}
