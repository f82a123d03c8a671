/*
 * Checks what a save keeps and how it is read back: keys, extreme numbers, missing values, damaged
 * files, purchases and the timing of saves. A test either ships a save before the first call of
 * gameUser(), or changes the live data, writes it with saveDataSource() and reads it again after
 * restart(). The fixture's helpers turn saves and records into text, so that two of them can be
 * compared value by value.
 */
#include "cards/GameData.h"
#include "data/AppInfo.h"
#include "data/AppSetting.h"
#include "data/PropData.h"
#include "data/aquarium/FeedFishData.h"
#include "data/aquarium/FishbowlData.h"
#include "data/cards/CardThemeData.h"
#include "data/daily/DailyChItemData.h"
#include "data/events/EndlessTrCellData.h"
#include "data/events/FrogData.h"
#include "data/events/PenguinData.h"
#include "data/events/SeaMonsterData.h"
#include "data/minigames/MiniGameData.h"
#include "data/shop/IAPInfo.h"
#include "data/shop/IAPProduct.h"
#include "data/tutorial/GuideMark.h"
#include "framework/core/QVCoder.h"
#include "framework/core/QVJSON.h"
#include "framework/core/QVKeyedArchiver.h"
#include "framework/core/QVLanguageHelper.h"
#include "framework/core/QVNumber.h"
#include "stage/files/Files.h"
#include "tests/support/Data.h"

#include <climits>
#include <filesystem>
#include <gmock/gmock.h>

using namespace quorvane;
using namespace stage;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class Save : public Data {
protected:
    static std::string path() { return Files::shared().writableFolder() + archives::Save.file; }

    // The value is wrapped in an array of one, so a bare value comes out in brackets: true becomes
    // [true]. The expected strings further down have that form. What cannot be written as JSON
    // becomes "?".
    static std::string text(Object* value)
    {
        auto* holder = Array::of({ value });
        auto* json = QVJSON::create()->stringWithObject(holder);
        return json ? json->str() : "?";
    }
    // The record writes itself into an empty coder, whose dictionary then holds its keys and
    // values as a save would get them.
    static Dictionary* coded(QVCoding* record)
    {
        auto* coder = QVCoder::create();
        record->encodeWithCoder(coder);
        return coder->getEncodeDic();
    }

    // A save as a player may have it, with every key that there is, and values that a new player has not.
    static std::string sample()
    {
        // The path starts at the working directory, so the tests have to be run from the folder
        // that holds tests/. A file that cannot be read gives an empty text.
        return Files::shared().read(std::filesystem::absolute("tests/data/Save.json").string()).value_or("");
    }
    static Dictionary* parsed(const std::string& json)
    {
        return as<Dictionary>(QVJSON::create()->objectWithString(json));
    }

    // A line for each value, with the way to it.
    static void list(Object* value, const std::string& way, std::vector<std::string>& lines)
    {
        // A nested record is a coder of its own and is walked through like a dictionary, its keys
        // joining the way, as in /appInfo/localAppVersion. Empty dictionaries and arrays give no
        // line.
        auto* coder = as<QVCoder>(value);
        if (auto* values = coder ? coder->getEncodeDic() : as<Dictionary>(value)) {
            for (const auto& entry : *values)
                list(entry.value, way + "/" + entry.text, lines);
        } else if (auto* items = as<Array>(value)) {
            for (int i = 0; i < items->count(); ++i)
                list(items->at(i), format("%s/%d", way.c_str(), i), lines);
        } else if (auto* number = as<QVNumber>(value)) {
            // Numbers are compared by value: all go through double, so the number type that the
            // save used makes no difference.
            lines.push_back(way + "=" + numberText(number->doubleValue()));
        } else {
            lines.push_back(way + "=" + text(value));
        }
    }
    // Reads the file itself and not the live data, so it shows what was really written.
    static std::vector<std::string> onDisk()
    {
        std::vector<std::string> lines;
        list(QVKeyedArchiver::unarchiveFromFile(archives::Save.key, path()), "", lines);
        return lines;
    }

    // What a record that was saved before it had any keys starts with, where that is not what a new one has.
    template <class T> static std::vector<std::string> ofOldSaves(T* fresh)
    {
        // A coder without any keys makes the record fall back on its value for each missing one.
        // Only these fallbacks are compared with the fresh record, and where they differ the key
        // and the fallback are listed, such as IsNewUser[false].
        Ref<T> old = T::create();
        old->initWithCoder(QVCoder::create());
        auto* before = coded(fresh);
        std::vector<std::string> differences;
        for (const auto& entry : *coded(old)) {
            if (text(entry.value) != text(before->get(entry.text)))
                differences.push_back(entry.text + text(entry.value));
        }
        return differences;
    }
};

}

// Keys may be added. One that goes or changes its name loses what players have.
TEST_F(Save, KeepsAllThatAnEarlierVersionWrote)
{
    ship(parsed(sample()), archives::Save);
    // The lines are taken before gameUser() loads the save and anything can change it.
    auto lost = onDisk();
    // Without this a sample that was not found would give no lines, and so nothing that could be
    // lost.
    ASSERT_GT(lost.size(), 250u);
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), 3000000);
    EXPECT_EQ(gameUser()->getShellCoinsNum(), 61);
    EXPECT_EQ(gameUser()->getCrystalNum(), 82);
    ASSERT_TRUE(DataSource::saveDataSource());
    // Every line that was written again is struck off, so what remains was dropped or changed.
    // Lines for new keys match nothing and do no harm.
    for (const auto& line : onDisk())
        std::erase(lost, line);
    // That one is the running version's.
    EXPECT_THAT(lost, ElementsAre("/appInfo/localAppVersion=[\"0.9\"]"));
    // Loading a save also sets the language, which is shared and would reach the next test.
    QVLanguageHelper::setCurrentLanguage(LanguageUnknown);
}

TEST_F(Save, NumbersAtTheEdgeLeaveRoom)
{
    std::string json = sample();
    // The first pair is spelled out to settle the type of the list, the others follow it.
    for (auto [key, value] : { std::pair("GoldCoinsNum", INT_MAX), { "GoldChangeNum", INT_MIN }, { "DiceNum", INT_MAX },
             { "Score", INT_MAX }, { "AquariumStarLevel", INT_MAX }, { "PlayGameCount", INT_MAX },
             { "LastLevel", INT_MIN } }) {
        // The number is exchanged in the text itself: from behind the colon that follows the
        // quoted key up to the next comma or brace. The first place with that key counts, so each
        // key must be in the sample and hold a plain number.
        size_t start = json.find(':', json.find(format("\"%s\"", key))) + 1;
        json.replace(start, json.find_first_of(",}", start) - start, std::to_string(value));
    }
    ship(parsed(json), archives::Save);
    auto* user = gameUser();
    // The amounts stop at INT_MAX because they are negated below, and INT_MIN has no positive
    // counterpart in an int. Both a small and the largest step must end at the same limit of
    // 999,999,999.
    for (int amount : { 150, INT_MAX }) {
        user->addGoldCoinsNum(amount);
        user->addGoldChangeNum(-amount);
        EXPECT_EQ(user->getGoldCoinsNum(), 999'999'999);
        EXPECT_EQ(user->getGoldChangeNum(), -999'999'999);
    }
    penguinData()->addDiceNum(2);
    // The exact limit is left open here and below. A sum that ran over would have wrapped round to
    // a negative number, and that is what the comparison rules out.
    EXPECT_GT(penguinData()->getDiceNum(), 1000);
    user->getGameData()->addScore(20);
    EXPECT_GT(user->getGameData()->getScore(), 1000);
    user->addPlaySuccessNum();
    EXPECT_GT(user->getPlayGameCount(), 1000);
    // A score of 0 adds nothing, so it is the huge star level that has to stop at 2000.
    EXPECT_EQ(user->getGoldBonusForLevel(0, LevelType::DrawOne), 2000);
    // The bonus below is worked out from this level, so the test ends here if INT_MIN came through
    // from the save.
    ASSERT_GE(frogData()->getLastLevel(), -1'000'000);
    frogData()->getAllBonus();
    EXPECT_EQ(frogData()->getRemainGoldNum(), 1470);
    QVLanguageHelper::setCurrentLanguage(LanguageUnknown);
}

TEST_F(Save, AnOldSaveLacksKeys)
{
    // Whoever has a save is no new player, hence IsNewUser[false]. In the same way missing
    // tutorial marks count as done, and fish and decorations as bought, or players would see the
    // start again and lose what they own.
    EXPECT_THAT(ofOldSaves(AppInfo::create()), ElementsAre("localAppVersion[\"1.0.0\"]", "IsNewUser[false]"));
    EXPECT_THAT(ofOldSaves(AppSetting::create()), ElementsAre("IsReturnGameAdsEnable[true]"));
    EXPECT_THAT(ofOldSaves(GameUser::create()),
        ElementsAre("DidClaimDailyD2fish[true]", "DidClaimDailyD7fish[true]", "DidSaveFish[true]"));
    EXPECT_THAT(ofOldSaves(GuideMark::create()),
        ElementsAre("DidGuideHowToPlay[true]", "DidGuideDailyChHelp[true]", "DidGuideWelcome[true]",
            "DidGuideBuyFish[true]", "DidGuideBuySecondFish[true]", "DidGuideHomePlayGame[true]",
            "GameOverDouble[true]", "DidGuideAquariumShop[true]"));
    // Made with id 2, so that the id 1 which an old record falls back on shows up as a difference.
    EXPECT_THAT(ofOldSaves(FishbowlData::create(2)), ElementsAre("FishbowlID[1]", "DidOpened[true]"));
    EXPECT_THAT(ofOldSaves(FishData::create()), ElementsAre("FishbowlID[1]", "DidBuyFish[true]"));
    EXPECT_THAT(ofOldSaves(DecorationData::create()), ElementsAre("PosX[0.000000]", "PosY[0.000000]", "DidBuy[true]"));
    EXPECT_THAT(ofOldSaves(SeaMonsterData::create()), ElementsAre("BombNum[0]"));
    EXPECT_THAT(ofOldSaves(MiniGameData::create()), ElementsAre("PlayingLevelID[2]"));
    EXPECT_THAT(ofOldSaves(EndlessTrCellData::create()), ElementsAre("EndlessTrItemID[0]", "CellStatus[0]"));
    EXPECT_THAT(ofOldSaves(DailyChItemData::create()),
        ElementsAre("DidDisplayFirstTry[true]", "Year[2021]", "Month[2]", "Day[26]"));
    // Nothing is listed where a missing key and a new record mean the same.
    EXPECT_THAT(ofOldSaves(PenguinData::create()), IsEmpty());
    EXPECT_THAT(ofOldSaves(FeedFishData::create()), IsEmpty());
}

TEST_F(Save, AFreshInstallIsPlayable)
{
    auto* user = gameUser();
    // Other tests count from these amounts: 500 more gold makes the 2000 expected after a damaged
    // file.
    EXPECT_EQ(user->getGoldCoinsNum(), 1500);
    EXPECT_EQ(user->getShellCoinsNum(), 50);
    EXPECT_EQ(user->getCrystalNum(), 75);
    EXPECT_EQ(user->getInUseFishbowlData()->getFishbowlStatus(), FishbowlStatus::Open);
    EXPECT_EQ(user->getCardThemeDataForID(1)->getCardThemeStatus(), CardThemeStatus::Owned);
    EXPECT_EQ(user->getPropNumber(MagicStickProp), 3);
    EXPECT_TRUE(appInfo()->getIsNewUser());

    // An id that means "none" leaves no record behind.
    EXPECT_EQ(user->getFishbowlDataForKey(0), nullptr);
    EXPECT_EQ(user->getFishDataInAllFishForID(0), nullptr);
}

TEST_F(Save, CurrenciesNeverFallBelowNothing)
{
    auto* user = gameUser();
    // 2000 from 1500 leaves 0, not -500. The change of gold, on the other hand, is a difference
    // and may be negative.
    user->addGoldCoinsNum(-2000);
    user->addGoldChangeNum(-5);
    EXPECT_EQ(user->getGoldCoinsNum(), 0);
    EXPECT_EQ(user->getGoldChangeNum(), -5);
    EXPECT_TRUE(user->getUserDataChanged());
    // The count must stop at nothing in this very step. A debt that was merely hidden would be
    // taken off the 2 that come next.
    user->addPropNumber(HintProp, -5);
    user->addPropNumber(HintProp, 2);
    EXPECT_EQ(user->getPropNumber(HintProp), 2);
}

TEST_F(Save, WaitsThirtySecondsInTheBackgroundUnlessItFailed)
{
    auto* user = gameUser();
    // Without a change there is nothing to save. The first change may be saved at once, as no
    // earlier save starts a wait.
    EXPECT_FALSE(user->checkSaveDataAvailabel());
    user->addGoldCoinsNum(1);
    EXPECT_TRUE(user->checkSaveDataAvailabel());
    // The time is set before the save is written, so a save that fails has to lift the wait again,
    // as the end of this test shows.
    user->setLastSaveTime();
    EXPECT_TRUE(DataSource::saveDataSource());
    user->addGoldCoinsNum(1);
    pass(29);
    EXPECT_FALSE(user->checkSaveDataAvailabel());
    pass(1);
    EXPECT_TRUE(user->checkSaveDataAvailabel());

    // A clock that is set back stops nothing.
    user->setLastSaveTime();
    user->addGoldCoinsNum(1);
    // The last save now lies an hour ahead. Counting on from there would hold up saving for an
    // hour and thirty seconds.
    pass(-3600);
    EXPECT_TRUE(user->checkSaveDataAvailabel());

    // With its folder gone the save cannot be written. The wait has only just begun, yet the next
    // try is allowed at once.
    std::filesystem::remove_all(Files::shared().writableFolder());
    user->setLastSaveTime();
    EXPECT_FALSE(DataSource::saveDataSource());
    EXPECT_TRUE(user->checkSaveDataAvailabel());
}

TEST_F(Save, AnUnreadableSaveIsKeptAside)
{
    gameUser()->addGoldCoinsNum(500);
    ASSERT_TRUE(DataSource::saveDataSource());

    // Damage to the file alone costs nothing.
    ASSERT_TRUE(Files::shared().write(path(), "damaged"));
    restart();
    // 1500 + 500, read from the copy whose name ends in .bk, which the one save wrote as well.
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), 2000);

    ASSERT_TRUE(Files::shared().write(path(), "damaged"));
    ASSERT_TRUE(Files::shared().write(path() + ".bk", "damaged too"));
    restart();
    // With both files damaged the player starts anew, with the gold of a fresh install.
    EXPECT_EQ(gameUser()->getGoldCoinsNum(), 1500);
    EXPECT_TRUE(DataSource::saveDataSource());
    // The second save shows that the files put aside by the first are not overwritten in their
    // turn.
    EXPECT_TRUE(DataSource::saveDataSource());
    std::vector<std::string> kept;
    // The files are told by their content, since their new names depend on the time. The first
    // damaged file is not among them: the test wrote over it before there was a save.
    for (const auto& file : std::filesystem::directory_iterator(Files::shared().writableFolder())) {
        std::string bytes = *Files::shared().read(file.path().string());
        if (bytes.starts_with("damaged"))
            kept.push_back(bytes);
    }
    EXPECT_THAT(kept, testing::UnorderedElementsAre("damaged", "damaged too"));
}

TEST_F(Save, NothingIsWrittenOverWhatCannotBePutAside)
{
    ASSERT_TRUE(Files::shared().write(path() + ".bk", "damaged"));
    // The name under which the damaged copy would be put aside, made from the test's clock. It
    // holds only as long as the clock stands still. A folder of that name blocks the move.
    std::string inTheWay = format("%s.bk.%.0f", path().c_str(), now);
    std::filesystem::create_directory(inTheWay);
    gameUser();
    // The save fails as a whole and leaves the damaged copy untouched. Once the folder is gone the
    // same call succeeds, and the old bytes turn up under the expected name.
    EXPECT_FALSE(DataSource::saveDataSource());
    EXPECT_EQ(Files::shared().read(path() + ".bk"), "damaged");
    std::filesystem::remove(inTheWay);
    EXPECT_TRUE(DataSource::saveDataSource());
    EXPECT_EQ(Files::shared().read(inTheWay), "damaged");
}

// Before levels were counted, bowls had no experience. The configuration, which says what a fish is worth, comes after
// the save.
TEST_F(Save, FishOfTheFirstSavesAreCreditedOnce)
{
    auto* bowls = Dictionary::create();
    for (FishbowlID id : { 1, 2 }) {
        auto* bowl = FishbowlData::create(id);
        for (int i = 0; i < 3; ++i) {
            auto* fish = FishData::create(7);
            fish->setFishStatus(FishStatus::Listed);
            bowl->addFishData(fish);
        }
        bowls->set(id, bowl);
    }
    // The user is put together by hand with the bowls as its single key, so the counted levels and
    // all else are missing, as in a first save. The two tags below mark the value as a nested
    // record and name its class.
    auto* user = QVCoder::create();
    user->encodeDictionaryForKey(bowls, "FishBowlDic");
    auto* tagged = Dictionary::create();
    tagged->set("CodingClass", Text::create("QVCoder"));
    tagged->set("CodingValue", user->getEncodeDic());
    auto* save = Dictionary::create();
    save->set("gameUser", tagged);
    ship(save, archives::Save);

    auto* config = Dictionary::create();
    config->set("FishConfig", rows("FishID", 1, 7, { { "BonusExpNum", 20 } }));
    ship(config, archives::Config);

    EXPECT_EQ(gameUser()->getPlaySuccessNum(), 1);
    EXPECT_EQ(gameUser()->getFishbowlDataForKey(1)->getLastAddExpNum(), 0);
    gameConfig()->decryptGameCfg();
    // Three fish at 20 each make 60, credited when the configuration is read. The second bowl
    // holds the same fish and gets nothing.
    EXPECT_EQ(gameUser()->getFishbowlDataForKey(1)->getLastAddExpNum(), 60);
    EXPECT_EQ(gameUser()->getFishbowlDataForKey(2)->getLastAddExpNum(), 0);

    ASSERT_TRUE(DataSource::saveDataSource());
    restart();
    // Loads the save before the configuration, in the order used above. A second credit would show
    // as 120.
    gameUser();
    gameConfig()->decryptGameCfg();
    EXPECT_EQ(gameUser()->getFishbowlDataForKey(1)->getLastAddExpNum(), 60);
}

TEST_F(Save, TheLanguageStaysChosen)
{
    appSetting()->setCurLanguageType(German);
    ASSERT_TRUE(DataSource::saveDataSource());
    restart();
    // The language outlives the restart, so it is cleared here, and German can come only from the
    // save. gameUser() is called just to load it.
    QVLanguageHelper::setCurrentLanguage(LanguageUnknown);
    gameUser();
    EXPECT_EQ(QVLanguageHelper::getCurrentLanguage(), German);
    QVLanguageHelper::setCurrentLanguage(LanguageUnknown);
}

TEST_F(Save, ATransactionPaysOnce)
{
    // Asks before it records: once the product is added, its transaction counts as paid. Returns
    // whether the purchase was new.
    auto buy = [](const char* transaction) {
        auto* product = IAPProduct::create();
        product->setProductId("driftwell.gold1");
        if (transaction)
            product->getPurchasedInfo()->setTransactionId(Text::create(transaction));
        bool isNew = !iapInfo()->isAlreadyGivenReward(product);
        iapInfo()->addPurchasedProduct(product);
        return isNew;
    };
    EXPECT_TRUE(buy("A"));
    EXPECT_FALSE(buy("A"));
    // Without a transaction id two purchases cannot be told apart, so neither is held back as a
    // repeat.
    EXPECT_TRUE(buy(nullptr));
    EXPECT_TRUE(buy(nullptr));
    ASSERT_TRUE(DataSource::saveDataSource());
    restart();
    EXPECT_FALSE(buy("A"));
    EXPECT_TRUE(buy("B"));
}

TEST_F(Save, AdRevenueCountsByTheDay)
{
    auto* info = appInfo();
    // One sign for each mark from 50 down to 10, an x where it was reached. The flags are read
    // from the coded record, so they are the ones that a save keeps.
    auto reached = [=] {
        std::string flags;
        for (int percent : { 50, 40, 30, 20, 10 })
            flags += text(coded(info)->get(format("DidPostTop%d", percent))) == "[true]" ? "x" : "-";
        return flags;
    };
    EXPECT_TRUE(info->checkUserStartGameTime());
    info->addUserAdRevenue(0.5);
    EXPECT_EQ(reached(), "-----");
    info->addUserAdRevenue(1);
    EXPECT_EQ(reached(), "x----");
    // A value that is no number must be dropped. Added to the sum it would make that NaN too, and
    // no mark could be reached any more. So 0.5 + 1 + 1.6 = 3.1 counts.
    info->addUserAdRevenue(NAN);
    info->addUserAdRevenue(1.6);
    EXPECT_EQ(reached(), "xxx--");
    // One second short of twelve hours is still the same day. The next second starts a new one,
    // and the marks are open again.
    pass(12 * 3600 - 1);
    EXPECT_FALSE(info->checkUserStartGameTime());
    pass(1);
    EXPECT_TRUE(info->checkUserStartGameTime());
    EXPECT_EQ(reached(), "-----");
}

TEST_F(Save, AsksForARatingLessAndLessOften)
{
    auto* info = appInfo();
    std::vector<int> asked;
    for (int won = 0; won < 80; ++won) {
        if (info->checkShowRateUs(won)) {
            asked.push_back(won);
            // Moves the next question on, or every later win would ask. The gaps grow by one each
            // time: 10, 11, 12, 13 after the first question at 20.
            info->setNextShowRateUsLevelIndex();
        }
    }
    EXPECT_THAT(asked, ElementsAre(20, 30, 41, 53, 66));
}
