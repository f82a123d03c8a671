#pragma once

#include "framework/widgets/QVScrollLayer.h"

#include <map>

namespace quorvane {

class QVTableLayer;

// A row's picture, given back for reuse under its identifier.
class QVTableLayerCell : public stage::Node {
public:
    static QVTableLayerCell* create(std::string_view identifier) { return stage::make<QVTableLayerCell>(identifier); }
    bool init(std::string_view identifier);

    const std::string& getReuseIdentifier() const { return m_identifier; }
    bool getIsSelected() const { return m_selected; }
    virtual void setSelected(bool selected, bool animated);
    // Behind the rest, seen while the cell is selected; as large as the cell.
    void setSelectedBGNode(stage::Node* node);
    stage::Node* getSelectedBGNode() const { return m_background; }
    void setContentSize(stage::Size size) override;

private:
    std::string m_identifier;
    stage::Ref<stage::Node> m_background;
    bool m_selected = false;
};

class QVTableLayerDataSource {
public:
    virtual ~QVTableLayerDataSource() = default;
    virtual int tableLayerNumberOfRows(QVTableLayer* table) = 0;
    // Null leaves the row empty. dequeueReusableCellWithIdentifier() may have one ready.
    virtual QVTableLayerCell* tableLayerCellForRow(QVTableLayer* table, int row) = 0;
    // Below 0 for the first row, all rows take the table's height.
    virtual float tableLayerHeightForRow(QVTableLayer* table, int row) = 0;
};

class QVTableLayerDelegate {
public:
    virtual ~QVTableLayerDelegate() = default;
    virtual void tableLayerDidSelectRow(QVTableLayer* table, int row) = 0;
};

// A vertical list that has cells only for the rows in view.
class QVTableLayer : public QVScrollLayer {
public:
    static QVTableLayer* create(stage::Size view, QVTableLayerDataSource* source = nullptr)
    {
        return stage::make<QVTableLayer>(view, source);
    }
    void init(stage::Size view, QVTableLayerDataSource* source);

    // Asks for everything anew. The place stays while there are rows there.
    virtual void reloadData();
    virtual QVTableLayerCell* dequeueReusableCellWithIdentifier(std::string_view identifier);
    // Null for a row out of view.
    QVTableLayerCell* cellForRow(int row) const;

    float getRowHeight() const { return m_rowHeight; }
    void setRowHeight(float height);

    PROPERTY(QVTableLayerDataSource*, TableDataSource, m_source) = nullptr;
    PROPERTY(QVTableLayerDelegate*, TableDelegate, m_tableDelegate) = nullptr;

public:
    bool onTouchBegan(stage::Touch* touch) override;
    void onTouchMoved(stage::Touch* touch) override;
    void onTouchEnded(stage::Touch* touch) override;
    void entered() override;

protected:
    void containerDidScroll() override { refreshVisibleCells(); }

private:
    static constexpr int NoRow = -1;
    void refreshVisibleCells();
    void putAside(QVTableLayerCell* cell);
    void letGo();

    float m_rowHeight = 44;
    // Where each row begins and the last one ends, down from the top.
    std::vector<float> m_edges { 0 };
    std::map<int, stage::Ref<QVTableLayerCell>> m_cells;
    // Out of view, for the rows that come into it.
    std::vector<stage::Ref<QVTableLayerCell>> m_spare;
    int m_touchedRow = NoRow;
    bool m_wasSelected = false;
};

}
