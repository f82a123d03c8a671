/*
 * Makes a save by playing it. The clock is set back by the profile's days, gold and shells are
 * paid in, and the days are played one after another. Then the data in memory is dropped, so that
 * it is read afresh from the save.
 */
#include "tools/gallery/Profiles.h"

#include "data/DataSource.h"
#include "data/GameConfig.h"
#include "framework/core/QVDateKitHelper.h"
#include "stage/base/Clock.h"
#include "tools/month/Player.h"

#include <algorithm>
#include <iterator>
#include <utility>

using quorvane::kQVDateServerTimeUrl1;

namespace gallery {

static constexpr double Day = 24 * 60 * 60;

struct Profile {
    std::string_view name;
    int days;
    int gold, shells;
};
static constexpr Profile profiles[]
    = { { "new", 0, 0, 0 }, { "week", 7, 0, 0 }, { "month", 30, 0, 0 }, { "rich", 30, 3'000'000, 50'000 } };

bool playAs(std::string_view name)
{
    auto* profile = std::ranges::find(profiles, name, &Profile::name);
    if (profile == std::end(profiles))
        return false;
    // The days are played up to this one, without asking the network for the time.
    std::string timeServer = std::exchange(kQVDateServerTimeUrl1, {});
    // For "week" this is 7 * 86400 = 604800 seconds back. The clock that is returned is put back
    // after the last day.
    auto clock = stage::setWallTime(stage::wallTime() - profile->days * Day);
    gameUser()->addGoldCoinsNum(profile->gold);
    gameUser()->addShellCoinsNum(profile->shells);
    DataSource::saveDataSource();
    month::Player player({});
    for (int day = 0; day < profile->days; ++day)
        player.playDay();

    kQVDateServerTimeUrl1 = timeServer;
    stage::setWallTime(clock);
    DataSource::forget();
    GameConfig::forget();
    gameConfig()->decryptGameCfg();
    return true;
}

}
