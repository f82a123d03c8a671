/*
 * Shows how many dice the record holds, using the shared counter's artwork, and fills in the
 * number as soon as it is built.
 */
#include "events/penguin/PenguinDiceLabel.h"

#include "framework/widgets/Placing.h"

using namespace quorvane;

bool PenguinDiceLabel::init(PenguinData* penguin)
{
    // The record is tested first, since updateDiceNum reads it further down.
    if (!penguin
        || !build(
            "CommonResources/mainMenuTopBg.png", "CommonResources/dice.png", "CommonResources/mainTopGoldNum/", -1.5f))
        return false;
    m_penguin = penguin;
    auto [width, height] = m_well->getContentSize();
    setContentSize({ width, height });
    put(m_well).within(0.5f, 0.44f);
    put(m_icon).within(0, 0.5f).anchor(0.2f, 0.5f).mirrored();
    put(m_number->getParent()).at(width - 103_px, 0.48f * height).mirrored();
    updateDiceNum();
    return true;
}
