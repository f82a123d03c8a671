/*
 * Plays the monster's reaction to a hit and tells the delegate when it is over. The life is read
 * twice: before the damage, to choose the animation, and again when that animation ends, to choose
 * between going back to idle and collapsing. Each path ends in a different delegate call.
 */
#include "events/seamonster/SeaMonsterSprite.h"

#include "kit/Motions.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

struct Reaction {
    const char* animation;
    double seconds;
};
// By whether the hit is big, and whether there was life.
static constexpr Reaction Reactions[2][2] = {
    { { "attacked", 1 }, { "attacked_attack", 1.14 } },
    { { "attacked5", 2 }, { "attacked5_attack", 2 } },
};

void SeaMonsterSprite::init(SeaMonsterData* battle)
{
    m_battle = battle;
    put(this).size({ 312, 468 }).anchor(0.5f, 0.5f).cascadingOpacity();
    m_rig = rig("GameEffect/SeaMonster_Monster/SeaMonster_Monster", battle->getLifeNum() > 0 ? "idle" : "Injuried_idle")
                .on(this)
                .within(0.5f, 0);
    if (!m_rig)
        return;
    for (auto& pair : Reactions) {
        for (auto& reaction : pair)
            m_rig->setCrossFade("idle", reaction.animation, 0.2f);
    }
}

Step SeaMonsterSprite::animation(const char* name, bool loop)
{
    // The rig is looked up when the step runs. Without one the step does nothing, and the waits
    // around it keep their length.
    return call([=, this] {
        if (m_rig)
            m_rig->setAnimation(name, loop);
    });
}

Step SeaMonsterSprite::tell(void (SeaMonsterSpDelegate::*what)())
{
    return call([=, this] {
        if (m_delegate)
            (m_delegate->*what)();
    });
}

void SeaMonsterSprite::startAttackedAction(bool big)
{
    if (std::exchange(m_reacting, true))
        return;
    auto [name, seconds] = Reactions[big][m_battle->getLifeNum() > 0];
    // The cry comes at 70 percent of the reaction, which is 0.8 seconds into one of 1.14.
    run(sequence(animation(name, false), wait(0.7 * seconds), sound(SoundEffect::SeaMonster), wait(0.3 * seconds),
        call([this] { attackedActionDone(); })));
}

void SeaMonsterSprite::attackedActionDone()
{
    // By now the record holds the life after the hit, so a monster that roared back may still
    // collapse here.
    if (m_battle->getLifeNum() > 0) {
        m_reacting = false;
        run(sequence(animation("idle", true), tell(&SeaMonsterSpDelegate::seaMonsterSpDelegate_AttcktedActionDone)));
    } else {
        // m_reacting stays true on this path, so a beaten monster takes no further hits.
        run(sequence(animation("Injuried", false), wait(1.3), animation("Injuried_idle", true), wait(1),
            tell(&SeaMonsterSpDelegate::seaMonsterSpDelegate_MonsterDied)));
    }
}
