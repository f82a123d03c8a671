/*
 * A Counter over the battle record, which it holds by Ref; refresh reads the count anew and must
 * not run before init.
 */
#pragma once

#include "data/events/SeaMonsterData.h"
#include "kit/counters/Counter.h"

// The bombs that the player holds.
class BombCounter : public Counter {
public:
    static BombCounter* create(SeaMonsterData* battle) { return stage::make<BombCounter>(battle); }
    bool init(SeaMonsterData* battle);

    void refresh() { showNumber(m_battle->getBombNum()); }

private:
    stage::Ref<SeaMonsterData> m_battle;
};
