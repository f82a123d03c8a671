#pragma once

#include "data/events/PenguinData.h"
#include "framework/widgets/QVLabelSpriteFrame.h"

// The dice that the player holds.
class PenguinDiceLabel : public stage::Node {
public:
    static PenguinDiceLabel* create(PenguinData* penguin) { return stage::make<PenguinDiceLabel>(penguin); }
    using Node::init;
    bool init(PenguinData* penguin);

    void updateDiceNum();

private:
    stage::Ref<PenguinData> m_penguin;
    quorvane::QVLabelSpriteFrame* m_number = nullptr;
};
