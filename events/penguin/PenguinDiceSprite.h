#pragma once

#include "framework/core/Property.h"
#include "stage/skeleton/SkeletonNode.h"

class PenguinDiceDelegate {
public:
    virtual void penguinDiceDelegate_DiceRandomActionDone() = 0;

protected:
    ~PenguinDiceDelegate() = default;
};

// The die in the middle of the board.
class PenguinDiceSprite : public stage::Node {
public:
    static PenguinDiceSprite* create() { return stage::make<PenguinDiceSprite>(); }
    bool init();

    // Tumbles and comes to rest on this value. Answers the seconds; 0 while it rolls, or for a value that it lacks.
    float startDiceRandomAction(int value);

    PROPERTY(PenguinDiceDelegate*, Delegate, m_delegate) = nullptr;

private:
    stage::SkeletonNode* m_rig = nullptr;
    bool m_rolling = false;
};
