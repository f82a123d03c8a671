/*
 * Stacks the rungs in a scrolling list, the highest index on top, and moves the list to the cell
 * that is wanted. getCellPosY() measures a cell's distance from the top rung, and offsetFor()
 * turns it into the offset that the start position, the dive and both scrolls use. When an offset
 * animation ends, the list's callback refreshes the visible rungs and runs what dive() stored in
 * m_arrived. init() has to come first, as the other steps rely on its list and column.
 */
#include "events/frog/FrogLadder.h"

#include "framework/widgets/Placing.h"
#include "kit/TallScreen.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

// Points, and points a second.
static constexpr float AboveTopCell = 110, ColumnAside = -65, CellsAside = 28;
static constexpr float UsualSpeed = 700, SpeedToTop = 910, Rate = 3.2f;

static float cellHeight() { return 193_px; }
// How much of the ladder lies above a cell's slot.
static float getCellPosY(int cell) { return float(TopFrogCell - cell) * cellHeight(); }

// How many cells above this one come into view with it: the lower it is, the more.
static float getProgressAdjustRate(int cell)
{
    if (cell >= TopFrogCell)
        return 0;
    // A cell of 5 gives 2.75 - 1.5 = 1.25 on a tall screen and 1.55 - 0.82 = 0.73 on another; a
    // negative result becomes 0.
    return std::max(isTallScreen() ? 2.75f - 0.3f * float(cell) : 1.55f - 0.164f * float(cell), 0.0f);
}

void FrogLadder::init(Size view, int offered, bool divePending)
{
    put(this).size(view).cascadingOpacity();
    // Never shorter than the view, so the lower bound in offsetFor() can't exceed 0, as std::clamp
    // requires.
    float total = std::max(getCellPosY(0) + 1.75f * cellHeight() + AboveTopCell, view.height);
    m_list = put(QVScrollLayer::createList(view, this)).size({ view.width, total }).on(this, 0).anchor(0, 0).at(0, 0);
    m_column = put(FrogProgress::create(offered, divePending))
                   .on(m_list)
                   .anchor(0.5f, 1)
                   .at(view.width / 2 + ColumnAside, total - AboveTopCell + 2_px);
    showAllFrogCellSprite(offered);
    // With a dive pending the list starts at the top, which leaves dive() the way down to travel.
    m_list->setContentOffset(offsetFor(divePending ? TopFrogCell : offered), false);
}

void FrogLadder::showAllFrogCellSprite(int offered)
{
    auto [width, total] = m_list->getContentSize();
    m_rungs = put(Node::create()).cascadingOpacity().on(m_list, 2);
    for (int index = TopFrogCell; index >= 0; --index) {
        // Rungs below the offered one count as claimed: with 3 offered, these are 0, 1 and 2.
        m_cells[index] = put(FrogCell::create(FrogData::getFrogCellData(index), index < offered))
                             .on(m_rungs)
                             .at(width / 2 + CellsAside, total - AboveTopCell - getCellPosY(index));
    }
}

FrogCell* FrogLadder::getFrogCellForIndex(int index) const
{
    return index >= 0 && index <= TopFrogCell ? m_cells[index] : nullptr;
}

// A scroll reports only now and then, and passes two cells in between.
void FrogLadder::updateFrogCellSpriteVisable()
{
    if (m_rungs)
        m_list->showOnlyInView(m_rungs, 2.5f * cellHeight());
}

Point FrogLadder::offsetFor(int cell) const
{
    float top = getContentSize().height - m_list->getContentSize().height;
    // Offsets run from the negative top, which shows the upper end, to 0, which shows the foot.
    // With a top of -2000, a cell 800 down and an adjustment of 200, the result is -1400.
    return { 0, std::clamp(top + getCellPosY(cell) - getProgressAdjustRate(cell) * cellHeight(), top, 0.0f) };
}

void FrogLadder::dive(int cell, Callback arrived)
{
    m_arrived = std::move(arrived);
    // The speed grows with the distance: half the ladder gives 350 points a second, and the floor
    // of 0.2 keeps a short dive at 140.
    float share = std::max(getCellPosY(cell) / m_list->getContentSize().height, 0.2f);
    // The column's dive starts while this sequence is being built, and the time it returns is
    // waited out before the list moves.
    run(sequence(wait(m_column->startFrogDiveAction()), sound(SoundEffect::MiniAttack), call([=, this] {
        m_list->setContentOffset(offsetFor(cell), QVScrollLayerOffsetAnimation::EaseInOut, share * UsualSpeed, Rate);
    })));
}

void FrogLadder::scrollToCell(int cell)
{
    m_list->setContentOffset(offsetFor(cell), QVScrollLayerOffsetAnimation::SineIn, UsualSpeed, Rate);
}

void FrogLadder::scrollToTop()
{
    m_list->setContentOffset(offsetFor(TopFrogCell), QVScrollLayerOffsetAnimation::SineIn, SpeedToTop, Rate);
}

void FrogLadder::scrollLayerDidContentOffsetAnimationDone()
{
    updateFrogCellSpriteVisable();
    // Emptied before the call, so a later scroll doesn't report this arrival again and the
    // callback may store a new one.
    std::exchange(m_arrived, nullptr)();
}
