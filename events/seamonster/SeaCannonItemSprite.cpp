/*
 * Turns the battle record into what the cannon shows: the count with its bar, the fire level, the
 * dial and the light. checkRefreshView brings the last three in line with the bombs. A shot reads
 * the dial, stops it, waits a moment, clears dial and light, and then tells the delegate the level
 * and whether it was critical. Badge, dial and light are null while they aren't shown, and the
 * methods that show and hide them rely on that.
 */
#include "events/seamonster/SeaCannonItemSprite.h"

#include "media/GameSound.h"
#include "stage/base/Text.h"

#include <cmath>

using namespace quorvane;
using namespace stage;

static constexpr Size Box { 194, 175 };
static constexpr float Middle = Box.width / 2;
static constexpr float CountingFrames = 80;

// Callers empty their field before the fade starts, so a new dial or light can be shown while the
// old one is still fading.
static void fadeAway(Node* node) { put(node).run(sequence(fadeOut(0.3), removeSelf())); }

void SeaCannonItemSprite::init(SeaMonsterData* battle, Callback pressed, bool isGuide)
{
    ShrinkingItem::init(Box, std::move(pressed));
    m_battle = battle;
    m_guide = isGuide;
    m_body = put(Node::create()).size(Box).anchor(0.5f, 0.5f).cascadingOpacity().on(this).centred();
    shrinks(m_body, 0.98f);
    m_rig = rig("GameEffect/SeaMonster_Cannon/SeaMonster_Cannon", "stand", false).on(m_body).centred();
    picture("SeaMonsterLayer/cannonProgressBG.png").on(m_body, 2).at(Middle, 51_px);
    m_bar = put(QVProgressSprite::create("SeaMonsterLayer/cannonProgress.png", authored(Rect { { 8, 0 }, { 244, 40 } }),
                    false, QVProgressType::FromLeft))
                .cascadingOpacity()
                .on(m_body, 2)
                .anchor(0.5f, 0.5f)
                .at(Middle, 52.5_px);
    m_count = digits("", "SeaMonsterLayer/Time/", -2.5f).scale(0.95f).on(m_body, 4).at(Middle, 53_px);
    updateBombLableProgress();
    // Coming before checkRefreshView, this puts the dial up without its spring: the later call
    // finds a dial and leaves it alone.
    if (isCannonFireAvailable())
        showCannonCritSprite(true);
    // Without this refresh a guide's cannon stays at fire level 1, with no badge and no light,
    // however many bombs there are.
    if (!m_guide)
        checkRefreshView();
}

void SeaCannonItemSprite::setIsGuide(bool guide)
{
    m_guide = guide;
    if (!m_dial)
        return;
    // The dial ignores a start while it is in guide mode, so the flag has to change first.
    m_dial->setIsGuide(guide);
    m_dial->startCritPointRotation();
}

void SeaCannonItemSprite::checkRefreshView()
{
    m_fireLevel = fireLevelFor(m_battle->getBombNum());
    // The old badge goes first, since the level on it may have changed; level 1 has none.
    hiddenFireLevelSprite();
    if (m_fireLevel > 1)
        showFireLevelSprite(m_fireLevel);
    if (isCannonFireAvailable()) {
        showCannonCritSprite(false);
        showCannonActivateStataus();
    } else {
        hiddenCannonCritSprite();
        hiddenCannonActivateStataus();
    }
}

void SeaCannonItemSprite::startCannonFireAction()
{
    // Settled at the tap. By the time the delegate hears of it, the dial has been let go.
    bool critical = m_dial && m_dial->isSelectedCritRang();
    if (m_dial)
        m_dial->stopCritPointRotation();
    if (critical)
        showCritWord();
    // The level is copied at the tap, because a refresh during the wait could change m_fireLevel.
    // A critical shot waits longer, to give its word time.
    run(sequence(wait(critical ? 0.4 : 0.2), call([this, critical, level = m_fireLevel] {
        hiddenCannonCritSprite();
        hiddenCannonActivateStataus();
        animate(level > 1 ? "active2" : "active", false);
        if (m_delegate)
            m_delegate->seaCannonItemDelegate_FireAction(level, critical);
    })));
}

void SeaCannonItemSprite::showCritWord()
{
    wording("SeaMonsterLayer/crit")
        .scale(5)
        .on(this, 5)
        .at(Middle, Box.height + 200_px)
        .run(sequence(swell({ { 0.2, 0.95f }, { 0.08, 1.05f }, { 0.08, 1 } }), wait(0.25), popOut(0.2), removeSelf()));
    playSound(SoundEffect::CollectionBonus);
}

void SeaCannonItemSprite::animate(const char* animation, bool loop)
{
    if (m_rig)
        m_rig->setAnimation(animation, loop);
}

// --- The count

void SeaCannonItemSprite::startUpdateBomb(int spent)
{
    // The goal is the record's count, so the shot must be taken off the record before this call.
    // The amount handed to start is rounded up: 200 spent gives 3, and 30 gives 1 and not 0.
    m_bombs.goal = float(m_battle->getBombNum());
    m_bombs.start(this, std::ceil(float(spent) / CountingFrames), [this] { updateBombLabel(); });
}

void SeaCannonItemSprite::updateBombLableProgress()
{
    // With shown and goal equal, nothing is left to count down.
    m_bombs.shown = m_bombs.goal = float(m_battle->getBombNum());
    updateBombLabel();
}

void SeaCannonItemSprite::updateBombLabel()
{
    m_count->setString(format("%dS%d", int(m_bombs.shown), BombsAShot));
    // The bar is full at the price of one shot, and further bombs don't lengthen it.
    if (m_bar)
        m_bar->setProgressPercentage(std::min(m_bombs.shown / BombsAShot, 1.0f));
}

// --- What comes and goes with the bombs

void SeaCannonItemSprite::showFireLevelSprite(int level)
{
    m_badge = picture("SeaMonsterLayer/fireBG.png").cascadingOpacity().on(m_body, 1).at(Middle, 100_px);
    label(std::string(gameText("SeaMonster_Fire")) + format(" x%d ", level), LabelStyle::Title)
        .scale(0.48f)
        .fit(168_px)
        .on(m_badge)
        .within(0.52f, 0.54f);
}

void SeaCannonItemSprite::hiddenFireLevelSprite() { m_body->removeChild(std::exchange(m_badge, nullptr)); }

void SeaCannonItemSprite::showCannonCritSprite(bool rotateNow)
{
    // A refresh while the dial is up keeps it, with its red range and its swing undisturbed.
    if (m_dial)
        return;
    m_dial = put(CannonCritSprite::create(m_guide)).on(this, -1).at(Middle, Box.height / 2 + 110_px);
    if (rotateNow)
        return m_dial->startCritPointRotation();
    // The lambda holds this very dial, as m_dial may be null or another one when the spring ends.
    put(m_dial).scale(0.4f).run(sequence(spring(), call([dial = m_dial] { dial->startCritPointRotation(); })));
}

void SeaCannonItemSprite::hiddenCannonCritSprite()
{
    if (m_dial)
        m_dial->stopCritPointRotation();
    fadeAway(std::exchange(m_dial, nullptr));
}

void SeaCannonItemSprite::showCannonActivateStataus()
{
    // Keeps repeated refreshes from starting the idle animation over.
    if (m_light)
        return;
    animate("idle", true);
    m_light = rig("GameEffect/SeaMonster_Cannon_Light/SeaMonster_Cannon_Light").on(this, 3).centred();
}

void SeaCannonItemSprite::hiddenCannonActivateStataus() { fadeAway(std::exchange(m_light, nullptr)); }
