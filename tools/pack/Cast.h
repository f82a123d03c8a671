#pragma once

#include "stage/base/Dictionary.h"
#include "tools/pack/Words.h"

namespace pack {

// A fish of content/cast.txt.
struct CastFish {
    int id;
    std::string name;
    std::string rig; // its files, without an ending
    std::string where;
    Lines look; // the lines of its rig

    // "cast.txt:12: fish 2 (Clownfish)", to begin a message with.
    std::string called() const;
};

std::vector<CastFish> readCast(Job& job);

// Makes the rig of every fish, and sees that texts and registry know the same fish as the cast.
void addCast(Packer& packer);

// Writes the size of each fish's packed rig into its row. The tables must have a row for each fish and for no other.
bool addFishSizes(Job& job, const std::vector<stage::Dictionary*>& tables);

}
