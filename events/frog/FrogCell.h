#pragma once

#include "data/events/FrogData.h"
#include "stage/nodes/Node.h"

// A rung of the ladder: its number on the column, and its reward in a bubble.
class FrogCell : public stage::Node {
public:
    static FrogCell* create(const FrogCellData* cell, bool claimed) { return stage::make<FrogCell>(cell, claimed); }
    bool init(const FrogCellData* cell, bool claimed);

    // Stamps the tick on, once.
    void showClaimAction();

    FrogBonusType getFrogCellBonusType() const { return m_cell->getBonusType(); }
    int getBonusNum() const { return m_cell->getBonusNum(); }
    READ_PROPERTY(bool, DidClaim, m_claimed) = false;

private:
    void showLevelSprite();
    void showBonusSprite();
    stage::Node* showDidClaimSprite();

    const FrogCellData* m_cell = nullptr;
    stage::Node* m_marker = nullptr;
    stage::Node* m_bubble = nullptr;
};
