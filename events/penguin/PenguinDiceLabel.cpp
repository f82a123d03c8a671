#include "events/penguin/PenguinDiceLabel.h"

#include "framework/widgets/Placing.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

bool PenguinDiceLabel::init(PenguinData* penguin)
{
    auto well = picture("CommonResources/mainMenuTopBg.png");
    if (!penguin || !well)
        return false;
    m_penguin = penguin;
    auto [width, height] = well->getContentSize();
    put(this).size({ width, height }).anchor(0.5f, 0.5f).cascadingOpacity();
    well.on(this).within(0.5f, 0.44f);
    picture("CommonResources/dice.png").on(this, 1).within(0, 0.5f).anchor(0.2f, 0.5f).mirrored();
    m_number = digits("", "CommonResources/mainTopGoldNum/", -1.5f)
                   .on(this, 1)
                   .at(width - 103_px, 0.48f * height)
                   .mirrored();
    updateDiceNum();
    return true;
}

void PenguinDiceLabel::updateDiceNum() { m_number->setString(format("%d", m_penguin->getDiceNum())); }
