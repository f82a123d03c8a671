/*
 * Plays the padlock's animations by name. After breakOpen() neither hop() nor shake() does
 * anything, so they cannot cut the break short.
 */
#include "kit/LockSprite.h"

#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"

using namespace stage;

void LockSprite::init()
{
    setCascadesOpacity(true);
    m_rig = rig(GameAnimationType::LockJump, nullptr).on(this);
}

void LockSprite::hop()
{
    if (m_rig && !m_broken)
        m_rig->setAnimation("loop", true);
}

void LockSprite::shake()
{
    if (m_rig && !m_broken)
        m_rig->setAnimation("active_shake", false);
}

bool LockSprite::breakOpen()
{
    // Set even without a rig, so a second call never repeats the sound.
    if (std::exchange(m_broken, true))
        return false;
    if (m_rig)
        m_rig->setAnimation("break", false);
    run(sequence(wait(0.3), sound(SoundEffect::LockBreak)));
    return true;
}
