/*
 * Applies a claim in the endless treasure event. Both entry points end in takeCell, which checks
 * the cell, pays it, moves the event's current cell on by one and reports the change.
 * takePackageCell first looks up the current cell.
 */
#include "data/events/TreasureRules.h"

#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/SaveNow.h"
#include "data/events/EndlessTreasureData.h"

void takeCell(EndlessTreasureData* treasure, EndlessTrCellData* cell)
{
    // Makes a repeated claim harmless: after the first one the cell is Claimed, so it neither pays
    // nor advances again.
    if (cell->getCellStatus() != EndlessTrCellStatus::Unlocked)
        return;
    cell->setCellStatus(EndlessTrCellStatus::Claimed);
    if (cell->getCellType() != EndlessTrCellType::EventsFish && cell->getIAPProductIndex() < 1) {
        // A negative amount in the table counts as 0, so a claim can't take coins away.
        gameUser()->addShellCoinsNum(std::max(cell->getShellNum(), 0));
        gameUser()->addGoldCoinsNum(std::max(cell->getGoldNum(), 0));
    }
    int next = cell->getEndlessTrItemID() + 1;
    treasure->setCurEndlessTrCellID(next);
    // With 20 cells, claiming 19 opens 20; claiming 20 makes the current id 21, which has no cell,
    // so the event ends.
    if (next <= gameConfig()->getAllEndlessCellCont())
        treasure->getEndlessTrCellData(next)->setCellStatus(EndlessTrCellStatus::Unlocked);
    else
        treasure->setEndlessTrStatus(EndlessTrStatus::Over);
    markChanged();
}

void takePackageCell(EndlessTreasureData* treasure)
{
    auto* open = treasure->getEndlessTrCellData(treasure->getCurEndlessTrCellID());
    if (open->getCellType() == EndlessTrCellType::Package)
        takeCell(treasure, open);
}
