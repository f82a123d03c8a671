/*
 * Makes the save of a player who has been at it for a profile's number of days, by really playing
 * those days, and loads it as the game's start would. playAs clears the old save and the records
 * in memory, plays the days or takes the bytes it remembers, writes them and calls
 * loadWithoutScreen. The wall clock, the random seed and the time server's address are global
 * state that the playing changes, so the order of the steps matters. The clock and the address are
 * put back when the days are over.
 */
#include "tools/month/Profiles.h"

#include "data/DataSource.h"
#include "data/Days.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/events/MapEventsData.h"
#include "data/minigames/MiniGameData.h"
#include "data/tutorial/GuideData.h"
#include "data/tutorial/GuideKind.h"
#include "data/tutorial/GuideMark.h"
#include "framework/core/QVDateKitHelper.h"
#include "shell/startup/HomeLayer.h"
#include "stage/base/Clock.h"
#include "stage/base/Notifications.h"
#include "stage/base/Random.h"
#include "stage/draw/Sheets.h"
#include "stage/files/Files.h"
#include "tools/month/Player.h"

#include <algorithm>
#include <filesystem>
#include <iterator>
#include <map>
#include <utility>

using quorvane::kQVDateServerTimeUrl1;

namespace month {

struct Profile {
    std::string_view name;
    int days;
    int gold, shells;
};
static constexpr Profile profiles[]
    = { { "new", 0, 0, 0 }, { "week", 7, 0, 0 }, { "month", 30, 0, 0 }, { "rich", 30, 3'000'000, 50'000 } };

void skipGuides()
{
    auto* marks = guideMark();
    // The end of the range is left out: the guide of the map events' shop gets its own flag below,
    // which depends on the games won.
    for (auto id = GuideID(GuideKind::HowToPlay); id < GuideID(GuideKind::MapEventsShop); ++id)
        marks->finishGuide(GuideData::create(GuideMark::getGuideCfgForGuideID(id)));
    // After this one the shop opens by itself, at whatever level.
    marks->setDidGuideMEShop(gameUser()->getPlaySuccessNum() >= MapEventsData::FirstLevel);
    gameUser()->setDidSaveFish(true);
    // The guide of the mini-games comes again until their second level is open.
    if (gameUser()->getMiniUnlockLevel() == 1)
        miniGameData()->miniLevelSuccess();
}

static void playDays(const Profile& profile)
{
    // The days are played up to this one, without asking the network for the time.
    std::string timeServer = std::exchange(kQVDateServerTimeUrl1, {});
    // The clock goes back by the length of the profile, 7 days for "week", so that the played days
    // lie behind the present one.
    auto clock = stage::setWallTime(stage::wallTime() - profile.days * Day);
    // A fixed seed makes the same profile play out alike each time.
    stage::seedRandom(1);
    gameUser()->addGoldCoinsNum(profile.gold);
    gameUser()->addShellCoinsNum(profile.shells);
    DataSource::saveDataSource();
    Player player({});
    for (int day = 0; day < profile.days; ++day)
        player.playDay();
    // A profile of 0 days skips this, so "new" still has the guides before him.
    if (profile.days > 0) {
        skipGuides();
        DataSource::saveDataSource();
    }
    kQVDateServerTimeUrl1 = timeServer;
    stage::setWallTime(clock);
}

bool playAs(std::string_view name)
{
    auto* profile = std::ranges::find(profiles, name, &Profile::name);
    if (profile == std::end(profiles))
        return false;
    auto& files = stage::Files::shared();
    std::string save = files.writableFolder() + "userdata.bin";
    std::filesystem::remove(save);
    std::filesystem::remove(save + ".bk");
    // The records in memory must go along with the files, or the new player would inherit them.
    DataSource::forget();

    // By profile and day: a test program asks for the same ones again and again.
    static std::map<std::pair<const Profile*, int>, std::string> played;
    // The first request for a key creates an empty string, which stands for "not played yet". A
    // save that cannot be read leaves it empty too, so the next request plays the days again.
    std::string& bytes = played[{ profile, int(stage::wallTime() / Day) }];
    if (bytes.empty()) {
        playDays(*profile);
        bytes = files.read(save).value_or("");
    }
    files.write(save, bytes, false);
    // Seeded again, so that what follows draws the same numbers whether the days were played just
    // now or remembered.
    stage::seedRandom(1);
    loadWithoutScreen();
    return true;
}

void loadWithoutScreen()
{
    DataSource::forget();
    GameConfig::forget();
    HomeLayer::loadRecords();
    stage::Sheets::shared().load("MainMenu/CommonResources.plist");
    stage::post(quorvane::kNotificationQVDateKitDidLoadServerTime, quorvane::QVDate::now());
    HomeLayer::startDay();
}

}
