/*
 * Fills in SeasonUnlockLayer's settings for this event, taking the end time from the penguin
 * data's collection cool time.
 */
#include "events/penguin/PenguinUnlockLayer.h"

#include "data/events/PenguinData.h"

using namespace quorvane;

void PenguinUnlockLayer::init()
{
    return SeasonUnlockLayer::init({ .picture = "AlertLayer/PenguinUnlockLayerBG.webp",
        .folder = "PenguinUnlockLayer/",
        .textId = "PenguinUnlock_Des",
        .end = penguinData()->getCollectionCoolTime() });
}
