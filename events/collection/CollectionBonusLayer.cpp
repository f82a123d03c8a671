/*
 * Shows a step's reward and pays it when the popup is dismissed. init() fixes the prize with its
 * multiplier included; the sprite only displays the same product. showStarted() then runs the
 * jump, the multiplication and the prompt before it calls finishShow(). A touch leads to
 * dismiss(), whose flight and timed sequence run side by side, so pay() comes as the reward
 * arrives and the popup ends after the sparks.
 */
#include "events/collection/CollectionBonusLayer.h"

#include "events/collection/CollectionRules.h"
#include "kit/Motions.h"
#include "kit/Words.h"
#include "kit/rewards/RewardStage.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// Seconds.
static constexpr double Jump = 0.5, Settled = 0.75, Multiplying = 0.4, BeforePrompt = 0.7, Prompting = 0.4;
static constexpr double BeforeFlight = 0.2, Flight = 0.5, AfterFlight = 0.7;
// Of the reward.
static constexpr float ScaleOnBar = 0.43f, ScaleOnStage = 1.35f, ScaleAtCounters = 0.6f, JumpHeight = 150;

bool CollectionBonusLayer::init(CollectionBonusType type, int amount, Point from, int multiple)
{
    Popup::init({ .shadow = 0.8f, .animation = QVAlertAnimation::Fade, .showsLate = true });
    m_prize = stepPrize(type, amount, multiple);
    m_reward = put(CollectionBonusSprite::create(type, amount)).scale(ScaleOnBar).on(this, 2).at(from);
    if (!m_reward)
        return false;
    m_reward->setBonusMultipleNum(multiple);
    m_reward->showMultipleLabel();
    // The stage appears only when the reward has jumped to its place.
    rewardStage("LuckyCard_Rewards").opacity(0).on(panel()).at(windowCentre()).run(sequence(wait(Jump), fadeIn(0.2)));
    m_prompt = tapPrompt().on(panel()).at(windowCentre() - Point { 0, belowRewardStage() });
    return true;
}

void CollectionBonusLayer::showStarted()
{
    m_reward->run(
        sequence(together(jumpTo(Jump, windowCentre(), JumpHeight, 1).eased(sineIn), scaleTo(Jump, ScaleOnStage)),
            scaleTo(0.1, 1.15f * ScaleOnStage, 0.9f * ScaleOnStage), scaleTo(0.15, ScaleOnStage)));
    m_reward->showLightAnimation();
    // The delay of 0.75 seconds equals the jump and the two scalings after it, 0.5 + 0.1 + 0.15,
    // so the multiplier moves once the reward rests.
    m_reward->startMultipleClaimAction(Settled);
    playSound(SoundEffect::CollectionBonus);
    // Makes room for the multiplier's jump: with a multiplier of 2 the prompt comes after 1.1
    // seconds and finishShow() after 1.9, otherwise after 0.7 and 1.1.
    double extra = m_reward->getBonusMultipleNum() > 1 ? Multiplying : 0;
    run(sequence(wait(extra + BeforePrompt), call([this] { m_prompt->bounceIn(); }), wait(extra + Prompting),
        call([this] { finishShow(); })));
}

bool CollectionBonusLayer::onTouchBegan(Touch*)
{
    dismiss();
    return true;
}

void CollectionBonusLayer::dismiss(QVAlertAnimation)
{
    // A second flight would bring a second payment, so none starts while the popup is moving.
    if (isMoving())
        return;
    setIsDismissing(true);
    Point counters { 450_px, windowSize().height - notched(60_px, 120_px) };
    m_reward->run(sequence(wait(BeforeFlight), call([this] { m_reward->hiddenLightAnimation(); }),
        together(moveTo(Flight, counters).eased(backIn), scaleTo(Flight, ScaleAtCounters)), hide()));
    getShadowLayer()->run(fadeOut(0.2));
    panel()->run(fadeOut(0.2));
    // The payment falls at 0.2 + 0.5 = 0.7 seconds, when the flight above ends, and the popup is
    // done at 1.4.
    run(sequence(wait(BeforeFlight + Flight), call([=, this] { pay(counters); }), wait(AfterFlight),
        call([this] { didDismissActionDone(); })));
}

void CollectionBonusLayer::pay(Point place)
{
    // Credited before it is announced, so that listeners find the new sums.
    m_prize.pay().announce();
    flash(GameAnimationType::GoldChange, "active", 0.8).scale(1.5f).on(this, 2).at(place);
    // Only sparks are left of it: it is in no other popup's way.
    setTag(NoTag);
    report(Paid);
}
