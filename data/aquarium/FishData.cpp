#include "data/aquarium/FishData.h"

#include "data/GameConfig.h"
#include "framework/core/Fields.h"

FishData* FishData::create(FishID id)
{
    auto* fish = stage::pooled(new FishData);
    fish->id = id;
    return fish;
}

void FishData::fields(quorvane::Fields& f)
{
    f("FishID", id);
    f("FishStatus", status);
    f("FishRankIndex", slot);
    f("FishbowlID", bowl, 1);
    f("DidBuyFish", bought, true);
    f("DidClaim", claimed);
    f("DidApportion", promised);
    f("SavedNum", saved);
}

bool FishData::checkUnlockForLevel(int playerLevel)
{
    if (isRareFish() || status != FishStatus::Locked || playerLevel < getUnlockLevel())
        return false;
    status = FishStatus::NotYetAnnounced;
    return true;
}

FishConfig* FishData::getFishConfig() const { return gameConfig()->getFishConfigIndex(id); }
int FishData::getPrice() const { return ask(getFishConfig(), &FishConfig::getPrice); }
int FishData::getUnlockLevel() const { return ask(getFishConfig(), &FishConfig::getUnlockLevel); }
FishbowlID FishData::getUnlockFishbowlID() const { return ask(getFishConfig(), &FishConfig::getUnlockFishbowlID); }
int FishData::getBonusExpNum() const { return ask(getFishConfig(), &FishConfig::getBonusExpNum); }
stage::Size FishData::getFishSizeConfig() const { return ask(getFishConfig(), &FishConfig::getFishSizeConfig); }
std::string FishData::getFishTextKeyStr() const { return ask(getFishConfig(), &FishConfig::getTextKeyStr); }
