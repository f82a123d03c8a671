/*
 * Shows one tile and owns the way its enemy enters and leaves it. Both window positions go through
 * the parent, so the tile must already hang in a tower when they are asked for.
 */
#include "minigames/towers/EatFishTileSprite.h"

#include "kit/Motions.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

static constexpr Size TileSize { 169, 87.5f };

void EatFishTileSprite::init(EatFishTowerType tower, EatFishTowers::Tile tile)
{
    m_id = tile.id;
    put(this).size(TileSize).anchor(0.5f, 0.5f).cascadingOpacity();
    picture(tile.isBonus ? "EatFishLayer/tileBonus.png" : "EatFishLayer/tile.png").on(this).centred();
    if (tile.life > 0) {
        // Enemies look towards the player's tower from the far side of their rooms.
        bool facesLeft = tower == EatFishTowerType::Right;
        m_fish = put(EatFishSprite::create(EatFishType::Enemy, tile.life, facesLeft))
                     .on(this)
                     .within(facesLeft ? 0.73f : 0.27f, 0.45f);
    }
}

Point EatFishTileSprite::getTilePosForWorld() const { return getParent()->worldPoint(getPosition()); }

Point EatFishTileSprite::getRolePosForWorld(const EatFishSprite& role) const
{
    // A role that faces right stands 0.24 * 169, about 41, left of the middle; one that faces
    // left, as far to the right.
    return getTilePosForWorld() - Point { 0.24f * TileSize.width * role.getHeading(), 4 };
}

void EatFishTileSprite::showTileAction(double delay)
{
    setScale(0);
    run(sequence(wait(delay), sound(SoundEffect::MiniTowerUp), swell({ { 0.2, 1.05f }, { 0.1, 0.98f }, { 0.1, 1 } })));
}

void EatFishTileSprite::hiddenFishLife(double delay)
{
    // The fish removes itself after its flight, so the pointer is dropped first. A second call
    // then does nothing.
    if (auto* fish = std::exchange(m_fish, nullptr))
        fish->flee(delay);
}
