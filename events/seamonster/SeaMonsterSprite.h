#pragma once

#include "data/events/SeaMonsterData.h"
#include "stage/skeleton/SkeletonNode.h"

// Each hit ends with one of these calls.
class SeaMonsterSpDelegate {
public:
    virtual void seaMonsterSpDelegate_AttcktedActionDone() = 0;
    virtual void seaMonsterSpDelegate_MonsterDied() = 0;

protected:
    ~SeaMonsterSpDelegate() = default;
};

// The monster. Without its rig it is unseen, and still takes its time and reports.
class SeaMonsterSprite : public stage::Node {
public:
    static SeaMonsterSprite* create(SeaMonsterData* battle) { return stage::make<SeaMonsterSprite>(battle); }
    void init(SeaMonsterData* battle);

    // Before the damage is taken off: a monster that had life left roars back. Ignored while it reacts.
    void startAttackedAction(bool big);

    PROPERTY(SeaMonsterSpDelegate*, Delegate, m_delegate) = nullptr;

private:
    void attackedActionDone();
    stage::Step animation(const char* name, bool loop);
    stage::Step tell(void (SeaMonsterSpDelegate::*what)());

    stage::Ref<SeaMonsterData> m_battle;
    stage::SkeletonNode* m_rig = nullptr;
    bool m_reacting = false;
};
