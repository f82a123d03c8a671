/*
 * Shows the week as seven tiles and pays out today's. init builds the tiles, showStarted flies
 * them in, and dailyBonusShowDone opens today's and brings the buttons. Then the claim or the
 * video leads to collect, which changes the records first and lets the animations follow. m_phase
 * goes from Offering through Paying to Finished, or straight to Finished for a fish; as collect is
 * called only while Offering, it runs once.
 */
#include "daily/bonus/DailyBonusLayer.h"

#include "daily/DailyWords.h"
#include "daily/bonus/DailyBonusTip.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "kit/Click.h"
#include "kit/Interstitial.h"
#include "kit/Motions.h"
#include "kit/Ribbon.h"
#include "kit/VideoOffer.h"
#include "media/GameSound.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"

#include <algorithm>

using namespace quorvane;
using namespace stage;

// In seconds: from one tile to the next, the way of each, and a prize's way to the counters.
static constexpr float TileGap = 0.1f, TileWay = 1, Flight = 0.8f;
// In pixels: from one tile to the next in a row and in a column, and the buttons above the panel's foot.
static constexpr float ColumnStep = 220, RowStep = 258, ButtonLine = 50;
static constexpr int TilesInRow = 3;

// --- Building and arriving

bool DailyBonusLayer::init()
{
    Size size = authored(Size { 666, 1020 }, Size { 666, 1005 });
    Popup::init({ .size = size, .shadow = 0.82f, .animation = QVAlertAnimation::Fade, .showsLate = true });
    // Must come before the tiles are built, since they read the day and the fish that this may
    // change.
    prepareDailyBonus();
    rig("GameEffect/PurchaseSuccess/PurchaseSuccess", "active", false)
        .on(panel(), 3)
        .at(inPanel({ windowCentre().x, windowSize().height }));
    ribbonTitle("DailyBonus_Title").on(panel()).at(size.width / 2, size.height + 8_px);
    addVideo();
    prepareInterstitial();
    return showDailyBonusSprite();
}

bool DailyBonusLayer::showDailyBonusSprite()
{
    using enum DailyBonusStatus;
    auto [width, height] = getVisibleSize();
    // A damaged save may name a day outside the week.
    DailyBonusDay today = std::clamp(gameUser()->getDailyDays(), 1, LastBonusDay);
    for (DailyBonusDay day = 1; day <= LastBonusDay; ++day) {
        auto status = day < today ? Past : day == today ? Today : ToCome;
        // Days 1 to 3 fill row 0 at -1, 0 and 1 columns from the middle, days 4 to 6 row 1
        // likewise; day 7 has row 2 to itself, in the middle.
        int row = (day - 1) / TilesInRow, fromMiddle = day == LastBonusDay ? 0 : (day - 1) % TilesInRow - 1;
        Point place { width / 2 + authored(ColumnStep) * float(fromMiddle),
            height - authored(230, 220) - authored(RowStep) * float(row) };
        auto pressed = [=, this] { cellItemAction(day); };
        m_tiles[day - 1] = put(DailyBonusSprite::create(day, status, pressed)).on(menu()).at(place).mirrored().hidden();
        // One missing tile fails init, so that later steps can use all seven without a check.
        if (!tile(day))
            return false;
    }
    m_today = tile(today);
    m_isFishDay = isFishDay(today);
    return true;
}

void DailyBonusLayer::addVideo()
{
    // Once the claim or the video has been taken, news about the video no longer changes the
    // buttons.
    auto whileOffering = [this](VideoButton::Look look) {
        if (m_phase == Phase::Offering)
            m_double.show(look);
    };
    m_video = VideoOffer::on(this,
        {
            .event = "Video_DailyBonus",
            .prepares = true,
            .started = [this] { layerIsLock(); },
            .unavailable = withClick([=] { whileOffering(VideoButton::Look::Waiting); }),
            .reward = [this] { payVideo(); },
            .closedEarly =
                [this] {
                    // The phase is still Offering, so the player may claim or try another video.
                    VideoOffer::prepare();
                    layerIsUnlock();
                },
            .cached = [=] { whileOffering(VideoButton::Look::Ready); },
        });
}

void DailyBonusLayer::showStarted()
{
    float delay = 0;
    for (auto* day : m_tiles) {
        Point spot = day->getPosition();
        auto near = [=](float above) { return spot + Point { 0, above }; };
        // Each tile starts below the window, overshoots its spot by 12, then by -4 and 2, and
        // settles. The moves take 0.4 + 3 * 0.2 = 1 s, which TileWay must match.
        day->run(sequence(wait(delay), place(inPanel({ windowCentre().x, -day->getContentSize().height })), show(),
            moveTo(0.4, near(12)).eased(sineOut), moveTo(0.2, near(-4)), moveTo(0.2, near(2)), moveTo(0.2, spot)));
        delay += TileGap;
    }
    playSound(SoundEffect::DailyBonusDisplay);
    // After seven tiles delay is 0.7, but the last one started at 0.6 s: the wait is 0.7 - 0.1 + 1
    // = 1.6 s.
    run(sequence(wait(delay - TileGap + TileWay), call([this] { dailyBonusShowDone(); })));
}

void DailyBonusLayer::dailyBonusShowDone()
{
    float delay = m_isFishDay ? m_today->startSpecialDayAction() : m_today->startOpenBoxAction();
    float width = getVisibleSize().width, y = authored(ButtonLine);
    auto claim = (m_isFishDay ? greenButton : blueButton)("LuckyCard_Claim", [this] { claimItemAction(); });
    m_claim = claim.on(menu()).at(width / 2 + (m_isFishDay ? 0 : ClaimAside), y);
    // A fish is not doubled: its day has one button, in the middle. Otherwise the claim moves
    // aside for the video.
    if (!m_isFishDay) {
        auto watch = [this] { m_video->play(); };
        Point place { width / 2 + DoubleAside, y };
        m_double.button = doubleButton("DailyBonusLayer", true, watch, 15).on(menu()).at(place);
        if (m_double.button)
            m_double.button->stopRepeatForeverAction();
        // Lies hidden at the same place as the button, for the time when no video is ready.
        m_double.waiting = buttonFace(DoublePlate, waitingRow({ .scale = 0.95f, .fit = 142.5f, .gap = 6 }))
                               .on(panel())
                               .at(place)
                               .hidden();
    }
    for (Node* item : std::initializer_list<Node*> { m_claim, m_double.button })
        put(item).opacity(0).scale(0.3f).run(sequence(wait(delay), swingIn()));
    // The buttons get 0.8 s after the tile's own seconds: with a box, 1.75 + 0.8 = 2.55 s in all.
    // The doubling button's endless action resumes only then.
    run(sequence(wait(delay + 0.8), call([this] {
        if (m_double.button)
            m_double.button->startRepeatForeverAction();
        finishShow();
        setLayerAnimation(QVAlertAnimation::Pop);
    })));
}

void DailyBonusLayer::showSureItemSprite()
{
    Node* sure = greenButton("NewStar_Ok_Btn", [this] { close(); }).on(menu());
    put(sure).at(getVisibleSize().width / 2, authored(ButtonLine)).opacity(0).scale(0.3f).run(swingIn(0.2, 0.1));
    for (Node* old : std::initializer_list<Node*> { m_claim, m_double.button, m_double.waiting }) {
        // Actions still running, such as the endless one of the doubling button, would work
        // against the pop-out.
        if (old)
            old->stopAllActions();
        put(old).run(sequence(popOut(0.2).eased(sineIn), removeSelf()));
    }
    // The old buttons remove themselves after the pop-out, so the pointers must be dropped now.
    // showPayment also takes a null m_claim as the sign that the new button already stands.
    m_claim = nullptr;
    m_double = {};
}

// --- Paying

void DailyBonusLayer::claimItemAction()
{
    playSound(SoundEffect::Button);
    m_tip.close();
    // A second press ends here, as does one after the video has paid.
    if (m_phase != Phase::Offering)
        return;
    FishID fish = takeDailyFish();
    // Without a fish the day pays its gold and shells. Nothing was doubled, so there is no growth
    // to wait for.
    if (!fish)
        return collect(0);
    // Set before the report, because canClose refuses in the other phases.
    m_phase = Phase::Finished;
    report(fish);
}

void DailyBonusLayer::payVideo()
{
    // Must come before collect, which reads the amounts from the tile: on day 1 they have gone
    // from 200 to 400 by then.
    float growth = m_today->startDoubelAction();
    if (m_phase == Phase::Offering) {
        m_tip.close();
        showSureItemSprite();
        return collect(growth);
    }
    // The video has answered only after the claim, which has paid the first half.
    auto [gold, shells] = dailyReward(m_today->getDailyBonusDay());
    // The tile already holds the doubled amounts, so the second half is taken from the rules: on
    // day 1 another 200, which makes 400 with the claim.
    gameUser()->addGoldCoinsNum(gold);
    gameUser()->addShellCoinsNum(shells);
    // No picture flies for this half, so the change is announced at once.
    post(kGoldNumDidChanged);
    post(kShellNumDidChanged);
}

// What the tile shows, once its numbers have grown.
void DailyBonusLayer::collect(float growth)
{
    // Changes before anything is paid, so that a video answering from now on adds just the second
    // half.
    m_phase = Phase::Paying;
    layerIsLock();
    gameUser()->addGoldCoinsNum(m_today->getBonusGoldNum());
    gameUser()->addShellCoinsNum(m_today->getBonusShellNum());
    // Comes after both sums, because it saves: the payment is stored before any animation starts.
    // m_today stays the tile that was paid although the day moves on.
    bookDailyBonus();
    run(sequence(wait(growth), call([this] { showPayment(); })));
}

void DailyBonusLayer::showPayment()
{
    auto arrived = [this] {
        // Still set after a plain claim; when the video paid, payVideo has already put up the new
        // button.
        if (m_claim)
            showSureItemSprite();
        showNextTip();
    };
    // Closing stays barred until 0.4 s after the arrival, which leaves the new button and the tip
    // time to appear.
    run(sequence(wait(flyToCounters() + 0.2), call(arrived), wait(0.4), call([this] {
        m_phase = Phase::Finished;
        layerIsUnlock();
    })));
}

// Answers the seconds until the last has arrived.
float DailyBonusLayer::flyToCounters()
{
    Point target { 450_px, windowSize().height - notched(60_px, 120_px) };
    auto fly = [&](const char* image, Point from, float delay, SoundEffect arrival, const char* changed) {
        // Copies what it captures, as it runs long after this function has returned.
        auto arrive = [=, this] {
            goldBurst(1.5f, 0.8).on(this, 10).at(target);
            playSound(arrival);
            // The records have held the sum since collect; announcing it here lets the change show
            // as the picture lands.
            post(changed);
        };
        picture(image).on(this, 10).at(from).run(
            sequence(wait(delay), together(jumpTo(Flight, target, -160, 1).eased(backIn), scaleTo(Flight, 0.6f)),
                call(arrive), removeSelf()));
        playSound(SoundEffect::CollectionBonus);
        return delay + Flight;
    };
    float seconds = 0;
    bool hasGold = m_today->getBonusGoldNum() > 0;
    if (hasGold)
        seconds = fly(m_today->getGoldFileName(), m_today->takeGold(), 0, SoundEffect::MoreGold, kGoldNumDidChanged);
    // The shells follow the gold by 0.25 s, so on the last day the answer is 0.25 + 0.8 = 1.05 s.
    // Gold or shells alone take 0.8 s, and neither gives 0.
    if (m_today->getBonusShellNum() > 0) {
        seconds = fly("DailyBonusLayer/shell.png", m_today->takeShells(), hasGold ? 0.25f : 0, SoundEffect::None,
            kShellNumDidChanged);
    }
    return seconds;
}

// --- Tips

void DailyBonusLayer::cellItemAction(DailyBonusDay day)
{
    // Other days have no tip. The last day goes without one when it is today and brings no fish,
    // since its own tile shows the prizes.
    if (day == FirstFishDay && !gameUser()->getDidClaimDailyD2fish())
        showFishTipsNode(day);
    else if (day == LastBonusDay && (isFishDay(day) || m_today != tile(day)))
        showFishTipsNode(day);
}

void DailyBonusLayer::showNextTip()
{
    // Points to what comes next: the second day until its fish has been claimed, the last day from
    // then on.
    cellItemAction(gameUser()->getDidClaimDailyD2fish() ? LastBonusDay : FirstFishDay);
}

// A tip that is open closes instead.
void DailyBonusLayer::showFishTipsNode(DailyBonusDay day)
{
    if (m_tip.isOpen())
        return m_tip.close();
    m_tip.show(put(DailyBonusTip::create(tile(day))).on(panel(), 5));
}
