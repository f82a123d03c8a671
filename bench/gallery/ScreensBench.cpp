// Every screen of the gallery, opened again and again. Needs the packed resources in build/resources.
#include "bench/Limits.h"
#include "bench/Playing.h"
#include "kit/popups/QVAlertLayer.h"
#include "media/GameAnimationHelper.h"
#include "stage/base/Clock.h"
#include "stage/draw/Canvas.h"
#include "stage/draw/Pixels.h"
#include "stage/files/Json.h"
#include "stage/files/PropertyList.h"
#include "stage/loop/Loop.h"
#include "tools/gallery/Gallery.h"

#include <atomic>
#include <fcntl.h>
#include <sys/syscall.h>
#include <unistd.h>

using namespace stage;

// --- Every object of the program, and every file that it opens, passes here

static std::atomic<long> livingObjects;
static thread_local std::set<std::string>* openedFiles;

[[gnu::noinline]] void* operator new(size_t size)
{
    ++livingObjects;
    return std::malloc(size);
}
[[gnu::noinline]] void operator delete(void* object) noexcept
{
    livingObjects -= object != nullptr;
    std::free(object);
}
[[gnu::noinline]] void operator delete(void* object, size_t) noexcept { operator delete(object); }

extern "C" int noteAndOpen(const char* path, int flags, int mode) __asm__("open");
extern "C" int noteAndOpen(const char* path, int flags, int mode)
{
    if (openedFiles)
        openedFiles->insert(path);
    return int(syscall(SYS_openat, AT_FDCWD, path, flags, mode));
}

// --- Opening and closing

// Those of the game have the name of their class.
static bool isScreen(const gallery::Entry* entry) { return entry->name.ends_with("Layer"); }

static bool holdsPopup(const Node* node)
{
    return as<QVAlertLayer>(node) || std::ranges::any_of(node->children(), holdsPopup);
}

static void prepare(const gallery::Entry& entry)
{
    static const double today = wallTime();
    setWallTime(today);
    prepareGame(entry.profile);
    // The bowl behind a popup is not the popup's.
    gallery::overBowl();
    emptyPool();
}

static void clearStage()
{
    auto& loop = Loop::shared();
    loop.replaceScene(Scene::create());
    do {
        loop.frame(Loop::LongestFrame, nullptr);
    } while (loop.isFading());
    loop.frame(FrameTime, nullptr);
}

static double processorSeconds()
{
    timespec now;
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return double(now.tv_sec) + double(now.tv_nsec) / 1e9;
}

// What its first second costs the processor beyond another one. Less than nothing when no popup has been on the stage.
static double openScreen(const gallery::Entry& entry, Canvas* canvas)
{
    auto& loop = Loop::shared();
    bool isPopup = false;
    auto second = [&] {
        for (int frame = 0; frame < 10; ++frame) {
            loop.frame(Loop::LongestFrame, canvas);
            isPopup = isPopup || holdsPopup(loop.scene());
        }
        return processorSeconds();
    };
    double start = processorSeconds();
    loop.scene()->addChild(entry.build());
    double opened = second();
    double usual = second() - opened;
    return isPopup ? std::max(opened - start - usual, 0.0) : -1;
}

static void readAndDecode(const std::string& file)
{
    if (file.ends_with(".plist"))
        return benchmark::DoNotOptimize(loadPropertyList(file));
    std::string bytes = Files::shared().read(file).value_or("");
    if (file.ends_with(".json"))
        benchmark::DoNotOptimize(JsonText(bytes));
    else if (file.ends_with(".png") || file.ends_with(".webp") || file.ends_with(".pvr.ccz"))
        benchmark::DoNotOptimize(decodePicture(bytes));
}

// Its next opening is the first one again.
static void forgetPictures()
{
    GameAnimationHelper::sharedInstance()->unloadAllSpineAnimationFileInfo();
    // What the last frame has shown stays for one more.
    for (int frame = 0; frame < 2; ++frame)
        Textures::shared().keepWithin(0);
}

static Canvas canvas;

// Those that a popup reads when no rig and no picture is kept. None for any other screen.
static std::set<std::string> ownFiles(const gallery::Entry& entry)
{
    prepare(entry);
    clearStage();
    forgetPictures();
    std::set<std::string> files;
    openedFiles = &files;
    bool isPopup = openScreen(entry, &canvas) >= 0;
    openedFiles = nullptr;
    clearStage();
    std::erase_if(files, [=](auto& file) { return !isPopup || !file.starts_with(Files::shared().resourceRoot()); });
    return files;
}

// Seconds, of each popup's second opening.
static std::vector<double> secondOpenings;

// The first time beside reading and decoding the same files, which leaves out the way to the graphics card. Then once
// more, while the pictures are kept and without drawing them. All times are the processor's, and the least of all
// rounds.
static void opening(benchmark::State& state, const gallery::Entry* entry, const std::set<std::string>& files)
{
    double first = 1e9, second = 1e9, bare = 1e9;
    for (auto _ : state) {
        forgetPictures();
        for (auto [least, drawn] : { std::pair(&first, &canvas), { &second, nullptr } }) {
            prepare(*entry);
            *least = std::min(*least, openScreen(*entry, drawn));
            clearStage();
        }
        double start = processorSeconds();
        for (const auto& file : files)
            readAndDecode(file);
        bare = std::min(bare, processorSeconds() - start);
        state.SetIterationTime(first);
    }
    secondOpenings.push_back(second);
    state.counters["files"] = double(files.size());
    state.counters["second_us"] = second * 1e6;
    atMost(state, "times_bare", first / bare, 3);
}

static void nineOfTenAgain(benchmark::State& state)
{
    if (secondOpenings.empty())
        return state.SkipWithError("no popup was opened");
    for (auto _ : state)
        std::ranges::sort(secondOpenings);
    atMost(state, "ms", secondOpenings[secondOpenings.size() * 9 / 10] * 1e3, 2);
}

// What is alive after the third round through all screens, beyond what was after the first.
static void threeRounds(benchmark::State& state)
{
    struct Alive {
        long objects, nodes, textures;
    };
    auto round = [] {
        for (const auto* entry : gallery::entries()) {
            if (!isScreen(entry))
                continue;
            prepare(*entry);
            clearStage();
            openScreen(*entry, &canvas);
            clearStage();
        }
        return Alive { livingObjects, Node::living(), Texture::use().count };
    };
    for (auto _ : state) {
        Alive first = round();
        round();
        Alive third = round();
        atMost(state, "more_objects", double(third.objects - first.objects), 0);
        atMost(state, "more_nodes", double(third.nodes - first.nodes), 0);
        atMost(state, "more_textures", double(third.textures - first.textures), 0);
        state.counters["kept_MB"] = double(Texture::use().bytes >> 20);
    }
}

int main(int count, char** words)
{
    for (const auto* entry : gallery::entries()) {
        if (auto files = isScreen(entry) ? ownFiles(*entry) : std::set<std::string>(); !files.empty()) {
            benchmark::RegisterBenchmark(("opening/" + entry->name).c_str(), opening, entry, files)
                ->UseManualTime()
                ->Unit(benchmark::kMillisecond)
                ->Iterations(3);
        }
    }
    benchmark::RegisterBenchmark("nineOfTenAgain", nineOfTenAgain)->Iterations(1);
    benchmark::RegisterBenchmark("threeRounds", threeRounds)->Unit(benchmark::kMillisecond)->Iterations(1);
    return runBenchmarks(count, words);
}
