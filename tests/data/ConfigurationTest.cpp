/*
 * Checks how configuration gets from property lists into the running game, and how levels are
 * chosen from it. A test writes source lists under GameConfig, has encryptGameCfg() pack them, and
 * calls ship(), which moves the results to EncryptConfig, deletes the sources and restarts. Levels
 * carry a card number, so that numberOf() can tell which of several lists for one ID was used. The
 * test of edited levels takes another path: it reads and saves plain lists without packing.
 */
#include "stage/files/Files.h"
#include "stage/files/PropertyList.h"
#include "tests/support/Data.h"

#include <filesystem>

using namespace stage;

namespace {

class Configuration : public Data {
protected:
    static void writeList(const std::string& name, Dictionary* list)
    {
        std::string path = Files::shared().writableFolder() + name;
        // Names hold folders such as GameConfig/Levels, which a fresh writable folder lacks.
        std::filesystem::create_directories(std::filesystem::path(path).parent_path());
        // A failed assertion leaves just this helper; the test that called it runs on.
        ASSERT_TRUE(writePropertyList(list, path));
    }

    // A level with one card, whose number tells it from others.
    static Dictionary* level(int id, int number = 1)
    {
        auto* record = Dictionary::create();
        record->set("LevelID", Text::create(std::to_string(id)));
        // The second number comes back through numberOf(): level(12, 9) holds the card "1_9" and
        // gives 9.
        record->set("Cards", Array::of({ Text::create("1_" + std::to_string(number)) }));
        return record;
    }
    static void writeLevels(const std::string& folder, int from, int to)
    {
        // Both ends are included: 301 to 303 writes three lists.
        for (int id = from; id <= to; ++id)
            writeList("GameConfig/" + folder + "/Level_" + std::to_string(id) + ".plist", level(id));
    }

    // What the developer's road wrote goes to where the game reads it, and the game starts anew.
    void ship()
    {
        std::filesystem::path folder = Files::shared().writableFolder();
        std::filesystem::create_directories(folder / "EncryptConfig");
        // The walk doesn't enter subfolders, so files already moved to EncryptConfig are not met
        // again.
        for (const auto& file : std::filesystem::directory_iterator(folder)) {
            if (file.path().extension() == ".bin")
                std::filesystem::rename(file.path(), folder / "EncryptConfig" / file.path().filename());
        }
        // With the sources gone, a test can't pass by reading the unpacked lists.
        std::filesystem::remove_all(folder / "GameConfig");
        restart();
    }

    static GameConfig* config() { return GameConfig::sharedGameConfig(); }
    static int numberOf(LevelConfig* level)
    {
        // 0 stands for no level. The levels written here carry 1, 5 or 9, so it can't be mistaken
        // for a card.
        return level ? level->getCardStackConfig(0)->getLastCard()->getCardNumTypes() : 0;
    }
};

}

TEST_F(Configuration, TravelsFromItsSourcesIntoTheGame)
{
    writeList("GameConfig/FishConfig.plist",
        rows({ { { "FishID", 1 }, { "Price", 800 } }, { { "FishID", 2 }, { "UnlockLevel", 7 } } }));
    writeList("GameConfig/RareFishConfig.plist", rows({ { { "FishID", 1001 }, { "Price", 40 } } }));
    auto* guides = Dictionary::create();
    // Even an empty guide has to be found later, unlike guide 4, which is never written.
    guides->set("Guide3", rows({}));
    writeList("GameConfig/Guide.plist", guides);
    writeLevels("Levels", 0, 0);
    ASSERT_TRUE(config()->encryptGameCfg());
    ship();

    bool ready = false;
    // Registered before the data is there, so the callback has to wait until decryptGameCfg() has
    // run.
    config()->whenLoaded([&] { ready = true; });
    EXPECT_EQ(config()->getAllFishConfigCount(), 0);
    EXPECT_EQ(config()->getLastFishUnlockLevel(), 1);
    EXPECT_EQ(config()->getFishConfigDic(), nullptr);
    EXPECT_FALSE(ready);
    config()->decryptGameCfg();
    EXPECT_TRUE(ready);

    EXPECT_EQ(config()->getFishConfigIndex(1)->getPrice(), 800);
    // The dictionary and the lookup must give the same object, not two copies.
    EXPECT_EQ(config()->getFishConfigDic()->get(2), config()->getFishConfigIndex(2));
    // Rare fish come from their own list but share the lookup by ID.
    EXPECT_EQ(config()->getFishConfigIndex(1001)->getPrice(), 40);
    EXPECT_EQ(config()->getFishConfigIndex(2001), nullptr);
    EXPECT_EQ(config()->getLastFishUnlockLevel(), 7);
    EXPECT_EQ(config()->getAllEventsFishConfigCount(), 0);
    EXPECT_NE(config()->getGuideConfig(3), nullptr);
    EXPECT_EQ(config()->getGuideConfig(4), nullptr);
    EXPECT_NE(config()->getLevelConfig(0), nullptr);
}

TEST_F(Configuration, DealsFromOneSetButReadsAnyLevel)
{
    writeLevels("Levels", 1, 30);
    writeLevels("Levels", 301, 303);
    writeLevels("Levels3Cards", 10001, 10002);
    writeLevels("DailyChallenge", 20001, 20001);
    writeList("GameConfig/Levels/Level_12_Ru.plist", level(12, 9));
    ASSERT_TRUE(config()->encryptGameCfg());
    ship();

    config()->checkNormalLevelMaxBorder(50);
    EXPECT_EQ(config()->getStartLevel(), 51);
    EXPECT_EQ(config()->getRandomMaxLevel(), 300);
    // Repeated until type 2 is chosen, since the numbers below hold for that set: it starts at
    // 301, and three of its levels were written, which makes the total 3.
    while (config()->getGameMaxLevelType() != 2)
        config()->checkNormalLevelMaxBorder(51);
    EXPECT_EQ(config()->getStartLevel(), 301);
    EXPECT_EQ(config()->getRandomMaxLevel(), 600);
    config()->decryptLevelConfig();
    EXPECT_EQ(config()->getTotalLevelNumber(), 3);

    // From the set in memory, or from the one that owns the level, which stays outside.
    EXPECT_EQ(config()->getLevelConfig(12), nullptr);
    EXPECT_EQ(numberOf(config()->readLevelConfig(12)), 1);
    config()->setQVCountryType(2);
    // With country type 2 the _Ru list replaces the plain one, so card 9 appears instead of 1.
    EXPECT_EQ(numberOf(config()->readLevelConfig(12)), 9);
    EXPECT_EQ(config()->readLevelConfig(31), nullptr);
    EXPECT_EQ(config()->getTotalLevelNumber(), 3);
    EXPECT_NE(config()->getLevelConfig(302), nullptr);

    EXPECT_NE(config()->getLevelConfig(10002), nullptr);
    EXPECT_NE(config()->getLevelConfig(20001), nullptr);
    // The neighbours of the one daily level written, a far higher number and a negative one must
    // give null, not some other level.
    for (int missing : { 19999, 20000, 20002, 20372, -1 })
        EXPECT_EQ(config()->getLevelConfig(missing), nullptr) << missing;
}

TEST_F(Configuration, SomeCountriesStartWithOtherLevels)
{
    writeLevels("Levels", 1, 29);
    // Level 29 gets a _Ru list too, yet is expected with card 1 below: the country's list counts
    // for 12 but not for 29.
    for (int id : { 12, 29 })
        writeList(format("GameConfig/Levels/Level_%d_Ru.plist", id), level(id, 9));
    ASSERT_TRUE(config()->encryptGameCfg());
    ship();
    config()->setQVCountryType(2);
    EXPECT_EQ(numberOf(config()->getLevelConfig(12)), 9);
    EXPECT_EQ(numberOf(config()->getLevelConfig(13)), 1);
    EXPECT_EQ(numberOf(config()->getLevelConfig(29)), 1);
    // Another country must bring the plain level back, so the replacement can't stick.
    config()->setQVCountryType(3);
    EXPECT_EQ(numberOf(config()->getLevelConfig(12)), 1);
}

TEST_F(Configuration, EditedLevelsComeBeforeShippedOnes)
{
    writeLevels("Levels", 7, 7);
    // Number 5 marks this list. Level 7 must show 1, from its own list, and level 8, which has
    // none, must still come back under its own ID.
    writeList("EditResources/Level_0.plist", level(0, 5));
    EXPECT_EQ(numberOf(GameConfig::getEditLevelConfig(7)), 1);
    EXPECT_EQ(GameConfig::getEditLevelConfig(8)->getLevelID(), 8);

    auto* edited = GameConfig::getEditLevelConfig(7);
    edited->crateRandomAllCards();
    // A file stands where its folder has to be made.
    writeList("EditLevels", level(0, 5));
    EXPECT_FALSE(GameConfig::saveLevelToFile(edited));
    std::filesystem::remove(Files::shared().writableFolder() + "EditLevels");
    EXPECT_TRUE(GameConfig::saveLevelToFile(edited));
    // Once saved, the edited level must win over the one in GameConfig.
    EXPECT_TRUE(GameConfig::getEditLevelConfig(7)->isSameConfig(edited));
    // The name is relative here and is found through the search folders, unlike the full path in
    // writeList().
    EXPECT_EQ(readPropertyList("EditLevels/Level_7.plist")->get<Array>("Cards")->count(), 8);
}
