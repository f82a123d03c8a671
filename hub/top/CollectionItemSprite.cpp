/*
 * Shows the running collection as a bar with a count, a countdown and the next reward, and plays
 * the arrival of newly won items. startCollectionAction flies them into the bar, count then moves
 * the bar, and countDone tells the delegate either that all is done or that a reward is due. After
 * the reward, showNewBonusIconSprite moves the record to its next step and counts again.
 * m_collecting marks a run in progress, and m_awaitsClaim marks a full bar whose reward has not
 * been taken; together they keep a second run from starting.
 */
#include "hub/top/CollectionItemSprite.h"

#include "data/SaveNow.h"
#include "data/events/CollectionData.h"
#include "kit/Ink.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"
#include "stage/nodes/ColorLayer.h"

using namespace quorvane;
using namespace stage;

static constexpr float RewardScale = 0.43f;
static constexpr float FramesForAFullBar = 80;
static constexpr int Followers = 7;
// While things fly in they pass over the other icons.
static constexpr int RaisedZ = 10;
// Seconds: the lead shows itself, then flies. A multiplier adds its own time to the show.
static constexpr double Show = 1.15, Flight = 0.6, Landing = 0.05, Multiplying = 0.7;

bool CollectionItemSprite::init(Callback pressed, CollectionFrom from)
{
    Size size = from == CollectionFrom::Narrow ? Size { 454, 52 } : Size { 736, 136 };
    ShrinkingItem::init(authored(size), std::move(pressed));
    m_from = from;
    shrinks(this, 0.96f);
    picture("MainCollection/mainBarBG.png").on(this).centred();
    m_bar = put(QVProgressSprite::create("MainCollection/mainProgress.png", authored(Rect { 24, 0, 592, 43 }), true,
                    QVProgressType::FromLeft))
                .cascadingOpacity()
                .on(this)
                .within(0.5f, 0.59f)
                .anchor(0.5f, 0.5f);
    float height = getContentSize().height;
    m_emblem = picture(collectionData()->getSignFileName()).on(this, 2).at(59_px, height - 56_px);
    if (!m_bar || !m_emblem)
        return false;
    showClockSprite();
    m_count = digits("", "CommonResources/collectionNum/", -1).scale(0.72f).on(this, 2).within(0.5f, 0.592f);
    m_time = countdown({ .digits = "MainCollection/timeB/",
                           .gap = -1,
                           .left = [] { return secondsUntil(collectionData()->getCollectionCoolTime()); },
                           .ended = [this] { reportCompleted(); } })
                 .scale(1.1f)
                 .on(this)
                 .at(390_px, height - 112_px);
    // Relies on the order of the enum: a status after Running has no more time to count down.
    if (collectionData()->getCollectionStatus() > CollectionStatus::Running)
        m_time->stop();
    showBonusIconSprite();
    // Shown and goal begin equal, so the bar stands still until count raises the goal.
    m_items.shown = m_items.goal = float(collectionData()->getDisplayNum());
    showCount();
    return true;
}

void CollectionItemSprite::showClockSprite()
{
    rig(GameAnimationType::Clock).scale(0.9f).on(this).at(276_px, getContentSize().height - 109_px);
}

// Writes the record's number, whereas showCount writes the one that is moving on screen. The bar
// is left as it is.
void CollectionItemSprite::updateCollectionLabel()
{
    m_count->setString(format("%dX%d", collectionData()->getDisplayNum(), collectionData()->getTargetNum()));
}

void CollectionItemSprite::showBonusIconSprite()
{
    // A reward that was made before is only shown again, so its label isn't added twice.
    if (m_reward)
        return m_reward->setVisible(true);
    showReward(rewardPlace(), RewardScale);
    if (m_reward)
        m_reward->showMultipleLabel();
}

// The shadow is a child of this item, so the middle of the window has to be turned into the item's
// own coordinates. At -1 it lies behind the bar.
void CollectionItemSprite::showShadowLayer()
{
    m_shadow = put(ColorLayer::create(deepWater()))
                   .on(this, -1)
                   .at(ownPoint(windowCentre()))
                   .anchor(0.5f, 0.5f)
                   .run(fadeTo(0.3, 170));
}

void CollectionItemSprite::hiddenShadowLayer()
{
    // The pointer is cleared at once while the node itself fades and then removes itself, so
    // nothing here holds on to a node that is going away.
    put(std::exchange(m_shadow, nullptr)).run(sequence(fadeOut(Flight), removeSelf()));
}

Point CollectionItemSprite::rewardPlace() const
{
    return { getContentSize().width - 52_px, getContentSize().height - 54_px };
}

void CollectionItemSprite::showReward(Point place, float scale)
{
    m_reward = put(CollectionBonusSprite::create(collectionData()->getBonusType(), collectionData()->getBonusNum()))
                   .scale(scale)
                   .on(this, 2)
                   .at(place);
    if (m_reward)
        m_reward->setBonusMultipleNum(collectionData()->getBonusMultipleNum());
}

void CollectionItemSprite::showCount()
{
    int target = collectionData()->getTargetNum();
    // The bar takes a fraction, 0.5 for 15 of 30. The label cuts the moving value down to a whole
    // number, so 7.9 still reads 7.
    m_bar->setProgressPercentage(m_items.shown / float(target));
    m_count->setString(format("%dX%d", int(m_items.shown), target));
}

void CollectionItemSprite::resetLastProgressData()
{
    run(sequence(wait(0.5), call([this] { showBarProgressPercentage(0); })));
}

// Six fifths of the items, rounded up and at least 1: 5 gives 34 / 5 = 6, 3 gives 22 / 5 = 4, and
// 0 gives 1.
int CollectionItemSprite::displaySpeed(int items) { return std::max(1, (6 * items + 4) / 5); }

bool CollectionItemSprite::checkStartCollectionAction() const
{
    // A reward already offered in this item blocks a new start; one left over from an earlier
    // session counts as a reason to start.
    return !m_awaitsClaim && (collectionData()->getTargetAddNum() > 0 || isClaimPending());
}

// The game may have been ended before the reward of a full step was taken.
bool CollectionItemSprite::isClaimPending() const
{
    return collectionData()->getDisplayNum() >= collectionData()->getTargetNum();
}

void CollectionItemSprite::startCollectionAction()
{
    // A call during a run is ignored; countDone clears the flag again.
    if (std::exchange(m_collecting, true))
        return;
    // With the bar already full nothing flies, and the reward is offered straight away.
    if (isClaimPending())
        return countDone();
    setZ(RaisedZ);
    bool isOctopus = collectionData()->getCurCollectionID() == Octopus;
    const char* image = isOctopus ? "MainCollection/big_Octopus.png" : "MainCollection/big_Starfish.png";
    Point start { getContentSize().width / 2, -350_px };
    double extra = collectionData()->getCollectionMultipleNum() > 1 ? Multiplying : 0;
    flyLead(image, start, extra);
    flyFollowers(image, start, extra);
    // Put back only now, because flyLead reads the multiple for its caption and extra was worked
    // out from it.
    collectionData()->setCollectionMultipleNum(1);
    playSound(SoundEffect::CollectionBonus);

    showShadowLayer();
    // The shadow begins to fade as the lead takes off, and both take the length of Flight.
    run(sequence(wait(Show + extra), call([this] { hiddenShadowLayer(); })));
    // The count begins when the lead has landed: after 1.15 + 0.6 + 0.05 = 1.8 seconds, or 2.5
    // with a multiplier.
    run(sequence(wait(Show + extra + Flight + Landing), call([this] {
        collectionData()->checkSingleCollectionDone();
        count();
    })));
}

// The emblem's position is in this item's coordinates, so the flying picture must be a direct
// child of the item. It removes itself at the end.
Step CollectionItemSprite::intoTheBar() const
{
    return sequence(together(scaleTo(Flight, 0.47f), moveTo(Flight, m_emblem->getPosition()).eased(sineIn)),
        sound(SoundEffect::CollectionNumber), wait(Landing), removeSelf());
}

void CollectionItemSprite::flyLead(const char* image, Point start, double extra)
{
    constexpr double PopUp = 0.35;
    auto lead = picture(image).scale(0.2f).on(this, 20).at(start);
    if (!lead)
        return;
    // The swell lasts 0.15 + 0.1 + 0.1 seconds, which is PopUp; taking that from the wait lets the
    // flight begin exactly at Show + extra.
    lead.run(sequence(swell({ { 0.15, 1.2f }, { 0.1, 0.97f }, { 0.1, 1 } }), wait(Show + extra - PopUp), intoTheBar()));
    rig(GameAnimationType::CollectionBonusLight, "active", false)
        .on(lead, -1)
        .centred()
        .run(sequence(wait(Show + extra), scaleTo(Flight, 0.4f).eased(sineIn)));

    // The number won already includes the multiple. With 30 won at a multiple of 3, the caption
    // starts as A10 and becomes A30. The lower bound of 1 keeps the division from meeting a zero.
    int won = collectionData()->getTargetAddNum(), multiple = std::max(collectionData()->getCollectionMultipleNum(), 1);
    auto amount = digits(format("A%d", won / multiple), "CommonResources/collectionNum/", -1).cascadingOpacity();
    amount.on(lead)
        .at(0.85f * lead->getContentSize().width, amount->getContentSize().height / 2)
        .run(sequence(wait(Show + extra), fadeOut(0.15)));
    if (multiple > 1) {
        digits(format("%dX", multiple), "MainCollection/multipleNum/", -6)
            .scale(0.7f)
            .on(lead)
            .within(0.85f, 0.85f)
            .run(sequence(wait(PopUp), CollectionBonusSprite::multiply(amount, format("A%d", won))));
    }
}

// The last one flies first.
void CollectionItemSprite::flyFollowers(const char* image, Point start, double extra)
{
    for (int i = 1; i <= Followers; ++i) {
        Point aside { i == 1 ? 0.0f : i % 2 ? 15.0f : -15.0f, 0 };
        // The waits run from 1.0 second for the first down to 0.4 for the seventh, plus extra, so
        // all of them leave before the lead does at 1.15.
        picture(image)
            .scale(0.6f)
            .hidden()
            .on(this, 20 - i)
            .at(start + aside)
            .run(sequence(wait(extra + 1.1 - 0.1 * i), show(), intoTheBar()));
    }
}

void CollectionItemSprite::count()
{
    // Raises the goal rather than setting it. The step is an eightieth of the target, so with a
    // target of 40 the shown value moves by 0.5 at a time.
    m_items.goal += float(collectionData()->getSingleCollectionNum());
    m_items.start(
        this, float(collectionData()->getTargetNum()) / FramesForAFullBar, [this] { showCount(); },
        [this] { countDone(); });
}

void CollectionItemSprite::countDone()
{
    auto* record = collectionData();
    m_collecting = false;
    // Judged by the shown value, cut to a whole number as in the label. While a reward is due the
    // item stays raised, and showNewBonusIconSprite carries on from there.
    m_awaitsClaim = int(m_items.shown) >= record->getTargetNum();
    if (!m_awaitsClaim)
        setZ(0);
    if (!m_delegate)
        return;
    if (!m_awaitsClaim)
        return m_delegate->collectionItemDelegate_updateDone();
    m_delegate->collectionItemDelegate_showBonusLayer(
        record->getBonusType(), record->getBonusNum(), worldPoint(rewardPlace()), record->getBonusMultipleNum());
}

void CollectionItemSprite::showNewBonusIconSprite()
{
    auto* record = collectionData();
    m_awaitsClaim = false;
    // finishStep moves the record on, so the target, reward and multiple read below belong to the
    // new step. When it returns false there is none, and the collection is reported as completed.
    bool goesOn = record->finishStep();
    markChanged();
    hiddenBonusIconSprite();
    if (!goesOn)
        return reportCompleted();

    // This run does not pass through startCollectionAction, so the flag is set here to turn away a
    // start until countDone.
    m_collecting = true;
    m_items.shown = m_items.goal = 0;
    m_count->setString(format("0X%d", record->getTargetNum()));
    // The old fill fades away before showCount draws the bar at zero. The label can't wait for
    // that, so it is written directly above.
    m_bar->run(sequence(fadeOut(0.2), stage::setOpacity(255), call([this] { showCount(); })));

    Point start = ownPoint(windowCentre());
    // Asked before showReward, which puts the record's multiple on the new reward.
    int multiple = record->checkBonusMultipleNum();
    showReward(start, 0.8f);
    // Without a picture there is no landing to start the count, so it starts here and the run
    // still reaches countDone.
    if (!m_reward)
        return count();
    m_reward->showMultipleLabelAction(0.4f);
    auto appear = [=, this] {
        flash(GameAnimationType::CollectionBonusLight, "active_New", 0.67)
            .scale(1.1f)
            .on(this, 1)
            .at(start - Point { 0, 10 });
    };
    auto land = [this] {
        flash(GameAnimationType::GoldChange, "active", 0.8).on(this, 3).at(rewardPlace());
        count();
    };
    // The reward grows in the middle of the window, waits longer if there is a multiple to show,
    // and jumps to its place at the bar. The count starts only on landing, after 1.25 seconds or
    // 1.65 with a multiple.
    m_reward->run(sequence(scaleTo(0.15, 1.69f), call(appear),
        swell({ { 0.1, 0.95f }, { 0.1, 1.1f }, { 0.1, 1 } }, 1.3f), wait(multiple > 1 ? 0.6 : 0.2),
        together(jumpTo(0.6, rewardPlace(), 150, 1), scaleTo(0.6, RewardScale)), call(land)));
}

// Reached both from the end of the countdown and from the last step, so the item is lowered here
// as well.
void CollectionItemSprite::reportCompleted()
{
    setZ(0);
    if (m_delegate)
        m_delegate->collectionItemDelegate_ColelctionCompleted();
}

// Halts the countdown and the moving count, the two things that keep calling back into this item.
void CollectionItemSprite::stopAllUpdate()
{
    m_time->stop();
    m_items.stop(this);
}
