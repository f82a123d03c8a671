/*
 * Shows the scrolling widgets with plain content, in the ways they can be fed. The list builds all
 * its rows at once and hides those out of view, while the table asks for a row when it needs one
 * and uses its cells again. The pages report the page they are turning to, and the map is given
 * just picture names and a size. A label outside the moving part tells what was last pressed or
 * reached.
 */
#include "framework/widgets/Placing.h"
#include "framework/widgets/QVLazyScrollLayer.h"
#include "framework/widgets/QVMenu.h"
#include "framework/widgets/QVScrollPageLayer.h"
#include "framework/widgets/QVTableLayer.h"
#include "stage/base/Text.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"
#include "tools/gallery/Gallery.h"

using namespace stage;
using namespace quorvane;

namespace gallery {

static constexpr Size Row { 400, 70 };

// Shows only the rows in view, as long lists do.
class Rows : public Node, public QVScrollLayerDelegate {
public:
    static Rows* create(int count) { return make<Rows>(count); }
    // Five hundred rows of 70 make a content 35000 high, seen through a view of 600.
    void init(int count)
    {
        setContentSize(windowSize());
        m_list = QVScrollLayer::createList({ Row.width, 600 }, this);
        m_list->setContentSize({ Row.width, Row.height * float(count) });
        put(m_list).on(this).at(40, 100);
        m_menu = listMenu(m_list);
        m_pressed = label("press a row").on(this).at(240, 760);
        for (int i = 0; i < count; ++i) {
            // Four less than the row's height, which leaves a gap between neighbours.
            auto* ground
                = ColorLayer::create(i % 2 ? ColorAlpha { 189, 234, 255, 255 } : ColorAlpha { 255, 253, 244, 255 },
                    { Row.width, Row.height - 4 });
            auto item = button(ground, [=, this] { m_pressed->setString(format("pressed %d", i + 1)); });
            // Heights count from the bottom, so the first row needs the greatest one. Of 500 rows
            // it is centred at 70 * 499.5 = 34965, half a row below the top, and the last at 35.
            item.on(m_menu).at(Row.width / 2, Row.height * (float(count - i) - 0.5f));
            label(format("Row %d", i + 1)).on(item).within(0.5f, 0.5f);
        }
        m_list->showTop();
    }
    // The rows exist throughout; scrolling only changes which of them are shown.
    void scrollLayerDidScroll(QVScrollLayer* list) override { list->showOnlyInView(m_menu); }

private:
    QVScrollLayer* m_list = nullptr;
    QVIgnoreMoveMenu* m_menu = nullptr;
    QVLabelBMFont* m_pressed = nullptr;
};

static Entry list("list", "five hundred rows that are buttons", [] { return Rows::create(500); });

class Pages : public Node, public QVScrollPageLayerDelegate {
public:
    static Pages* create() { return make<Pages>(); }
    // Puts four pages of 360 side by side, at 0, 360, 720 and 1080. The page count given to the
    // layer, the colours and the loop have to agree on four.
    void init()
    {
        constexpr Size page { 360, 260 };
        setContentSize(windowSize());
        auto pages = put(QVScrollPageLayer::create(page, page, 4)).on(this).at(60, 300);
        // Without clipping the neighbouring pages would show beside the current one, as the window
        // is wider than a page.
        pages->setClipToBounds(true);
        pages->setDelegate(this);
        static constexpr ColorAlpha colors[]
            = { { 164, 234, 79, 255 }, { 111, 211, 255, 255 }, { 255, 228, 92, 255 }, { 199, 155, 255, 255 } };
        for (int i = 0; i < 4; ++i) {
            auto ground = put(ColorLayer::create(colors[i], page)).on(pages).at(float(i) * page.width, 0);
            label(format("Page %d", i + 1), LabelStyle::Title).on(ground).centred();
        }
        m_page = label("1").on(this).at(240, 260);
    }
    void scrollPageLayerWillScrollToPage(QVScrollPageLayer*, int page) override
    {
        // Pages count from 0 here but from 1 on their labels.
        m_page->setString(format("%d", page + 1));
    }

private:
    QVLabelBMFont* m_page = nullptr;
};

static Entry pages("pages", "four pages to turn by flicks", [] { return Pages::create(); });

// Serves as data source and delegate of its own table: the table asks it for the number, heights
// and cells of the rows, and tells it which row was chosen.
class Table : public Node, public QVTableLayerDataSource, public QVTableLayerDelegate {
public:
    static Table* create() { return make<Table>(); }
    void init()
    {
        auto table = put(QVTableLayer::create({ 400, 600 }, this)).on(this).at(40, 100);
        table->setTableDelegate(this);
        m_chosen = label("tap a row").on(this).at(240, 760);
    }
    int tableLayerNumberOfRows(QVTableLayer*) override { return 500; }
    // Every fifth row, beginning with the first, is 90 high and the others 50, so the table has to
    // cope with mixed heights.
    float tableLayerHeightForRow(QVTableLayer*, int row) override { return row % 5 ? 50 : 90; }
    QVTableLayerCell* tableLayerCellForRow(QVTableLayer* table, int row) override
    {
        // Gives back a cell no longer in use, or null when there is none. A new one gets its label
        // just once, under tag 1, by which it is found again below.
        auto* cell = table->dequeueReusableCellWithIdentifier("row");
        if (!cell) {
            cell = QVTableLayerCell::create("row");
            cell->setSelectedBGNode(ColorLayer::create({ 255, 171, 26, 255 }));
            label("").on(cell).tag(1).at(20, 24).anchor(0, 0.5f);
            ++m_made;
        }
        // Has to be set for a used cell too, or it would still show its former row. The count
        // rises only with new cells, so it stays small while the row numbers grow.
        cell->childByTag<QVLabelBMFont>(1)->setString(format("Row %d in one of %d cells", row + 1, m_made));
        return cell;
    }
    void tableLayerDidSelectRow(QVTableLayer*, int row) override { m_chosen->setString(format("row %d", row + 1)); }

private:
    QVLabelBMFont* m_chosen = nullptr;
    int m_made = 0;
};

static Entry table("table", "rows that take turns with a few cells", [] { return Table::create(); });

static Entry map("map", "a long map of pictures", []() -> Node* {
    // Five names for the map's pictures: the first is replaced below and the other four repeat one
    // picture.
    std::vector<std::string> names(5, "MainMenu/MiniMap/MiniMap2.webp");
    names[0] = "MainMenu/MiniMap/MiniMap1.webp";
    auto* map = QVLazyScrollLayer::create(0, windowSize(), { 480, 4000 }, names);
    map->setStyle(QVScrollLayerStyle::Vertical);
    return map;
});

}
