/*
 * Keeps the clock and the hammer count of a try and tells the delegate when either one ends it. A
 * tick each second adds to the deal's play time and shows what is left, with a red warning near
 * the end. A collected card sends a hammer to the counter, and the count goes up as it lands, not
 * as it starts. The deal's status settles which end counts: once it is Won, the clock can no
 * longer fail the try.
 */
#include "minigames/rescue/SaveFishTopLayer.h"

#include "data/GameConfig.h"
#include "framework/core/QVRandomHelper.h"
#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr int FlyingZ = 1, BurstZ = 2, WarningZ = 3;
static constexpr float Margin = 15;
static constexpr char Tick[] = "tick";
static constexpr int WarningSeconds = 10;
// A share of the speed at which cards fly; seconds.
static constexpr float HammerSpeed = 0.4f, ShortestFlight = 0.15f;

bool SaveFishTopLayer::init(GameData* deal)
{
    if (!deal || !Layer::init())
        return false;
    m_deal = deal;
    float width = windowSize().width;
    put(this).size({ width, Height }).anchor(0.5f, 0.5f).cascadingOpacity();
    m_clock = put(SaveFishTimeNode::create()).on(this).at(Margin, Height / 2 - 1).anchor(0, 0.5f);
    m_counter = put(SaveFishProgressNode::create()).on(this).at(width - Margin, Height / 2 - 3).anchor(1, 0.5f);
    m_flying = put(Node::create()).on(this, FlyingZ);
    return true;
}

void SaveFishTopLayer::resetAllSaveData()
{
    m_deal->resetAllSaveData();
    // Hammers hang under a node of their own so that they can all go at once, and their pending
    // landings with them; those would count in the new try.
    m_flying->removeAllChildren();
    m_clock->updateTime(GameData::RescueSeconds);
    m_counter->updateHummerData(0);
    hiddenWarningShadowSprite();
}

// --- The clock

void SaveFishTopLayer::startUpdateTime()
{
    // Every move may call this, so a tick that is already running is left alone.
    if (isScheduled(Tick) || !isPlaying())
        return;
    // Scheduled before the direct call, because updateTime() may end the try and must find the
    // tick there to stop it.
    schedule(Tick, 1, [this](float) { updateTime(); });
    updateTime();
}

void SaveFishTopLayer::stopUpdateTime() { unschedule(Tick); }

void SaveFishTopLayer::updateTime()
{
    m_deal->addSavePlayTime();
    int remaining = GameData::RescueSeconds - m_deal->getSavePlayTime();
    m_clock->updateTime(remaining);
    // With 11 seconds left nothing more happens, from 10 down to 1 the warning shows, and at 0 the
    // try ends below.
    if (remaining > WarningSeconds)
        return;
    if (remaining > 0)
        return showWarningShadowSprite();
    stopUpdateTime();
    if (!isPlaying() || m_didShowAutoWin)
        return;
    hiddenWarningShadowSprite();
    // Set before the delegate hears of it, so that late moves and cards already find the try given
    // up.
    m_deal->setGameStatus(GameStatus::GivenUp);
    if (m_delegate)
        m_delegate->saveFishTopDelegate_TimeUp();
}

void SaveFishTopLayer::showWarningShadowSprite()
{
    // Asked for on each of the last seconds, but one warning is enough.
    if (m_warning)
        return;
    // The strip is much smaller than the window, so the window's middle is converted into the
    // strip's own coordinates.
    m_warning = stretched("SaveFishLayer/redShadow.png", authored(Rect { { 0, 76 }, { 768, 48 } }))
                    .size(windowSize())
                    .opacity(0)
                    .on(this, WarningZ)
                    .at(ownPoint(windowCentre()))
                    .anchor(0.5f, 0.5f)
                    .run(forever(sequence(sound(SoundEffect::Warning), fadeIn(0.5), fadeTo(0.5, 90))));
}

void SaveFishTopLayer::hiddenWarningShadowSprite() { removeChild(std::exchange(m_warning, nullptr)); }

// --- The hammers

void SaveFishTopLayer::showCollectionFly(Point from, float delay)
{
    if (m_deal->getGameStatus() == GameStatus::GivenUp)
        return;
    // The number counts landed hammers, so one short of the full number means that this is the
    // last. The try is won at its take-off, and the clock can't run out during the flight.
    if (m_deal->getSaveHummerNum() >= GameData::RescueHammers - 1) {
        stopUpdateTime();
        hiddenWarningShadowSprite();
        m_deal->setGameStatus(GameStatus::Won);
    }
    Point start = ownPoint(from), target = ownPoint(getHummerPos());
    // At a move speed of 1000, 400 units take 1 second, and 40 units take 0.15 instead of 0.1.
    float time = std::max(start.distanceTo(target) / (gameConfig()->getMoveSpeed() * HammerSpeed), ShortestFlight);
    // It counts without its picture too.
    auto hammer = put(Node::create()).cascadingOpacity().scale(0.4f).hidden().on(m_flying).at(start.x, start.y - 18);
    picture("SaveFishLayer/cardHummer.png").on(hammer);
    // The hammer reaches full size after 40% of its flight, and it counts before it fades.
    hammer.run(
        sequence(wait(delay), show(), together(scaleTo(0.4f * time, 1), jumpTo(time, target, -200, 1).eased(sineIn)),
            call([=, this] { hammerLanded(target); }), fadeOut(0.04), removeSelf()));
}

void SaveFishTopLayer::hammerLanded(Point place)
{
    if (auto burst = flash(GameAnimationType::GoldChange, "active", 1).on(this, BurstZ).at(place))
        burst->setRotation(float(QVRandomHelper::randomInt(360)));
    // Counted even when no burst could be made.
    m_deal->addSaveHummerNum();
    m_counter->updateHummerData(m_deal->getSaveHummerNum());
    if (m_deal->getSaveHummerNum() >= GameData::RescueHammers && m_delegate)
        m_delegate->saveFishTopDelegate_GameSuccess();
}
