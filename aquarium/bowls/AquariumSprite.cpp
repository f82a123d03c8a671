/*
 * Shows a bowl's experience as a moving bar and moves the bowl's record along with it. For a gain,
 * a token flies in, the icon bounces, and a schedule fills the bar until it meets the record,
 * rolling over when a star is due. For a loss, the record is lowered first and the bar follows in
 * one step. m_shown is what the bar stands at, while the record holds the target. Both directions
 * share one schedule key, and m_amount waits for the label that ends the move.
 */
#include "aquarium/bowls/AquariumSprite.h"

#include "aquarium/bowls/FlyingToken.h"
#include "aquarium/bowls/StarTips.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/SaveNow.h"
#include "framework/widgets/QVProgressSprite.h"
#include "kit/Motions.h"
#include "media/GameAnimationType.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

#include <cmath>

using namespace quorvane;
using namespace stage;

static constexpr Size ButtonSize { 174, 44 };
// The bowl covers the left cap of the bar, and no more.
static constexpr float IconScale = 0.76f, IconMiddle = 25;
static constexpr float PercentPerSecond = 100;
// The bar moves one way at a time: filling and falling share this schedule.
static constexpr char BarMoves[] = "bar";
static constexpr int BounceTag = 100;

namespace {
struct StarSlot {
    Point place;
    float turn;
};
}
static constexpr StarSlot StarSlots[] = { { { 10.3f, 10 }, 11 }, { { 41.5f, 3 }, 2 }, { { 73, 10 }, -11 } };

Point AquariumSprite::landing()
{
    return { (QVLanguageHelper::getIsArabic() ? 0.85f : 0.13f) * ButtonSize.width, 0.45f * ButtonSize.height };
}

bool AquariumSprite::init(Callback pressed, FishbowlID bowl)
{
    m_bowl = gameUser()->getFishbowlDataForKey(bowl);
    if (!m_bowl || !ShrinkingItem::init(ButtonSize, std::move(pressed)))
        return false;
    // Set before arrange, which draws the new bar from it.
    m_shown = m_bowl->getCurStarPercentage(false);
    arrange();
    observeAlways(kGameBgDidChanged, [this] { aquariumDidChanged(); });
    observeAlways(kAlignmentChanged, [this] { textAlignmentChanged(); });
    return true;
}

// Builds the parts anew for the current bowl and reading direction. The stars go with the icon
// that holds them, so their pointers are all replaced below. The bar takes up m_shown again and
// keeps its place.
void AquariumSprite::arrange()
{
    for (Node* part : { m_well, static_cast<Node*>(m_bar), m_icon })
        removeChild(part);
    bool arabic = QVLanguageHelper::getIsArabic(), event = m_bowl->isMapEventsAquarium();

    m_well = picture("CommonResources/aquariumBG.png").on(this).within(0.52f, 0.47f).mirrored();
    m_bar = put(QVProgressSprite::create("CommonResources/aquariumProgress.png", authored(Rect { 29, 0, 179, 35 }),
                    true, arabic ? QVProgressType::FromRight : QVProgressType::FromLeft))
                .on(this)
                .anchor(0.5f, 0.5f)
                .within(0.52f, 0.5f)
                .mirrored();
    showBar(m_shown);

    auto bowl = picture(m_bowl->getSmallFileName()).scale(event ? 1 : 1.2f);
    // Without a small picture the icon has size zero but still exists, because the stars hang on
    // it and showArrival uses it.
    Size size = bowl ? bowl->boundingBox().size() : Size {};
    m_icon = put(Node::create())
                 .size(size)
                 .cascadingOpacity()
                 .scale(IconScale)
                 .on(this, 1)
                 .anchor(0.5f, 0.5f)
                 .at(IconMiddle, 0.45f * ButtonSize.height)
                 .mirrored();
    shrinks(m_icon);
    bowl.on(m_icon).within(0.5f, event ? 0.45f : 0.5f);
    picture("CommonResources/topStarBG.png").on(m_icon, 1).at(size.width / 2 - (event ? 2 : 0), 6);
    for (int i = 0; i < 3; ++i) {
        // In Arabic the slots are taken from the right, so the first star won is the rightmost
        // one.
        auto [place, turn] = StarSlots[arabic ? 2 - i : i];
        m_stars[i] = picture("CommonResources/topStar.png").on(m_icon, 2).at(place).rotated(turn);
    }
    showStars();
}

void AquariumSprite::showStars()
{
    for (int i = 0; i < 3; ++i) {
        if (m_stars[i])
            m_stars[i]->setVisible(i < m_bowl->getStarsNum());
    }
}

void AquariumSprite::showBar(float percentage)
{
    if (m_bar)
        m_bar->setProgressPercentage(percentage / 100);
}

void AquariumSprite::refreshViewData()
{
    m_shown = m_bowl->getCurStarPercentage(true);
    showStars();
    showBar(m_shown);
}

void AquariumSprite::aquariumDidChanged()
{
    m_tips.close();
    stopUpdateExperience();
    // When no bowl is in use the old one is kept, so m_bowl never becomes null here.
    if (auto* bowl = gameUser()->getInUseFishbowlData())
        m_bowl = bowl;
    m_shown = m_bowl->getCurStarPercentage(false);
    arrange();
}

void AquariumSprite::textAlignmentChanged()
{
    // The move is stopped while the bar is replaced and then taken up again. If there is nothing
    // left to show, the first tick ends it.
    stopUpdateExperience();
    arrange();
    startUpdateExperience();
}

void AquariumSprite::selected()
{
    ShrinkingItem::selected();
    showGetStarTipsSp();
}

void AquariumSprite::showGetStarTipsSp()
{
    if (m_tips.isOpen())
        return m_tips.close();
    // On the right half of the window the bubble is anchored at 0.41 of the width, about 71
    // points, and on the left half at 0.59, about 103.
    bool atTheRight = worldPoint(ButtonSize.centre()).x > windowCentre().x;
    m_tips.open(starTips(m_bowl, atTheRight).on(this, 5).within(atTheRight ? 0.41f : 0.59f, -0.08f), 0.15);
}

bool AquariumSprite::checkForceUserWaittingAction()
{
    // The amount is fetched before the record's own call and kept until the bar reaches its
    // target, where the label uses it up.
    m_amount = m_bowl->getLastAddExpNum();
    return m_bowl->checkForceUserWaittingAction();
}

void AquariumSprite::checkShowAquariumAddAction(Point from)
{
    // While a loss is being shown, no token flies and no filling is started.
    if (m_subtracting)
        return;
    auto token = put(AquariumExpSprite::create(FlyingToken::UntilArrival)).on(this, 1).at(ownPoint(from));
    flyInBow(token, landing(), { 150, 150 });
    // The first wait is as long as the flight, so light and bounce meet the token. The bar starts
    // 0.4 seconds later.
    run(sequence(wait(FlyingToken::UntilArrival), call([this] { showArrival(); }), wait(0.4),
        call([this] { startUpdateExperience(); })));
}

void AquariumSprite::showArrival()
{
    flash(GameAnimationType::AquariumLight, "active", 1).on(this, 2).at(landing());
    // A token that lands during the last bounce restarts it; two at once would both drive the
    // scale.
    m_icon->stopAction(BounceTag);
    m_icon->run(swell({ { 0.1, 1.05f }, { 0.1, 0.97f }, { 0.1, 1 } }, IconScale).eased(sineInOut).tagged(BounceTag));
}

void AquariumSprite::startUpdateExperience()
{
    // A filling that is under way reads its target anew at each tick, so further experience needs
    // no second schedule.
    if (!isScheduled(BarMoves))
        schedule(BarMoves, 0, [this](float seconds) { updateExperience(seconds); });
}

void AquariumSprite::stopUpdateExperience()
{
    unschedule(BarMoves);
    m_subtracting = false;
}

void AquariumSprite::updateExperience(float seconds)
{
    float target = m_bowl->getCurStarPercentage(false);
    // The hub waits for this star. It may be an old one that was saved before it had been shown, its bar full already.
    bool starIsDue = m_bowl->getSingleStarCollectFull()
        && (target == 100 || m_bowl->getDidDisplayStarIndex() < m_bowl->getStarsNum());
    // A star that is due must get past this test even with a full bar, or rollOver would not be
    // reached.
    if (!starIsDue && (m_shown >= 100 || m_shown == target))
        return stopUpdateExperience();

    // From 40 to 70 takes 0.3 seconds. The minimum lands exactly on the target, which the
    // comparison below depends on; a target below m_shown is reached in one tick.
    m_shown = std::min(m_shown + PercentPerSecond * seconds, target);
    if (m_shown == target) {
        if (starIsDue)
            rollOver();
        else
            stopUpdateExperience();
        showStars();
        showAddExpNumLabel(true);
    }
    showBar(m_shown);
}

void AquariumSprite::rollOver()
{
    int stars = m_bowl->setLastStarNum(false);
    // Asked again after the record has moved on. If it now answers 30, the bar restarts from 0 and
    // later ticks fill it to 30; at 100 there is nothing further to fill.
    if (m_bowl->getCurStarPercentage(false) < 100)
        m_shown = 0;
    else
        stopUpdateExperience();
    // A star that was already displayed ends here, so the delegate hears only of new ones.
    if (stars <= m_bowl->getDidDisplayStarIndex())
        return;
    m_bowl->setDidDisplayStarIndex(stars);
    gameUser()->checkAquariumStarLevel();
    if (m_delegate)
        m_delegate->aquariumSpriteDelegate_DisplayStarChange();
    markChanged();
}

void AquariumSprite::startSubExpAction()
{
    m_amount = m_bowl->getLastSubExpNum();
    if (!m_amount)
        return;
    // The record changes at once, even when an earlier loss is still being shown; just the
    // schedule is not started twice.
    m_bowl->subUserExpAction();
    gameUser()->checkAquariumStarLevel();
    if (!std::exchange(m_subtracting, true) && !isScheduled(BarMoves))
        schedule(BarMoves, 0, [this](float) { updateSubExperience(); });
}

// Runs for a single tick: each way out either stops the schedule or puts the short pause in its
// place.
void AquariumSprite::updateSubExperience()
{
    float before = std::exchange(m_shown, m_bowl->getCurStarPercentage(true));
    m_bowl->setLastStarNum(true);
    gameUser()->checkAquariumStarLevel();
    showStars();
    showAddExpNumLabel(false);

    auto settle = [this] {
        showBar(m_shown);
        stopUpdateExperience();
    };
    // A bar that would rise after a loss has dropped to a lower star, say from 20 to 80. A fall
    // within one star, say from 80 to 60, is shown directly.
    if (before >= m_shown || !m_bowl->getSingleStarCollectFull())
        return settle();
    // A star is lost: the bar is empty for a moment before it shows the one below.
    m_bowl->setSingleStarCollectFull(false);
    // Only the picture is emptied; m_shown already holds the final value, which settle draws after
    // 0.2 seconds.
    showBar(0);
    unschedule(BarMoves);
    schedule(BarMoves, 0.2, [=](float) { settle(); });
}

void AquariumSprite::showAddExpNumLabel(bool added)
{
    // Taking the amount also clears it, so a filling that passes several stars shows one label.
    // With no amount there is no label, and the delegate gets no ActionDone.
    int amount = std::abs(std::exchange(m_amount, 0));
    if (!amount)
        return;
    auto done = [this] {
        if (m_delegate)
            m_delegate->aquariumSpriteDelegate_ActionDone();
    };
    // The sign is dropped and a letter takes its place: 12 becomes "A12" for a gain and "S12" for
    // a loss.
    auto number = digits(format(added ? "A%d" : "S%d", amount), "CommonResources/goldBonusNum/");
    row(3, { number, picture("CommonResources/expSmillBig.png") })
        .on(this, 10)
        .within(0.5f, -0.2f)
        .opacity(0)
        .scale(0)
        .run(sequence(together(fadeIn(0.4), scaleTo(0.4, 0.9f).eased(sineIn)),
            swell({ { 0.15, 0.95f }, { 0.15, 0.97f } }, 0.9f), wait(0.1), call(done), scaleTo(0.3, 0).eased(sineOut),
            removeSelf()));
    playSound(SoundEffect::TipsShow);
}

// 2.33 gives 47, since 46.6 is rounded up; 0.5 gives 20 and not 10.
int AquariumSprite::displaySpeed(float amount) { return std::max(int(std::ceil(20 * amount)), 20); }
