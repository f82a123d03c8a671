#include "data/SaveNow.h"

#include "data/DataSource.h"
#include "data/GameUser.h"

void markChanged() { gameUser()->setUserDataChanged(true); }

void saveChanges()
{
    if (gameUser()->getUserDataChanged())
        DataSource::saveDataSource();
}

void saveNow()
{
    gameUser()->setLastSaveTime();
    DataSource::saveDataSource();
}

bool coverGame(const std::function<bool()>& open)
{
    saveChanges();
    bool covered = open();
    gameUser()->setIsPlayingAds(covered);
    return covered;
}

void uncoverGame() { gameUser()->setIsPlayingAds(false); }
