/*
 * Runs one row of the pass: a gold card claimed through a video and, except in the last row, a
 * free card beside a step of the track. Card states are worked out from the item data each time,
 * apart from Loading, which the video offer sets directly. A claim changes the data first, then
 * lets the icons rise, and announces the prize when they have landed or when the row leaves the
 * screen. Until then m_flying holds the prize and keeps the cards from being touched.
 */
#include "events/oceanpass/OceanPassCellNode.h"

#include "events/oceanpass/OceanPassRules.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/base/Text.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

using State = OceanPassCard::State;

static constexpr float FramesForAFill = 50, Unfolding = 0.67f;
// Authored pixels: the height of a row, and its cards from its middle line and below its top.
static constexpr float RowHeight = 230, LastRowHeight = 310, CardAside = 204, CardY = 106, LastCardY = 160;

static float stepBelowTop() { return 110_px; }
static State stateOf(bool claimed, bool claimable)
{
    // A claimed prize counts as claimed even if the rules would still call it claimable.
    return claimed ? State::Claimed : claimable ? State::Claimable : State::Locked;
}

bool OceanPassCellNode::init(OceanPassItemData* item)
{
    if (!item)
        return false;
    m_item = item;
    bool isLast = getIsLastBonusCard();
    // The size comes first, because the children are placed by the content size.
    put(this)
        .size({ windowSize().width, authored(isLast ? LastRowHeight : RowHeight) })
        .anchor(0.5f, 0.5f)
        .cascadingOpacity();
    auto [width, height] = getContentSize();
    // The line separates a row from the one above it, so row 1 has none.
    if (getOceanPassItemID() > 1)
        picture("OceanPassLayer/line.png").on(this, -3).within(0.5f, 1);

    using enum OceanPassCard::Kind;
    // m_video is not set yet, but the callback reads it only at a press, after offerVideo() has
    // run.
    m_goldCard = put(OceanPassCard::create(isLast ? Last : Gold, goldCardPrize(item), [this] { m_video->play(); }))
                     .on(this)
                     .at(isLast ? Point { width / 2, height - authored(LastCardY) }
                                : Point { width / 2 - authored(CardAside), height - authored(CardY) });
    // The last row skips the step, so m_track and m_freeCard stay null there and shared methods
    // have to test for them.
    if (!m_goldCard || (!isLast && !addStep()))
        return false;
    // The state from the data goes first, since the offer's callbacks may replace it with Loading.
    showVideoSprite(false);
    offerVideo();
    return true;
}

bool OceanPassCellNode::addStep()
{
    auto [width, height] = getContentSize();
    Point step { width / 2, height - stepBelowTop() };
    // The track leads here from the step above.
    Point track = step + Point { 0, height / 2 };
    // Centred half a row above the step, which is midway to the previous step when that row is
    // equally high.
    picture("OceanPassLayer/verticalProgressBG.png").on(this).at(track);
    m_track = put(QVProgressSprite::create("OceanPassLayer/verticalProgress.png", authored(Rect { 0, 9, 39, 145 }),
                      false, QVProgressType::FromTop))
                  .on(this)
                  .at(track);
    digits(format("%d", getOceanPassItemID()), "OceanPassLayer/levelNum/", -1).on(this, 3).at(step + Point { 0, 3_px });
    m_freeCard
        = put(OceanPassCard::create(OceanPassCard::Kind::Free, freePrize(m_item), [this] { showClaimBonusAction(); }))
              .on(this)
              .at(width / 2 + authored(CardAside), height - authored(CardY));
    if (!m_track || !m_freeCard)
        return false;
    // A step already reached starts full with its goal at 1, so startUpdateCollectionNum() has
    // nothing to do for it.
    m_fill.shown = m_fill.goal = getDidCompletedTarget() ? 1 : 0;
    m_track->setProgressPercentage(m_fill.shown);
    showLevelSprite();
    showClaimSprite(false);
    return true;
}

// --- Its state

void OceanPassCellNode::showLevelSprite()
{
    removeChild(m_badge);
    m_badge = picture(getDidCompletedTarget() ? "OceanPassLayer/levelBG.png" : "OceanPassLayer/levelGrayBG.png")
                  .on(this, 1)
                  .at(getContentSize().width / 2, getContentSize().height - stepBelowTop());
}

void OceanPassCellNode::showClaimSprite(bool animated)
{
    // Needs the free card, so it must not be called for the last row.
    m_freeCard->show(stateOf(m_item->getDidClaimBonus(), canClaimFreePrize(m_item)), animated);
}

void OceanPassCellNode::showVideoSprite(bool animated)
{
    m_goldCard->show(stateOf(m_item->getDidClaimGoldCardBonus(), canClaimGoldCard(m_item)), animated);
}

void OceanPassCellNode::startUpdateCollectionNum()
{
    // A goal of 1 means that the track is full or already filling, so a second call does not start
    // it again.
    if (!m_track || m_fill.goal == 1)
        return;
    m_fill.goal = 1;
    m_fill.start(
        this, 1 / FramesForAFill, [this] { m_track->setProgressPercentage(m_fill.shown); },
        [this] {
            // The badge and both cards change only when the track has filled up to this step.
            showLevelSprite();
            showVideoSprite(true);
            showClaimSprite(true);
        });
}

void OceanPassCellNode::setTouchEnable(bool on)
{
    // Keeps what the caller asked for, while the cards also obey m_flying. Calling this again with
    // the kept value after a flight restores the caller's wish.
    m_touchEnable = on;
    for (auto* card : { m_goldCard, m_freeCard }) {
        if (card)
            card->setTouchEnable(on && !m_flying);
    }
}

float OceanPassCellNode::showCardLineAnimation(bool animated)
{
    // The line is drawn once, and only below a row that is not yet completed. The 0 tells the
    // caller that no animation was started.
    if (getIsLastBonusCard() || getDidCompletedTarget() || m_line)
        return 0;
    m_line = rig(GameAnimationType::OceanPass_Line, animated ? "Unfold" : "idle_Line", false).on(this, -1).centred();
    m_glow = rig(GameAnimationType::OceanPass_Line).on(this, -2).centred();
    if (animated && m_line) {
        // Follows the unfolding, while the glow fades in over the same 0.67 s.
        m_line->queueAnimation("idle_Line", false);
        put(m_glow).opacity(0).run(fadeIn(Unfolding));
    }
    return Unfolding;
}

float OceanPassCellNode::hiddenCardLineAnimation()
{
    // Both pointers are cleared at once, so a new line can be put up while the old one still folds
    // back.
    GameAnimationHelper::playSpineAnimation(std::exchange(m_line, nullptr), "Back", true, false, Unfolding);
    put(std::exchange(m_glow, nullptr)).run(sequence(fadeOut(Unfolding), removeSelf()));
    return Unfolding;
}

// --- Its rewards

void OceanPassCellNode::offerVideo()
{
    auto showLoading = [this] { m_goldCard->show(State::Loading); };
    // A finished video locks the popup, then the reward is paid, and the lock is lifted when the
    // prize has landed. A video closed early pays nothing, restores the card from the data and
    // unlocks.
    m_video = VideoOffer::on(this,
        { .event = "Video_OceanPass",
            .started = showLoading,
            .unavailable = showLoading,
            .completed = [this] { lockPopup(true); },
            .reward = [this] { showVideoClaimBonusAction(); },
            .closedEarly =
                [this] {
                    showVideoSprite(false);
                    lockPopup(false);
                },
            .cached = [this] { videoCached(); } });
}

void OceanPassCellNode::videoCached()
{
    // A row short of its target is left as it is. For a completed one, the state from the data
    // takes the place of Loading.
    if (!getDidCompletedTarget())
        return;
    showVideoSprite(false);
    lockPopup(false);
}

void OceanPassCellNode::showClaimBonusAction()
{
    // The claim is made while the arguments are evaluated, so showClaimSprite() afterwards reads
    // the new state.
    celebrate(m_freeCard, claimFreePrize(m_item));
    showClaimSprite(true);
}

void OceanPassCellNode::showVideoClaimBonusAction()
{
    // Releases the lock taken when the video was completed, but only once the prize has landed.
    celebrate(m_goldCard, claimGoldCard(m_item), [this] { lockPopup(false); });
    showVideoSprite(true);
}

void OceanPassCellNode::celebrate(OceanPassCard* card, Prize paid, Callback then)
{
    // Added and not replaced, so a second claim during a flight loses nothing. The first landing
    // then announces the sum, and the second finds m_flying empty.
    m_flying = m_flying + paid;
    setTouchEnable(m_touchEnable);
    // Without a delegate no icons rise, but the prize is still announced on time.
    if (m_delegate)
        card->flyPrize(m_delegate->getOceanPassCellNodeDelegate_SuperParent());
    playSound(SoundEffect::MoreGold);
    auto land = [this] {
        std::exchange(m_flying, {}).announce();
        setTouchEnable(m_touchEnable);
    };
    // Lands after 0.55 + 0.65 = 1.2 s, the full length of the icons' flight.
    run(sequence(wait(OceanPassCard::Rising + OceanPassCard::Fading), call(land), call(then)));
}

// The popup may close while a reward rises.
void OceanPassCellNode::left()
{
    Node::left();
    // The exchange empties m_flying, so a prize is announced either here or on landing, not twice.
    std::exchange(m_flying, {}).announce();
}

void OceanPassCellNode::lockPopup(bool locked)
{
    if (m_delegate && locked)
        m_delegate->oceanPassCellNodeDelegate_LayerIsLock();
    else if (m_delegate)
        m_delegate->oceanPassCellNodeDelegate_LayerIsUnLock();
}
