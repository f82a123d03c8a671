#include "cardgame/howtoplay/GuideGameLayer.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "hub/MainMenuLayer.h"
#include "kit/guides/GuideLayer.h"
#include "minigames/rescue/SaveFishFailLayer.h"
#include "minigames/rescue/SaveFishLayer.h"
#include "minigames/rescue/SaveHummerLayer.h"
#include "minigames/rescue/SaveSuccessLayer.h"
#include "tools/gallery/Gallery.h"
#include "tools/month/Profiles.h"

using namespace stage;

namespace gallery {

static Entry guide("GuideLayer", "a guide over the hub, by its id", [] {
    auto kind = GuideKind(number(3));
    auto* bowl = overBowl();
    if (kind == GuideKind::Welcome) {
        GuideLayer::open(kind, bowl, nullptr);
        return bowl;
    }
    month::skipGuides();
    gameUser()->setLastFishbowlID(2);
    auto* hub = MainMenuLayer::create(MainMenuFrom::Normal);
    bowl->addChild(hub, 1);
    if (kind == GuideKind::NoRoomForFish)
        hub->guides().showEventsFishFullTips(3001);
    else if (kind == GuideKind::NoRoomForDecoration)
        hub->guides().showEventsDecorationFullTips(1001);
    else if (kind == GuideKind::Cannon)
        hub->guides().show(kind, { windowCentre().x, 130 });
    else
        hub->guides().show(kind, hub->topBar()->getMapEventsShopItemPos());
    return bowl;
});

static Entry howToPlay("GuideGameLayer", "how to play", [] { return GuideGameLayer::create(); });

static Entry rescue("SaveFishLayer", "the rescue; a tap begins it", [] { return SaveFishLayer::create(); });

// The screen comes first: it holds their pictures.
template <class T, class... Places> static Node* overRescue(Places... places)
{
    auto* screen = SaveFishLayer::create();
    auto* scene = Node::create();
    scene->addChild(screen);
    T::create(places...)->showInNode(scene);
    return scene;
}
static Point stone() { return { windowCentre().x, 382 }; }
static Entry failed("SaveFishFailLayer", "the rescue's time is up", [] { return overRescue<SaveFishFailLayer>(); });
static Entry hammer("SaveHummerLayer", "the big hammer", [] {
    return overRescue<SaveHummerLayer>(Point { 430, windowSize().height - 40 }, stone());
});
static Entry saved("SaveSuccessLayer", "the fish is free", [] { return overRescue<SaveSuccessLayer>(stone()); });

}
