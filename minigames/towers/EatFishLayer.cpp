/*
 * Plays the towers game, in which the role is dragged or sent from tile to tile and fights what it
 * meets there. A touch locks the layer, and its end asks m_rules for the outcome, which playTurn()
 * turns into one sequence of steps. The rules have then already moved on, and the steps bring the
 * sprites after them. A turn after which play goes on unlocks the layer as its last step; a lost
 * or won game reports to the delegate and leaves it locked.
 */
#include "minigames/towers/EatFishLayer.h"

#include "data/GameConfig.h"
#include "media/GameAnimationHelper.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/input/Touch.h"
#include "stage/loop/View.h"
#include "stage/nodes/GradientLayer.h"

using namespace quorvane;
using namespace stage;
using enum EatFishTowerType;

enum Order { Shades = 2, Towers, Role = 5, Smoke = 7 };

static Point firstTower() { return { 194_px, 125_px }; }
static Point towerToTower() { return { 380_px, 0 }; }

void EatFishLayer::init()
{
    Layer::init();
    float width = windowSize().width;
    // One and a half windows wide.
    m_background = picture("MiniGame/GameBG/miniGameBg1.webp").anchor(0.5f, 0).on(this).at(0.75f * width, 0);
    // The same shade twice, mirrored to the two sides.
    for (float side : { 1.0f, -1.0f })
        put(GradientLayer::create({ 4, 40, 130, 0 }, { 4, 60, 190, 70 }, { side, 0 }))
            .on(this, Shades)
            .at(0.6f * side * width, 0);

    // The type serves both as the index into m_towers and as the number of steps from the first
    // tower.
    for (auto type : { Left, Middle, Right }) {
        m_towers[size_t(type)] = put(TowerSprite::create(type, m_rules.tiles(type)))
                                     .on(this, Towers)
                                     .at(firstTower() + towerToTower() * float(type));
    }
    m_role = put(EatFishSprite::create(EatFishType::Role, m_rules.getLife(), true)).on(this, Role);
    // Needs the towers and the role's sprite, since the spot is worked out from the tile and the
    // role together.
    m_role->setPosition(roleSpot(tileWithID(m_rules.getRoleTile())));
    setTouchEnabled(true);
}

// Gives the first match in the order of the towers, or null when no tile passes the test.
template <class Test> EatFishTileSprite* EatFishLayer::findTile(Test test) const
{
    for (auto* tower : m_towers) {
        if (auto tile = std::ranges::find_if(tower->tiles(), test); tile != tower->tiles().end())
            return *tile;
    }
    return nullptr;
}

EatFishTileSprite* EatFishLayer::tileWithID(EatFishTowers::TileID id) const
{
    return findTile([=](auto* tile) { return tile->getTileID() == id; });
}

EatFishTileSprite* EatFishLayer::tileUnder(const Touch* touch) const
{
    return findTile([=](auto* tile) { return tile->holds(touch->getLocation()); });
}

Point EatFishLayer::roleSpot(const EatFishTileSprite* tile) const
{
    return ownPoint(tile->getRolePosForWorld(*m_role));
}

double EatFishLayer::startPrepareGameAction()
{
    layerIsLock();
    // A repeated call replaces the finger instead of adding a second one.
    removeChild(m_finger);
    m_finger = rig("GameEffect/MiniFinger/MiniFinger").on(this, Role).at(m_role->getPosition() - Point { 15, 5 });
    return 1;
}

bool EatFishLayer::onTouchBegan(Touch* touch)
{
    // A touch is taken only on a tile, and not while an earlier turn still plays.
    auto* tile = getIsLock() ? nullptr : tileUnder(touch);
    if (!tile)
        return false;
    // Held until the turn's steps are over, so no second touch can get in between.
    layerIsLock();
    removeChild(std::exchange(m_finger, nullptr));
    // Only a touch that begins on the role's own tile drags it. One on another tile leaves the
    // role in place, and the turn is still played when the finger lifts.
    m_dragging = tile->getTileID() == m_rules.getRoleTile();
    m_dragStart = m_role->getPosition();
    return true;
}

void EatFishLayer::onTouchMoved(Touch* touch)
{
    if (m_dragging)
        m_role->setPosition(m_role->getPosition() + touch->getDelta());
}

void EatFishLayer::onTouchEnded(Touch* touch)
{
    playSound(SoundEffect::TouchFish);
    run(playTurn(tileUnder(touch)));
}

Step EatFishLayer::playTurn(EatFishTileSprite* target)
{
    using enum EatFishTowers::Outcome;
    // Off the tiles there is no target, and the empty turn has to count as Refused, because
    // everything after that check uses the target.
    auto turn = target ? m_rules.moveTo(target->getTileID()) : EatFishTowers::Turn {};
    Step unlock = call([this] { layerIsUnlock(); });
    if (turn.outcome == Refused)
        return sequence(cancleMoveBackAction(), unlock);

    // Happens at once, while the steps are still being put together, so the role snaps from the
    // finger onto the tile.
    m_role->setPosition(roleSpot(target));
    Step arrive = wait(0);
    // A gained tile has to settle in the middle tower before anything else goes on, so the wait
    // covers both the pause before sinking and the shift.
    if (turn.gained)
        arrive = sequence(
            gainTile(tileWithID(*turn.gained), turn.lift), wait(TowerSprite::BeforeSinking + TowerSprite::Shift));
    if (turn.outcome == Moved)
        return sequence(arrive, unlock);

    Step fight = sequence(arrive, playFishAttackAction(target, turn.outcome != Lost));
    auto tell = [this](auto result) { return call([=, this] { report(result); }); };
    switch (turn.outcome) {
    // No unlock here or after Won: the game is over, and the delegate decides what follows.
    case Lost:
        return sequence(
            fight, sound(SoundEffect::MiniFailed), tell(&EatFishLayerDelegate::eatFishLayerDelegate_GameFailed));
    case ClearedLeft:
        return sequence(fight, leaveLastTile(target, 0), startNewTowerAction(), unlock);
    case Won:
        return sequence(fight, leaveLastTile(target, -1), wait(0.6), sound(SoundEffect::GameSuccessWow),
            tell(&EatFishLayerDelegate::eatFishLayerDelegate_GameSuccess));
    default:
        return sequence(fight, unlock);
    }
}

Step EatFishLayer::cancleMoveBackAction()
{
    // At a move speed of 1000 the role returns at 800 a second, so 400 units take 0.5 seconds;
    // very short ways still take 0.1.
    double seconds
        = std::max(0.1f, m_role->getPosition().distanceTo(m_dragStart) / (0.8f * gameConfig()->getMoveSpeed()));
    return sequence(call([=, this] { m_role->run(moveTo(seconds, m_dragStart)); }), wait(seconds));
}

// The role goes with the tile on which it stands.
Step EatFishLayer::gainTile(EatFishTileSprite* tile, int lift)
{
    return call([=, this] {
        // The tile leaves whichever tower holds it and is then added to the middle one.
        for (auto* tower : m_towers) {
            if (std::ranges::count(tower->tiles(), tile))
                tower->removeTile(tile);
        }
        getTowerSpriteForIndex(Middle)->addTile(tile->getTileID());
        // A lift of -1 takes the role one TileStep down after the pause before sinking, 0 leaves
        // its height alone, and a positive lift moves it up at once.
        m_role->run(sequence(wait(lift < 0 ? TowerSprite::BeforeSinking : 0),
            moveBy(TowerSprite::Shift, { 0, TowerSprite::TileStep * float(lift) })));
    });
}

Step EatFishLayer::playFishAttackAction(EatFishTileSprite* target, bool wins)
{
    auto* enemy = target->getFish();
    Step strike = call([=, this] {
        // The winner does the lunging: the role at its target, or the enemy on its own spot, as
        // the role already stands on that tile.
        if (wins)
            m_role->run(m_role->lungeAt(roleSpot(target)));
        else
            enemy->run(enemy->lungeAt(enemy->getPosition()));
    });
    Step smoke = call([=, this] {
        attackSmoke().scale(1.1f).on(this, Smoke).at(ownPoint(target->getTilePosForWorld()));
        playSound(SoundEffect::MiniAttack);
    });
    Step swallow = call([=, this] {
        if (wins) {
            m_role->showAddLifeNum(enemy->getLifeNum(), 0.6);
            target->hiddenFishLife(0.4);
        } else {
            enemy->gloat(m_role->getLifeNum(), 0.4);
            m_role->hiddenLifeNumForRole(0.6);
        }
    });
    constexpr double BeforeSmoke = 0.3;
    // The smoke comes 0.3 seconds into the lunge and the swallow exactly at its end, since the two
    // waits add up to Lunge. A win then gets 1.4 seconds for its numbers, a loss 0.7.
    return sequence(wait(0.2), strike, wait(BeforeSmoke), smoke, wait(EatFishSprite::Lunge - BeforeSmoke), swallow,
        wait(wins ? 1.4 : 0.7));
}

// The role vanishes from a tower without enemies, and comes out where the rules have put it.
Step EatFishLayer::leaveLastTile(EatFishTileSprite* tile, int lift)
{
    Step arrive = call([this] {
        m_role->face(false);
        // Looked up when the step runs; the rules have made their move by then, so this is the new
        // tile.
        m_role->setPosition(roleSpot(tileWithID(m_rules.getRoleTile())));
    });
    Step jump = sequence(scaleTo(0.1, 0), wait(0.3), arrive, scaleTo(0.2, 1));
    // The jump runs on the role, and the returned sequence doesn't wait for it. The role is moved
    // 0.4 seconds in, which must be before the scroll that follows 0.5 seconds after the start,
    // because that shifts it from wherever it is.
    return sequence(gainTile(tile, lift), wait(0.1), call([=, this] { m_role->run(jump); }));
}

Step EatFishLayer::startNewTowerAction()
{
    // The second wait is as long as the scroll, so the right tower rises only once it is in place.
    // The unlock follows after 2.6 seconds in all.
    return sequence(wait(0.5), call([this] { scrollToRightTower(); }), wait(0.8),
        call([this] { getTowerSpriteForIndex(Right)->rise(m_rules.tiles(Right)); }), wait(1.3));
}

void EatFishLayer::scrollToRightTower()
{
    auto scroll = [](Node* node, Point way) { put(node).run(moveBy(0.8, -way).eased(sineIn)); };
    // The picture is one and a half windows wide, so half a window is as far as it can go: its
    // right edge then meets the window's.
    scroll(m_background, { windowSize().width / 2, 0 });
    // The role goes as far as the towers, and so stays on its tile.
    scroll(m_role, towerToTower());
    for (auto* tower : m_towers)
        scroll(tower, towerToTower());
}
