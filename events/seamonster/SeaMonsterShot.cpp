// The battle screen plays a shot back.

#include "data/NotificationNames.h"
#include "events/seamonster/SeaMonsterLayer.h"
#include "stage/loop/View.h"

#include "events/seamonster/CannonBombSprite.h"
#include "events/seamonster/FireCountNode.h"
#include "events/seamonster/SeaMstBigPrizeLayer.h"
#include "framework/core/QVRandomHelper.h"
#include "media/GameSound.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

static constexpr int BombsAVolley = 5;
// In seconds. The fifth bomb of a volley starts at 0.25 + 4 * 0.2 = 1.05 and lands at 1.55.
static constexpr double BeforeFirstBomb = 0.25, BetweenBombs = 0.2, Flight = 0.5;

void SeaMonsterLayer::startFireAction()
{
    // A press is ignored while the screen moves or an earlier shot is still playing, its gold
    // included.
    if (isMoving() || isInShot())
        return;
    m_shooting = true;
    layerIsLock();
    m_cannon->startCannonFireAction();
}

void SeaMonsterLayer::seaCannonItemDelegate_FireAction(int fireLevel, bool isCrit)
{
    bool volley = fireLevel > 1;
    // Levels 5 and 10 both throw five bombs; level 10 throws big ones.
    for (int order = 0; order < (volley ? BombsAVolley : 1); ++order) {
        throwBomb(order, fireLevel > BombsAVolley, [=, this] {
            // The first bomb to land carries the damage of the whole shot; the others are only
            // show.
            if (order == 0)
                hit(fireLevel, isCrit);
            // The count climbs to the fire level: 2, 4, 6, 8, 10 at level 10, and 1 to 5 at level
            // 5.
            if (volley)
                showFireTextSprite((order + 1) * fireLevel / BombsAVolley);
        });
    }
}

void SeaMonsterLayer::throwBomb(int order, bool big, Callback landed)
{
    auto astray = [] { return QVRandomHelper::randomFloatRange(0, 150_px); };
    float middle = windowCentre().x;
    Point target { middle + astray(), 820_px + astray() };
    auto bomb = put(CannonBombSprite::create(big)).hidden().on(panel(), 2).at(middle, 370_px);
    // All bombs are created at once and stay hidden until their turn. The landing is reported
    // before the explosion plays, and the bomb removes itself after it.
    bomb.run(sequence(wait(BeforeFirstBomb + BetweenBombs * order), show(),
        call([=] { bomb->startBombScaleAction(Flight); }), sound(SoundEffect::SeaMonsterBombFly),
        jumpTo(Flight, target, 200_px, 1), call(std::move(landed)), wait(CannonBombSprite::Explosion), removeSelf()));
}

void SeaMonsterLayer::hit(int fireLevel, bool isCrit)
{
    // Must come before landShot: the monster picks its reaction by the life it still has.
    m_monster->startAttackedAction(fireLevel > 1);
    Shot shot = shotAt(m_battle->getLifeNum(), fireLevel, isCrit);
    m_spoils = landShot(shot);
    // The life bar takes the pace of its count from this, so it is set before startLifeUpdate
    // below.
    m_battle->setTempLifeNum(shot.damage);
    // Keeps isInShot true after the monster has recovered, until the gold has flown. The life bar
    // reports back only for gold above zero, so without gold the flag must stay off or nothing
    // would clear it.
    m_battle->setIsBonusAttack(m_spoils.barGold > 0);
    m_top->updateBombLabel();
    m_top->startLifeUpdate(m_spoils.barGold);
    m_cannon->startUpdateBomb(shot.bombs);
}

void SeaMonsterLayer::showFireTextSprite(int count)
{
    if (m_fireCount)
        m_fireCount->showCount(count);
    else
        m_fireCount = put(FireCountNode::create(count)).on(panel(), 2).at(windowCentre().x, 680_px);
}

void SeaMonsterLayer::hiddenFireTextSprite()
{
    // The pointer is dropped before the node folds, so the next shot creates a new one.
    if (m_fireCount)
        std::exchange(m_fireCount, nullptr)->fold();
}

void SeaMonsterLayer::seaMonsterTopDelegate_BonusAction(int gold)
{
    // After the last shot the count stays up until the gold has been paid out.
    if (isAlive())
        hiddenFireTextSprite();
    auto paid = [this] {
        hiddenFireTextSprite();
        m_battle->setIsBonusAttack(false);
        unlockAfterShot();
    };
    // After the last shot the counters wait for the big prize.
    auto tellCounters = [this] {
        if (isAlive())
            post(kGoldNumDidChanged);
    };
    run(sequence(wait(0.6), call([=, this] { m_top->startGoldBonusAction(gold); }), wait(1), call(paid), wait(1.5),
        call(tellCounters)));
}

void SeaMonsterLayer::seaMonsterSpDelegate_AttcktedActionDone()
{
    m_cannon->checkRefreshView();
    auto done = [this] {
        m_shooting = false;
        unlockAfterShot();
    };
    // The big prize is presented once for each battle record, after the first shot that the
    // monster survives. The shot ends only when that popup has opened, so the lock also covers the
    // short wait.
    if (m_battle->getDidDisplayBigPrize())
        return done();
    m_battle->setDidDisplayBigPrize(true);
    run(sequence(wait(0.3), call([this] { m_popups.open<SeaMstBigPrizeLayer>(m_battle); }), call(done)));
}

void SeaMonsterLayer::seaMonsterSpDelegate_MonsterDied()
{
    // The lock is kept here, as unlockAfterShot does nothing for a dead monster.
    m_shooting = false;
    showBigPrizeBonusLayer({ .gold = m_spoils.prizeGold, .shells = m_spoils.prizeShells, .fish = m_spoils.prizeFish },
        BonusLayerFromType::Prize);
}

// Called at the end of both the monster's reaction and the gold's flight, in whichever order they
// come. The first call finds the other still running and leaves the lock; the last one opens it.
void SeaMonsterLayer::unlockAfterShot()
{
    if (isAlive() && !isInShot())
        layerIsUnlock();
}
