#pragma once

#include "framework/widgets/QVLabelSpriteFrame.h"
#include "kit/rewards/RewardItem.h"

// The gold or the shells of a chest, on their light.
class PenguinBonusSprite : public RewardItem {
public:
    static PenguinBonusSprite* create(bool gold, int amount) { return stage::make<PenguinBonusSprite>(gold, amount); }
    void init(bool gold, int amount);

    // Only the show: the popup pays.
    void showDoubleAction();

private:
    quorvane::QVLabelSpriteFrame* m_label = nullptr;
    int m_amount = 0;
};
