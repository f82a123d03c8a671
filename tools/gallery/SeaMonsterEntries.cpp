/*
 * Shows the battle with the sea monster and the popups around it. The battle entries reset the
 * shared record and then mark what the player has already seen, so that the screen opens in the
 * state wanted. The bomb and pack entries change just one value of the record, and the help needs
 * none.
 */
#include "data/events/SeaMonsterData.h"
#include "events/seamonster/SeaMonsterHelpLayer.h"
#include "events/seamonster/SeaMonsterLayer.h"
#include "events/seamonster/SeaMonsterPackLayer.h"
#include "events/seamonster/SeaMstBigPrizeLayer.h"
#include "tools/gallery/Gallery.h"
#include "tools/gallery/Poking.h"

namespace gallery {

static SeaMonsterData* battle() { return seaMonsterData(); }

static Entry screen("SeaMonsterLayer", "the battle, against SUBJECT life; 0: a cycle's first visit", "month", [] {
    battle()->resetAllData();
    // A SUBJECT of 0 leaves the record as the reset made it. For any other life the help, the
    // guide and the big prize count as seen, so they do not come before the battle.
    if (int life = number(12'360)) {
        battle()->setLifeNum(life);
        battle()->addBombNum(150);
        battle()->setDidDisplayHelp(true);
        battle()->setDidGuideTap(true);
        battle()->setDidDisplayBigPrize(true);
    }
    return opened(SeaMonsterLayer::create());
});
static Entry cannon("SeaCannonItemSprite",
    "the cannon's guide; 1: its shot, a critical hit; 2: a volley; 3: the last one", "month", [] {
        battle()->resetAllData();
        battle()->addBombNum(150);
        battle()->setDidDisplayHelp(true);
        battle()->setDidDisplayBigPrize(true);
        // With 0 and 1 the guide is still to come, with 2 and 3 it is done.
        battle()->setDidGuideTap(number(0) >= 2);
        if (number(0) == 3)
            battle()->setLifeNum(40);
        auto* scene = opened(SeaMonsterLayer::create());
        // The cannon is handed over as a function that finds it by its picture, since the screen
        // is still opening now and the tap comes 2.5 seconds later.
        auto cannon = [=] { return showing(scene, "SeaMonsterLayer/cannonProgressBG.png"); };
        return number(0) ? tapped(2.5, scene, cannon) : scene;
    });
static Entry help(
    "SeaMonsterHelpLayer", "how the monster is fought", [] { return opened(SeaMonsterHelpLayer::create()); });
static Entry prize("SeaMstBigPrizeLayer", "what the monster guards", "month",
    [] { return opened(SeaMstBigPrizeLayer::create(battle())); });
static Entry bombs("SeaMonsterBombLayer", "a video or a level for bombs, after SUBJECT videos", "month", [] {
    battle()->addVideoCount(number(0));
    return opened(SeaMonsterBombLayer::create(nullptr));
});
static Entry packs("SeaMonsterPackLayer", "the two packs; with SUBJECT 1 the first is bought", "month", [] {
    battle()->setDidBuyPkg1(number(0));
    return opened(SeaMonsterPackLayer::create());
});

}
