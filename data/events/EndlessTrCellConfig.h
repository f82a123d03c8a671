#pragma once

#include "data/ConfigRow.h"

enum class EndlessTrCellType { Free = 1, Package, EventsFish };

// One cell of the Endless Treasure.
class EndlessTrCellConfig final : public ConfigRow<EndlessTrCellConfig> {
public:
    using ConfigRow::ConfigRow;

    READ_PROPERTY(int, EndlessTrCellID, id) = number("EndlessTrID");
    READ_PROPERTY(EndlessTrCellType, EndlessTrCellType, type) = ::EndlessTrCellType(number("EndlessTrType"));
    READ_PROPERTY(int, GoldNum, gold) = number("GoldNum");
    READ_PROPERTY(int, ShellNum, shells) = number("ShellNum");
    // The package that opens the cell; 0 for none.
    READ_PROPERTY(int, IapPkgID, package) = number("IapPkgID");
    READ_PROPERTY(bool, IsRemoveAd, removesAds) = flag("IsRemoveAd");
};
