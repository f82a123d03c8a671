/*
 * Builds and recognises store identifiers from a pair of patterns, one per edition. id() makes the
 * identifier to use in the running edition, while isId() accepts either edition's, so a purchase
 * made in the other one is still recognised. The constants below are the families that the shop
 * code compares against.
 */
#pragma once

#include "framework/bridge/QVGameCommon.h"
#include "stage/base/Text.h"

// The store's identifiers of a kind of product, counted from 1 where there are several. The tablet edition has its own.
struct ProductFamily {
    // Patterns for stage::format: %d takes the index. A pattern without it gives the same
    // identifier for any index.
    const char* phone;
    const char* tablet;

    // In the edition that runs.
    std::string id(int index = 0) const
    {
        // Channel 0 is the tablet, as in IAPConfig. EndlessTreasure.id(2) ends in
        // endlesstreasureHD2 there and in endlesstreasure2 elsewhere.
        return stage::format(quorvane::QVGameCommon::getChannel() == 0 ? tablet : phone, index);
    }
    // In either edition.
    bool isId(const std::string& id, int index = 0) const
    {
        // Tests one index, not the whole family: Crystals.isId(id, 2) is false for crystal1. For a
        // numbered family always pass the index, since the default of 0 would look for crystal0.
        return id == stage::format(phone, index) || id == stage::format(tablet, index);
    }
};

namespace products {

inline constexpr ProductFamily Gold { "driftwell.gold%d", "driftwell.goldHD%d" };
// Told apart by their place in the array, as these identifiers carry no number.
inline constexpr ProductFamily Packages[] = {
    { "driftwell.pkg.onetime", "driftwell.pkg.onetimeHD" },
    { "driftwell.pkg.basic", "driftwell.pkg.basicHD" },
    { "driftwell.pkg.surprise", "driftwell.pkg.surpriseHD" },
    { "driftwell.pkg.gorgeous", "driftwell.pkg.gorgeousHD" },
    { "driftwell.pkg.marvelous", "driftwell.pkg.marvelousHD" },
    { "driftwell.pkg.luxury", "driftwell.pkg.luxuryHD" },
};
inline constexpr ProductFamily RemoveAds { "driftwell.removeads", "driftwell.removeadHD" };
inline constexpr ProductFamily SpecialSale { "driftwell.pkg.sale%d", "driftwell.pkg.saleHD%d" };
inline constexpr ProductFamily EndlessTreasure { "driftwell.pkg.endlesstreasure%d",
    "driftwell.pkg.endlesstreasureHD%d" };
inline constexpr ProductFamily SeaMonster { "driftwell.pkg.seamonster%d", "driftwell.pkg.seamonsterHD%d" };
inline constexpr ProductFamily TreasureFrog { "driftwell.pkg.treasurefrog", "driftwell.pkg.treasurefrogHD" };
inline constexpr ProductFamily Crystals { "driftwell.pkg.crystal%d", "driftwell.pkg.crystalHD%d" };
// From earlier versions, kept for their purchases.
inline constexpr ProductFamily PlayOnGold { "com.glintrush.quorvane.goldpackageplayon%d",
    "com.glintrush.quorvane.goldpackageplayonHD%d" };
inline constexpr ProductFamily UnlimitedLives { "com.glintrush.quorvane.2h", "com.glintrush.quorvane.2hHD" };

}
