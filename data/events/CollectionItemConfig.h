#pragma once

#include "data/ConfigRow.h"
#include "framework/core/QVRandomHelper.h"

// What a filled step of an event pays. A step without configuration pays nothing, of kind None.
enum class CollectionBonusType { None, Gold, Shells };

// One step of the collection's ladder.
class CollectionItemConfig final : public ConfigRow<CollectionItemConfig> {
public:
    using ConfigRow::ConfigRow;

    // 2 with the chance of the step, else 1.
    int getRandomBonusMultipleNum() const
    {
        return quorvane::QVRandomHelper::randomIntBetween(1, 101) <= doubleRate ? 2 : 1;
    }

    READ_PROPERTY(int, CurItemID, id) = number("ItemID");
    // Items that fill the step.
    READ_PROPERTY(int, TargetNum, target) = number("TargetNum");
    READ_PROPERTY(CollectionBonusType, BonusType, bonusType) = CollectionBonusType(number("BonusType"));
    READ_PROPERTY(int, BonusNum, bonus) = number("BonusNum");
    // Percent.
    READ_PROPERTY(int, DoubleRate, doubleRate) = number("DoubleRate");
};
