/*
 * Opens the mini-games' map, levels and results. A level is chosen by writing its id to the shared
 * mini-game data, which has to happen before its layer is created. One entry also plays a level by
 * itself: it solves the level on a board of its own and turns the solution into timed taps on the
 * screen.
 */
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/minigames/MiniGameData.h"
#include "minigames/MiniFailedLayer.h"
#include "minigames/MiniGameLayer.h"
#include "minigames/MiniSuccessLayer.h"
#include "minigames/line/LineEatFishLayer.h"
#include "minigames/line/LineFishSprite.h"
#include "minigames/map/MiniLevelTipsLayer.h"
#include "minigames/map/MiniMapLayer.h"
#include "tools/gallery/Gallery.h"
#include "tools/gallery/Poking.h"

using namespace stage;

namespace gallery {

static Node* miniLevel(MiniGameType level)
{
    miniGameData()->setPlayingLevelID(level);
    return MiniGameLayer::create();
}

static Node* overLevel(QVAlertLayer* result)
{
    // Level 3 lies behind the result, matching the 3 that won and lost give to their popups.
    Node* screen = miniLevel(3);
    result->showInNode(screen);
    return screen;
}

static Entry map("MiniMapLayer", "the map of the mini-games, with SUBJECT levels passed", [] {
    auto* progress = miniGameData();
    gameUser()->setPlayGameCount(1000);
    // Each success counts for the level set as playing, so the id is set every time, from 1
    // upward; without a subject 18 are passed.
    for (int level = 1; level <= number(18); ++level) {
        progress->setPlayingLevelID(level);
        progress->miniLevelSuccess();
    }
    return opened(MiniMapLayer::create());
});
static Entry tips("MiniLevelTipsLayer", "SUBJECT more wins open a mini level",
    [] { return opened(MiniLevelTipsLayer::create(number(3))); });
static Entry first("MiniGameLayer", "a new player's first mini level", [] { return miniLevel(1); });
static Entry line(
    "LineEatFishLayer", "the line game of mini level SUBJECT", "week", [] { return miniLevel(number(19)); });
static Entry hinted("line-game", "mini level SUBJECT, played by its hints: a move at 4, 9, 14 ... seconds", "week", [] {
    auto* screen = miniLevel(number(19));
    // This board is played to its end right away, while the one on screen follows tap by tap. Each
    // attack brings the board to the state from which the next hint is taken, and the loop ends
    // when there is no hint.
    LineBoard board(gameConfig()->getMiniLevelConfig(number(19)));
    for (double seconds = 4; auto* meal = board.hint(); seconds += 5) {
        // The fish's sprite is looked up when the tap is due, five seconds after the one before.
        tapped(seconds, screen,
            [=] { return all<LineEatFishLayer>(screen).front()->getFishSpriteForIndex(meal->getFishID()); });
        board.attack(*meal);
    }
    return screen;
});
static Entry towers("EatFishLayer", "the tower game", "week", [] { return miniLevel(kMiniTowerGame); });
static Entry won("MiniSuccessLayer", "a mini level is won", [] { return overLevel(MiniSuccessLayer::create(3)); });
static Entry lost("MiniFailedLayer", "a mini level is lost", [] { return overLevel(MiniFailedLayer::create(3)); });

}
