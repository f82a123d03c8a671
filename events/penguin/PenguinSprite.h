#pragma once

#include "stage/skeleton/SkeletonNode.h"

// The penguin on its board. It hops on the spot; the board carries it from tile to tile.
class PenguinSprite : public stage::Node {
public:
    static PenguinSprite* create() { return stage::make<PenguinSprite>(); }
    bool init();

    void startJumpAnimation();
    void setPenguinFlippedX(bool flipped) { m_rig->setScale(flipped ? -1 : 1, 1); }

private:
    stage::SkeletonNode* m_rig = nullptr;
};
