#pragma once

#include "data/DataSource.h"
#include "data/GameUser.h"

// Saves, and counts that as the profile's last save: the one in the background waits for its turn again.
inline void saveNow()
{
    gameUser()->setLastSaveTime();
    DataSource::saveDataSource();
}
