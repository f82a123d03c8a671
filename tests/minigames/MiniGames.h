#pragma once

#include "data/GameConfig.h"
#include "data/minigames/MiniGameData.h"
#include "minigames/map/MiniLevelPointSprite.h"
#include "tests/support/Game.h"

class MiniGames : public Game {
protected:
    static MiniGameData* progress() { return miniGameData(); }
    static MiniLevelStatus statusOf(int level) { return gameUser()->getMiniLevelData(level)->getLevelStatus(); }

    // On the map; null while it is out of view.
    MiniLevelPointSprite* point(int level) const
    {
        auto points = findAll<MiniLevelPointSprite>();
        auto found = std::ranges::find(points, level, &MiniLevelPointSprite::getLevelID);
        return found == points.end() ? nullptr : *found;
    }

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
