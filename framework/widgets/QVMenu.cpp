/*
 * Arranges a menu's items in a line, in rows or in columns, and adds a menu that works inside a
 * scrolling list. The grid layouts first split the items into groups by the given counts, then
 * measure all groups to find where to start, and place the items in a second pass. The list menu
 * leaves touches to the nodes below as well, refuses presses outside the clipping views around it
 * and lets go of an item once the finger strays.
 */
#include "framework/widgets/QVMenu.h"

#include "framework/widgets/QVClippedLayer.h"

using namespace stage;

namespace quorvane {

// Points that a finger may stray without dragging.
static constexpr float Tap = 10;

std::vector<MenuItem*> QVMenu::items() const
{
    std::vector<MenuItem*> items;
    for (auto& child : children()) {
        if (auto* item = as<MenuItem>(child.get()))
            items.push_back(item);
    }
    return items;
}

void QVMenu::alignItemsHorizontally(float gap)
{
    auto width = [](MenuItem* item) { return item->storedSize().width * item->getScaleX(); };
    auto all = items();
    // Starting from half a gap cancels the one gap too many in the loop. Two items 100 wide with a
    // gap of 5 give left = 2.5 - 105 = -102.5 and centres at -52.5 and 52.5.
    float left = gap / 2;
    for (auto* item : all)
        left -= (width(item) + gap) / 2;
    for (auto* item : all) {
        item->setPosition({ left + width(item) / 2, 0 });
        left += width(item) + gap;
    }
}

std::vector<std::vector<MenuItem*>> QVMenu::share(const std::vector<int>& counts) const
{
    std::vector<std::vector<MenuItem*>> groups;
    auto all = items();
    auto next = all.begin();
    for (int count : counts) {
        // A count beyond the end takes what is left, and a negative one takes nothing. Items
        // beyond the sum of the counts are in no group and keep their places.
        auto end = next + std::clamp(count, 0, int(all.end() - next));
        groups.emplace_back(next, end);
        next = end;
    }
    return groups;
}

void QVMenu::alignItemsInColumns(const std::vector<int>& counts)
{
    constexpr float gap = 5;
    auto rows = share(counts);
    std::vector<float> heights;
    // Starts at minus one gap so that only the gaps between rows count: two rows 40 high make 85,
    // and the top edge lies at 42 after truncation.
    float top = -gap;
    for (auto& row : rows) {
        heights.push_back(0);
        for (auto* item : row)
            heights.back() = std::max(heights.back(), item->storedSize().height);
        top += heights.back() + gap;
    }
    top = std::trunc(top / 2);
    for (size_t i = 0; i < rows.size(); ++i) {
        // One step more than there are items leaves equal margins. Three items in a width of 640
        // get a step of 160 and stand at -160, 0 and 160 from the middle.
        float step = storedSize().width / float(rows[i].size() + 1), x = step;
        for (auto* item : rows[i]) {
            item->setPosition({ x - storedSize().width / 2, top - item->storedSize().height / 2 });
            x += step;
        }
        top -= heights[i] + gap;
    }
}

void QVMenu::alignItemsInRows(const std::vector<int>& counts)
{
    constexpr float gap = 5;
    auto columns = share(counts);
    std::vector<Size> sizes;
    float left = gap;
    for (auto& column : columns) {
        // An item adds its height and a gap, so the start at -gap leaves only the gaps in between.
        Size size { 0, -gap };
        for (auto* item : column) {
            size.width = std::max(size.width, item->storedSize().width);
            size.height += item->storedSize().height + gap;
        }
        sizes.push_back(size);
        left -= size.width / 2 + gap;
    }
    for (size_t i = 0; i < columns.size(); ++i) {
        float y = sizes[i].height - storedSize().height / 2;
        for (auto* item : columns[i]) {
            item->setPosition({ left + sizes[i].width / 2, y });
            y -= item->storedSize().height + 2 * gap;
        }
        left += sizes[i].width + gap;
    }
}

void QVIgnoreMoveMenu::init(const std::vector<MenuItem*>& items)
{
    QVMenu::init(items);
    // Without swallowing, the list below receives the same touches and can scroll.
    updateTouchListener(false);
}

bool QVIgnoreMoveMenu::onTouchBegan(Touch* touch)
{
    // Goes up through all ancestors, since clipping views can be nested and the touch must lie
    // within each of them. Without m_clips the loop does not run.
    for (Node* node = getParent(); m_clips && node; node = node->getParent()) {
        auto* view = as<QVClippedLayer>(node);
        if (view && !view->holds(touch->getLocation()))
            return false;
    }
    return QVMenu::onTouchBegan(touch);
}

void QVIgnoreMoveMenu::onTouchMoved(Touch* touch)
{
    // Measured from where the touch began, not from the last move, so a slow drag counts too. The
    // base's own handling of moves is not called.
    if (touch->getLocation().distanceTo(touch->getStartLocation()) > Tap)
        hold(nullptr);
}

Placed<QVIgnoreMoveMenu> listMenu(Node* list, int z)
{
    auto menu = put(QVIgnoreMoveMenu::create()).on(list, z).at(0, 0);
    menu->setClipToBounds(true);
    return menu;
}

}
