/*
 * Counts the allocations of frames in which twenty labels change their text, by standing in for
 * malloc itself. The replacement adds to a global count, which the benchmark reads before and
 * after its timed frames. The difference is only reported as a counter; no limit is put on it.
 */
#include "stage/draw/Canvas.h"
#include "stage/files/Files.h"
#include "stage/loop/Loop.h"
#include "stage/nodes/Label.h"

#include <benchmark/benchmark.h>
#include <cstdio>

using namespace stage;

// Every allocation of the program passes here.
static long s_allocations = 0;
extern "C" void* __libc_malloc(size_t size);
// A malloc defined in the program takes the place of the C library's, and operator new of
// libstdc++ gets its memory through it. The memory still comes from glibc's allocator, so the
// usual free can take it back.
extern "C" void* malloc(size_t size)
{
    ++s_allocations;
    return __libc_malloc(size);
}

// Twenty counters with a new number in every frame. `allocations` counts those of all frames after the first second.
static void changingCounters(benchmark::State& state, const char* font)
{
    Files::shared().setResourceRoot("build/resources");
    Files::shared().setSearchFolders({ "768x1280" });
    auto* scene = Scene::create();
    std::vector<Ref<Label>> labels;
    for (int i = 0; i < 20; ++i) {
        auto* label = pooled(new Label);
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
            int length = std::snprintf(text, sizeof text, "%d", 100000 + ++number % 900000);
            label->setString({ text, size_t(length) });
        }
        loop.frame(1.0 / 60, &canvas);
    };
    for (int i = 0; i < 60; ++i)
        frame();
    long before = s_allocations;
    for (auto _ : state)
        frame();
    // A sum, not an average: two allocations a frame over 1000 frames show as 2000.
    state.counters["allocations"] = double(s_allocations - before);
}
BENCHMARK_CAPTURE(changingCounters, bitmap, "GameText/GameTextB45_En.fnt")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(changingCounters, file, "Font/FontAr.ttf")->Unit(benchmark::kMicrosecond);
