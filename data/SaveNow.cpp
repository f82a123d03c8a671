#include "data/SaveNow.h"

#include "data/DataSource.h"
#include "data/GameUser.h"

#include <optional>
#include <utility>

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

// What was opened last since the game had the screen.
static std::optional<Cover> latest;

bool coverGame(Cover by, const std::function<bool()>& open)
{
    saveChanges();
    bool covered = open();
    if (covered) {
        latest = by;
        gameUser()->setIsPlayingAds(true);
    }
    return covered;
}

void uncoverGame(Cover by)
{
    if (latest == by)
        gameUser()->setIsPlayingAds(false);
}

void videoCoversGame()
{
    if (latest)
        coverGame(Cover::Video, [] { return true; });
}

bool returnToGame()
{
    gameUser()->setIsPlayingAds(false);
    return std::exchange(latest, std::nullopt).has_value();
}
