#pragma once

#include "events/Prize.h"
#include "tests/support/Game.h"

#include <ostream>

inline void PrintTo(Prize prize, std::ostream* out) { *out << prize.gold << " gold, " << prize.shells << " shells"; }

// A player of a week, and what he gains from now on.
class Purse : public Game {
protected:
    Purse()
    {
        playAs("week");
        m_before = { gameUser()->getGoldCoinsNum(), gameUser()->getShellCoinsNum() };
    }
    Prize gained() const
    {
        return { gameUser()->getGoldCoinsNum() - m_before.gold, gameUser()->getShellCoinsNum() - m_before.shells };
    }
    // The home key, and the phone ends the game there.
    void leaveAndBeEnded()
    {
        leaveFor(1);
        restart();
    }

private:
    Prize m_before;
};
