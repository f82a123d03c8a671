/*
 * Plays the die's roll to a value chosen beforehand, and reports to the delegate after a fixed
 * time.
 */
#include "events/penguin/PenguinDiceSprite.h"

#include "media/GameAnimationHelper.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/base/Text.h"

using namespace quorvane;
using namespace stage;

static constexpr float Rolling = 1.4f;

bool PenguinDiceSprite::init()
{
    put(this).size({ 41, 45 }).anchor(0.5f, 0.5f).cascadingOpacity();
    m_rig = rig("GameEffect/Penguin_Dice/Penguin_Dice").on(this).centred();
    return m_rig;
}

float PenguinDiceSprite::startDiceRandomAction(int value)
{
    // The range is tested first, so a refused value such as 7 does not mark the die as rolling.
    if (value < 1 || value > 6 || std::exchange(m_rolling, true))
        return 0;
    m_rig->setAnimation(format("Active%d", value), false);
    playSound(SoundEffect::DiceRotation);
    run(sequence(wait(Rolling), call([this] {
        // Cleared before the report, so that the delegate may roll again from within it.
        m_rolling = false;
        if (m_delegate)
            m_delegate->penguinDiceDelegate_DiceRandomActionDone();
    })));
    return Rolling;
}
