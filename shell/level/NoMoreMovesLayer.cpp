/*
 * Builds the dialog for a stuck deal and turns each choice into a report code. init picks either
 * the free stick with a replay button or the video and gold offers, and adds "Give up" where the
 * deal allows it. Each way of getting the stick ends in grant, which lets just the first one
 * through, reports and dismisses. The ways of stopping go through stop, which answers the first
 * press with the clown's tears and a tip and reports from the next one on. The flags m_granted and
 * m_sobbing tie both paths to canClose.
 */
#include "shell/level/NoMoreMovesLayer.h"

#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/tutorial/GuideMark.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "kit/Click.h"
#include "kit/Ink.h"
#include "kit/Motions.h"
#include "kit/VideoOffer.h"
#include "kit/Words.h"
#include "kit/counters/GoldSprite.h"
#include "media/GameSound.h"
#include "shell/level/LevelRules.h"
#include "shell/level/StoppingTip.h"
#include "stage/base/Notifications.h"

using namespace quorvane;
using namespace stage;

static constexpr char Green[] = "NoMovesLayer/greenBtn.png", Blue[] = "NoMovesLayer/blueBtn.png";
// FirstSob is in seconds. For that long after the first press on a stopping button, canClose
// refuses and another press has no effect beyond its sound.
static constexpr float FaceMiddle = 0.54f, FirstSob = 0.34f;
// Authored pixels below the top. Without "Give up" the two offers spread out.
static constexpr float SceneLine = 292, GiveUpLine = 752;
// Each pair holds the upper and the lower offer. With "Give up" at 752 the gaps are 114 and 102;
// without it the two offers stand 132 apart.
static constexpr std::array<float, 2> OfferLines { 536, 650 }, SpreadOfferLines { 572, 704 };

static Node* smallStick() { return picture("NoMovesLayer/magicStickSmall.png"); }
static RowLook offerLook() { return { .scale = 0.93f, .fit = 194_px, .gap = 14_px }; }

bool NoMoreMovesLayer::init(GameData* deal)
{
    if (!deal || !Popup::init({ .picture = "AlertLayer/NoMovesLayerBG.pvr.ccz" }))
        return false;
    m_deal = deal;
    // Has to be known before addScene and the offers run: it picks the caption there and decides
    // in addOffer between a live button and a grey face.
    m_stickHelps = deal->findMagicStickMove();
    auto [width, height] = getVisibleSize();
    // Between the level's top bar and the panel.
    put(GoldSprite::create(GoldSpFrom::Hub))
        .anchor(0.5f, 0.5f)
        .cascadingOpacity()
        .on(panel())
        .at(width - 140_px, height + 52_px)
        .mirrored();
    showTitle("NoMoreMove_Title");
    addScene();
    closeButton();

    bool canGiveUp = !isCrownedChallenge(deal);
    auto lines = canGiveUp ? OfferLines : SpreadOfferLines;
    // The lines count downwards while y grows upwards, so the smaller number becomes the higher
    // place.
    float upper = height - authored(lines[0]), lower = height - authored(lines[1]);
    if (guideMark()->checkMagicStickFree())
        addFreeOffer(upper, lower);
    else
        addPaidOffers(upper, lower);
    if (canGiveUp)
        button(wording("NoMovesLayer/giveUp"), [this] { stop(GiveUp); }).on(menu()).at(belowTop(GiveUpLine));
    return true;
}

void NoMoreMovesLayer::addScene()
{
    auto [width, height] = getVisibleSize();
    picture("AlertLayer/NoMovesContensBG.pvr.ccz")
        .scale(alertLayerBackgroundScale())
        .on(panel())
        .at(belowTop(SceneLine));
    auto language = QVLanguageHelper::getCurrentLanguage();
    bool isChinese = language == QVLanguageType::ChineseSimplified || language == QVLanguageType::ChineseTraditional;
    caption(m_stickHelps ? "NoMoreMove_Des" : "NoMoreMove_NoCard_Des", LabelStyle::Plain)
        .lines(0, isChinese ? 0 : -4)
        .scale(0.88f)
        .fit(320_px)
        .color(InkOnPaper)
        .on(panel())
        .at(width - 220_px, height - 384_px);
    picture("NoMovesLayer/magicStick.png").on(panel()).at(width - 220_px, height - 228_px);
    m_clown = rig("GameEffect/ClownCry/ClownCry", "Clown_Normal_idle").scale(0.66f).on(panel(), 1);
    put(m_clown).at(146_px, height - 456_px);
}

// --- The offers

QVMenuItemNormalSprite* NoMoreMovesLayer::addOffer(
    const char* image, Node* content, float y, float index, Callback take)
{
    // When the stick does not help, the grey face replaces whatever image the caller asked for. It
    // goes on the panel instead of the menu and never gets its callback, so it cannot be pressed.
    auto face = buttonFace(m_stickHelps ? image : "NoMovesLayer/greyBtn.png", content, FaceMiddle);
    Point place { getVisibleSize().width / 2, y };
    if (!m_stickHelps) {
        face.opacity(150).on(panel()).at(place);
        return nullptr;
    }
    // The guard is tested at the press, not when the button is built. So gold cannot be spent
    // while a video offer is busy in this layer, and no offer can be taken once the stick is
    // granted.
    auto pressed = withClick([=, this] {
        if (!m_granted && !VideoOffer::isBusyIn(this))
            take();
    });
    return button(face, pressed, index).on(menu()).at(place);
}

void NoMoreMovesLayer::addFreeOffer(float upper, float lower)
{
    auto text = caption("FreeMagic_Btn", LabelStyle::WhiteOnGreen).scale(0.93f).fit(260_px);
    // The free use is counted before grant, because grant reports and dismisses at once.
    addOffer(Green, row(14_px, { text, smallStick() }), upper, 10, [this] {
        guideMark()->addMagicStickCount();
        grant();
    });
    // Made without addOffer, so replaying stays possible when the stick does not help.
    captionButton(Blue, caption("NoMoreMove_Replay_Btn").fit(360_px).get(), [this] { stop(Replay); })
        .on(menu())
        .at(getVisibleSize().width / 2, lower);
}

void NoMoreMovesLayer::addPaidOffers(float upper, float lower)
{
    // The callbacks work on m_forVideo, whose button and waiting face are filled in further down.
    // A full view leads to grant and then prepares the next video; one closed early leaves the
    // dialog open and checks the offers again half a second later.
    m_video = VideoOffer::on(this,
        {
            .event = "Video_MagicStick",
            .prepares = true,
            .unavailable = [this] { m_forVideo.show(VideoButton::Look::Waiting); },
            .reward =
                [this] {
                    grant();
                    VideoOffer::prepare();
                },
            .closedEarly = [this] { scheduleOnce("refresh", 0.5, [this] { checkRefreshView(); }); },
        });
    auto forVideo = row(14_px, { videoRow("FreeMagic_Btn", offerLook()), smallStick() });
    // The button is null when the stick does not help.
    m_forVideo.button = addOffer(Green, forVideo, upper, 15, [this] { m_video->play(); });
    // Shares the button's place and starts hidden, so the waiting look can appear exactly where
    // the button was.
    m_forVideo.waiting = buttonFace(Green, waitingRow(offerLook()), FaceMiddle)
                             .hidden()
                             .on(panel())
                             .at(getVisibleSize().width / 2, upper);

    auto price = digits(format("%d", Price), "NoMovesLayer/goldNum/", -1).cascading();
    auto forGold = row(6, { picture("CommonResources/gold.png"), price, smallStick() });
    addOffer(Blue, forGold, lower, QVMenuItemNormalSprite::Still, [this] { payGold(); });
    QVFirebaseHelper::firebaseMultipleEvents("NoMoreMoves", "Display");
}

void NoMoreMovesLayer::payGold()
{
    // 999 coins report NeedsGold, cost nothing and leave the dialog open; exactly 1000 are enough.
    if (gameUser()->getGoldCoinsNum() < Price)
        return report(NeedsGold);
    QVFirebaseHelper::firebaseMultipleEvents("NoMoreMoves", "Gold_Completed");
    gameUser()->addGoldCoinsNum(-Price);
    // Posted after the sum has changed, so that a listener reading the balance gets the new one.
    post(kGoldNumDidChanged);
    grant();
}

void NoMoreMovesLayer::checkRefreshView()
{
    // An available video makes the button ready. Without one, a player who can pay in gold keeps
    // the view as it is; a player who cannot sees the waiting look while another video is
    // prepared.
    if (VideoOffer::isAvailable())
        return m_forVideo.show(VideoButton::Look::Ready);
    if (gameUser()->getGoldCoinsNum() >= Price)
        return;
    m_forVideo.show(VideoButton::Look::Waiting);
    VideoOffer::prepare();
}

void NoMoreMovesLayer::grant()
{
    // The exchange sets the flag and tells whether it was set before, so a second call neither
    // reports nor dismisses again. It comes ahead of the report, which means canClose already
    // refuses while the report is handled.
    if (std::exchange(m_granted, true))
        return;
    report(MagicStick);
    dismiss();
}

// --- Stopping

void NoMoreMovesLayer::stop(Code how)
{
    playSound(SoundEffect::Button);
    if (!canClose())
        return;
    // Both stopping buttons share this flag. If the first press is Replay and the second "Give
    // up", the first shows the tip and the second reports GiveUp.
    if (std::exchange(m_cried, true))
        return report(how);
    m_sobbing = true;
    scheduleOnce("sob", FirstSob, [this] { m_sobbing = false; });
    // Comes before the test for the clown, so the tip appears even if his rig is missing.
    showStoppingTip(m_deal, panel());
    if (!m_clown)
        return;
    // The crying plays once; the queued idle then loops until the dialog goes.
    m_clown->setAnimation("active", false);
    m_clown->queueAnimation("idle", true);
}
