#pragma once

#include "stage/skeleton/SkeletonNode.h"

// The padlock on what is not the player's yet. It stands still until it is told otherwise.
class LockSprite : public stage::Node {
public:
    // Seconds. What it held is free a little before its pieces are gone.
    static constexpr float Shaking = 0.74f, UntilOpen = 1.03f, Breaking = 1.34f;

    static LockSprite* create() { return stage::make<LockSprite>(); }
    void init();

    void hop();
    void shake();
    // With its sound. False when it has broken before.
    bool breakOpen();

private:
    stage::SkeletonNode* m_rig = nullptr;
    bool m_broken = false;
};
