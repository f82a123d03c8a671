#pragma once

#include "minigames/towers/EatFishTileSprite.h"

// A tower: a long wall that rises out of its base just as far as it has tiles. The lowest tile always lies on the base.
class TowerSprite : public stage::Node {
public:
    using Tiles = std::vector<EatFishTowers::Tile>;
    static constexpr float TileStep = 87.2f;
    // Seconds that a tower takes for one step, and that it waits before it sinks.
    static constexpr double Shift = 0.3, BeforeSinking = 0.15;

    // Without tiles it has sunk up to its roof.
    static TowerSprite* create(EatFishTowerType type, const Tiles& tiles)
    {
        return stage::make<TowerSprite>(type, tiles);
    }
    void init(EatFishTowerType type, const Tiles& tiles);

    // From the top.
    const std::vector<EatFishTileSprite*>& tiles() const { return m_tiles; }

    // A sunken tower rises with these.
    void rise(const Tiles& tiles);
    // An empty one joins at the bottom and lifts the others.
    void addTile(EatFishTowers::TileID id);
    // Those above it sink by one step.
    void removeTile(EatFishTileSprite* tile);

private:
    EatFishTileSprite* append(EatFishTowers::Tile tile);
    stage::Point getTilePosForIndex(size_t index) const;
    // Where the body stands with the tiles that it has.
    stage::Point getTowerFitPos() const;
    void showPlinth(bool on);

    EatFishTowerType m_type = EatFishTowerType::Left;
    stage::Node* m_body = nullptr;
    stage::Node* m_plinth = nullptr;
    // The height at which the lowest tile begins.
    float m_floor = 0;
    std::vector<EatFishTileSprite*> m_tiles;
};
