/*
 * Lays out one tab's wares as a scrolling grid under its own set of tabs. init() collects the
 * wares, derives the content height from their number, and places tabs and cells downwards from
 * the top edge; presses on either go to the delegate, if one is set. Except on the rare tab, cells
 * start small and transparent until showAllFishAction() brings them in. Each visibility pass ends
 * by hiding the tutorial's fish again.
 */
#include "aquarium/fishshop/FishScrollNode.h"

#include "aquarium/fishshop/DecorationItemSprite.h"
#include "aquarium/fishshop/FishItemSprite.h"
#include "aquarium/fishshop/UniqueFishLockNode.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "kit/Motions.h"

#include <cmath>

using namespace quorvane;
using namespace stage;

static constexpr int Columns = 3;
// In authored pixels. Heights are from the list's upper edge; the spare one lets the last row clear the hub's bar.
static constexpr float ColumnStep = 248, RowStep = 314, Tabs = 116, FirstRow = 326, Spare = 260;
// A cell that waits for its entrance is this small, and has to count as in view for its full size.
static constexpr float Waiting = 0.2f, Margin = 75;

// From the middle of the list's upper edge.
Point FishScrollNode::cellOffset(int index)
{
    // Index 4 is the middle cell of the second row: 4 % 3 = 1 is its column, 4 / 3 = 1 its row,
    // and its height is -326 - 314 = -640.
    return authored(
        Point { columnOffset(index % Columns, Columns, ColumnStep), -FirstRow - RowStep * float(index / Columns) });
}

Point FishScrollNode::firstCellPlace() { return tabPlace() + cellOffset(0); }

std::vector<Ware> FishScrollNode::wares(FishShopSelectedType type)
{
    auto* user = gameUser();
    auto* config = gameConfig();
    std::vector<Ware> wares;
    auto add = [&](int first, int count, bool onlyStored) {
        for (int id = first; id < first + count; ++id) {
            Ware ware = type == FishShopSelectedType::Decorations ? Ware(user->getDecorationDataInAllForID(id))
                                                                  : Ware(user->getFishDataInAllFishForID(id));
            // An id without a record is skipped, so a gap in the numbering leaves no empty cell.
            // Event wares also drop out when none is stored.
            if (ware && (!onlyStored || ware.stored()))
                wares.push_back(ware);
        }
    };
    switch (type) {
    case FishShopSelectedType::Normal:
        add(EventsFish, config->getAllEventsFishConfigCount(), true);
        add(MapEventsFish, config->getAllMapEventsFishCfgCount(), true);
        add(1, config->getAllFishConfigCount(), false);
        break;
    case FishShopSelectedType::Rare:
        // While levels remain the list stays empty, and init() puts a lock node there on the same
        // condition.
        if (user->getRareFishUnlockRemainLevel() <= 0)
            add(RareFish, config->getAllRareFishConfigCount(), false);
        break;
    case FishShopSelectedType::Decorations:
        add(MapEventsDecoration, config->getAllMapEventsDecorationCfgCount(), true);
        add(1, config->getAllDecorationConfigCount(), false);
        break;
    }
    return wares;
}

void FishScrollNode::init(FishShopSelectedType type, bool showClownFish)
{
    build(200_px, Margin);
    m_type = type;
    // Rare cells have no entrance: the list counts as revealed from the start, so
    // showAllFishAction() answers false.
    m_revealed = type == FishShopSelectedType::Rare;
    auto offered = wares(type);
    float rows = std::ceil(float(offered.size()) / Columns);
    // Seven wares make 3 rows and a height of 326 + 2.5 * 314 + 260 = 1371: the last row's middle
    // at 954, half a row step, and the spare.
    Point top { getContentSize().width / 2,
        setContentHeight(scroller(), authored(FirstRow + (rows - 0.5f) * RowStep + Spare)) };

    auto chosen = [this](FishShopSelectedType tab) {
        if (m_delegate)
            m_delegate->fishScrollNodeDelegate_ControlSelectedItem(tab);
    };
    m_tabs = put(FishControlNode::create(type, chosen)).on(scroller()).at(top.x, top.y - authored(Tabs));

    for (const Ware& ware : offered) {
        // The count of cells so far is this one's index, so it must join m_cells only afterwards.
        auto cell = put(makeCell(ware)).on(cells()).at(top + cellOffset(int(m_cells.size())));
        m_cells.push_back(cell);
        if (!m_revealed)
            cell.opacity(0).scale(Waiting);
        // Decorations have an id 1 as well, hence the test for a fish.
        if (!showClownFish && ware.fish() && ware.id() == 1)
            m_hiddenFish = cell;
    }
    if (type == FishShopSelectedType::Rare && gameUser()->getRareFishUnlockRemainLevel() > 0)
        put(UniqueFishLockNode::create(false)).on(scroller()).at(top.x, (top.y - authored(Tabs)) / 2);
    updateFishSpriteVisable();
}

ShopCell* FishScrollNode::makeCell(const Ware& ware)
{
    auto pressed = [this](Object* cell) {
        if (m_delegate)
            m_delegate->fishScrollNodeDelegate_SelectedCell(static_cast<ShopCell*>(cell));
    };
    if (ware.fish())
        return FishItemSprite::create(ware.fish(), pressed, FishItemFrom::List);
    return DecorationItemSprite::create(ware.decoration(), pressed, DecorationsFrom::List);
}

bool FishScrollNode::showAllFishAction()
{
    if (std::exchange(m_revealed, true))
        return false;
    for (size_t i = 0; i < m_cells.size(); ++i) {
        // Each row starts 0.11 seconds after the one above; from row index 10 on, where it would
        // be 1.1, the wait stays at 1 second.
        m_cells[i]->run(sequence(wait(std::min(double(i / Columns) * 0.11, 1.0)), together(fadeIn(0.2), spring())));
    }
    return true;
}

void FishScrollNode::updateFishSpriteVisable()
{
    CellList::updateFishSpriteVisable();
    // Has to follow the base's pass, which could otherwise show this cell again.
    put(m_hiddenFish).hidden();
}

void FishScrollNode::showClownFish()
{
    // With the pointer gone the next pass treats this cell like the others, so it shows if it is
    // in view.
    m_hiddenFish = nullptr;
    updateFishSpriteVisable();
}

void FishScrollNode::refreshNewSprite()
{
    for (auto* cell : m_cells)
        cell->showNewSprite();
}

void FishScrollNode::setLocked(bool locked)
{
    scroller()->setTouchEnabled(!locked);
    cells()->setEnabled(!locked);
    m_tabs->setTouchEnable(!locked);
}
