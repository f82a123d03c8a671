#pragma once

#include "data/Ids.h"
#include "data/events/EndlessTrCellConfig.h"
#include "framework/core/Record.h"

enum class EndlessTrCellStatus { Locked, Unlocked, Claimed };

// One cell of the Endless Treasure as the player has it.
class EndlessTrCellData final : public quorvane::Record {
public:
    // The first cell starts unlocked.
    static EndlessTrCellData* create(int id = 1);

    // From the configuration. A cell that it lacks is free and empty.
    EndlessTrCellConfig* getEndlessTrCellConfig() const;
    EndlessTrCellType getCellType() const;
    int getShellNum() const;
    int getGoldNum() const;
    int getIAPProductIndex() const;
    bool getIsRemoveAd() const;
    // Chosen when first asked for; 0 for a cell without a fish.
    FishID getEventsFishID();

    PROPERTY(int, EndlessTrItemID, id) = 1;
    PROPERTY(EndlessTrCellStatus, CellStatus, status) = EndlessTrCellStatus::Locked;

private:
    void fields(quorvane::Fields& f) override;

    FishID fish = 0;
};
