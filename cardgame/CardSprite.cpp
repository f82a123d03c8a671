/*
 * Shows one card with its two sides, its glow and its mark, and flies it from place to place. The
 * flights go through fly, which refuses a second one while the first is running, keeps the status
 * on the card and reports the landing. Each answers its length in seconds, or 0 when refused, and
 * the table times its lock by that. The model may turn a card over before the sprite does:
 * m_showsFace remembers the side on view, and turn brings it into line.
 */
#include "cardgame/CardSprite.h"

#include "cardgame/CardFace.h"
#include "data/GameConfig.h"
#include "data/events/CollectionData.h"
#include "framework/widgets/Placing.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

static constexpr int MarkTag = 10;
static constexpr Color Shade { 92, 112, 160 };
// Seconds for each half of a turn, and how far a side turns away before the other one takes over.
static constexpr float HalfTurn = 0.06f, FastHalfTurn = 0.03f;
static constexpr float Away = 45;
static constexpr float FastFlight = 0.08f;
static constexpr float WandPause = 0.25f;

bool CardSprite::init(CardData* card)
{
    if (!card)
        return false;
    m_card = card;
    // The table that showed it last may have gone in the middle of a flight.
    card->setCardStatus(CardStatus::Idle);
    setAnchor({ 0.5f, 0.5f });
    setContentSize(gameConfig()->getCardSize());
    setCascadesOpacity(true);
    setCascadesColor(true);
    // Only the back is made now. The face waits until it is first needed.
    side(false);
    return true;
}

// --- Looks

// The picture of that side, or null when the theme has none.
Picture* CardSprite::side(bool face)
{
    // A reference to the member, so the picture made below is kept and each side is made only
    // once.
    auto& picture = face ? m_face : m_back;
    if (picture)
        return picture;
    picture = face ? createCardFace(m_card->getCardSuitType(), m_card->getCardNumTypes())
                   : Picture::create(CardData::getCardBackFileName());
    put(picture.get()).on(this, face ? 1 : 0).centred();
    // The mark is a child of the face and so turns and hides with it.
    if (face)
        addMark();
    return picture;
}

void CardSprite::checkShowIconSprite()
{
    m_showsFace = m_card->getIsFaceUp();
    for (bool face : { true, false }) {
        // The side to be shown is made if need be; the other one is touched only if it already
        // exists.
        auto* picture = face == m_showsFace ? side(face) : (face ? m_face : m_back).get();
        if (!picture)
            continue;
        // A turn may have been cut off halfway, so its actions are stopped and the picture is set
        // straight.
        picture->stopAllActions();
        picture->setTurn(0);
        picture->setVisible(face == m_showsFace);
    }
}

void CardSprite::checkRefreshView()
{
    // Both pictures are dropped so that side makes them afresh, with the mark if there is one.
    removeChild(m_face);
    removeChild(m_back);
    m_face = m_back = nullptr;
    checkShowIconSprite();
}

void CardSprite::showCardRollingAction(double delay) { turn(HalfTurn, delay); }

void CardSprite::turn(float half, double delay, bool mirrored)
{
    // Without a difference there is nothing to turn, so a flight can call this whether or not its
    // card has changed sides.
    if (m_showsFace == m_card->getIsFaceUp())
        return;
    // Changed now, though the turn may come after the delay: a second call in between does not
    // start it again.
    m_showsFace = !m_showsFace;
    float away = mirrored ? -Away : Away, round = mirrored ? -360 : 360;
    auto turned = [=](Picture* side, const Step& step) {
        if (!side)
            return;
        side->stopAllActions();
        side->run(sequence(wait(delay), step));
    };
    auto *from = side(!m_showsFace), *to = side(m_showsFace);
    if (to)
        to->setVisible(false);
    turned(from, sequence(turnBy(half, 0, away), hide()));
    // The old side turns from 0 to 45 degrees and hides, then the new one goes on from 315 to 360.
    // Mirrored, the same angles are negative.
    turned(to, sequence(wait(half), show(), turnBy(half, round - away, away)));
}

bool CardSprite::showSelectedSprite(int heldCards)
{
    if (!isIdle())
        return false;
    m_card->setCardStatus(CardStatus::Selected);
    // Takes away an old glow first, so that there is never more than one.
    hiddenSelectedSprite();
    if (heldCards > 0)
        m_glow = put(createCardGlow(heldCards)).on(this, -1);
    return true;
}

void CardSprite::hiddenSelectedSprite()
{
    removeChild(m_glow);
    m_glow = nullptr;
}

void CardSprite::showShade()
{
    // The look and the flag change together: checkTouchedCardSprite_Table passes over a card that
    // is not valid.
    m_card->setIsValid(false);
    setColor(Shade);
}

void CardSprite::hiddenShade()
{
    m_card->setIsValid(true);
    setColor(White);
}

Rect CardSprite::getTopBoudingBox() const
{
    auto [width, height] = getContentSize();
    float strip = gameConfig()->getCardOffsetY();
    // The strip that the next card leaves free, in the parent's coordinates like the touch. At a
    // height of 200 and a step of 40 it reaches from 160 to 200.
    return toParent()(Rect { 0, height - strip, width, strip });
}

void CardSprite::addMark()
{
    if (m_rescues)
        picture("SaveFishLayer/cardHummer.png").scale(0.4f).on(m_face, 1).within(0.5f, 0.32f).tag(MarkTag);
    else if (m_card->getCardCollectionStatus() == CardCollectionStatus::Carried && m_card->getCollectionID())
        picture(CollectionData::getCollectionFileName(m_card->getCollectionID()))
            .on(m_face, 1)
            .within(0.3f, 0.52f)
            .tag(MarkTag);
}

void CardSprite::hiddenShowCollectionSprite(float delay)
{
    // Cleared at once, so a face that is made anew gets no rescue mark, while the one on view goes
    // after the delay.
    m_rescues = false;
    if (auto* mark = m_face ? m_face->childByTag(MarkTag) : nullptr)
        mark->run(sequence(wait(delay), removeSelf()));
}

Point CardSprite::getCollectionSpForWorld() const
{
    auto* mark = m_face ? m_face->childByTag(MarkTag) : nullptr;
    // With no mark on the face the answer is the zero point.
    return mark ? m_face->worldPoint(mark->getPosition()) : Point {};
}

// --- Flights

bool CardSprite::isFlying() const { return !isIdle() && m_card->getCardStatus() != CardStatus::Selected; }

float CardSprite::fly(CardStatus status, const Step& way)
{
    // A selected card may fly, since it lies in the hand; one that is already on its way may not.
    if (isFlying())
        return 0;
    m_card->setCardStatus(status);
    hiddenSelectedSprite();
    run(sequence(way, call([this] {
        // The card is idle again before the landing is reported, so whoever hears of it can start
        // the next flight.
        m_card->setCardStatus(CardStatus::Idle);
        setZ(m_restingZ);
        m_landed(this);
    })));
    return float(way->length());
}

// Over the lying cards, in the order of its new pile, and turned to the side that lies up.
Step CardSprite::rise()
{
    return call([this] {
        // Runs inside the sequence, after any wait, so a delayed card stays in its pile until it
        // leaves.
        setZ(FlyingZ + m_restingZ);
        showCardRollingAction();
    });
}

float CardSprite::dealCardsMoveAction(float delay, float duration, Point target)
{
    auto start = call([this] {
        showCardRollingAction();
        playSound(SoundEffect::SingleCardDeal);
    });
    return fly(CardStatus::Dealing, sequence(wait(delay), start, moveTo(duration, target).eased(sineIn)));
}

float CardSprite::dealCardsMoveActionBottomMid(float delay, float duration, float turnDelay, Point target)
{
    auto arrive
        = together(moveTo(duration, target).eased(sineOut), fadeIn(duration).eased(sineOut), scaleTo(duration, 1));
    // The wait after landing makes cards turn together. With a duration of 0.2 and a turn delay of
    // 1, cards that start at 0.3 and at 0.6 both turn at 1.2. A start later than the turn delay
    // turns on landing.
    return fly(CardStatus::Dealing,
        sequence(wait(delay), show(), arrive, wait(std::max(turnDelay - delay, 0.0f)),
            call([this] { showCardRollingAction(); })));
}

float CardSprite::moveToTargetStack(float delay, Point target)
{
    return fly(
        CardStatus::Moving, sequence(wait(delay), rise(), moveTo(gameConfig()->getMoveTime(), target).eased(sineOut)));
}

float CardSprite::moveToTargetStack_MagicStick(float delay, Point target)
{
    // The card rises and turns first, and rests for 0.25 seconds before it sets off.
    return fly(CardStatus::Moving,
        sequence(wait(delay), rise(), wait(WandPause), moveTo(gameConfig()->getMoveTime(), target).eased(sineOut)));
}

float CardSprite::regertNormalMoveToTargetStack(Point target)
{
    return fly(CardStatus::Moving, sequence(rise(), moveTo(gameConfig()->getUndoMoveTime(), target).eased(sineOut)));
}

float CardSprite::showFastCardRollingAction(Point target, bool mirrored)
{
    // Tested before the turn, which fly does not guard: a refused flight must not turn the card.
    if (isFlying())
        return 0;
    // This quick turn comes first, so the one in rise finds the right side already on view and
    // does nothing.
    turn(FastHalfTurn, 0, mirrored);
    return fly(CardStatus::Turning, sequence(rise(), moveTo(FastFlight, target)));
}

float CardSprite::showDiscardToDeckRollingAction(Point target, float duration)
{
    if (isFlying())
        return 0;
    // Each half takes 0.6 of the flight, so the turn ends a little after the landing: 0.096
    // seconds for a flight of 0.08.
    turn(0.6f * duration, 0);
    // Lifted by the order it has now, not by the one it will rest in, so the pile keeps its order
    // in the air.
    setZ(FlyingZ + getZ());
    playSound(SoundEffect::SingleCardDeal);
    return fly(CardStatus::Turning, moveTo(duration, target));
}

float CardSprite::cancleMove(Point home)
{
    return fly(CardStatus::Moving, moveTo(gameConfig()->getMoveTime(), home).eased(sineOut));
}

float CardSprite::cardShakeAction(Point home)
{
    // Starts from home, because the finger may have shifted the card. Four moves of 0.025 seconds
    // make 0.1 in all, and the last step puts it exactly back.
    std::vector<Step> way { place(home) };
    for (float aside : { 7.0f, -7.0f, 2.1f, -1.4f })
        way.push_back(moveTo(0.025, home + Point { aside, 0 }));
    way.push_back(place(home));
    return fly(CardStatus::Moving, sequence(way));
}
