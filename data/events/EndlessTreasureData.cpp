/*
 * Keeps the chain's cells by ID and creates them on demand, with current pointing at the one whose
 * turn it is.
 */
#include "data/events/EndlessTreasureData.h"

#include "data/FindOrCreate.h"
#include "framework/core/Fields.h"

void EndlessTreasureData::fields(quorvane::Fields& f)
{
    f("CurEndlessTrCellID", current);
    f("DidDisplayAllBonus", showedRewards);
    f("DidAutoDisplay", openedByItself);
    f("BonusCoolTime", cycleEnd);
    f("EndlessTrStatus", status);
    f.records<EndlessTrCellData>("AllCellItemsDic", cells, &EndlessTrCellData::getEndlessTrItemID);
}

EndlessTrCellData* EndlessTreasureData::getEndlessTrCellData(int id)
{
    return findOrCreate<EndlessTrCellData>(cells, id);
}

bool EndlessTreasureData::checkCurEndlessTrCellClaim()
{
    // Even this check can add the cell to the dictionary.
    auto* cell = getEndlessTrCellData(current);
    return cell->getCellType() != EndlessTrCellType::Package && cell->getCellStatus() == EndlessTrCellStatus::Unlocked;
}

void EndlessTreasureData::resetAllData()
{
    current = 1;
    // Cells come back fresh when next asked for, the first one unlocked. cycleEnd and the two
    // display flags are left alone.
    cells->removeAll();
    status = EndlessTrStatus::Open;
}
