/*
 * Draws the monster's life as a single bar of up to 100 points, the count of bars left, and a
 * countdown to the end of the event. After a hit, startUpdateLifeBar runs the shown number down to
 * the life in the battle record, and each step redraws through showLifeBarProgress. When the count
 * ends, the gold gathered on the way goes to the delegate. The record must hold the new life and
 * the shot's damage before the count starts.
 */
#include "events/seamonster/SeaMonsterLifeBarSprite.h"

#include "kit/Countdown.h"
#include "media/GameAnimationType.h"
#include "stage/base/Text.h"

#include <cmath>

using namespace quorvane;
using namespace stage;

static constexpr Size Box { 425, 73 };
static constexpr int LifeABar = 100;
static constexpr float CountingFrames = 70;
static constexpr char Digits[] = "SeaMonsterLayer/Time/";

static Point barSpot() { return { 340_px, Box.height / 2 + 8.5_px }; }

void SeaMonsterLifeBarSprite::init(SeaMonsterData* battle)
{
    m_battle = battle;
    put(this).size(Box).anchor(0.5f, 0.5f).cascadingOpacity();
    picture("SeaMonsterLayer/barBG.png").on(this).anchor(0, 1).at(0, Box.height / 2 + 69_px);
    m_barsLeft
        = digits("", "SeaMonsterLayer/barNum/", -1).on(this, 1).anchor(0, 0.5f).at(595_px, Box.height / 2 + 7_px);
    m_fill = digits("", Digits, -2).on(this, 2).at(barSpot());
    // Starts at the record's life, so the first hit counts down from there and not from zero.
    m_life.shown = float(battle->getLifeNum());
    showLifeBarProgress(battle->getLifeNum());
    showTimeLabel();
}

void SeaMonsterLifeBarSprite::showTimeLabel()
{
    rig(GameAnimationType::Clock).scale(0.7f).on(this, 1).at(240_px, 14_px);
    countdown({ .digits = Digits,
                  .gap = -2,
                  .signs = { .gap = 'K' },
                  .left = [this] { return secondsUntil(m_battle->getCollectionCoolTime()); },
                  .ended = [this] { m_battle->close(); } })
        .scale(0.84f)
        .on(this, 2)
        .at(358_px, 15_px);
}

void SeaMonsterLifeBarSprite::showLifeBarProgress(int life)
{
    // Colour 0 stands for no bar at all, which is what a dead monster gets.
    int colour = life > 0 ? SeaMonsterData::getLifeBarID(life) : 0;
    // The bar is rebuilt only when its colour changes. Clearing m_bar here leaves it null at zero
    // life, which the check below relies on.
    if (std::exchange(m_colour, colour) != colour) {
        removeChild(std::exchange(m_bar, nullptr));
        if (colour) {
            m_bar = QVProgressSprite::create(format("SeaMonsterLayer/bar%d.png", colour),
                authored(Rect { { 13, 0 }, { 466, 43 } }), false, QVProgressType::FromLeft);
            put(m_bar).cascadingOpacity().on(this, 1).anchor(0.5f, 0.5f).at(barSpot());
        }
    }
    // Shifted by one so that a full bar reads 100 and not 0: life 250 gives 50, 200 gives 100, 101
    // gives 1.
    int fill = (life - 1) % LifeABar + 1;
    if (m_bar)
        m_bar->setProgressPercentage(float(fill) / LifeABar);
    m_fill->setString(life > 0 ? std::to_string(fill) : "");
    m_barsLeft->setString(format("X%d", SeaMonsterData::getLifeBarNum(life)));
}

void SeaMonsterLifeBarSprite::startUpdateLifeBar(int gold)
{
    // Added up, not replaced, so a shot that lands during a running count keeps the earlier gold.
    m_gold += gold;
    m_life.goal = float(m_battle->getLifeNum());
    // The damage sets the pace: 600 gives ceil(600 / 70) = 9, and 50 gives 1.
    m_life.start(
        this, std::ceil(float(m_battle->getTempLifeNum()) / CountingFrames),
        [this] { showLifeBarProgress(int(m_life.shown)); }, [this] { countedDown(); });
}

void SeaMonsterLifeBarSprite::countedDown()
{
    m_battle->setTempLifeNum(0);
    // Emptied before the delegate is told, so the same gold is not reported twice. A shot that
    // emptied no bar reports nothing.
    if (int gold = std::exchange(m_gold, 0); gold > 0 && m_delegate)
        m_delegate->seaMonsterLifeBarDelegate_BonusAction(gold);
}
