#pragma once

#include "data/aquarium/FishConfig.h"
#include "framework/core/EncryptValue.h"
#include "framework/core/Record.h"

#include <algorithm>

// In the shop. A fish in a bowl is always Listed.
enum class FishStatus { Locked, Listed, NotYetAnnounced };

// A kind of fish as the player knows it, or one fish in a bowl.
class FishData final : public quorvane::Record {
public:
    static FishData* create(FishID id = 0) { return stage::pooled(new FishData(id)); }

    // Opens a fish whose level is reached; true when it was locked. Rare fish open with a bowl.
    bool checkUnlockForLevel(int playerLevel);

    bool isRareFish() const { return ::isRareFish(id); }
    bool isEventsFish() const { return ::isEventsFish(id); }
    bool isMapEventsFish() const { return ::isMapEventsFish(id); }

    // From the configuration; null, 0 or empty for a fish that it lacks.
    FishConfig* getFishConfig() const;
    int getPrice() const { return ask(getFishConfig(), &FishConfig::getPrice); }
    // For selling it.
    int getDiscountPrice() const { return (getPrice() + 1) / 2; }
    int getUnlockLevel() const { return ask(getFishConfig(), &FishConfig::getUnlockLevel); }
    FishbowlID getUnlockFishbowlID() const { return ask(getFishConfig(), &FishConfig::getUnlockFishbowlID); }
    int getBonusExpNum() const { return ask(getFishConfig(), &FishConfig::getBonusExpNum); }
    stage::Size getFishSizeConfig() const { return ask(getFishConfig(), &FishConfig::getFishSizeConfig); }
    std::string getFishTextKeyStr() const { return ask(getFishConfig(), &FishConfig::getTextKeyStr); }
    std::string getDescriptionTextStr() const { return stage::format("BuyFish_Des%d", id); }

    // Fish of this kind in the store, outside all bowls.
    int getSavedNum() const { return saved; }
    void addSavedNum(int count) { saved = std::max(saved + count, 0); }

    PROPERTY(FishID, FishID, id);
    PROPERTY(FishStatus, FishStatus, status) = FishStatus::Locked;
    // Its place in the bowl, 0 outside.
    PROPERTY(int, FishRankIndex, slot) = 0;
    PROPERTY(bool, DidBuyFish, bought) = false;
    PROPERTY(FishbowlID, FishbowlID, bowl) = 0;
    // An events fish that is promised to a reward, and one that was obtained.
    PROPERTY(bool, DidApportion, promised) = false;
    PROPERTY(bool, DidClaim, claimed) = false;

private:
    explicit FishData(FishID id)
        : id(id)
    { }
    void fields(quorvane::Fields& f) override;

    EncryptValue<int> saved;
};
