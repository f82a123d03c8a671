// What the loading scene waits for, step by step. Needs the packed resources in build/resources.
#include "bench/Compared.h"
#include "cards/GameData.h"
#include "data/DataSource.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "framework/core/QVDateKitHelper.h"
#include "stage/files/Files.h"
#include "tools/month/Player.h"

#include <filesystem>
#include <unordered_map>

using namespace stage;

namespace {

// The save of somebody who has played for a month.
void prepare()
{
    // The static runs this once for the whole program, in whichever benchmark asks first; the
    // others share the save.
    static bool prepared = [] {
        std::filesystem::path folder = std::filesystem::temp_directory_path() / "driftwell-bench";
        // Removes what an earlier run has left, so that the month starts from an empty folder.
        std::filesystem::remove_all(folder);
        std::filesystem::create_directories(folder);
        Files::shared().setResourceRoot(std::filesystem::absolute("build/resources"));
        Files::shared().setWritableFolder(folder);
        quorvane::kQVDateServerTimeUrl1.clear();
        month::Player player({});
        for (int day = 0; day < 30; ++day) {
            player.playDay();
            // No game loop runs here to empty the pool, so it is done after each day.
            emptyPool();
        }
        return true;
    }();
    benchmark::DoNotOptimize(prepared);
}

}

static void readSave(benchmark::State& state)
{
    prepare();
    for (auto _ : state) {
        // Drops the loaded data, so that the next gameUser() has to read the save again. Without
        // it only the first iteration would read anything.
        DataSource::forget();
        gameUser();
        emptyPool();
    }
}
BENCHMARK(readSave)->Unit(benchmark::kMicrosecond);

// With the tutorial's level.
static void readConfiguration(benchmark::State& state)
{
    prepare();
    for (auto _ : state) {
        // Forgotten in each round for the same reason as the save: a configuration still in memory
        // would leave nothing to measure.
        GameConfig::forget();
        gameConfig()->decryptGameCfg();
        emptyPool();
    }
    // Without any fish the loop has timed an empty read. The error makes runBenchmarks() list it
    // as not measured instead of showing a good figure.
    if (!gameConfig()->getAllFishConfigCount())
        state.SkipWithError("there is no packed configuration");
}
BENCHMARK(readConfiguration)->Unit(benchmark::kMicrosecond);

static void readLevels(benchmark::State& state)
{
    prepare();
    for (auto _ : state) {
        GameConfig::forget();
        gameConfig()->decryptLevelConfig();
        emptyPool();
    }
}
BENCHMARK(readLevels)->Unit(benchmark::kMicrosecond);

// The step after: the first deal, from levels in memory.
static void dealFirstLevel(benchmark::State& state)
{
    prepare();
    // The levels are read before the loop, so the time covers choosing the level and dealing it,
    // but no reading.
    gameConfig()->checkNormalLevelMaxBorder(1);
    gameConfig()->decryptLevelConfig();
    for (auto _ : state) {
        gameUser()->getGameData()->createCardsForLevelConigData(gameUser()->getNewLevelConfig(false), false);
        emptyPool();
    }
}
BENCHMARK(dealFirstLevel)->Unit(benchmark::kMicrosecond);

// Every fish by its id, beside bare lookups in a hash table.
static void findFish(benchmark::State& state)
{
    prepare();
    gameConfig()->decryptGameCfg();
    int count = gameConfig()->getAllFishConfigCount();
    // Filled with the same ids, from 1 to the count, and the same records, so both sides find
    // equal things and differ only in the way there.
    std::unordered_map<int, FishConfig*> bare;
    for (FishID id = 1; id <= count; ++id)
        bare[id] = gameConfig()->getFishConfigIndex(id);
    // Repeated so that the span is long against the clock's resolution. With 50 fish each side
    // makes 50,000 lookups, and the quotient is the same as for one.
    constexpr int Rounds = 1000;
    // A lookup through the configuration, with the call to gameConfig() included, may take at most
    // four times as long as the bare one.
    compare(
        state, 4,
        [&] {
            for (int round = 0; round < Rounds; ++round) {
                for (FishID id = 1; id <= count; ++id)
                    benchmark::DoNotOptimize(gameConfig()->getFishConfigIndex(id));
            }
        },
        [&] {
            for (int round = 0; round < Rounds; ++round) {
                for (FishID id = 1; id <= count; ++id)
                    benchmark::DoNotOptimize(bare.find(id)->second);
            }
        });
}
// compare() sets the time of each iteration itself, to that of the configuration's lookups alone;
// the bare ones would otherwise be in it.
BENCHMARK(findFish)->UseManualTime()->Unit(benchmark::kMicrosecond);
