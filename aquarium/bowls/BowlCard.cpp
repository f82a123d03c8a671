/*
 * Draws what the two kinds of bowl card have in common: stars, a lock and a glow. build() stores
 * the bowl, the origin and the shape that the other methods read, so it has to run before them.
 * Status and origin together then decide whether stars or a lock appear.
 */
#include "aquarium/bowls/BowlCard.h"

#include "kit/LockSprite.h"
#include "stage/actions/Actions.h"
#include "stage/nodes/Progress.h"

using namespace quorvane;
using namespace stage;

static constexpr int SlotsZ = 3, StarZ = 4, LockZ = 5;
static constexpr int ShakeTag = 1;

bool BowlCard::build(FishbowlData* bowl, Callback pressed, AquariumNodeFrom from, Size size, Shape shape)
{
    m_bowl = bowl;
    m_from = from;
    m_shape = shape;
    shrinks(this, 0.96f);
    return ShrinkingItem::init(size, std::move(pressed));
}

void BowlCard::showSelectedSprite()
{
    if (!m_glow)
        m_glow = addGlow();
}

// Slot 1 stands in the middle. With the 90 pixels apart of Large, slots 0 and 2 are 90 authored
// pixels to either side, and the sign of onward() tells which side comes first.
Point BowlCard::getStar1Pos(int slot) const
{
    float aside = onward() * m_shape.stars.apart * float(slot - 1);
    return { getContentSize().width / 2 + authored(aside), authored(m_shape.stars.height) };
}

void BowlCard::showStars(float badgeY)
{
    float middle = getContentSize().width / 2;
    if (!isOpen() || m_from == AquariumNodeFrom::Unlocked)
        return;
    // Only the ground goes up here. NewStarsLayer adds the fills one by one, so that the newest
    // star can land by itself.
    if (m_from == AquariumNodeFrom::NewStar) {
        picture("AquariumCommon/starBg.png").on(this, SlotsZ).at(getStar1Pos(1));
    } else if (getAquariumStarsNum() == 3) {
        row(1, { picture("AquariumCommon/starFullIcon.png"), wording("AquariumCommon/starFull") })
            .on(this, StarZ)
            .at(middle, badgeY);
    } else {
        picture("AquariumCommon/shopBg.png").scale(m_shape.starScale).on(this, SlotsZ).at(middle, getStar1Pos(1).y);
        for (int star = 1; star <= 3; ++star)
            showStarProgressTimer(star);
    }
}

void BowlCard::showStarProgressTimer(int star)
{
    // The range check also guards the index into m_stars. NewStarsLayer relies on it when it asks
    // for star 4 of a bowl that has three.
    if (!m_bowl || star < 1 || star > 3)
        return;
    auto* fill = BarProgress::create(
        m_from == AquariumNodeFrom::List ? "AquariumCommon/shopStar.png" : "AquariumCommon/star.png");
    if (!fill)
        return;
    fill->setMidpoint({ 0, 0 });
    fill->setRate({ 0, 1 });
    fill->setPercentage(m_bowl->getStarPercentageForIndex(star));
    // A second call for the same star replaces its fill instead of laying another on top.
    removeChild(m_stars[star - 1]);
    m_stars[star - 1] = put(fill).scale(m_shape.starScale).on(this, StarZ).at(getStar1Pos(star - 1));
}

void BowlCard::starSpriteFadeOutAction()
{
    for (Node* star : m_stars)
        put(star).run(fadeOut(0.3));
}

void BowlCard::showLock()
{
    // An open bowl gets a lock too if the card comes as Unlocked, because that lock is there to be
    // broken. An existing lock is kept.
    if (m_bowl && !m_lock && (!isOpen() || m_from == AquariumNodeFrom::Unlocked))
        m_lock = put(LockSprite::create()).scale(m_shape.lockScale).on(this, LockZ).centred();
}

bool BowlCard::isShaking() const { return findAction(ShakeTag); }

void BowlCard::startLockJumpAnimtion()
{
    showLock();
    if (!m_lock || isShaking())
        return;
    m_lock->shake();
    // An empty wait on the card itself, whose tag isShaking() looks for. Until it ends, another
    // call leaves the running shake alone.
    run(wait(LockSprite::Shaking).tagged(ShakeTag));
}

float BowlCard::showUnlockAction()
{
    // The member is cleared first, so the card keeps no pointer to a lock that is about to remove
    // itself.
    if (auto* lock = std::exchange(m_lock, nullptr)) {
        lock->breakOpen();
        lock->run(sequence(wait(LockSprite::Breaking), removeSelf()));
    }
    return LockSprite::Breaking;
}
