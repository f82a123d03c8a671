/*
 * Lists the fields of a fish's record, opens common fish by player level, and finds the
 * configuration row by id.
 */
#include "data/aquarium/FishData.h"

#include "data/GameConfig.h"
#include "framework/core/Fields.h"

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
    // A rare fish stays as it is here at any level; another with unlock level 12 opens at 12.
    if (isRareFish() || status != FishStatus::Locked || playerLevel < getUnlockLevel())
        return false;
    status = FishStatus::NotYetAnnounced;
    return true;
}

FishConfig* FishData::getFishConfig() const { return gameConfig()->getFishConfigIndex(id); }
