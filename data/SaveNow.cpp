#include "data/SaveNow.h"

#include "data/AppInfo.h"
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

// Stays when all who covered the game have uncovered it, until the way back.
static constexpr int WasCovered = 8;

static void setCovers(int covers)
{
    appInfo()->setCovers(covers);
    gameUser()->setIsPlayingAds(covers & ~WasCovered);
}

bool coverGame(Cover by, const std::function<bool()>& open)
{
    saveChanges();
    bool covered = open();
    if (covered)
        setCovers(appInfo()->getCovers() | int(by) | WasCovered);
    return covered;
}

void uncoverGame(Cover by) { setCovers(appInfo()->getCovers() & ~int(by)); }

void videoCoversGame()
{
    if (appInfo()->getCovers())
        coverGame(Cover::Video, [] { return true; });
}

bool returnToGame()
{
    bool wasCovered = appInfo()->getCovers() || gameUser()->getIsPlayingAds();
    setCovers(0);
    return wasCovered;
}
