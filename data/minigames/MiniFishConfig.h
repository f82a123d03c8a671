#pragma once

#include "data/ConfigRow.h"
#include "stage/base/Geometry.h"

// One fish of a mini level.
class MiniFishConfig final : public ConfigRow<MiniFishConfig> {
public:
    using ConfigRow::ConfigRow;

    bool isLineFishMultipleLife() const { return id == 4 || (id >= 10 && id <= 14); }
    // Gives the fish of a built-in sample level their strength and place; any other stays as it is.
    MiniFishConfig* initLineFishConfig();

    READ_PROPERTY(int, FishID, id) = number("MiniLineFishID");
    // Its strength: the larger number eats.
    READ_PROPERTY(int, LifeNum, life) = number("LifeNum");
    READ_PROPERTY(stage::Point, FishPos, position) = { float(number("PosX")), float(number("PosY")) };
    READ_PROPERTY(stage::Size, FishSize, size) = { float(number("Width")), float(number("Height")) };
    // The column in which it moves, -1 for none.
    READ_PROPERTY(int, MoveCol, column) = number("MoveCol", -1);
    READ_PROPERTY(bool, IsFirstMonster, firstMonster) = flag("FirstMonster");
};
