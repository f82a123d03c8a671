#include "data/DataSource.h"
#include "data/GameUser.h"
#include "minigames/MiniFailedLayer.h"
#include "minigames/MiniGameLayer.h"
#include "minigames/MiniSuccessLayer.h"
#include "minigames/map/MiniLevelTipsLayer.h"
#include "minigames/map/MiniMapLayer.h"
#include "tools/gallery/Gallery.h"

using namespace stage;

namespace gallery {

static Node* miniLevel(MiniGameType level)
{
    gameUser()->getMiniGameData()->setPlayingLevelID(level);
    return MiniGameLayer::create();
}

static Node* overLevel(QVAlertLayer* result)
{
    Node* screen = miniLevel(3);
    result->showInNode(screen);
    return screen;
}

static Entry map("MiniMapLayer", "the map of the mini-games, with SUBJECT levels passed", [] {
    auto* progress = gameUser()->getMiniGameData();
    gameUser()->setPlayGameCount(1000);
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
static Entry towers("EatFishLayer", "the tower game", "week", [] { return miniLevel(kMiniTowerGame); });
static Entry won("MiniSuccessLayer", "a mini level is won", [] { return overLevel(MiniSuccessLayer::create(3)); });
static Entry lost("MiniFailedLayer", "a mini level is lost", [] { return overLevel(MiniFailedLayer::create(3)); });

}
