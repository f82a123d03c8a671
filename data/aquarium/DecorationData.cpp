/*
 * Lists the fields of a decoration's record, opens it once the player's level suffices, and finds
 * its configuration row by id.
 */
#include "data/aquarium/DecorationData.h"

#include "data/GameConfig.h"
#include "framework/core/Fields.h"

void DecorationData::fields(quorvane::Fields& f)
{
    f("DecorationsID", id);
    f("FishbowlID", bowl);
    f("RankIndex", slot);
    f("DecorationStatus", status);
    f("PosX", x, 0);
    f("PosY", y, 0);
    f("IsFlipX", mirrored);
    f("SavedNum", saved);
    f("ScaleLevel", scaleLevel);
    f("FitScale", fitScale);
    f("DidBuy", bought, true);
}

bool DecorationData::checkUnlockForLevel(int playerLevel)
{
    // Reaching the unlock level exactly is enough. Once the status has left Locked the answer is
    // false, so a caller hears of each opening once.
    if (status != DecorationStatus::Locked || playerLevel < getUnlockLevel())
        return false;
    status = DecorationStatus::NotYetAnnounced;
    return true;
}

DecorationConfig* DecorationData::getDecorationConfig() const { return gameConfig()->getDecorationItemConfig(id); }

std::string DecorationData::getNormalFileName(DecorationsID id)
{
    return stage::format("DecorationsShopLayer/decorations%d.png", id);
}
