/*
 * Registers two popups about event rewards, each made when its entry is opened and laid over the
 * player's bowl.
 */
#include "events/BonusLayer.h"
#include "events/mapevents/MapEventsCrystalsLayer.h"
#include "tools/gallery/Gallery.h"

namespace gallery {

static Entry bonus("BonusLayer", "an event's rewards; SUBJECT 1: the other three, 2: the most at once", "month", [] {
    if (number(0) == 2)
        return opened(BonusLayer::create({ .gold = 150'000, .shells = 300, .removeAds = true, .bombs = 900 }));
    // Without a subject the number is 0, so gold, shells and fish are shown; 1 shows the other
    // three.
    return opened(number(0) ? BonusLayer::create({ .removeAds = true, .bombs = 900, .crystals = 10 })
                            : BonusLayer::create({ .gold = 1600, .shells = 60, .fish = 2001 }));
});
static Entry crystals("MapEventsCrystalsLayer", "a video or a level for crystals", "month",
    [] { return opened(MapEventsCrystalsLayer::create()); });

}
