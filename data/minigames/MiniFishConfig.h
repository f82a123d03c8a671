#pragma once

#include "data/ConfigRow.h"
#include "stage/base/Geometry.h"

// One fish of a mini level.
class MiniFishConfig final : public ConfigRow<MiniFishConfig> {
public:
    using ConfigRow::ConfigRow;

    READ_PROPERTY(int, FishID, id) = number("MiniLineFishID");
    // Its strength: the larger number eats.
    READ_PROPERTY(int, LifeNum, life) = number("LifeNum");
    READ_PROPERTY(stage::Point, FishPos, position) = { float(number("PosX")), float(number("PosY")) };
    READ_PROPERTY(stage::Size, FishSize, size) = { float(number("Width")), float(number("Height")) };
    // The column in which it moves, -1 for none.
    READ_PROPERTY(int, MoveCol, column) = number("MoveCol", -1);
    READ_PROPERTY(bool, IsFirstMonster, firstMonster) = flag("FirstMonster");
};
