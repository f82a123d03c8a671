/*
 * Drives three relatives of the scroll layer with simulated fingers: pages that settle one at a
 * time, a table that makes cells for the rows near its view, and a map that loads pictures piece
 * by piece. Fingers supplies a straight drag, and the fixtures build a layer or act as its data
 * source and delegate, noting what it tells them. The map's loading is called directly and needs
 * no fingers. Offsets are zero or negative while the content covers the view, as the container is
 * shifted under it.
 */
#include "framework/widgets/QVLazyScrollLayer.h"
#include "framework/widgets/QVScrollPageLayer.h"
#include "framework/widgets/QVTableLayer.h"
#include "stage/base/Text.h"
#include "stage/loop/View.h"
#include "tests/support/Running.h"
#include "tests/support/Screen.h"

#include <algorithm>

using namespace stage;
using namespace quorvane;

namespace {

class Fingers : public Running {
protected:
    // Straight on, a step each frame, lifting without a rest.
    void drag(Point from, Point step, int steps)
    {
        loop.touches().press(1, from);
        frame();
        for (int i = 1; i <= steps; ++i) {
            loop.touches().move(1, from + step * float(i));
            frame();
        }
        // Lifts at the last place without a frame in between, so the speed of the drag is still
        // there. With 0 steps this is a tap.
        loop.touches().lift(1, from + step * float(steps));
        frame();
    }
};

// Four pages of 200 in a row.
class Pages : public Fingers, public QVScrollPageLayerDelegate {
protected:
    void SetUp() override
    {
        Running::SetUp();
        pages = QVScrollPageLayer::create({ 200, 200 }, { 200, 200 }, 4);
        pages->setDelegate(this);
        scene->addChild(pages);
    }
    // Both reports go into one string, so a test checks their order and number as well as the
    // pages.
    void scrollPageLayerWillScrollToPage(QVScrollPageLayer*, int page) override { told += format("to%d ", page); }
    void scrollPageLayerDidScrollToPage(QVScrollPageLayer*, int page) override { told += format("at%d ", page); }
    float offset() { return pages->getContainer()->getPosition().x; }

    Ref<QVScrollPageLayer> pages;
    std::string told;
};

class Table : public Fingers, public QVTableLayerDataSource, public QVTableLayerDelegate {
protected:
    int tableLayerNumberOfRows(QVTableLayer*) override { return rows; }
    float tableLayerHeightForRow(QVTableLayer*, int row) override
    {
        // Rows are 40 and 41 high in turn, so places cannot be had by multiplying one height. A
        // negative height is handed on as it is, and the table must then find a height itself.
        return height < 0 ? height : height + float(row % 2);
    }
    QVTableLayerCell* tableLayerCellForRow(QVTableLayer* table, int) override
    {
        // Asks for a used cell first. Only cells made anew enter the vector, so its size tells how
        // many the table needed.
        auto* cell = reuses ? table->dequeueReusableCellWithIdentifier("row") : nullptr;
        if (cell)
            return cell;
        cells.emplace_back(QVTableLayerCell::create("row"));
        return cells.back();
    }
    void tableLayerDidSelectRow(QVTableLayer*, int row) override { selected = row; }

    int rows = 500;
    bool reuses = true;
    float height = 40;
    // Holds a reference to each cell made, which keeps it alive after the table lets go and lets a
    // test count who else holds it.
    std::vector<Ref<QVTableLayerCell>> cells;
    int selected = -1;
};

// Gives the loading test a fixture name of its own on top of Screen's picture files.
class Map : public Screen { };

// The map is five screens high.
class MapInHand : public Fingers {
protected:
    void SetUp() override
    {
        Running::SetUp();
        map = QVLazyScrollLayer::create(0, { 480, 800 }, { 480, 4000 }, {});
        map->setStyle(QVScrollLayerStyle::Vertical);
        // No pictures are given, so the range is set by hand: from 0 to 800 - 4000 = -3200.
        map->setLHBound(0, -3200);
        scene->addChild(map);
    }
    float offset() { return map->getContentOffset().y; }

    Ref<QVLazyScrollLayer> map;
};

}

TEST_F(Pages, TurnByFlicksAndSettleOtherwise)
{
    struct Case {
        const char* name;
        int page;
        float step;
        int steps;
        const char* told;
    };
    // Speed decides before distance: 2 x 12 = 24 points turn the page, while 15 x 2 = 30 slow ones
    // do not. Slowly, the page turns once more than half is passed, as with 120 of 200. A tap or a
    // flick past the last page still reports settling on the same page.
    for (auto [name, page, step, steps, expected] : {
             Case { "a flick", 1, -12, 2, "to2 at2 " },
             { "a little too slow for one", 1, -11, 2, "to1 at1 " },
             { "a slow pull", 1, -2, 15, "to1 at1 " },
             { "more than half", 1, -2, 60, "to2 at2 " },
             { "a flick past the last", 3, -30, 2, "to3 at3 " },
             { "a tap", 2, 0, 0, "to2 at2 " },
         }) {
        SCOPED_TRACE(name);
        pages->setPage(page);
        // Drops what the round before has told.
        told.clear();
        drag({ 150, 100 }, { step, 0 }, steps);
        play(0.8);
        EXPECT_EQ(told, expected);
        EXPECT_FLOAT_EQ(offset(), -200.0f * float(pages->getPage()));
    }
    pages->setPage(2);
    // The flick starts a turn from page 2 to 3, and the layer leaves before it ends. Back in the
    // scene it must stand at the goal, -600, not between pages.
    drag({ 150, 100 }, { -12, 0 }, 2);
    pages->removeFromParent();
    scene->addChild(pages);
    EXPECT_FLOAT_EQ(offset(), -600);
    // With two pages left, page 3 is gone and the last one, 1, takes its place at -200.
    pages->setNumberOfPage(2);
    EXPECT_FLOAT_EQ(offset(), -200);
}

TEST_F(Pages, ASetPageEndsARunningTurn)
{
    pages->scrollToPage(3, true);
    play(0.1);
    pages->setPage(1);
    play(1);
    EXPECT_EQ(offset(), -200);
    // The turn to 3 was announced but broken off, so no arrival follows, and setPage itself tells
    // nothing.
    EXPECT_EQ(told, "to3 ");
}

TEST_F(Table, KeepsCellsForTheRowsInView)
{
    for (float each : { 40.0f, -1.0f }) {
        SCOPED_TRACE(each);
        height = each;
        cells.clear();
        auto* table = QVTableLayer::create({ 200, 400 }, this);
        table->setTableDelegate(this);
        scene->addChild(table);
        EXPECT_TRUE(table->cellForRow(0));
        EXPECT_FALSE(table->cellForRow(20));
        // Row 0 is at the top, and 375 lies 25 below the view's upper edge at 400.
        tap({ 100, 375 });
        EXPECT_EQ(selected, 0);
        // Five flicks of 9 x 40 = 360 points upward, followed by glides, take row 0 far out of
        // view. They start on rows but must select none.
        for (int i = 0; i < 5; ++i)
            drag({ 100, 10 }, { 0, 40 }, 9);
        play(3);
        EXPECT_FALSE(table->cellForRow(0));
        EXPECT_EQ(selected, 0);
        // About 10 rows of 40 fill the view. However many have passed by, a few more cells than
        // that must do.
        EXPECT_LE(cells.size(), 16u);
        // An empty table must give up its cells on reload. The count is put back for the next
        // round.
        rows = 0;
        table->reloadData();
        rows = 500;
        EXPECT_TRUE(table->getContainer()->children().empty());
        table->removeFromParent();
    }
}

TEST_F(Table, KeepsNoCellsThatNobodyTakes)
{
    reuses = false;
    auto* table = QVTableLayer::create({ 200, 400 }, this);
    table->setTableDelegate(this);
    scene->addChild(table);
    // 50 steps of 80, about two rows each. As this source takes no used cell back, each new row
    // makes another one.
    for (float y = -15000; y < -11000; y += 80) {
        table->setContentOffset({ 0, y }, false);
        frame();
    }
    // The vector's own reference is one, so more than one means that the table still holds the
    // cell, in view or set aside.
    auto isKept = [](auto& cell) { return cell->references() > 1; };
    EXPECT_GT(cells.size(), 50u);
    EXPECT_LE(std::ranges::count_if(cells, isKept), 25);

    // A touch that left with the table selects nothing afterwards.
    table->setContentOffset({ 0, 400 - table->getContentSize().height }, false);
    loop.touches().press(1, { 100, 375 });
    frame();
    Ref<QVTableLayer> away(table);
    // Leaves with the finger down on row 0, and the lift comes while it is away. The Ref above
    // keeps the table alive until it is added again.
    table->removeFromParent(false);
    frame();
    loop.touches().lift(1, {});
    frame();
    rows = 1;
    scene->addChild(table);
    // Must not complete the touch begun on row 0.
    tap({ 100, 50 });
    EXPECT_EQ(selected, -1);
}

TEST_F(Map, LoadsWhatIsNear)
{
    std::vector<std::string> names;
    for (int i = 0; i < 9; ++i) {
        names.push_back("map" + std::to_string(i) + ".png");
        writeFile(names.back(), packedPicture(8, 8, { 255, 255, 255, 255 }));
    }
    auto loaded = [](QVLazyScrollLayer* map) { return std::pair(map->getLowIndex(), map->getHighIndex()); };
    Size view { 480, 800 }, content { 480, 7200 };
    // Nine pieces share 7200 points, 800 each, and five are loaded around the start. A start of 99
    // is held to the last piece. The range 0 to -1 stands for nothing loaded, be it for want of
    // names or of the file.
    EXPECT_EQ(loaded(QVLazyScrollLayer::create(0, view, content, names)), std::pair(0, 4));
    EXPECT_EQ(loaded(QVLazyScrollLayer::create(99, view, content, names)), std::pair(4, 8));
    EXPECT_EQ(loaded(QVLazyScrollLayer::create(0, view, content, {})), std::pair(0, -1));
    EXPECT_EQ(loaded(QVLazyScrollLayer::create(0, view, content, { "nowhere.png" })), std::pair(0, -1));

    auto* map = QVLazyScrollLayer::create(0, view, content, names);
    // A far too large step ends at the edge of what is loaded: five pieces are 4000 high, so 800 -
    // 4000 = -3200. With pieces up to 8 loaded, the same step reaches the end of the content.
    map->moveForSmallOffset(-9999);
    EXPECT_EQ(map->getContentOffset().y, 800 - 4000);
    map->loadNextThree();
    EXPECT_EQ(loaded(map), std::pair(3, 8));
    map->moveForSmallOffset(-9999);
    EXPECT_EQ(map->getContentOffset().y, 800 - 7200);
    map->loadPreThree();
    EXPECT_EQ(loaded(map), std::pair(0, 5));
    // What is in view stays, and nothing between.
    EXPECT_TRUE(map->getContainer()->childByTag(8));
    EXPECT_FALSE(map->getContainer()->childByTag(7));

    // The same from left to right.
    map = QVLazyScrollLayer::create(0, view, { 9 * 480, 800 }, names);
    map->setStyle(QVScrollLayerStyle::Horizontal);
    // Changing the style lays the pieces out anew: the middle of piece 1 is at 480 + 240 = 720.
    // The edge is reckoned from widths, 480 - 5 x 480.
    EXPECT_EQ(map->getContainer()->childByTag(1)->getPosition(), (Point { 720, 400 }));
    map->moveForSmallOffset(-9999);
    EXPECT_EQ(map->getContentOffset(), (Point { 480 - 2400, 0 }));

    Ref<Node> indicator = Node::create();
    // The 2 is the number of callbacks to wait for. After the first the indicator stays, touch is
    // locked and nothing new is loaded; the second loads the pieces and undoes both.
    map->showLoading(indicator, 2);
    map->loadNextCallBack();
    EXPECT_TRUE(map->getIsShowLoading() && indicator->getParent() && !map->isTouchEnabled());
    EXPECT_EQ(loaded(map), std::pair(0, 4));
    map->loadNextCallBack();
    EXPECT_TRUE(!map->getIsShowLoading() && !indicator->getParent() && map->isTouchEnabled());
    EXPECT_EQ(loaded(map), std::pair(3, 8));
}

TEST_F(MapInHand, HardFlingStopsDeadAndReturnsToTheEdge)
{
    // The drag of 400 brings the map from -450 to -50, and its speed carries it on past the edge
    // at 0. It must stop at 80, no farther, and then come back.
    map->moveForSmallOffset(-450);
    drag({ 200, 100 }, { 0, 400 }, 1);
    float furthest = offset();
    for (int i = 0; i < 60; ++i) {
        frame();
        furthest = std::max(furthest, offset());
    }
    EXPECT_EQ(furthest, 80);
    EXPECT_EQ(offset(), 0);
}

TEST_F(MapInHand, RestsWhenItIsToldTo)
{
    auto moves = [this] {
        float before = offset();
        play(0.1);
        return offset() != before;
    };
    drag({ 200, 700 }, { 0, -40 }, 3);
    // Holds the glide without losing its speed, so that starting again moves the map on.
    map->stopScrollDecelering();
    EXPECT_FALSE(moves());
    map->startScrollDecelering();
    EXPECT_TRUE(moves());

    // From here on the map is locked: neither restoreTouch nor startScrollDecelering makes it
    // follow a drag again.
    map->forceReloadMapLayer();
    float locked = offset();
    map->restoreTouch();
    map->startScrollDecelering();
    drag({ 200, 700 }, { 0, -40 }, 3);
    EXPECT_EQ(offset(), locked);
}

TEST_F(Pages, ANewSizeKeepsThePageInTheMiddle)
{
    pages->setPage(2);
    pages->setPageSize({ 100, 200 });
    // Page 2 now begins at 2 x 100 = 200 and is centred in a view of 200, with (200 - 100) / 2 =
    // 50 free on each side: 50 - 200 = -150.
    EXPECT_EQ(offset(), -150);
}
