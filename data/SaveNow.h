#pragma once

#include "data/DataSource.h"
#include "data/GameUser.h"

// Saves, and counts that as the profile's last save: the one in the background waits for its turn again.
inline void saveNow()
{
    gameUser()->setLastSaveTime();
    DataSource::saveDataSource();
}

// Saves what has changed, if anything has. The one in the background does not wait any longer for it.
inline void saveChanges()
{
    if (gameUser()->getUserDataChanged())
        DataSource::saveDataSource();
}

// Opens an ad or the store; the answer is whether it takes the screen. While it has it nothing is saved, so that what
// has changed is saved before.
template <class Open> bool coverGame(Open open)
{
    saveChanges();
    bool covered = open();
    gameUser()->setIsPlayingAds(covered);
    return covered;
}
