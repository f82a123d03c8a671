// From the launch to the living bowl. Needs the packed resources in build/resources.
#include "bench/Allocations.h"
#include "bench/Compared.h"
#include "bench/Playing.h"
#include "daily/bonus/DailyBonusRules.h"
#include "data/ArchiveKeys.h"
#include "data/DataSource.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "framework/core/QVKeyedArchiver.h"
#include "hub/MainMenuLayer.h"
#include "media/GameAnimationHelper.h"
#include "shell/root/GameBGLayer.h"
#include "shell/startup/HomeLayer.h"
#include "stage/base/Clock.h"
#include "stage/draw/Canvas.h"
#include "stage/draw/Pixels.h"
#include "stage/files/Files.h"
#include "stage/files/Json.h"
#include "stage/loop/Loop.h"
#include "tools/month/Seasons.h"

#include <zip.h>

using namespace quorvane;
using namespace stage;

// The resources in an app's package, as the tools for it make one: some are packed once more, others only stored.
static std::string makePackage()
{
    const std::string resources = Files::shared().resourceRoot(), path = Files::shared().writableFolder() + "app.apk";
    zip_t* zip = zip_open(path.c_str(), ZIP_CREATE | ZIP_TRUNCATE, nullptr);
    for (const auto& entry : std::filesystem::recursive_directory_iterator(resources)) {
        if (!entry.is_regular_file())
            continue;
        std::string file = entry.path();
        auto* source = zip_source_file(zip, file.c_str(), 0, -1);
        auto index = zip_file_add(zip, ("assets/" + file.substr(resources.size())).c_str(), source, 0);
        zip_set_file_compression(zip, zip_uint64_t(index), file.ends_with(".png") ? ZIP_CM_STORE : ZIP_CM_DEFLATE, 0);
    }
    zip_close(zip);
    return path + "/assets";
}

// The making of the loading screen for a player of a month, beside reading and decoding the same files from the same
// place. The sounds are left out of both: they stay loaded.
static void loadingScreen(benchmark::State& state, bool fromPackage)
{
    prepareGame("month");
    if (fromPackage) {
        static const std::string package = makePackage();
        Files::shared().setResourceRoot(package);
    }
    std::vector<std::string> rigs { "GameEffect/Home_logo/Home_logo", "GameEffect/Home_Fish/Home_Fish",
        "GameEffect/Home_Loading/Home_Loading" };
    for (auto [first, last] : { std::pair(1, 43), std::pair(1001, 1012) }) {
        for (FishID fish = first; fish <= last; ++fish)
            rigs.push_back(
                GameAnimationData::getAnimationFileName(GameAnimationData::getAnimationTypeForFishType(fish)));
    }
    auto read = [](const std::string& name) { return Files::shared().read(name).value_or(""); };
    compare(
        state, 1.5,
        [] {
            DataSource::forget();
            GameConfig::forget();
            GameAnimationHelper::sharedInstance()->unloadAllSpineAnimationFileInfo();
            Textures::shared().dropUnused();
            HomeLayer::create();
            emptyPool();
        },
        [&] {
            QVKeyedArchiver::unarchiveFromFile(
                archives::Save.key, Files::shared().writableFolder() + archives::Save.file);
            for (auto& archive : { archives::Config, archives::GuideLevels, archives::Levels[0] })
                QVKeyedArchiver::unarchiveFromFile(archive.key, archive.file);
            benchmark::DoNotOptimize(decodePicture(read("HomeLayer/HomeLayerBG.webp")));
            for (const auto& rig : rigs) {
                benchmark::DoNotOptimize(JsonText(read(rig + ".json")));
                benchmark::DoNotOptimize(read(rig + ".atlas"));
                benchmark::DoNotOptimize(decodePicture(read(rig + ".png")));
            }
            emptyPool();
        });
}
BENCHMARK_CAPTURE(loadingScreen, folder, false)->UseManualTime()->Unit(benchmark::kMillisecond);
BENCHMARK_CAPTURE(loadingScreen, package, true)->UseManualTime()->Unit(benchmark::kMillisecond);

static int countRigs(const Node* node)
{
    if (!node->isVisible())
        return 0;
    int rigs = as<SkeletonNode>(node) ? 1 : 0;
    for (auto& child : node->children())
        rigs += countRigs(child);
    return rigs;
}

static GameBGLayer* showBowl()
{
    auto* root = GameBGLayer::create();
    auto* scene = Scene::create();
    scene->addChild(root);
    Loop::shared().replaceScene(scene);
    return root;
}

// `calls_beyond_rigs` is the most of any frame; `allocations` are those of all frames in which no fish began a
// crossing.
static void measureFrames(benchmark::State& state, GameBGLayer* root, int mostCallsBeyondRigs)
{
    auto& loop = Loop::shared();
    Canvas canvas;
    auto step = [&](Canvas* drawn) {
        setWallTime(wallTime() + FrameTime);
        loop.frame(FrameTime, drawn);
    };
    // Until all are in the water.
    for (int frame = 0; frame < 30 * 60; ++frame)
        step(frame % 300 ? nullptr : &canvas);

    auto swims = [root] {
        std::array<const Action*, 40> swims {};
        for (size_t i = 0; i < swims.size(); ++i) {
            if (auto* fish = root->childByTag(10001 + int(i)))
                swims[i] = fish->findAction(FishSprite::SwimAction);
        }
        return swims;
    };
    long allocated = 0;
    int calls = 0;
    for (auto _ : state) {
        auto before = swims();
        long allocatedBefore = allocations();
        step(nullptr);
        loop.scene()->visit(canvas, {});
        allocated += swims() == before ? allocations() - allocatedBefore : 0;
        // What the driver allocates does not count.
        canvas.send();
        calls = std::max(calls, canvas.drawCalls());
    }
    state.counters["rigs"] = countRigs(root);
    atMost(state, "calls_beyond_rigs", calls - countRigs(root), mostCallsBeyondRigs);
    atMost(state, "allocations", double(allocated), 0);
}

// Fifteen fish and fifteen decorations, without the hub.
static void fullBowl(benchmark::State& state)
{
    prepareGame("new");
    month::skipGuides();
    for (int id = 1; id <= 15; ++id) {
        gameUser()->addNewFishToFishbowl(id);
        gameUser()->addNewDecorationToFishbowl(id)->setDecorationPos({ 30.0f * id, 150.0f + id % 3 * 40 });
    }
    auto* root = showBowl();
    root->foreground()->removeFromParent();
    measureFrames(state, root, 5);
}
BENCHMARK(fullBowl)->Unit(benchmark::kMicrosecond)->Iterations(600);

// A month's player with a full bowl, both bars, and the icon of every event that can run beside the others.
static void monthsHub(benchmark::State& state)
{
    prepareGame("month");
    auto* user = gameUser();
    user->setFishbowlID(1);
    for (int id = 1; id <= 15; ++id) {
        user->addFishToFishbowl(id);
        if (auto* decoration = user->addNewDecorationToFishbowl(id))
            decoration->setDecorationPos({ 30.0f * id, 150.0f + id % 3 * 40 });
    }
    guideMark()->setDidDisplayRareFishUnlock(true);
    prepareDailyBonus();
    bookDailyBonus();
    month::startCollection();
    month::startOceanPass();
    auto* root = showBowl();
    auto* hub = as<MainMenuLayer>(root->foreground());
    // Whatever the day has to announce.
    for (int frame = 0; frame < 30 * 60; ++frame) {
        Loop::shared().frame(FrameTime, nullptr);
        if (auto* popup = as<QVAlertLayer>(hub->popups().common()))
            popup->onBackKey();
    }
    if (!hub->isLayerTouchEnable())
        return state.SkipWithError("the hub is not at rest");
    // The Penguin takes turns with the Ocean Pass.
    using enum MainTopItem;
    for (auto item : { OceanPass, SeaMonster, MapEventsShop, EndlessTreasure, Frog }) {
        if (!hub->topBar()->icon(item))
            return state.SkipWithError("an event's icon is not there");
    }
    measureFrames(state, root, 12);
}
BENCHMARK(monthsHub)->Unit(benchmark::kMicrosecond)->Iterations(600);
