/*
 * Shows a guide where the game would show it, by the kind given as subject. The welcome goes
 * straight onto the bowl, the event shop's guide is left to a whole hub, and the others are called
 * up on a hub made here. The player's data is prepared first, since the bowl and the hub are built
 * from it.
 */
#include "cardgame/howtoplay/GuideGameLayer.h"
#include "data/GameUser.h"
#include "data/events/MapEventsData.h"
#include "data/tutorial/GuideMark.h"
#include "hub/MainMenuLayer.h"
#include "kit/guides/GuideLayer.h"
#include "shell/root/GameBGLayer.h"
#include "stage/loop/View.h"
#include "tools/gallery/Gallery.h"
#include "tools/month/Profiles.h"

using namespace stage;

namespace gallery {

static Entry guide("GuideLayer", "a guide over the hub, by its id", []() -> Node* {
    auto kind = GuideKind(number(3));
    // The later ones are about events.
    if (kind >= GuideKind::NoRoomForFish) {
        // The month player replaces the entry's new one here, before overBowl() reads which bowl
        // is in use.
        month::playAs("month");
        month::loadWithoutScreen();
        showOffBowl();
    }
    auto* bowl = overBowl();
    if (kind == GuideKind::Welcome) {
        GuideLayer::open(kind, bowl, nullptr);
        return bowl;
    }
    month::skipGuides();
    gameUser()->setLastFishbowlID(2);
    if (kind == GuideKind::MapEventsShop) {
        // The hub opens this one by itself.
        guideMark()->setDidGuideMEShop(false);
        mapEventsData()->setMapEventsStatus(MapEventsStatus::New);
        return GameBGLayer::create();
    }
    auto* hub = MainMenuLayer::create(MainMenuFrom::Normal);
    bowl->addChild(hub, 1);
    if (kind == GuideKind::NoRoomForFish)
        hub->guides().showEventsFishFullTips(3001);
    else if (kind == GuideKind::NoRoomForDecoration)
        hub->guides().showEventsDecorationFullTips(1001);
    else if (kind == GuideKind::Cannon)
        hub->guides().show(kind, { windowCentre().x, 130 });
    else
        hub->guides().show(kind);
    return bowl;
});

static Entry howToPlay("GuideGameLayer", "how to play; with SUBJECT 1 its end", [] {
    auto* screen = GuideGameLayer::create();
    // Any number but 0 calls the success callback by hand, so the end comes without playing the
    // guide through.
    if (number(0))
        screen->cardLayerDelegate_StartShowGameSuccessAction();
    return screen;
});

}
