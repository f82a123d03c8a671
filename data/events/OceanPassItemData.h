#pragma once

#include "data/events/OceanPassItemConfig.h"
#include "framework/core/Record.h"

// One card of the Ocean Pass as the player has it.
class OceanPassItemData final : public quorvane::Record {
public:
    static OceanPassItemData* create(int id = 0) { return stage::pooled(new OceanPassItemData(id)); }

    // From the configuration; null or 0 for a card that it lacks.
    OceanPassItemConfig* getOceanPassItemConfig() const;
    int getGoldCardShellNum() const { return ask(getOceanPassItemConfig(), &OceanPassItemConfig::getGoldCardShellNum); }
    int getGoldCardGoldNum() const { return ask(getOceanPassItemConfig(), &OceanPassItemConfig::getGoldCardGoldNum); }
    int getShellNum() const { return ask(getOceanPassItemConfig(), &OceanPassItemConfig::getShellNum); }
    int getGoldNum() const { return ask(getOceanPassItemConfig(), &OceanPassItemConfig::getGoldNum); }
    int getTargetNum() const { return ask(getOceanPassItemConfig(), &OceanPassItemConfig::getTargetFishCakeNum); }
    // Without a free reward.
    bool isLastBonusCard() const { return getOceanPassItemConfig() && getGoldNum() < 1 && getShellNum() < 1; }

    PROPERTY(int, OceanPassItemID, id);
    // Its step is filled: the rewards may be taken.
    PROPERTY(bool, DidCompletedTarget, completed) = false;
    PROPERTY(bool, DidClaimBonus, claimedFree) = false;
    PROPERTY(bool, DidClaimGoldCardBonus, claimedGoldCard) = false;
    PROPERTY(bool, DidWatchAds, watchedVideo) = false;

private:
    explicit OceanPassItemData(int id)
        : id(id)
    { }
    void fields(quorvane::Fields& f) override;
};
