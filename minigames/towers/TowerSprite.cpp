/*
 * Draws a tower as one tall body that slides up and down behind its base, with the tiles fixed to
 * the body. Changes follow one pattern: m_tiles is updated first, then the body moves to
 * getTowerFitPos, which depends on the number of tiles. In init the body's size and m_floor must
 * be set before tiles are added and the body is placed.
 */
#include "minigames/towers/TowerSprite.h"

#include "stage/actions/Actions.h"
#include "stage/nodes/ClippingNode.h"
#include "stage/nodes/ColorLayer.h"

using namespace quorvane;
using namespace stage;

static constexpr float WallScale = 1.25f, RoofOverlap = 3.9f, TopToFirstTile = 45;
// The base reaches this far below the tower's foot.
static constexpr float BaseDepth = 7;
// The share of the body that lies below the foot when the tower has sunk.
static constexpr float Sunk = 0.93f;

// A picture that is missing counts as having no size.
static Size sizeOf(const Node* node) { return node ? node->boundingBox().size() : Size {}; }

void TowerSprite::init(EatFishTowerType type, const Tiles& tiles)
{
    m_type = type;
    Size size { 415_px, 1400_px };
    put(this).size(size).anchor(0.5f, 0).cascadingOpacity();

    auto rock = picture("EatFishLayer/towerBottom1.png").anchor(0.5f, 0).on(this, 3).at(size.width / 2, -BaseDepth - 1);
    float baseHeight = sizeOf(rock).height;
    m_plinth = picture("EatFishLayer/towerBottom2.png")
                   .anchor(0.5f, 1)
                   .on(this, 3)
                   .at(size.width / 2, baseHeight - BaseDepth - 2.6f);
    m_floor = 0.8f * baseHeight - BaseDepth;

    auto wall = picture("EatFishLayer/towerBody.png").scale(WallScale);
    auto roof
        = picture(type == EatFishTowerType::Middle ? "EatFishLayer/towerTopRed.png" : "EatFishLayer/towerTopBlue.png");
    Size body { sizeOf(roof).width, sizeOf(wall).height };
    // The white rectangle is the stencil: it starts at the foot, so whatever part of the body lies
    // lower is cut off.
    auto aboveGround
        = put(ClippingNode::create(put(ColorLayer::create({ 255, 255, 255, 255 })).size(size))).on(this, 2);
    m_body = put(Node::create()).size(body).anchor(0.5f, 0).cascadingOpacity().on(aboveGround);
    wall.on(m_body).centred();
    roof.anchor(0.5f, 0).on(m_body, 1).at(body.width / 2, body.height - RoofOverlap);

    for (auto tile : tiles)
        append(tile);
    m_body->setPosition(getTowerFitPos());
    showPlinth(!tiles.empty());
}

Point TowerSprite::getTilePosForIndex(size_t index) const
{
    auto [width, height] = m_body->getContentSize();
    return { width / 2, height - TopToFirstTile - TileStep * float(index) };
}

Point TowerSprite::getTowerFitPos() const
{
    float height = m_body->getContentSize().height;
    // The middle of the lowest of n tiles comes to m_floor + 87.2n - 45 - 87.2(n - 1), which is
    // m_floor + 42.2 for any n above 0.
    float y = m_tiles.empty() ? -Sunk * height : m_floor + TileStep * float(m_tiles.size()) - height;
    return { getContentSize().width / 2, y };
}

void TowerSprite::showPlinth(bool on) { put(m_plinth).visible(on); }

EatFishTileSprite* TowerSprite::append(EatFishTowers::Tile tile)
{
    // The size is read before the new tile is in the list, so it is that tile's index.
    return m_tiles.emplace_back(
        put(EatFishTileSprite::create(m_type, tile)).on(m_body).at(getTilePosForIndex(m_tiles.size())).get());
}

void TowerSprite::rise(const Tiles& tiles)
{
    // Five tiles start at 0, 0.25, 0.5, 0.75 and 1 second, the last just as the body arrives.
    for (double delay = 0; auto tile : tiles)
        append(tile)->showTileAction(std::exchange(delay, delay + 0.25));
    m_body->run(moveTo(1, getTowerFitPos()));
    showPlinth(true);
}

void TowerSprite::addTile(EatFishTowers::TileID id)
{
    append({ id })->showTileAction(0.2);
    m_body->run(moveTo(Shift, getTowerFitPos()));
}

void TowerSprite::removeTile(EatFishTileSprite* tile)
{
    std::erase(m_tiles, tile);
    tile->run(sequence(together(scaleTo(Shift, 0).eased(sineIn), fadeOut(Shift)), removeSelf()));
    // Tiles below the gap climb one step within the body while the body sinks one, so they seem to
    // stand still. Both moves need the same wait and duration for that.
    for (size_t i = 0; i < m_tiles.size(); ++i)
        m_tiles[i]->run(sequence(wait(BeforeSinking), moveTo(Shift, getTilePosForIndex(i))));
    m_body->run(
        sequence(wait(BeforeSinking), call([this] { showPlinth(!m_tiles.empty()); }), moveTo(Shift, getTowerFitPos())));
}
