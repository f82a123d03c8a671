#pragma once

#include "minigames/towers/EatFishSprite.h"
#include "minigames/towers/EatFishTowers.h"

// A room in a tower, with the enemy that lives there.
class EatFishTileSprite : public stage::Node {
public:
    static EatFishTileSprite* create(EatFishTowerType tower, EatFishTowers::Tile tile)
    {
        return stage::make<EatFishTileSprite>(tower, tile);
    }
    void init(EatFishTowerType tower, EatFishTowers::Tile tile);

    EatFishTowers::TileID getTileID() const { return m_id; }
    // Null without an enemy.
    EatFishSprite* getFish() const { return m_fish; }
    // In the window: its middle, and where the role stands, with room in front of it.
    stage::Point getTilePosForWorld() const;
    stage::Point getRolePosForWorld(const EatFishSprite& role) const;

    // Pops in.
    void showTileAction(double delay);
    // The enemy is beaten and leaves.
    void hiddenFishLife(double delay);

private:
    EatFishTowers::TileID m_id = 0;
    EatFishSprite* m_fish = nullptr;
};
