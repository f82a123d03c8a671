/*
 * Keeps the state of the puzzle and settles one turn at a time, without any drawing. moveTo checks
 * the target, hands the tile that the role leaves to the middle tower, and then lets fight compare
 * the lives, which may move the role once more. Just one order of meals wins: the life goes from 7
 * to 10 and 18, then to 27, 46, 81 and 161.
 */
#include "minigames/towers/EatFishTowers.h"

#include <algorithm>
#include <utility>

using enum EatFishTowerType;

static constexpr int FirstLife = 7;
static constexpr EatFishTowers::Tile Home { 0 };
static constexpr EatFishTowers::Tile LeftTiles[] { { 1, 3 }, { 2, 8 } };
static constexpr EatFishTowers::Tile RightTiles[] { { 3, 0, true }, { 4, 80 }, { 5, 19 }, { 6, 35 }, { 7, 9 } };

EatFishTowers::EatFishTowers()
    : m_life(FirstLife)
    , m_roleTile(Home.id)
{
    tower(Left).assign(std::begin(LeftTiles), std::end(LeftTiles));
    tower(Middle).push_back(Home);
}

std::optional<EatFishTowers::Place> EatFishTowers::find(TileID id) const
{
    for (auto type : { Left, Middle, Right }) {
        auto& all = tiles(type);
        if (auto tile = std::ranges::find(all, id, &Tile::id); tile != all.end())
            return Place { type, size_t(tile - all.begin()) };
    }
    return std::nullopt;
}

void EatFishTowers::gain(TileID id)
{
    std::erase_if(tower(find(id)->tower), [=](const Tile& tile) { return tile.id == id; });
    tower(Middle).push_back({ id });
}

EatFishTowers::Turn EatFishTowers::moveTo(TileID target)
{
    Place from = *find(m_roleTile);
    auto to = find(target);
    if (!to || tiles(to->tower)[to->index].isBonus || (from.tower == Right && to->tower == Middle))
        return {};

    Turn turn;
    if (from.tower != Middle && target != m_roleTile) {
        turn.gained = m_roleTile;
        // Indices count from the top. Going from 4 up to 2 takes a tile from below the target,
        // which sinks: -1. Going from 2 down to 3 leaves it where it is: 0.
        turn.lift = to->tower == Middle ? 1 : to->index < from.index ? -1 : 0;
        gain(m_roleTile);
    }
    m_roleTile = target;
    turn.outcome = fight(target);
    return turn;
}

EatFishTowers::Outcome EatFishTowers::fight(TileID target)
{
    // Looked up afresh, since gain may just have shifted the index.
    auto [type, index] = *find(target);
    int& enemy = tower(type)[index].life;
    if (enemy == 0)
        return Outcome::Moved;
    // A tie loses too: 8 against 8 is not enough.
    if (enemy >= m_life)
        return Outcome::Lost;
    m_life += std::exchange(enemy, 0);
    // The treasure has life 0 and does not hold up the win.
    if (std::ranges::any_of(tiles(type), &Tile::life))
        return Outcome::Eaten;

    gain(target);
    if (type == Right) {
        m_roleTile = tiles(Right).front().id;
        return Outcome::Won;
    }
    tower(Right).assign(std::begin(RightTiles), std::end(RightTiles));
    m_roleTile = tiles(Middle).front().id;
    return Outcome::ClearedLeft;
}
