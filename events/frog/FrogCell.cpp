/*
 * Builds one rung from its cell data, with a numbered marker and a reward bubble. m_claimed
 * selects the marker's look, so the marker is rebuilt when that flag changes. A rung created as
 * claimed has its tick from the start, while showClaimAction() adds the same tick later with an
 * animation. Only a pointer to the data is kept, so the data must outlive the rung.
 */
#include "events/frog/FrogCell.h"

#include "kit/Motions.h"

using namespace quorvane;
using namespace stage;

static constexpr uint8_t ClaimedOpacity = 110;

bool FrogCell::init(const FrogCellData* cell, bool claimed)
{
    // The getters read m_cell without a check, so no rung is made without data.
    if (!cell)
        return false;
    m_cell = cell;
    m_claimed = claimed;
    put(this).size({ 385_px, 193_px }).anchor(0.5f, 0.5f).cascadingOpacity();
    showLevelSprite();
    showBonusSprite();
    if (claimed)
        showDidClaimSprite();
    return true;
}

void FrogCell::showLevelSprite()
{
    // On a repeated call the old marker goes together with its number, which is its child.
    removeChild(m_marker);
    m_marker = picture(m_claimed ? "FrogLayer/point.png" : "FrogLayer/pointGray.png")
                   .cascadingOpacity()
                   .on(this)
                   .anchor(0, 0.5f)
                   .within(0, 0.5f);
    // Shown counting from 1: type 0 appears as 1.
    digits(std::to_string(m_cell->getFrogCellType() + 1), m_claimed ? "FrogLayer/lvNum/" : "FrogLayer/lvGrayNum/", -1)
        .on(m_marker)
        .within(0.5f, 0.53f);
}

void FrogCell::showBonusSprite()
{
    m_bubble = picture("FrogLayer/bubble.png").cascading().on(this).anchor(0.94f, 0.5f).within(1, 0.47f);
    auto reward
        = picture(getFrogCellBonusType() == FrogBonusType::Shells ? "FrogLayer/shell.png" : "FrogLayer/gold.png")
              .cascading()
              .on(m_bubble)
              .within(0.5f, 0.56f);
    digits(std::to_string(getBonusNum()), "FrogLayer/num/", -1).cascading().on(reward).within(0.5f, 0.06f);
}

Node* FrogCell::showDidClaimSprite()
{
    if (!m_bubble)
        return nullptr;
    m_bubble->setOpacity(ClaimedOpacity);
    Rect bubble = m_bubble->boundingBox();
    // The tick is a child of the rung, not of the bubble, so the bubble's reduced opacity doesn't
    // dim it.
    return picture("FrogLayer/didSelected.png")
        .on(this, 1)
        .at(bubble.origin() + bubble.size().centre() + Point { 62_px, 44_px });
}

void FrogCell::showClaimAction()
{
    // Sets the flag before showLevelSprite() reads it, and leaves a rung that was already claimed
    // as it is.
    if (std::exchange(m_claimed, true))
        return;
    showLevelSprite();
    put(showDidClaimSprite())
        .scale(2)
        .opacity(20)
        .run(sequence(together(scaleTo(0.3, 0.95f), fadeIn(0.3)), swell({ { 0.1, 1.07f }, { 0.1, 1 } })));
}
