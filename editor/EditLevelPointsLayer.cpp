#include "editor/EditLevelPointsLayer.h"

#include "data/GameLevels.h"
#include "editor/EditLevelLayer.h"
#include "editor/EditLevelPointsSprite.h"
#include "editor/PlainText.h"
#include "framework/bridge/QVAdController.h"
#include "framework/widgets/QVMenu.h"
#include "kit/SceneOf.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"

using namespace quorvane;
using namespace stage;

static constexpr float RowHeight = 60;

struct Grid {
    // The ids are those after the base.
    int base, count;
    int perRow;
    float left, columnWidth;
    // The list's length in windows, and how many levels count for one.
    int windows, perWindow;
};
// The last button of the two later lists lies one past the levels that the game deals.
static constexpr Grid Grids[] = {
    { 0, 1565, 10, 23, 48, 13, 130 },
    { 10000, 761, 7, 26, 69, 9, 90 },
    { 20000, 372, 7, 26, 69, 5, 90 },
};

Scene* EditLevelPointsLayer::scene(int level) { return sceneOf(make<EditLevelPointsLayer>(level)); }

bool EditLevelPointsLayer::init(int level)
{
    if (!Layer::init())
        return false;
    auto [width, height] = windowSize();
    addChild(ColorLayer::create({ 100, 0, 0, 100 }));
    auto menu = put(Menu::create()).on(this, 5).at(0, 0);
    auto tab = [&](const char* name, float own, float x, Callback pressed) {
        auto area = put(Node::create()).size({ own, 60 });
        plainText(name, 35).on(area).centred();
        button(area, std::move(pressed)).on(menu).at(x, 0.95f * windowSize().height);
    };
    tab("Draw1", 170, 0.6f * 170, [this] { drawOneItemAction(); });
    tab("Draw3", 150, width / 2, [this] { drawThreeItemAction(); });
    tab("Daily", 150, width - 0.6f * 150, [this] { drawDailyItemAction(); });
    showList(level);
    setTouchEnabled(true);
    QVAdController::dismissBannerAd();
    return true;
}

void EditLevelPointsLayer::showList(int level)
{
    showList(level, level >= 10000 && level <= 20000 ? DrawThree : level > 20000 && level <= 20371 ? Daily : DrawOne);
}

void EditLevelPointsLayer::showList(int level, Kind kind)
{
    if (!m_lists[kind].view)
        m_lists[kind] = buildList(level, kind);
    for (const List& list : m_lists) {
        if (!list.view)
            continue;
        bool shown = &list == &m_lists[kind];
        list.view->setVisible(shown);
        list.view->setZ(shown ? 2 : 1);
        list.menu->setEnabled(shown);
    }
    scrollLayerDidScroll(m_lists[kind].view);
}

EditLevelPointsLayer::List EditLevelPointsLayer::buildList(int level, Kind kind)
{
    const Grid& grid = Grids[kind];
    auto [width, height] = windowSize();
    float length = height * float(grid.windows);
    auto view
        = put(QVScrollLayer::createList(windowSize(), this)).on(this).anchor(0.5f, 1).at(width / 2, 0.9f * height);
    view->setContentSize({ width, length });
    int windowsBelow = std::max(grid.windows - (level - grid.base) / grid.perWindow, 1);
    view->setContentOffset({ 0, height - height * float(windowsBelow) }, false);

    auto menu = listMenu(view);
    for (int k = 0; k < grid.count; ++k) {
        auto item = put(EditLevelPointsSprite::create(
            Callback(this, &EditLevelPointsLayer::levelPointItemAction), grid.base + k + 1));
        if (item) {
            item.on(menu).at(grid.left + float(k % grid.perRow) * grid.columnWidth,
                length - item->getContentSize().height / 2 - RowHeight * float(k / grid.perRow));
        }
    }
    return { view, menu };
}

void EditLevelPointsLayer::scrollLayerDidScroll(QVScrollLayer* view)
{
    for (const List& list : m_lists) {
        if (list.view == view)
            view->showOnlyInView(list.menu);
    }
}

void EditLevelPointsLayer::levelPointItemAction(Node* button)
{
    if (auto* level = GameLevels::getEditLevelConfig(button->getTag()))
        Loop::shared().replaceScene(EditLevelLayer::scene(level), 0.5);
}
