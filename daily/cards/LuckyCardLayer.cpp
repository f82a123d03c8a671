/*
 * Runs a popup as a chain of timed steps, each starting the next: the panel arrives, the cards fly
 * in and turn over, a flash hides the shuffle, the cards are dealt to new places, and the prompt
 * ends the show with finishShow(). After that, presses drive it. The first pick opens its card
 * free, and later ones go through watchVideoFor(). m_videoCard carries the purpose of a video from
 * the press to payVideo(), where null means doubling. Gold is added by the cards themselves, so
 * this layer only decides which of them to call.
 */
#include "daily/cards/LuckyCardLayer.h"

#include "ads/QVAdController.h"
#include "daily/DailyWords.h"
#include "data/GameUser.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "framework/core/QVRandomHelper.h"
#include "kit/Interstitial.h"
#include "kit/Motions.h"
#include "kit/VideoOffer.h"
#include "media/GameSound.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// --- Building

bool LuckyCardLayer::init()
{
    Popup::init({ .size = authored(Size { 690, 860 }),
        .shadow = 0.45f,
        .blur = true,
        .animation = QVAlertAnimation::Fade,
        .showsLate = true });
    picture("AlertLayer/LuckyCardTable.webp").on(panel()).at(cardPlace(1) - Point { 0, 10_px });
    m_title = picture("LuckyCardLayer/titleBG.png").cascadingOpacity().on(panel(), 2).within(0.5f, 0.97f);
    wording("LuckyCardLayer/titile").fit(440_px).on(m_title).centred();
    for (int i = 0; i < int(m_cards.size()); ++i) {
        // The card does not exist yet, so the index is captured and m_cards[i] is read when the
        // press comes.
        auto pressed = [=, this] { luckyCardItemAction(m_cards[i]); };
        m_cards[i] = put(LuckyCardNode::create(LuckyCardType(i), pressed)).on(menu()).at(cardPlace(i)).hidden();
        if (!m_cards[i])
            return false;
    }
    addVideo();
    prepareInterstitial();
    return true;
}

Point LuckyCardLayer::cardPlace(int position) const
{
    // Position 1 is the middle; 0 and 2 lie 225 pixels to its left and right.
    auto [width, height] = getVisibleSize();
    return { width / 2 + 225_px * float(position - 1), 0.55f * height };
}

void LuckyCardLayer::addVideo()
{
    auto completed = [this] {
        layerIsLock();
        // Read before m_didWatchVideo is set below, so the first video for a card reports First
        // and a later one Second.
        const char* forCard = m_didWatchVideo ? "Video_LuckyCardSecond" : "Video_LuckyCardFirst";
        QVFirebaseHelper::firebaseEvents(m_videoCard ? forCard : "Video_LuckyCardDouble");
        m_didWatchVideo = true;
    };
    m_video = VideoOffer::on(this,
        {
            .prepares = true,
            .started = [this] { layerIsLock(); },
            .unavailable = [this] { showLoadingSprite(); },
            .completed = completed,
            .reward = [this] { payVideo(); },
            .closedEarly = [this] { layerIsUnlock(); },
            .cached = [this] { m_waiting.show(nullptr); },
        });
}

// --- The cards come, and are shuffled

void LuckyCardLayer::showStarted()
{
    playSound(SoundEffect::LuckyCard);
    if (!m_title)
        return;
    // The place given by init() is where the title comes to rest, so it is read before the title
    // is moved above the window.
    Point spot = m_title->getPosition();
    put(m_title).at(spot.x, windowSize().height + 50).run(moveTo(0.6, spot).eased(backOut));
}

void LuckyCardLayer::showAllCardFlyAction()
{
    double length = 0;
    for (int i = 0; auto* card : m_cards) {
        // The spot is copied here because the next line moves the card below the window, and the
        // flight has to end where the card was laid out.
        auto near = [spot = card->getPosition()](float above) { return spot + Point { 0, above }; };
        card->setPosition({ windowCentre().x, -0.6f * windowSize().height });
        Step flight = sequence(wait(0.1 * i++), show(), moveTo(0.45, near(20)).eased(sineOut), moveTo(0.2, near(-6)),
            moveTo(0.2, near(4)), moveTo(0.2, near(0)), wait(0.5), call([=] { card->showCardBackRollingAction(); }));
        // The last card starts latest, so its length is the one that counts: 0.2 of delay, 1.05 of
        // moves and 0.5 of rest make 1.75 seconds. The 0.3 added below covers the turn of 0.2 that
        // begins then.
        length = card->run(flight)->length();
    }
    run(sequence(wait(length + 0.3), call([this] { showCardSwitchAction(); })));
}

void LuckyCardLayer::showCardSwitchAction()
{
    constexpr double Shuffle = 1.5;
    for (auto* card : m_cards)
        card->setVisible(false);
    // The cards stay hidden while this plays, so their change of places is not seen.
    flash("GameEffect/VideoCardSwitch/VideoCardSwitch", "active", Shuffle).on(panel(), 2).at(cardPlace(1));
    playSound(SoundEffect::LuckyCard2);
    run(sequence(wait(Shuffle), call([this] { switchActionDone(); })));
}

void LuckyCardLayer::switchActionDone()
{
    std::vector left(m_cards.begin(), m_cards.end());
    for (int position = 0; !left.empty(); ++position) {
        // Drawn without putting back, so each place gets a different card. Only positions change:
        // m_cards keeps its order by type.
        auto drawn = left.begin() + QVRandomHelper::randomInt(int(left.size()));
        put(*drawn).at(cardPlace(position))->setVisible(true);
        left.erase(drawn);
    }
    showSelectedCardText();
}

void LuckyCardLayer::showSelectedCardText()
{
    auto text = caption("LuckyCard_Selected_Des").fit(700_px);
    // Set before the height is read below, since the spacing changes it.
    text->setLineSpacing(-4);
    m_prompt = text.on(panel()).at(getVisibleSize().width / 2, text->boundingBox().height / 2).opacity(0);
    // fit() may have shrunk the text, so the animation works in multiples of that scale. At 0.8 it
    // starts at 0.16 and overshoots to 0.832.
    float own = m_prompt->getScale();
    m_prompt->setScale(0.2f * own);
    m_prompt->run(sequence(together(scaleTo(0.25, 1.04f * own), fadeIn(0.25)).eased(sineIn),
        swell({ { 0.1, 0.98f }, { 0.1, 1 } }, own), call([this] { finishShow(); })));
}

// --- Picking

void LuckyCardLayer::luckyCardItemAction(LuckyCardNode* card)
{
    // Only the first press gets past this, so the bonus count, the ad marks and the buttons below
    // come once. An open card is disabled, so a later press comes from one that is still closed.
    if (std::exchange(m_didPick, true))
        return watchVideoFor(card);
    playSound(SoundEffect::Button);
    card->showSelectedCardAction();
    gameUser()->addLuckyCardBonusNum();
    for (auto* other : m_cards) {
        if (other != card)
            other->showCardBackADSprite();
    }
    m_prompt->setVisible(false);
    showButtons();
}

void LuckyCardLayer::showButtons()
{
    float middle = getVisibleSize().width / 2;
    blueButton("LuckyCard_Claim", [this] { claimItemAction(); }).on(menu()).at(middle + ClaimAside, 50_px);
    auto twice = [this] { watchVideoFor(nullptr); };
    doubleButton("LuckyCardLayer", true, twice, QVMenuItemNormalSprite::Still)
        .on(menu())
        .at(middle + DoubleAside, 50_px);
}

void LuckyCardLayer::claimItemAction()
{
    playSound(SoundEffect::Button);
    if (!canClose())
        return;
    // Whoever has watched a video here is spared the interstitial.
    if (!m_didWatchVideo)
        QVAdController::showInterstitialAd();
    dismiss();
}

// --- Videos

void LuckyCardLayer::watchVideoFor(LuckyCardNode* card)
{
    playSound(SoundEffect::Button);
    // Changed only when play() answers true, so a refused press does not alter what an earlier
    // video was for.
    if (m_video->play())
        m_videoCard = card;
}

void LuckyCardLayer::showLoadingSprite()
{
    m_waiting.show(risingTip(gameText("Loading_Btn")).on(panel(), 4).within(0.5f, 0.22f));
}

void LuckyCardLayer::payVideo()
{
    if (m_videoCard) {
        m_videoCard->showSelectedCardAction();
        return layerIsUnlock();
    }
    // Closed cards ignore this call, so only the open ones are doubled.
    for (auto* card : m_cards)
        card->showDoubleAction();
    playSound(SoundEffect::MoreGold);
    setLayerAnimation(QVAlertAnimation::None);
    // The layer is not unlocked on this path; it closes after a second, which leaves time for the
    // coins to be seen.
    run(sequence(wait(1), call([this] { dismiss(); })));
}
