#pragma once

#include <array>
#include <optional>
#include <vector>

// The middle tower is the player's.
enum class EatFishTowerType { Left, Middle, Right };

// The rules of the tower game, which is one fixed puzzle. The player's fish, the role, eats the enemies on the tiles of
// the left tower, then of the right one. Each tile of theirs that it leaves goes to the bottom of its own tower.
class EatFishTowers {
public:
    // A tile keeps its id wherever it goes.
    using TileID = int;
    struct Tile {
        TileID id;
        // Of the enemy on it; 0 for none.
        int life = 0;
        // The treasure on top of the right tower, which only a winner reaches.
        bool isBonus = false;
    };

    enum class Outcome { Refused, Moved, Lost, Eaten, ClearedLeft, Won };
    struct Turn {
        Outcome outcome = Outcome::Refused;
        // The enemies' tile that the role has left to its own tower.
        std::optional<TileID> gained {};
        // By how many tiles that lifts the target, or lets it sink.
        int lift = 0;
    };

    EatFishTowers();

    // From the top. The right tower has none until the left one is cleared.
    const std::vector<Tile>& tiles(EatFishTowerType tower) const { return m_towers[size_t(tower)]; }
    int getLife() const { return m_life; }
    TileID getRoleTile() const { return m_roleTile; }

    // The last tile of a tower goes to the player's as well, and the role on to the top of that one, or to the
    // treasure.
    Turn moveTo(TileID target);

private:
    struct Place {
        EatFishTowerType tower;
        size_t index;
    };
    std::optional<Place> find(TileID id) const;
    std::vector<Tile>& tower(EatFishTowerType type) { return m_towers[size_t(type)]; }
    void gain(TileID id);
    Outcome fight(TileID target);

    std::array<std::vector<Tile>, 3> m_towers;
    int m_life;
    TileID m_roleTile;
};
