#pragma once

#include "daily/wheel/Wheel.h"
#include "framework/core/Property.h"
#include "framework/widgets/QVLabelSpriteFrame.h"

// What a slice of the lucky wheel pays: on the wheel, or larger and on its light as the result.
class SpinItem : public stage::Node {
public:
    static SpinItem* create(SpinBonusType type, bool isResult) { return stage::make<SpinItem>(type, isResult); }
    bool init(SpinBonusType type, bool isResult);

    // Shows twice the gold. Answers the seconds that it takes.
    float doubleNumberAction();

    READ_PROPERTY(SpinBonusType, BonusType, m_type) = 1;
    READ_PROPERTY(int, BonusNumber, m_gold) = 0;

private:
    stage::Node* m_icon = nullptr;
    quorvane::QVLabelSpriteFrame* m_number = nullptr;
};
