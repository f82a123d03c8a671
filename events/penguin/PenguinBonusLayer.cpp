/*
 * Shows a chest that jumps in, opens and spills its gold and shells, then offers to claim them or
 * to double them for a video. The prize is claimed in init, before anything moves, so the
 * animation decides nothing about the first payment. Timed sequences lead from showStarted to
 * openingEnded, which brings the buttons. The claim button, the doubled reward and goAway all end
 * in startBonusFlyAction, which sends the amounts to the counters and dismisses the popup.
 * m_finishing bars closing once the end is decided, and m_flying lets the flight start once.
 */
#include "events/penguin/PenguinBonusLayer.h"

#include "ads/QVAdController.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "events/penguin/PenguinRules.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "kit/Interstitial.h"
#include "kit/Motions.h"
#include "kit/Ribbon.h"
#include "kit/Words.h"
#include "media/GameSound.h"
#include "stage/base/Text.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

static constexpr const char* Colours[] = { "Green", "Blue", "Purple", "Red" };
// Seconds.
static constexpr double BeforeJump = 0.2, Jump = 0.6, Landing = 0.5, Opening = 1.2, Doubling = 1, Flight = 0.5;
// Authored pixels from the window's middle, to the right and up.
static constexpr Point Title { 0, 470 }, Gold { -140, 240 }, Shells { 140, 240 }, Chest { 0, -110 }, Lid { 0, 0 };
static constexpr Point ClaimButton { -200, -484 }, DoubleButton { 140, -484 };
static constexpr Point WaitingNote { 0, -400 };
static constexpr float JumpHeight = 460;

static Point spot(Point pixels) { return windowCentre() + authored(pixels); }

void PenguinBonusLayer::init(PenguinBoxType box)
{
    Popup::init({ .shadow = 0.85f, .animation = QVAlertAnimation::Fade });
    rig("GameEffect/Penguin_Stage/Penguin_Stage").on(panel()).at(spot(Chest));
    ribbonTitle("LuckyCard_Rewards").on(panel()).at(spot(Title));
    m_box = box;
    m_prize = claimChest(penguinData(), box);
    QVFirebaseHelper::firebaseEvents(format("PenguinBox%d", box).c_str());
    m_chest = rig("GameEffect/Penguin_Box/Penguin_Box", "idle_Green").on(this, 2).at(windowCentre().x, -200_px);
    // Needs m_box, which picks the colour: the rig is made with the green animation, and this
    // switches it to its own.
    playChest("idle_", true);
    offerVideo();
    prepareInterstitial();
}

// --- The opening

void PenguinBonusLayer::playChest(const char* animation, bool loop)
{
    // Boxes count from 1 to 4 and the colours from 0, so box 2 with "idle_" plays "idle_Blue".
    if (m_chest)
        m_chest->setAnimation(std::string(animation) + Colours[m_box - 1], loop);
}

void PenguinBonusLayer::showStarted()
{
    auto play = [this](const char* animation, bool loop) { return call([=, this] { playChest(animation, loop); }); };
    if (m_chest) {
        m_chest->setScale(0.8f, 1.5f);
        // The chest lands at 0.8 s, opens at 1.3 s and rests in its light from 2.5 s.
        m_chest->run(sequence(wait(BeforeJump),
            together(scaleTo(Jump, 1), jumpTo(Jump, spot(Chest), JumpHeight, 1).eased(sineIn)),
            play("JumpDone_", false), wait(Landing), play("active_", false), call([this] { showAllBonusSprite(); }),
            wait(Opening), play("idle_light_", true)));
    }
    playSound(SoundEffect::RareBox);
    // Runs on the popup and not on the chest, for the same 2.5 s, so the buttons come even if the
    // chest could not be made.
    run(sequence(wait(BeforeJump + Jump + Landing + Opening), call([this] { openingEnded(); })));
}

void PenguinBonusLayer::showAllBonusSprite()
{
    auto spill = [this](PenguinBonusSprite* amount, float scale, Point place) {
        m_amounts.push_back(amount);
        // An amount waits 0.7 s and flies out for 0.3 s. It is in place after 1 s, within the 1.2
        // s of the opening and so before the buttons.
        put(amount).scale(scale).opacity(0).on(this, 3).at(spot(Lid)).run(sequence(
            wait(0.7), sound(SoundEffect::RareOpen), together(fadeIn(0.3), scaleTo(0.3, 1), moveTo(0.3, place))));
    };
    spill(PenguinBonusSprite::create(true, m_prize.gold), 0.35f, spot(Gold));
    spill(PenguinBonusSprite::create(false, m_prize.shells), 0.3f, spot(Shells));
}

void PenguinBonusLayer::openingEnded()
{
    // The popup may have been closed during the opening; its amounts are then already leaving, and
    // buttons would come too late.
    if (!m_finishing)
        showButtons();
    // Asked once more, the event would begin anew under the open board.
    auto* penguin = penguinData();
    if (penguin->getDidClaimBonus4() && penguin->getPenguinStatus() == PenguinStatus::Running)
        gameUser()->checkPenguinAdventureEnable();
    DataSource::saveDataSource();
}

void PenguinBonusLayer::showButtons()
{
    auto add = [this](Node* item, Point place) {
        m_buttons.push_back(item);
        put(item).scale(0.1f).opacity(0).on(menu()).at(spot(place)).run(swingIn());
    };
    auto watch = [this] { m_video->play(); };
    add(blueButton("LuckyCard_Claim", [this] { claim(); }), ClaimButton);
    add(doubleButton("PenguinLayer", true, watch, 20), DoubleButton);
    QVFirebaseHelper::firebaseSelectContentEvents("PenguinBoxBonus", "Display_Double");
}

// --- The three ways out

void PenguinBonusLayer::claim()
{
    playSound(SoundEffect::Button);
    if (!canClose())
        return;
    QVAdController::showInterstitialAd();
    QVFirebaseHelper::firebaseEvents("PenguinBoxClaim");
    startBonusFlyAction();
}

void PenguinBonusLayer::offerVideo()
{
    auto started = [this] {
        layerIsLock();
        // Logged for the first start only, so a video closed early and watched again counts once.
        if (!std::exchange(m_loggedVideo, true))
            QVFirebaseHelper::firebaseEvents("PenguinBoxClaimX2");
    };
    auto completed = [this] {
        // From here canClose refuses, so a press on the claim button can't start the flight ahead
        // of the doubled reward.
        m_finishing = true;
        layerIsLock();
    };
    m_video = VideoOffer::on(this,
        { .event = "Video_PenguinBoxDouble",
            .prepares = true,
            .started = started,
            .unavailable = [this] { showWaitingNote(); },
            .completed = completed,
            .reward = [this] { payDouble(); },
            .closedEarly = [this] { layerIsUnlock(); },
            .cached = [this] { m_note.show(nullptr); } });
}

void PenguinBonusLayer::showWaitingNote()
{
    playSound(SoundEffect::Button);
    m_note.show(risingTip(gameText("Loading_Btn")).on(this, 4).at(spot(WaitingNote)));
}

void PenguinBonusLayer::payDouble()
{
    // Pays the same prize a second time: a chest with 100 gold brings 200 in all.
    m_prize.pay();
    for (auto* amount : m_amounts)
        amount->showDoubleAction();
    playSound(SoundEffect::MoreGold);
    // The labels need 0.2 s to grow and three times 0.2 s to settle, 0.8 s in all, so they are
    // done before the flight.
    run(sequence(wait(Doubling), call([this] { startBonusFlyAction(); })));
}

static void sendAway(Node* node)
{
    // The chest is null if its rig could not be made.
    if (!node)
        return;
    node->stopAllActions();
    node->run(sequence(wait(0.1), scaleTo(0.1, 1.2f * node->getScaleX(), 1.2f * node->getScaleY()),
        together(fadeOut(0.2), scaleTo(0.2, 0.1f)), removeSelf()));
}

void PenguinBonusLayer::startBonusFlyAction()
{
    // Closing and claiming can both lead here; a second call would start the flight and the
    // dismissal again.
    if (std::exchange(m_flying, true))
        return;
    m_finishing = true;
    layerIsLock();
    Point counters = counterSpot(windowSize().width - 170_px, 10_px, 50_px);
    double delay = 0, flight = 0;
    for (auto* amount : m_amounts) {
        // After an early close an amount may still be rising from the chest, and that move would
        // fight the flight.
        amount->stopAllActions();
        amount->run(sequence(
            wait(delay), together(jumpTo(Flight, counters, -150, 1).eased(sineIn), scaleTo(Flight, 0.3f)), hide()));
        // Ends as the time of the last landing: two amounts start at 0 and 0.1 s, the second lands
        // at 0.6 s, and the popup goes at 0.9 s.
        flight = delay + Flight;
        delay += 0.1;
    }
    // The nodes remove themselves at the end of sendAway, so the members are emptied first and
    // keep no pointers to them.
    sendAway(std::exchange(m_chest, nullptr));
    for (Node* item : std::exchange(m_buttons, {}))
        sendAway(item);
    run(sequence(wait(flight + 0.3), call([this] {
        m_prize.announce();
        dismiss();
    })));
}
