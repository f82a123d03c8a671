#pragma once

#include "data/GameConfig.h"
#include "tests/support/Game.h"

class MiniGames : public Game {
protected:
    static MiniGameData* progress() { return gameUser()->getMiniGameData(); }
    static MiniLevelStatus statusOf(int level) { return gameUser()->getMiniLevelData(level)->getLevelStatus(); }

    // Passes the first levels, with so many card games won.
    static void passLevels(int count, int wins = 1000)
    {
        gameUser()->setPlayGameCount(wins);
        for (int level = 1; level <= count; ++level) {
            progress()->setPlayingLevelID(level);
            progress()->miniLevelSuccess();
        }
    }
};
