#pragma once

#include "framework/widgets/Placing.h"

// Counts the bombs of a volley as they land.
class FireCountNode : public stage::Node {
public:
    // It unfolds by itself.
    static FireCountNode* create(int count) { return stage::make<FireCountNode>(count); }
    void init(int count);

    void showCount(int count);
    // Folds up and is removed.
    void fold();

private:
    quorvane::QVLabelSpriteFrame* m_count = nullptr;
};
