/*
 * Plays thirty days for three kinds of player and checks after each day that the save survives a
 * restart unchanged. The fixture fixes the clock and drops the loaded data, and its play method
 * gathers a report for each day. The tests prepare the user or write a save by hand, call play,
 * and then look into the reports. The save file is removed after each test, so none starts from
 * another's progress.
 */
#include "data/ArchiveKeys.h"
#include "data/DataSource.h"
#include "data/GameConfig.h"
#include "framework/core/QVCoder.h"
#include "framework/core/QVDateKitHelper.h"
#include "framework/core/QVKeyedArchiver.h"
#include "stage/base/Clock.h"
#include "stage/files/Files.h"
#include "tools/month/Player.h"

#include <filesystem>
#include <gmock/gmock.h>
#include <iostream>

using namespace quorvane;
using namespace stage;
using testing::Contains;
using testing::HasSubstr;

// A month with the shipped configuration. Every night the game ends, and what it reads the next morning must be what it
// wrote: the same file comes out.
class MonthTest : public testing::Test {
protected:
    MonthTest()
    {
        kQVDateServerTimeUrl1.clear();
        setWallTime(QVDate::createWithFields(2024, 1, 30, 12)->getSecondsSince1970());
        // Drops what an earlier test may have left in memory, so that everything is read anew.
        forget();
    }
    ~MonthTest() override
    {
        forget();
        std::filesystem::remove(path());
        setWallTime(std::nullopt);
    }

    static void forget()
    {
        DataSource::forget();
        GameConfig::forget();
        emptyPool();
    }
    static std::string path() { return Files::shared().writableFolder() + archives::Save.file; }

    void play(month::Habits habits)
    {
        month::Player player(habits);
        for (int day = 1; day <= 30; ++day) {
            days.push_back(player.playDay());
            // Read before the restart, because saving again below overwrites the file. A save that
            // was not written counts as empty and then differs from the new one.
            std::string written = Files::shared().read(path()).value_or("");
            // Dropping the data and asking for the user again stands for closing the game at night
            // and opening it in the morning.
            forget();
            gameUser();
            ASSERT_TRUE(DataSource::saveDataSource());
            // Compared as a plain condition, so that a failure does not print two whole save
            // files.
            ASSERT_TRUE(written == Files::shared().read(path())) << "the save of day " << day << " came back changed";
        }
    }
    // The news of all days in one list, in the order they came.
    std::vector<std::string> news() const
    {
        std::vector<std::string> all;
        for (const auto& day : days)
            all.insert(all.end(), day.news.begin(), day.news.end());
        return all;
    }

    std::vector<month::DayReport> days;
};

TEST_F(MonthTest, OfANewPlayer)
{
    // Enough dice for the first chest, however they fall.
    play({ .winsADay = 6, .weeklyPurchase = "driftwell.pkg.sale1" });
    std::cout << month::table(days);
    for (const char* event : { "starfish to collect", "octopuses to collect", "Ocean Pass", "Penguin's chest 1",
             "map event", "fish 2001 for day 2", "bowl 2", "bought driftwell.pkg.sale1" })
        EXPECT_THAT(news(), Contains(event));
    // Each source has to have paid out on at least one of the thirty days.
    for (const char* source : { "levels", "collection", "season", "monster", "frog", "treasure", "store" })
        EXPECT_TRUE(std::ranges::any_of(days, [=](auto& day) { return day.earned.contains(source); })) << source;
}

TEST_F(MonthTest, OfARichPlayer)
{
    gameConfig()->decryptGameCfg();
    auto* user = gameUser();
    user->addGoldCoinsNum(3000000);
    user->addShellCoinsNum(50000);
    user->setPlayGameCount(1999);
    // Gives 120 wins and 120 levels in each of the two kinds.
    for (int i = 0; i < 120; ++i) {
        user->addPlaySuccessNum();
        user->addPlayLevelNum(LevelType::DrawOne);
        user->addPlayLevelNum(LevelType::DrawThree);
    }
    ASSERT_TRUE(DataSource::saveDataSource());
    play({ .winsADay = 1, .drawsThree = true, .watchesVideos = false });
    EXPECT_EQ(days.back().bowls, 25);
}

TEST_F(MonthTest, OfASaveWithAFewKeys)
{
    // A save with only a few user fields, one of them text where a number belongs, and a text in
    // place of the app record. Loading has to cope with these and with every key that is absent.
    auto* user = QVCoder::create();
    user->encodeIntForKey(70, "GoldCoinsNum");
    user->encodeIntForKey(30, "PlayGameCount");
    user->encodeIntForKey(31, "PlayLevelNum");
    user->encodeStringForKey(Text::create("not a number"), "ShellCoinsNum");
    // The user's fields must be wrapped with their class name, the form in which the coder stores
    // an object.
    auto* tagged = Dictionary::create();
    tagged->set("CodingClass", Text::create("QVCoder"));
    tagged->set("CodingValue", user->getEncodeDic());
    auto* save = Dictionary::create();
    save->set("gameUser", tagged);
    save->set("appInfo", Text::create("not a record"));
    // Written with the game's own key to its own path, so the player's first day begins from it.
    ASSERT_TRUE(QVKeyedArchiver::archiveDictionarytoFile(save, archives::Save.key, path()));
    play({ .winsADay = 1 });
    EXPECT_EQ(days.front().level, 3);
    EXPECT_THAT(days.front().news, Contains(HasSubstr("Ocean Pass")));
}
