#include "data/events/OceanPassItemData.h"

#include "data/GameConfig.h"
#include "framework/core/Fields.h"

OceanPassItemData* OceanPassItemData::create(int id)
{
    auto* card = stage::pooled(new OceanPassItemData);
    card->id = id;
    return card;
}

void OceanPassItemData::fields(quorvane::Fields& f)
{
    f("OceanPassItemID", id);
    f("DidCompletedTarget", completed);
    f("DidClaimGoldCardBonus", claimedGoldCard);
    f("DidClaimBonus", claimedFree);
    f("DidWatchAds", watchedVideo);
}

using Config = OceanPassItemConfig;
Config* OceanPassItemData::getOceanPassItemConfig() const { return gameConfig()->getOceanPassItemConfig(id); }
int OceanPassItemData::getGoldCardShellNum() const
{
    return ask(getOceanPassItemConfig(), &Config::getGoldCardShellNum);
}
int OceanPassItemData::getGoldCardGoldNum() const { return ask(getOceanPassItemConfig(), &Config::getGoldCardGoldNum); }
int OceanPassItemData::getShellNum() const { return ask(getOceanPassItemConfig(), &Config::getShellNum); }
int OceanPassItemData::getGoldNum() const { return ask(getOceanPassItemConfig(), &Config::getGoldNum); }
int OceanPassItemData::getTargetNum() const { return ask(getOceanPassItemConfig(), &Config::getTargetFishCakeNum); }
