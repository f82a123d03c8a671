#pragma once

#include "data/ConfigRow.h"

// One card of the Ocean Pass: a free reward, and one for watching a video. The last card has no free reward.
class OceanPassItemConfig final : public ConfigRow<OceanPassItemConfig> {
public:
    using ConfigRow::ConfigRow;

    READ_PROPERTY(int, OceanPassItemID, id) = number("OceanPassItemID");
    READ_PROPERTY(int, GoldCardShellNum, goldCardShells) = number("GoldCardShellNum");
    READ_PROPERTY(int, GoldCardGoldNum, goldCardGold) = number("GoldCardGoldNum");
    READ_PROPERTY(int, ShellNum, shells) = number("ShellNum");
    READ_PROPERTY(int, GoldNum, gold) = number("GoldNum");
    // Fish cakes that fill the step.
    READ_PROPERTY(int, TargetFishCakeNum, target) = number("TargetFishCakeNum");
};
