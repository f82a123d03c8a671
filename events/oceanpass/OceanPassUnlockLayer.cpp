/*
 * Sets up the season unlock popup with this event's picture, art folder and text, ending with the
 * pass's cool time.
 */
#include "events/oceanpass/OceanPassUnlockLayer.h"

#include "data/events/OceanPassData.h"

using namespace quorvane;

void OceanPassUnlockLayer::init()
{
    return SeasonUnlockLayer::init({ .picture = "AlertLayer/OceanPassUnlockLayerBG.webp",
        .folder = "OceanPassUnlocLayer/",
        .textId = "OceanPassUnlock_Des",
        .end = oceanPassData()->getCollectionCoolTime() });
}
