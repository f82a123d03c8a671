#include "data/SaveNow.h"

#include "data/DataSource.h"
#include "data/GameUser.h"
#include "stage/loop/Loop.h"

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

// Seconds of the running game. What has not taken the screen by then may have been lost: ads expire.
static constexpr double LongestWait = 30;

// What was opened last since the game had the screen.
static std::optional<Cover> latest;
// Until when it may still come, and the store also when something was opened after it.
static double latestExpires, storeExpires;

bool coverGame(Cover by, const std::function<bool()>& open)
{
    saveChanges();
    bool covered = open();
    if (covered) {
        latest = by;
        latestExpires = stage::Loop::shared().time() + LongestWait;
        if (by == Cover::Store)
            storeExpires = latestExpires;
    }
    gameUser()->setIsPlayingAds(covered);
    return covered;
}

bool isGameCovered() { return gameUser()->getIsPlayingAds() && stage::Loop::shared().time() < latestExpires; }
bool isStoreAwaited() { return stage::Loop::shared().time() < storeExpires; }

void uncoverGame(Cover by)
{
    if (by == Cover::Store)
        storeExpires = 0;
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
    storeExpires = 0;
    return std::exchange(latest, std::nullopt).has_value();
}
