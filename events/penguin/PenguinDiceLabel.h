/*
 * A counter that reads the record only when asked, so whoever changes the dice calls updateDiceNum
 * to show it.
 */
#pragma once

#include "data/events/PenguinData.h"
#include "kit/counters/Counter.h"

// The dice that the player holds.
class PenguinDiceLabel : public Counter {
public:
    static PenguinDiceLabel* create(PenguinData* penguin) { return stage::make<PenguinDiceLabel>(penguin); }
    bool init(PenguinData* penguin);

    void updateDiceNum() { showNumber(m_penguin->getDiceNum()); }

private:
    stage::Ref<PenguinData> m_penguin;
};
