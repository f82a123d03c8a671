/*
 * Checks that a settled scene runs its frames without a single allocation. Each benchmark builds a
 * scene, hands it to the shared loop and passes a frame function to countAllocations, which warms
 * up, reads the allocation count around the timed frames and holds the difference against a limit
 * of zero. One scene rewrites twenty labels a frame, the other keeps sixty cards busy with actions
 * and timers.
 */
#include "bench/Allocations.h"
#include "bench/Limits.h"
#include "stage/actions/Actions.h"
#include "stage/files/Files.h"
#include "stage/loop/Loop.h"
#include "stage/nodes/Label.h"
#include "stage/nodes/Picture.h"

#include <cstdio>

using namespace stage;

// `allocations` are those of all frames after the first second.
template <class F> static void countAllocations(benchmark::State& state, F&& frame)
{
    // What is allocated once, at first use, can fall into these frames and stay out of the count.
    for (int i = 0; i < 60; ++i)
        frame();
    long before = allocations();
    for (auto _ : state)
        frame();
    long allocated = allocations() - before;
    // The sum over all timed frames, so one allocation in any of them breaks the limit.
    atMost(state, "allocations", double(allocated), 0);
}

// Twenty counters with a new number in every frame.
static void changingCounters(benchmark::State& state, const char* font)
{
    Files::shared().setResourceRoot("build/resources");
    Files::shared().setSearchFolders({ "768x1280" });
    auto* scene = Scene::create();
    std::vector<Ref<Label>> labels;
    for (int i = 0; i < 20; ++i) {
        auto* label = pooled(new Label);
        // A name that does not load as a bitmap font is taken as a font file, so one body serves
        // both captures below.
        if (!label->setBitmapFont(font))
            label->setFontName(font);
        labels.emplace_back(label);
        scene->addChild(label);
    }
    auto& loop = Loop::shared();
    loop.replaceScene(scene);
    Canvas canvas;
    int number = 0;
    auto frame = [&] {
        char text[16];
        for (auto& label : labels) {
            // Stays at six digits: a number of 899999 gives 999999, and 900000 starts over at
            // 100000.
            int length = std::snprintf(text, sizeof text, "%d", 100000 + ++number % 900000);
            label->setString({ text, size_t(length) });
        }
        loop.frame(1.0 / 60, &canvas);
    };
    countAllocations(state, frame);
}
BENCHMARK_CAPTURE(changingCounters, bitmap, "GameText/GameTextB45_En.fnt")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(changingCounters, file, "Font/FontAr.ttf")->Unit(benchmark::kMicrosecond);

// Sixty cards of five pictures that move, turn over and fade, with a timer each.
static void runningTable(benchmark::State& state)
{
    auto texture = Ref<Texture>::adopt(new Texture({ 64, 64, std::vector<uint8_t>(64 * 64 * 4) }));
    auto* scene = Scene::create();
    int calls = 0;
    for (int i = 0; i < 60; ++i) {
        auto* card = Picture::create(texture.get());
        card->setCascadesOpacity(true);
        for (int k = 0; k < 4; ++k)
            card->addChild(Picture::create(texture.get()), k - 1);
        // The two moves cancel out and the jump ends where it began, so a card is back in its
        // place after every round. The wait is repeated too: a round takes card 0 one second and
        // card 59 1.59, so they drift out of step.
        card->run(forever(sequence(wait(0.01 * i), moveBy(0.3, { 100, 50 }).eased(sineOut), call([&] { ++calls; }),
            together(moveBy(0.3, { -100, -50 }), turnBy(0.3, 0, 180)), jumpBy(0.3, {}, 20, 1), fadeTo(0.1, 200))));
        card->schedule("tick", 0.25, [&](float) { ++calls; });
        scene->addChild(card);
    }
    auto& loop = Loop::shared();
    loop.replaceScene(scene);
    Canvas canvas;
    countAllocations(state, [&] { loop.frame(1.0 / 60, &canvas); });
}
BENCHMARK(runningTable)->Unit(benchmark::kMicrosecond);
