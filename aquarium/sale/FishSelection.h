#pragma once

#include "data/aquarium/FishbowlData.h"

#include <set>

// The fish of one bowl that the player has chosen to store or sell, and what either does to the records.
class FishSelection {
public:
    // What leaves the bowl, and what is paid for it.
    struct Totals {
        int fish = 0;
        int experience = 0;
        int gold = 0;
        int shells = 0;
    };

    explicit FishSelection(FishbowlData* bowl = nullptr)
        : m_bowl(bowl)
    { }

    // Fish from events can only be stored.
    static bool isForSale(const FishData* fish) { return !fish->isEventsFish() && !fish->isMapEventsFish(); }
    // All of the bowl's fish by kind, and within a kind by slot. Those that are not for sale come last.
    std::vector<FishData*> candidates() const;

    bool isEmpty() const { return m_slots.empty(); }
    // True when it is chosen now.
    bool toggle(int slot);

    Totals stored() const { return totals(false); }
    Totals sold() const { return totals(true); }
    // Both take the fish out, leave their experience as the bowl's LastSubExpNum, and choose nothing any more. Paying
    // for a sale is the caller's.
    void store() { takeOut(false); }
    void sell() { takeOut(true); }

private:
    std::vector<FishData*> leaving(bool selling) const;
    Totals totals(bool selling) const;
    void takeOut(bool selling);

    stage::Ref<FishbowlData> m_bowl;
    std::set<int> m_slots;
};
