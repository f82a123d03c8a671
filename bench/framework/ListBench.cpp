/*
 * Measures a scrolling list of five hundred rows under a simulated finger against a plain scene
 * that just shifts eleven rows. Both scenes are built once and then run through the same loop,
 * sixty drawn frames a pass. While the list scrolls, its delegate has it show only the menu's rows
 * in view, so the gap between the two sides is the price of touches, scrolling and the rows out of
 * sight.
 */
#include "bench/Compared.h"
#include "framework/widgets/QVMenu.h"
#include "framework/widgets/QVMenuItemNormalSprite.h"
#include "framework/widgets/QVScrollLayer.h"
#include "stage/draw/Canvas.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"

using namespace stage;
using namespace quorvane;

namespace {

constexpr Size Row { 400, 60 };
// The list's window is ten rows high; an eleventh comes into sight when it stands between two
// rows.
constexpr int InView = 11;

// A button with ten small pictures on it.
Node* row(float y)
{
    auto* ground = ColorLayer::create({ 255, 253, 244, 255 }, Row);
    for (int i = 0; i < 10; ++i) {
        auto* part = ColorLayer::create({ 31, 139, 234, 255 }, { 20, 40 });
        part->setPosition({ 20 + 36.0f * float(i), 10 });
        ground->addChild(part);
    }
    auto* item = QVMenuItemNormalSprite::create(ground);
    item->setPosition({ Row.width / 2, y });
    return item;
}

// Shows only the rows in view, as long lists do.
struct Rows : QVScrollLayerDelegate {
    void scrollLayerDidScroll(QVScrollLayer* list) override { list->showOnlyInView(menu); }
    Node* menu = nullptr;
};

// A second in which five hundred rows are dragged and glide, against one in which only the rows in view exist and move.
void listOfFiveHundred(benchmark::State& state)
{
    auto& loop = Loop::shared();
    Canvas canvas;
    loop.start();
    // Held by Ref, since the passes swap one scene for the other and both have to last.
    Ref<Scene> scrolling = Scene::create(), bare = Scene::create();
    auto* list = QVScrollLayer::createList({ Row.width, Row.height * (InView - 1) });
    list->setContentSize({ Row.width, Row.height * 500 });
    list->setPosition({ 40, 100 });
    Rows delegate;
    auto* menu = QVIgnoreMoveMenu::create();
    delegate.menu = menu;
    menu->setPosition({});
    for (int i = 0; i < 500; ++i)
        menu->addChild(row(Row.height * (float(i) + 0.5f)));
    list->addChild(menu);
    list->setDelegate(&delegate);
    scrolling->addChild(list);
    auto* rows = Node::create();
    for (int i = 0; i < InView; ++i)
        rows->addChild(row(100 + Row.height * float(i)));
    bare->addChild(rows);

    auto frames = [&](Scene* scene, auto&& move) {
        loop.replaceScene(scene);
        // Lets the new scene take the stage with no time passing and nothing drawn.
        loop.frame(0, nullptr);
        for (int i = 0; i < 60; ++i) {
            move(i);
            loop.frame(1 / 60.0, &canvas);
        }
    };
    compare(
        state, 4,
        [&] {
            // The finger goes from 600 down to 600 - 40 * 11 = 160 and lifts at frame 12, which
            // leaves 48 frames for the glide.
            frames(scrolling, [&](int i) {
                if (i == 0)
                    loop.touches().press(1, { 200, 600 });
                else if (i < 12)
                    loop.touches().move(1, { 200, 600 - 40 * float(i) });
                else if (i == 12)
                    loop.touches().lift(1, {});
            });
            // Without this, each pass would start where the last one came to rest.
            list->setContentOffset({}, false);
        },
        [&] { frames(bare, [&](int i) {
                  rows->setPosition({ 40, -float(i) });
              }); });
}
BENCHMARK(listOfFiveHundred)->UseManualTime()->Unit(benchmark::kMicrosecond);

}
