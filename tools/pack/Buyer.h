#pragma once

#include <vector>

class GameConfig;

namespace pack {

// How far a player has come when a bowl is done, counted in games won.
struct FilledBowl {
    int bowl;
    int opened, done;
    int stars; // of this bowl
    int fish, decorations;
};

enum class Taste { Cheapest, Dearest };

// Plays through all bowls one after the other with somebody who spends the gold of every win on the cheapest or the
// dearest thing on sale, until a bowl has three stars or no more room. The list ends early where the stars do not open
// the next bowl.
std::vector<FilledBowl> fillBowls(const GameConfig& config, Taste taste);

}
