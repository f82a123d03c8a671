#pragma once

class Ware;

enum class CrystalDeal {
    // Nothing has changed.
    TooDear,
    // Paid, and put into the player's store, since the bowl in use has no room.
    Stored,
    // Paid. Putting it into the bowl is the hub's.
    Bought,
};

// Buys a fish or decoration of the map event, and tells the counters.
CrystalDeal buyForCrystals(const Ware& ware);
