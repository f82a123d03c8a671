#pragma once

#include "events/frog/FrogCell.h"
#include "events/frog/FrogProgress.h"
#include "events/frog/FrogRules.h"
#include "framework/widgets/QVScrollLayer.h"

#include <array>

// The list that holds the eleven cells, the first at the bottom, and their column.
class FrogLadder : public stage::Node, quorvane::QVScrollLayerDelegate {
public:
    // The cells below the offered one are claimed. Before a dive it shows its top.
    static FrogLadder* create(stage::Size view, int offered, bool divePending)
    {
        return stage::make<FrogLadder>(view, offered, divePending);
    }
    void init(stage::Size view, int offered, bool divePending);

    FrogProgress* column() const { return m_column; }
    // Null beyond the ladder.
    FrogCell* getFrogCellForIndex(int index) const;
    void setTouchEnabled(bool on) { m_list->setTouchEnabled(on); }

    // The frog dives to the cell, and the view follows it.
    void dive(int cell, stage::Callback arrived);
    void scrollToCell(int cell);
    void scrollToTop();

private:
    void showAllFrogCellSprite(int offered);
    void updateFrogCellSpriteVisable();
    stage::Point offsetFor(int cell) const;

    void scrollLayerDidScroll(quorvane::QVScrollLayer*) override { updateFrogCellSpriteVisable(); }
    void scrollLayerContentOffsetAutoMoveing() override { updateFrogCellSpriteVisable(); }
    void scrollLayerDidContentOffsetAnimationDone() override;

    quorvane::QVScrollLayer* m_list = nullptr;
    stage::Node* m_rungs = nullptr;
    std::array<FrogCell*, TopFrogCell + 1> m_cells {};
    FrogProgress* m_column = nullptr;
    stage::Callback m_arrived;
};
