/*
 * Times reading the level archive and writing the player's save, each against a baseline through
 * compare. For the levels, an encrypted file is built once; one side unarchives it and makes a
 * LevelConfig of each level, the other decodes, decrypts and parses the same text with OpenSSL and
 * RapidJSON. For the save, the shared player data is filled and written first, because both sides
 * then work on that one file. The macro stands ahead of the includes because OpenSSL marks its RC4
 * functions as deprecated.
 */
#define OPENSSL_SUPPRESS_DEPRECATED

#include "bench/Compared.h"
#include "cards/GameData.h"
#include "cards/LevelConfig.h"
#include "data/ArchiveKeys.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "data/daily/DailyChallengeData.h"
#include "framework/core/QVKeyedArchiver.h"
#include "stage/base/Text.h"
#include "stage/files/Files.h"
#include "stage/files/PropertyList.h"

#include <algorithm>
#include <filesystem>
#include <openssl/evp.h>
#include <openssl/rc4.h>
#include <random>
#include <rapidjson/document.h>

using namespace quorvane;
using namespace stage;

namespace {

constexpr int Levels = 300;
const std::string_view Key = archives::Levels[0].key;

// A level archive as the packer writes it, with shuffled cards.
const std::string& levelArchive()
{
    static const std::string path = [] {
        auto* levels = Dictionary::create();
        std::vector<int> cards(52);
        for (int i = 0; i < 52; ++i)
            cards[i] = i;
        for (int id = 1; id <= Levels; ++id) {
            // Seeded with the level's number, so repeated runs pack the same deals. The deck is
            // not put back in order between levels: each shuffle starts from the one before.
            std::ranges::shuffle(cards, std::minstd_rand(id));
            auto* piles = Array::create();
            for (int pile = 0, card = 0; pile < 8; ++pile) {
                std::string text;
                // The first seven piles take 1 to 7 cards, 28 together, and the last one the other
                // 24. Card 27 becomes "3_2": 27 / 13 + 1 is 3 and 27 % 13 + 1 is 2.
                for (int count = pile < 7 ? pile + 1 : 24; count > 0; --count, ++card)
                    text += (text.empty() ? "" : ",") + std::to_string(cards[card] / 13 + 1) + "_"
                        + std::to_string(cards[card] % 13 + 1);
                piles->add(Text::create(text));
            }
            auto* level = Dictionary::create();
            level->set("LevelID", Text::create(std::to_string(id)));
            level->set("LevelType", Text::create("1"));
            level->set("Cards", piles);
            levels->set(std::to_string(id), level);
        }
        auto* archive = Dictionary::create();
        archive->set("LevelsConfig", levels);
        std::string path = std::filesystem::temp_directory_path() / "driftwell-bench-levels.bin";
        QVKeyedArchiver::archiveDictionarytoFile(archive, Key, path);
        emptyPool();
        return path;
    }();
    return path;
}

}

// From the file to the deals that the game picks from, against the same bytes going through well-known libraries with
// nothing made of them.
static void readLevels(benchmark::State& state)
{
    const auto& path = levelArchive();
    auto list = loadPropertyList(path);
    const std::string& text = list->get<Text>(kQVKeyedArchiverKey)->str();
    std::vector<unsigned char> bytes(text.size());
    auto work = [&] {
        auto* archive = QVKeyedArchiver::unarchiveFromFile(Key, path);
        for (const auto& level : *archive->get<Dictionary>("LevelsConfig"))
            benchmark::DoNotOptimize(LevelConfig::create(as<Dictionary>(level.value.get())));
        emptyPool();
    };
    auto bare = [&] {
        // Every four characters count as three bytes here, padding included: eight characters that
        // end in "==" give 6, and the next line takes that down to 4.
        int size = EVP_DecodeBlock(bytes.data(), reinterpret_cast<const unsigned char*>(text.data()), int(text.size()));
        size -= int(std::ranges::count(text.substr(text.size() - 2), '='));
        // RC4 advances the key's state as it runs, so each pass sets it up afresh.
        RC4_KEY key;
        RC4_set_key(&key, int(Key.size()), reinterpret_cast<const unsigned char*>(Key.data()));
        RC4(&key, size_t(size), bytes.data(), bytes.data());
        rapidjson::Document document;
        document.Parse(reinterpret_cast<const char*>(bytes.data()), size_t(size));
        if (document.HasParseError())
            state.SkipWithError("the archive is not readable");
    };
    compare(state, 4, work, bare);
}
BENCHMARK(readLevels)->UseManualTime()->Unit(benchmark::kMicrosecond);

// The save of a player who owns everything and has played every day for two years, against reading it twice. On a
// memory disk, because waiting for a real one would drown the rest.
static void writeSave(benchmark::State& state)
{
    Files::shared().setWritableFolder("/dev/shm/driftwell-bench");
    Files::shared().createFolder(Files::shared().writableFolder());
    DataSource::forget();
    // Bowl 1 gets fish 41 to 80 and bowl 24 gets 961 to 1000, so no number comes twice.
    for (FishbowlID bowl = 1; bowl <= 24; ++bowl) {
        for (int fish = 1; fish <= 40; ++fish)
            gameUser()->addNewFishToFishbowlForID(bowl, bowl * 40 + fish);
    }
    // Each month counts 31 days here: day 61 becomes 2024, 2, 31 and day 364 becomes 2024, 12, 24.
    // No date comes twice.
    for (int day = 0; day < 730; ++day)
        dailyChallengeData()->addDailyChItem(
            DailyChItemData::create(2024 + day / 365, day % 365 / 31 + 1, day % 365 % 31 + 1));
    gameUser()->getGameData();
    auto write = [] {
        DataSource::saveDataSource();
        emptyPool();
    };
    auto readTwice = [] {
        for (int i = 0; i < 2; ++i) {
            // Without this, the next call could hand back the data still held instead of reading
            // the file.
            DataSource::forget();
            DataSource::sharedDataSource();
            emptyPool();
        }
    };
    write();
    state.counters["bytes"]
        = double(std::filesystem::file_size(Files::shared().writableFolder() + archives::Save.file));
    compare(state, 1, write, readTwice);
}
BENCHMARK(writeSave)->UseManualTime()->Unit(benchmark::kMicrosecond);
