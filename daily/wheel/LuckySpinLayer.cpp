/*
 * Runs the lucky wheel from its first turn to the flight of the gold. The slice is drawn in init,
 * and stopping only makes the wheel come to rest on it. A stop, free or after a video, books the
 * gold in spend and starts slowDown; once the wheel rests, updateSpinRotation brings up the
 * result, then its claim buttons, and startClaimAction ends with the dismissal. m_phase follows
 * these steps and decides what leaving means.
 */
#include "daily/wheel/LuckySpinLayer.h"

#include "daily/DailyWords.h"
#include "daily/wheel/SpinItem.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "kit/Click.h"
#include "kit/Motions.h"
#include "kit/VideoOffer.h"
#include "kit/counters/GoldSprite.h"
#include "media/GameSound.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"

#include <cmath>
#include <numbers>

using namespace quorvane;
using namespace stage;

static constexpr char Turning[] = "turning";
static constexpr char StopPlate[] = "CommonResources/btn_Green.png";
// Of a button that does nothing now.
static constexpr Color DimmedButton { 130, 140, 180 };
// In pixels: the lines from the panel's top, the rest from the wheel's middle.
static constexpr float WheelLine = 490, ButtonLine = 1000, SlicesOut = 220, StandBelow = 390;
// The shadow covers the wheel and its light, while the pointer, the result and the counter stay
// above it.
enum { LightZ = 1, WheelZ, ShadowZ = 5, PointerZ, TopZ = 10 };

// --- Building

bool LuckySpinLayer::init()
{
    Popup::init({ .size = authored(Size { 693, 1080 }), .shadow = 0.8f, .animation = QVAlertAnimation::Nod });
    auto ribbon
        = picture("LuckySpinLayer/titleBG.png").cascadingOpacity().on(panel(), LightZ).anchor(0.5f, 1).within(0.5f, 1);
    if (ribbon) {
        auto [width, height] = ribbon->getContentSize();
        wording("LuckySpinLayer/title").fit(0.7f * width).on(ribbon).at(width / 2, height - 55_px);
    }
    // Hidden until a claim, when it becomes the goal of the flying gold.
    m_counter = put(GoldSprite::create(GoldSpFrom::Bonus))
                    .on(panel(), TopZ)
                    .at(inPanel(counterSpot(156_px, 52_px, 112_px)))
                    .hidden();
    Point corner = inPanel({ windowSize().width - 72_px, windowSize().height - notched(55_px, 125_px) });
    closeButton(corner.x, corner.y);
    initContent();
    addStopButton();
    m_drawn = Wheel::draw();
    everySixtieth(Turning, [this] { updateSpinRotation(); });
    return m_disc && m_counter;
}

void LuckySpinLayer::initContent()
{
    Point wheel = belowTop(WheelLine);
    picture("AlertLayer/light2.pvr.ccz")
        .scale(3.8f)
        .opacity(150)
        .on(panel())
        .at(wheel)
        .run(forever(rotateBy(40, -360)));
    picture("LuckySpinLayer/stand.png").on(panel()).at(wheel - Point { 0, authored(StandBelow) });
    auto rim = picture("AlertLayer/LuckySpinLightBG.webp").on(panel()).at(wheel + Point { 0, 0.7_px });
    rig("GameEffect/LuckySpin/LuckySpinLight", "LuckySpinLight").on(panel(), LightZ).at(wheel + Point { 0, 2.5_px });
    // The slices are children of the disc and turn with it. The pointer is on the panel and stands
    // still.
    m_disc = picture("AlertLayer/LuckySpinLayerBG.webp").cascadingOpacity().on(panel(), WheelZ).at(wheel);
    if (!rim || !m_disc)
        return;
    picture("LuckySpinLayer/spinCursor.png")
        .on(panel(), PointerZ)
        .anchor(0.5f, 0.94f)
        .at(wheel + Point { 0, 0.49f * rim->getContentSize().height });
    for (SpinBonusType type = 1; type <= int(Wheel::Slices.size()); ++type) {
        // The angle counts clockwise from the top, hence sine for x and cosine for y: at 90
        // degrees a slice lies 220 to the right of the middle. Turned by the same angle, its top
        // points outwards.
        float radians = Wheel::angle(type) * std::numbers::pi_v<float> / 180;
        Point place
            = m_disc->getContentSize().centre() + Point { std::sin(radians), std::cos(radians) } * authored(SlicesOut);
        put(SpinItem::create(type, false)).on(m_disc, 2).at(place).rotated(Wheel::angle(type));
    }
}

void LuckySpinLayer::addStopButton()
{
    constexpr char Stop[] = "LuckySpin_Stop_Btn";
    // The mark is true until the first stop ever. stopItemAction reads the same mark, so the
    // wording and what a press does agree.
    Node* content = gameUser()->getLuckySpinFirstTap() ? caption(Stop, LabelStyle::WhiteOnGreen).fit(242_px).get()
                                                       : videoRow(Stop, { .fit = 178_px, .gap = 12_px }).get();
    Point place = belowTop(ButtonLine);
    auto stop = captionButton(StopPlate, content, [this] { stopItemAction(); }).on(menu()).at(place);
    auto waiting = buttonFace(StopPlate, waitingRow({ .scale = 0.93f, .fit = 194_px, .gap = 6 }))
                       .on(panel(), 2)
                       .at(place)
                       .hidden();
    m_video = VideoOffer::on(this,
        {
            .event = "Video_LuckySpin",
            .button = { stop, waiting },
            .completed =
                [this] {
                    // The gold is booked as soon as the video is completed; the reward only sets
                    // the wheel slowing.
                    layerIsLock();
                    spend();
                },
            .reward = [this] { slowDown(); },
        });
}

// --- Turning

void LuckySpinLayer::updateSpinRotation()
{
    // The call that answers false has also set the final rotation, so the disc is moved before the
    // turning ends.
    bool isTurning = m_wheel.turn();
    m_disc->setRotation(m_wheel.rotation());
    if (isTurning)
        return;
    unschedule(Turning);
    showBonusItemAction();
}

void LuckySpinLayer::stopItemAction()
{
    if (!gameUser()->getLuckySpinFirstTap()) {
        m_video->play();
        return;
    }
    gameUser()->setLuckySpinFirstTap(false);
    spend();
    slowDown();
}

// What it stops on has been drawn. The counters hear of the gold by its claim.
void LuckySpinLayer::spend()
{
    gameUser()->addLuckySpinCountNum();
    gameUser()->addGoldCoinsNum(Wheel::gold(m_drawn));
}

void LuckySpinLayer::slowDown()
{
    // From here until the result is on show goAway does nothing, since the gold is booked and
    // still has to be shown.
    m_phase = Phase::Stopping;
    m_video->showButton(VideoButton::Look::Dimmed);
    m_wheel.stopAt(m_drawn);
}

// --- Paying

void LuckySpinLayer::showBonusItemAction()
{
    Point wheel = belowTop(WheelLine);
    // Appears small above the wheel's middle, and grows while it jumps there.
    m_result = put(SpinItem::create(m_drawn, true))
                   .on(panel(), TopZ)
                   .at(wheel + Point { 0, 230_px })
                   .scale(0.3f)
                   .run(together(scaleTo(0.6, 1), jumpTo(0.6, wheel, 150, 1).eased(sineIn)));
    playSound(SoundEffect::Bonus);
    picture("AlertLayer/LuckySpinShadowBG.pvr.ccz")
        .scale(QVResolutionHelper::getBackgroundContentScale())
        .on(panel(), ShadowZ)
        .at(wheel)
        .opacity(0)
        .run(fadeTo(0.2, 240));
    auto fireworks = [=, this] {
        flash("GameEffect/LuckySpin/LuckySpin_FireFlower", "LuckySpin_FireFlower", 1).on(panel(), WheelZ).at(wheel);
    };
    // The two waits add up to 0.6 seconds, the length of the jump, so the claim buttons come as
    // the result lands.
    run(sequence(wait(0.51), call(fireworks), wait(0.09), call([this] { showClaimItemSprite(); })));
}

void LuckySpinLayer::showClaimItemSprite()
{
    m_phase = Phase::Result;
    layerIsUnlock();
    m_video->showButton(VideoButton::Look::Gone);
    auto claim = [this](bool isDoubled) { return withClick([=, this] { startClaimAction(isDoubled); }); };
    auto [middle, y] = belowTop(ButtonLine);
    m_claim = blueButton("LuckyCard_Claim", claim(false)).on(menu()).at(middle + ClaimAside, y);
    m_claimTwice = doubleButton("LuckySpinLayer", false, claim(true), 15).on(menu()).at(middle + DoubleAside, y);
}

void LuckySpinLayer::startClaimAction(bool isDoubled)
{
    // The new phase keeps goAway from claiming a second time, and the lock does the same for the
    // buttons.
    m_phase = Phase::Claiming;
    layerIsLock();
    put(m_claim).color(DimmedButton);
    put(m_claimTwice).color(DimmedButton);
    m_counter->setVisible(true);
    m_displayAds = isDoubled;
    // spend has booked the gold once already, so the same amount again makes it double: 50 and
    // another 50.
    if (isDoubled)
        gameUser()->addGoldCoinsNum(Wheel::gold(m_drawn));

    constexpr float Flight = 0.5f;
    float delay = isDoubled && m_result ? m_result->doubleNumberAction() : 0;
    Point wheel = belowTop(WheelLine), to = m_counter->getPosition();
    // Both control points are at the counter's height, a quarter of the way in from either end:
    // from x 300 to 700 they are at 400 and 600. The gold thus rises early and arrives almost
    // level.
    float quarter = (to.x - wheel.x) / 4;
    Step curve = curveTo(Flight, { wheel.x + quarter, to.y }, { to.x - quarter, to.y }, to).eased(sineIn);
    // The node removes itself after its flight, so the pointer is given up here.
    put(std::exchange(m_result, nullptr))
        .run(sequence(wait(delay), together(curve, scaleTo(Flight, 0.2f)), removeSelf()));
    // Timed by the flight: without doubling, the counters hear at 0.4 seconds, shortly before the
    // gold arrives at 0.5, and the popup is dismissed at 0.515, just after.
    run(sequence(wait((delay + Flight) * 0.8), call([] { post(kGoldNumDidChanged); }), wait((delay + Flight) * 0.23),
        call([this] { dismiss(); })));
}

void LuckySpinLayer::goAway()
{
    // While stopping or claiming nothing happens here: the one still has its result to show, the
    // other dismisses the popup itself.
    if (m_phase == Phase::Turning)
        dismiss();
    else if (m_phase == Phase::Result)
        startClaimAction(false);
}
