#define OPENSSL_SUPPRESS_DEPRECATED

#include "cardgame/model/LevelConfig.h"
#include "data/ArchiveKeys.h"
#include "framework/core/QVKeyedArchiver.h"
#include "stage/base/Text.h"
#include "stage/files/Files.h"
#include "stage/files/PropertyList.h"

#include <algorithm>
#include <benchmark/benchmark.h>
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
            std::ranges::shuffle(cards, std::minstd_rand(id));
            auto* piles = Array::create();
            for (int pile = 0, card = 0; pile < 8; ++pile) {
                std::string text;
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

// From the file to the deals that the game plays.
static void readLevels(benchmark::State& state)
{
    const auto& path = levelArchive();
    for (auto _ : state) {
        auto* archive = QVKeyedArchiver::unarchiveFromFile(Key, path);
        for (const auto& level : *archive->get<Dictionary>("LevelsConfig"))
            benchmark::DoNotOptimize(LevelConfig::create(as<Dictionary>(level.value.get())));
        emptyPool();
    }
}
BENCHMARK(readLevels)->Unit(benchmark::kMicrosecond);

// The lower bound: the same bytes through the well-known libraries, and nothing made of them.
static void readLevelsPlainly(benchmark::State& state)
{
    auto list = loadPropertyList(levelArchive());
    const std::string& text = list->get<Text>(kQVKeyedArchiverKey)->str();
    std::vector<unsigned char> bytes(text.size());
    for (auto _ : state) {
        int size = EVP_DecodeBlock(bytes.data(), reinterpret_cast<const unsigned char*>(text.data()), int(text.size()));
        size -= int(std::ranges::count(text.substr(text.size() - 2), '='));
        RC4_KEY key;
        RC4_set_key(&key, int(Key.size()), reinterpret_cast<const unsigned char*>(Key.data()));
        RC4(&key, size_t(size), bytes.data(), bytes.data());
        rapidjson::Document document;
        document.Parse(reinterpret_cast<const char*>(bytes.data()), size_t(size));
        if (document.HasParseError())
            state.SkipWithError("the archive is not readable");
    }
    state.SetBytesProcessed(int64_t(state.iterations() * text.size()));
}
BENCHMARK(readLevelsPlainly)->Unit(benchmark::kMicrosecond);
