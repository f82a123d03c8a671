/*
 * Ties a card's id and progress flags to their record names; rewards and target are looked up in
 * the configuration by that id.
 */
#include "data/events/OceanPassItemData.h"

#include "data/GameConfig.h"
#include "framework/core/Fields.h"

void OceanPassItemData::fields(quorvane::Fields& f)
{
    f("OceanPassItemID", id);
    f("DidCompletedTarget", completed);
    f("DidClaimGoldCardBonus", claimedGoldCard);
    f("DidClaimBonus", claimedFree);
    f("DidWatchAds", watchedVideo);
}

OceanPassItemConfig* OceanPassItemData::getOceanPassItemConfig() const
{
    return gameConfig()->getOceanPassItemConfig(id);
}
