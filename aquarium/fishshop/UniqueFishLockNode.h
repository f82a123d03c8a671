#pragma once

#include "stage/nodes/Node.h"

// Six of the unique fish around a light: in the shop with the levels still to win, or with a title to announce them.
class UniqueFishLockNode : public stage::Node {
public:
    static UniqueFishLockNode* create(bool announcement) { return stage::make<UniqueFishLockNode>(announcement); }
    void init(bool announcement);

    // They come in after the delay. Answers a time in seconds, by which the caller paces what follows.
    float showAllFishAction(float delay);
    // Five swim off, and the one in the middle jumps to a point of the window. Answers a time by which all are gone.
    float dismissAllFishAction(stage::Point target);

private:
    stage::Node* m_text = nullptr;
    stage::Node* m_light = nullptr;
    stage::Node* m_middle = nullptr;
    std::array<stage::Node*, 5> m_around {};
};
