#pragma once

#include "framework/widgets/QVLabelSpriteFrame.h"
#include "stage/nodes/Progress.h"

// The rescue's clock: minutes and seconds, and a dial that empties.
class SaveFishTimeNode : public stage::Node {
public:
    static SaveFishTimeNode* create() { return stage::make<SaveFishTimeNode>(); }
    void init();
    void updateTime(int remaining);

private:
    stage::RadialProgress* m_ring = nullptr;
    quorvane::QVLabelSpriteFrame* m_time = nullptr;
};
