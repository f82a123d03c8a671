/*
 * Measures whether the cells out of view cost the fish list anything while it scrolls. Two equal
 * lists are brought to the same depth, and one of them loses its invisible cells. Each is then
 * scrolled alone in the same scene, and the fastest median of the full list may be at most 1.5
 * times that of the reduced one.
 */
#include "aquarium/fishshop/FishScrollNode.h"
#include "bench/Limits.h"
#include "bench/Playing.h"
#include "data/GameUser.h"
#include "stage/draw/Canvas.h"
#include "stage/loop/Loop.h"

#include <chrono>

using namespace quorvane;
using namespace stage;

// The shop's list with every fish unlocked, at rest so far below its top.
static Ref<FishScrollNode> scrolledList(Scene* scene, float depth)
{
    Ref<FishScrollNode> list = FishScrollNode::create(FishShopSelectedType::Normal, true);
    list->setPosition(CellList::tabPlace());
    scene->addChild(list);
    list->showAllFishAction();
    // 120 frames of 1/60 s are two seconds of game time, in which the entrance can play out before
    // anything is measured.
    for (int frame = 0; frame < 120; ++frame)
        Loop::shared().frame(FrameTime, nullptr);
    list->scroller()->setContentOffset(list->scroller()->getContentOffset() + Point { 0, depth }, false);
    // Taken out so that the other list is measured without this one in the scene; the Ref keeps it
    // alive.
    list->removeFromParent(false);
    return list;
}

// Frames of scrolling, stepped and drawn up to the driver, beside those of a list that holds only the cells in view.
static void scrollingFishShop(benchmark::State& state)
{
    constexpr int Frames = 100;
    prepareGame("new");
    // Added before either list is made, so that both are built for the same progress.
    for (int level = 0; level < 1000; ++level)
        gameUser()->addPlaySuccessNum();
    auto& loop = Loop::shared();
    Ref<Scene> scene = Scene::create();
    loop.replaceScene(scene);

    auto whole = scrolledList(scene, 1500), bare = scrolledList(scene, 1500);
    bare->cells()->eachChild([](Node* cell) {
        if (!cell->isVisible())
            cell->removeFromParent();
    });
    Canvas canvas;
    using Clock = std::chrono::steady_clock;
    // The median of a round, in seconds.
    auto frameTime = [&](FishScrollNode* list) {
        scene->addChild(list);
        std::vector<double> seconds;
        for (int frame = 0; frame < Frames; ++frame) {
            auto start = Clock::now();
            // One unit back on even frames and one forward on odd ones. Every frame has to handle
            // a move, yet after the 100 frames the list is where it began and the same cells stay
            // in view.
            list->scroller()->setContentOffset(
                list->scroller()->getContentOffset() + Point { 0, frame % 2 ? 1.0f : -1.0f }, false);
            loop.frame(FrameTime, nullptr);
            scene->visit(canvas, {});
            // The clock is read before send(), which leaves the driver's work out of the figure.
            seconds.push_back(std::chrono::duration<double>(Clock::now() - start).count());
            canvas.send();
        }
        list->removeFromParent(false);
        std::ranges::sort(seconds);
        // Element 50 of the 100 sorted times; a few frames that were interrupted cannot shift it
        // much.
        return seconds[Frames / 2];
    };
    double fastestWhole = 1, fastestBare = 1;
    for (auto _ : state) {
        fastestWhole = std::min(fastestWhole, frameTime(whole));
        fastestBare = std::min(fastestBare, frameTime(bare));
    }
    state.counters["cells"] = double(whole->cells()->children().size());
    state.counters["in_view"] = double(bare->cells()->children().size());
    state.counters["frame_us"] = fastestWhole * 1e6;
    atMost(state, "times_bare", fastestWhole / fastestBare, 1.5);
}
BENCHMARK(scrollingFishShop)->Unit(benchmark::kMillisecond)->Iterations(3);
