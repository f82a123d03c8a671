#include "data/SaveNow.h"

#include "data/DataSource.h"
#include "data/GameUser.h"
#include "stage/loop/Loop.h"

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

// Seconds of the running game. What has not taken the screen by then may have been lost: ads expire.
static constexpr double LongestWait = 30;

// What was opened last since the game had the screen, and when.
static std::optional<Cover> latest;
static double openedAt;

bool coverGame(Cover by, const std::function<bool()>& open)
{
    saveChanges();
    bool covered = open();
    if (covered) {
        latest = by;
        openedAt = stage::Loop::shared().time();
    }
    // Where no ad comes now, one from before does not come either. The store still may.
    if (covered || latest != Cover::Store)
        gameUser()->setIsPlayingAds(covered);
    return covered;
}

std::optional<Cover> gameCover()
{
    bool isAwaited = gameUser()->getIsPlayingAds() && stage::Loop::shared().time() < openedAt + LongestWait;
    return isAwaited ? latest : std::nullopt;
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
