// From the launch to the living bowl. Needs the packed resources in build/resources.
#include "bench/Allocations.h"
#include "bench/Compared.h"
#include "bench/Playing.h"
#include "data/ArchiveKeys.h"
#include "data/DataSource.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "framework/core/QVKeyedArchiver.h"
#include "media/GameAnimationHelper.h"
#include "shell/root/GameBGLayer.h"
#include "shell/startup/HomeLayer.h"
#include "stage/draw/Canvas.h"
#include "stage/draw/Pixels.h"
#include "stage/files/Files.h"
#include "stage/files/Json.h"
#include "stage/loop/Loop.h"

using namespace quorvane;
using namespace stage;

// The making of the loading screen for a player of a month, beside reading and decoding the same files. The sounds
// are left out of both: they stay loaded.
static void loadingScreen(benchmark::State& state)
{
    prepareGame("month");
    std::vector<std::string> rigs { "GameEffect/Home_logo/Home_logo", "GameEffect/Home_Fish/Home_Fish",
        "GameEffect/Home_Loading/Home_Loading" };
    for (auto [first, last] : { std::pair(1, 43), std::pair(1001, 1012) }) {
        for (FishID fish = first; fish <= last; ++fish)
            rigs.push_back(
                GameAnimationData::getAnimationFileName(GameAnimationData::getAnimationTypeForFishType(fish)));
    }
    auto read = [](const std::string& name) { return Files::shared().read(name).value_or(""); };
    compare(
        state,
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
BENCHMARK(loadingScreen)->UseManualTime()->Unit(benchmark::kMillisecond);

static int countRigs(const Node* node)
{
    int rigs = as<SkeletonNode>(node) ? 1 : 0;
    for (auto& child : node->children())
        rigs += countRigs(child);
    return rigs;
}

// Fifteen fish and fifteen decorations, without the hub. `calls_beyond_rigs` is the most of any frame; `allocations`
// are those of all frames in which no fish began a crossing.
static void fullBowl(benchmark::State& state)
{
    prepareGame("new");
    for (int id = 1; id <= 15; ++id) {
        gameUser()->addNewFishToFishbowl(id);
        gameUser()->addNewDecorationToFishbowl(id)->setDecorationPos({ 30.0f * id, 150.0f + id % 3 * 40 });
    }
    auto& loop = Loop::shared();
    auto* root = GameBGLayer::create();
    root->foreground()->removeFromParent();
    auto* scene = Scene::create();
    scene->addChild(root);
    loop.replaceScene(scene);
    Canvas canvas;
    // Until all are in the water.
    for (int frame = 0; frame < 30 * 60; ++frame)
        loop.frame(FrameTime, frame % 60 ? nullptr : &canvas);

    auto swims = [root] {
        std::array<const Action*, 15> swims {};
        for (size_t i = 0; i < swims.size(); ++i)
            swims[i] = root->childByTag(10001 + int(i))->findAction(FishSprite::SwimAction);
        return swims;
    };
    long allocated = 0;
    int calls = 0;
    for (auto _ : state) {
        auto before = swims();
        long allocatedBefore = allocations();
        loop.frame(FrameTime, nullptr);
        scene->visit(canvas, {});
        allocated += swims() == before ? allocations() - allocatedBefore : 0;
        // What the driver allocates does not count.
        canvas.send();
        calls = std::max(calls, canvas.drawCalls());
    }
    state.counters["rigs"] = countRigs(root);
    state.counters["calls_beyond_rigs"] = calls - countRigs(root);
    state.counters["allocations"] = double(allocated);
}
BENCHMARK(fullBowl)->Unit(benchmark::kMicrosecond)->Iterations(600);
