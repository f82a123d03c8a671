#pragma once

#include "events/penguin/PenguinRules.h"
#include "stage/nodes/Node.h"

// A floe of the penguin's board, with what it pays.
class PenguinTile : public stage::Node {
public:
    // Null off the board.
    static PenguinTile* create(PenguinTileIndex index) { return stage::make<PenguinTile>(index); }
    bool init(PenguinTileIndex index);

    // From the board's middle.
    stage::Point getTilePos() const;
    // Nearer floes lie on top.
    int getTileZOrder() const;
    // The penguin on it looks left.
    bool getIsTileFlipX() const;
    // The two on which the way down the right side turns inwards.
    bool isNeedFlipX() const { return m_index == 16 || m_index == 17; }

    // The tile gives way under the penguin and counts a move; with `bonus` it sparkles too.
    void startDownAction(bool bonus);

    READ_PROPERTY(PenguinTileIndex, TileIndex, m_index) = 1;

private:
    void showReward(PenguinTileRule rule);
    void startDownBreakEffect(bool bonus);
};
