#include "cardgame/TableLayout.h"

#include "cards/GameData.h"
#include "data/GameConfig.h"
#include "framework/bridge/QVGameCommon.h"
#include "framework/core/QVResValues.h"
#include "stage/loop/View.h"

#include <cmath>

using namespace quorvane;
using namespace stage;

// What a face-down card leaves to be seen, as a share of what a face-up one does.
static constexpr float BackShare = 0.27f;
// How far the discard pile keeps away from the suit piles, in fan steps, when it lies on their left.
static constexpr float LeftHandedGap = 0.45f;
static constexpr int RowsOfTable = 13;
// In authored pixels: from the middle of the buttons to where piles end, and from that of the video's to its edge.
static constexpr float AboveButtons = 60, AboveVideo = 65;

// From the first card of a table pile to that one, in steps of a face-up card.
static float stepsTo(const CardStackData* pile, int position)
{
    int backs = std::min(pile->getBackCardsCount(), position);
    return BackShare * float(backs) + float(position - backs);
}

TableLayout::TableLayout(bool leftHanded)
    : m_leftHanded(leftHanded)
    , m_window(windowSize())
    , m_card(gameConfig()->getCardSize())
    , m_stepX(gameConfig()->getCardOffsetX())
    , m_stepY(gameConfig()->getCardOffsetY())
    , m_fan(gameConfig()->getDiscardOffsetX())
{
    bool notch = QVGameCommon::getiPhoneXFringeHeight() > 0;
    m_top = authored(Point { 59.5f, notch ? 285.0f : 213.0f });
    m_table = authored(Point { 59.5f, notch ? 474.0f : 402.0f });
}

Point TableLayout::topSlot(int slot) const
{
    float x = m_top.x + float(slot) * m_stepX;
    return { m_leftHanded ? m_window.width - x : x, m_window.height - m_top.y };
}

Point TableLayout::getPosForIndex_Discard(int fromTop) const
{
    Point top = m_leftHanded ? topSlot(4) - Point { LeftHandedGap * m_fan, 0 } : topSlot(5);
    return top - Point { m_fan * float(std::clamp(fromTop, 0, 2)), 0 };
}

Point TableLayout::getPosForIndex_Table(CardStackIndex stack) const
{
    return { m_table.x + float(stack) * m_stepX, m_window.height - m_table.y };
}

Point TableLayout::getPosForIndex(const CardStackData* pile, int position) const
{
    if (pile->isSuitStack())
        return getPosForIndex_Suit(pile->getCardStackIndex());
    if (pile->isDeckStack())
        return getPosForIndex_Deck();
    if (pile->isDiscardStack())
        return getPosForIndex_Discard(pile->getLastCardIndexInArray() - position);
    Point first = getPosForIndex_Table(pile->getCardStackIndex());
    float room = first.y - m_card.height / 2 - buttonsY() - authored(AboveButtons);
    float steps = stepsTo(pile, std::max(position, pile->getLastCardIndexInArray()));
    float step = steps * m_stepY > room ? room / steps : m_stepY;
    return first - Point { 0, step * stepsTo(pile, position) };
}

float TableLayout::buttonsY() { return authored(185, 180); }

Point TableLayout::getGameVideoSpritePos(const GameData* deal) const
{
    Point corner = authored(Point { 74, 315 }, Point { 74, 310 });
    for (CardStackIndex stack : TableStacks) {
        auto* pile = deal->getCardStackData(stack);
        Point last = getPosForIndex(pile, std::max(pile->getLastCardIndexInArray(), 0));
        if (last.y - m_card.height / 2 >= corner.y + authored(AboveVideo))
            return corner + Point { float(stack) * m_stepX, 0 };
    }
    return corner;
}

Rect TableLayout::topRow() const
{
    return { 0, m_window.height - m_top.y - m_card.height / 2, m_window.width, m_card.height };
}

Rect TableLayout::table() const
{
    float height = RowsOfTable * m_stepY + m_card.height;
    return { 0, m_window.height - m_table.y + m_card.height / 2 - height, m_window.width, height };
}

int TableLayout::column(float x) const { return int(std::floor((x - (m_table.x - m_card.width / 2)) / m_stepX)); }

CardStackIndex TableLayout::getTableStackForTouch(Point point) const
{
    int stack = column(point.x);
    return isTableStack(stack) ? stack : NoStack;
}

CardStackIndex TableLayout::getTopStackIndexForTouch(Point point) const
{
    // The fan's top card reaches out of its column.
    Rect discard { getPosForIndex_Discard(0) - m_card.centre(), m_card };
    if (discard.contains(point))
        return DiscardStack;
    int slot = column(m_leftHanded ? m_window.width - point.x : point.x);
    if (slot == (m_leftHanded ? 4 : 5))
        return DiscardStack;
    return slot >= 0 && slot < int(SuitStacks.size()) ? SuitStacks[slot] : NoStack;
}
