#pragma once

// All that a test sets up for an event.
#include "data/GameUser.h"
#include "data/aquarium/FishbowlData.h"
#include "data/events/CollectionData.h"
#include "data/events/EndlessTreasureData.h"
#include "data/events/FrogData.h"
#include "data/events/MapEventsData.h"
#include "data/events/OceanPassData.h"
#include "data/events/PenguinData.h"
#include "data/events/SeaMonsterData.h"
#include "data/tutorial/GuideMark.h"

namespace month {

// The player's event begins anew now, and is played up to a point, without its rewards. He must have won enough levels.

// With the step half full.
CollectionData* startCollection(int step = 1);
// He has seen the track and the help. The steps before this one are completed.
OceanPassData* startOceanPass(int step = 1);
// The chests on the way are open.
PenguinData* startPenguin(int moves = 0);

}
