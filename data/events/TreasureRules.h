#pragma once

class EndlessTreasureData;
class EndlessTrCellData;

// All that a claim does to the records, in one step, so that no save holds half of it: a free cell pays, and the next
// cell opens, or the event is over. A package is paid by the store, and the fish by the hub. Nothing unless the cell is
// the open one.
void takeCell(EndlessTreasureData* treasure, EndlessTrCellData* cell);
// The store has paid a package of the event, whichever it was: takes the open cell if that is a package's.
void takePackageCell(EndlessTreasureData* treasure);
