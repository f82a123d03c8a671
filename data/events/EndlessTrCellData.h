#pragma once

#include "data/Ids.h"
#include "data/events/EndlessTrCellConfig.h"
#include "framework/core/Record.h"

enum class EndlessTrCellStatus { Locked, Unlocked, Claimed };

// One cell of the Endless Treasure as the player has it.
class EndlessTrCellData final : public quorvane::Record {
public:
    // The first cell starts unlocked.
    static EndlessTrCellData* create(int id = 1) { return stage::pooled(new EndlessTrCellData(id)); }

    // From the configuration. A cell that it lacks is free and empty.
    EndlessTrCellConfig* getEndlessTrCellConfig() const;
    EndlessTrCellType getCellType() const;
    int getShellNum() const { return ask(getEndlessTrCellConfig(), &EndlessTrCellConfig::getShellNum); }
    int getGoldNum() const { return ask(getEndlessTrCellConfig(), &EndlessTrCellConfig::getGoldNum); }
    int getIAPProductIndex() const { return ask(getEndlessTrCellConfig(), &EndlessTrCellConfig::getIapPkgID); }
    bool getIsRemoveAd() const { return ask(getEndlessTrCellConfig(), &EndlessTrCellConfig::getIsRemoveAd); }
    // Chosen when first asked for; 0 for a cell without a fish.
    FishID getEventsFishID();

    PROPERTY(int, EndlessTrItemID, id);
    PROPERTY(EndlessTrCellStatus, CellStatus, status);

private:
    explicit EndlessTrCellData(int id)
        : id(id)
        , status(id == 1 ? EndlessTrCellStatus::Unlocked : EndlessTrCellStatus::Locked)
    { }
    void fields(quorvane::Fields& f) override;

    FishID fish = 0;
};
