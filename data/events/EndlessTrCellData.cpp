/*
 * Connects a treasure cell's saved state with its configuration, which is looked up by ID on each
 * call.
 */
#include "data/events/EndlessTrCellData.h"

#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "framework/core/Fields.h"

void EndlessTrCellData::fields(quorvane::Fields& f)
{
    f("EndlessTrItemID", id, 0);
    f("CellStatus", status, EndlessTrCellStatus::Locked);
    f("EventsFishID", fish);
}

EndlessTrCellConfig* EndlessTrCellData::getEndlessTrCellConfig() const
{
    return gameConfig()->getEndlessTrCellConfig(id);
}

EndlessTrCellType EndlessTrCellData::getCellType() const
{
    auto* config = getEndlessTrCellConfig();
    return config ? config->getEndlessTrCellType() : EndlessTrCellType::Free;
}

FishID EndlessTrCellData::getEventsFishID()
{
    // The choice is stored and listed in fields, so the cell keeps its fish; a result of 0 would
    // be asked for again.
    if (!fish && getCellType() == EndlessTrCellType::EventsFish)
        fish = gameUser()->getApportionEventsFishID();
    return fish;
}
