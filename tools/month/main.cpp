// Shows designers what a player earns, spends and finds in his first weeks, with the packed configuration.
#include "data/GameConfig.h"
#include "framework/core/QVDateKitHelper.h"
#include "stage/base/Clock.h"
#include "stage/files/Files.h"
#include "tools/month/Player.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>

int main(int count, char** words)
{
    // A word that was not given falls back to its default. One that is no number becomes 0 in atoi
    // and ends in the usage message below.
    auto word = [=](int i, const char* otherwise) { return i < count ? words[i] : otherwise; };
    int days = std::atoi(word(1, "30"));
    month::Habits habits { .winsADay = std::atoi(word(2, "6")), .weeklyPurchase = word(3, "") };
    if (days < 1 || habits.winsADay < 1) {
        std::fprintf(stderr, "usage: month [DAYS] [WINS A DAY] [PRODUCT BOUGHT EVERY WEEK]\n");
        return 2;
    }

    std::string folder = std::filesystem::temp_directory_path() / "driftwell-month-XXXXXX";
    // mkdtemp writes the unique name over the six X in place, hence the string's own buffer.
    if (!mkdtemp(folder.data()))
        return 1;
    stage::Files::shared().setResourceRoot(std::filesystem::absolute("build/resources"));
    stage::Files::shared().setWritableFolder(folder);
    quorvane::kQVDateServerTimeUrl1.clear();
    // A fixed first day, so that the calendar of a run does not depend on when it is started.
    stage::setWallTime(quorvane::QVDate::createWithFields(2024, 3, 1, 12)->getSecondsSince1970());

    month::Player player(habits);
    std::vector<month::DayReport> reports;
    while (days--) {
        reports.push_back(player.playDay());
        // Objects in the pool are let go after each day instead of piling up over the run.
        stage::emptyPool();
    }
    std::fputs(month::table(reports).c_str(), stdout);
    std::filesystem::remove_all(folder);
    // A configuration without fish counts as a failure, even though the table is printed.
    return gameConfig()->getAllFishConfigCount() ? 0 : 1;
}
