/*
 * Lists level numbers as buttons in three scrolling grids behind three tabs, with one grid visible
 * at a time. A tab calls showList(), which builds its grid on first use, keeps it in m_lists and
 * hides the others. Scrolling arrives at scrollLayerDidScroll(), which hands the view its own menu
 * for culling. A button carries its level id as its tag, and levelPointItemAction() turns that
 * into a record for the editor's scene.
 */
#include "editor/EditLevelPointsLayer.h"

#include "ads/QVAdController.h"
#include "data/GameLevels.h"
#include "data/LevelSet.h"
#include "editor/EditLevelLayer.h"
#include "editor/EditLevelPointsSprite.h"
#include "editor/PlainText.h"
#include "framework/widgets/QVMenu.h"
#include "kit/SceneOf.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"

using namespace quorvane;
using namespace stage;

static constexpr float RowHeight = 60;

struct Grid {
    std::span<const LevelSet> levels;
    // Buttons past the levels that the game deals.
    int spare;
    int perRow;
    float left, columnWidth;
    // The list's length in windows, and how many levels count for one.
    int windows, perWindow;

    int first() const { return levels.front().first; }
    // Counts every id from the first range's start to the last one's end, gaps included: ranges 1
    // to 20 and 31 to 40 give 40, plus the spare ones.
    int count() const { return levels.back().last + 1 - first() + spare; }
};
// Indexed by Kind, so the rows must keep the order of that enum.
static constexpr Grid Grids[] = {
    { levelsets::DrawOne, 0, 10, 23, 48, 13, 130 },
    { levelsets::DrawThree, 1, 7, 26, 69, 9, 90 },
    { { &levelsets::Daily, 1 }, 1, 7, 26, 69, 5, 90 },
};

Scene* EditLevelPointsLayer::scene(int level) { return sceneOf(make<EditLevelPointsLayer>(level)); }

void EditLevelPointsLayer::init(int level)
{
    Layer::init();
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
    // Tested from Daily down, which relies on the kinds' first ids rising in the order of the
    // enum.
    showList(level >= Grids[Daily].first() ? Daily : level >= Grids[DrawThree].first() ? DrawThree : DrawOne, level);
    setTouchEnabled(true);
    QVAdController::dismissBannerAd();
}

void EditLevelPointsLayer::showList(Kind kind, int level)
{
    // A list that is already built keeps its scroll position, and level is ignored.
    if (!m_lists[kind].view)
        m_lists[kind] = buildList(kind, level);
    for (const List& list : m_lists) {
        if (!list.view)
            continue;
        bool shown = &list == &m_lists[kind];
        list.view->setVisible(shown);
        list.view->setZ(shown ? 2 : 1);
        list.menu->setEnabled(shown);
    }
    // While buildList() runs, the new view is not yet in m_lists and a scroll callback would match
    // nothing, so the culling is asked for here.
    scrollLayerDidScroll(m_lists[kind].view);
}

EditLevelPointsLayer::List EditLevelPointsLayer::buildList(Kind kind, int level)
{
    const Grid& grid = Grids[kind];
    auto [width, height] = windowSize();
    float length = height * float(grid.windows);
    auto view
        = put(QVScrollLayer::createList(windowSize(), this)).on(this).anchor(0.5f, 1).at(width / 2, 0.9f * height);
    view->setContentSize({ width, length });
    // Opens the list whole windows down. With 5 windows of 90, the level 200 past the first gives
    // 201 / 90 = 2 above and 3 below, hence an offset of minus two heights. At least one window
    // stays below, so the offset never passes 0, the list's end.
    int windowsAbove = std::max(level + 1 - grid.first(), 0) / grid.perWindow;
    int windowsBelow = std::max(grid.windows - windowsAbove, 1);
    view->setContentOffset({ 0, height - height * float(windowsBelow) }, false);

    auto menu = listMenu(view);
    for (int k = 0; k < grid.count(); ++k) {
        auto item = put(EditLevelPointsSprite::create(
            Callback(this, &EditLevelPointsLayer::levelPointItemAction), grid.first() + k));
        if (item) {
            // Filled row by row from the top: with 10 per row, k = 23 falls in column 3 of row 2,
            // 120 below the first row.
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
