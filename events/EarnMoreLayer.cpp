/*
 * Lays out a dialog with a text, a video button and a play button, each button showing what it
 * pays, and runs the flow of both. Counting, paying and starting a level are left to the derived
 * class's overrides. checkRefreshView() sets the state of both buttons at opening, on a press for
 * a video and when the video offer reports back. A started video locks the dialog; its completion
 * pays and later dismisses, while closing it early unlocks the dialog again.
 */
#include "events/EarnMoreLayer.h"

#include "kit/Paragraph.h"
#include "kit/Words.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

// Authored pixels below the panel's top.
static constexpr float TextRow = 746, VideoRow = 854, PlayRow = 972, PlayRowAlone = 904;
static constexpr float CaptionScale = 0.93f;

void EarnMoreLayer::init(Offer offer, Look look)
{
    // Stored first, because the head, the buttons and the video's callbacks below read m_offer.
    m_offer = std::move(offer);
    look.menuZ = 2;
    HeroPopup::init(std::move(look));
    showHead(m_offer.title, m_offer.folder + "close.png");
    paragraph(m_offer.textId, LabelStyle::Plain, 560_px, 0.82f, -6_px)
        .color(InkOnPaper)
        .on(panel())
        .at(belowTop(TextRow));
    addButtons();

    auto refresh = [this] { checkRefreshView(VideoOffer::isAvailable()); };
    m_video = VideoOffer::on(this,
        { .event = m_offer.event,
            .prepares = true,
            .started = [this] { layerIsLock(); },
            .unavailable = [] { playSound(SoundEffect::Button); },
            .completed = [this] { payVideo(m_offer.forVideo); },
            .reward =
                [this] {
                    showPayment(m_offer.forVideo);
                    layerDismiss();
                },
            .closedEarly =
                [=, this] {
                    // refresh is captured by copy, since this callback runs after init() has
                    // returned.
                    layerIsUnlock();
                    refresh();
                },
            .cached = refresh });
    // Until a press has shown otherwise, a video is taken to be there.
    checkRefreshView(true);
}

void EarnMoreLayer::addButtons()
{
    Point videoSpot = belowTop(VideoRow);
    std::string green = m_offer.folder + "greenBtn.png", blue = m_offer.folder + "blueBtn.png";
    auto words = videoRow("Penguin_Free_Btn", { .scale = CaptionScale, .fit = 180_px, .gap = 14_px });
    auto watch = [this] { videoItemAction(); };
    m_videoButton.button = captionButton(green, offerRow(words, m_offer.forVideo), watch, 30).on(menu()).at(videoSpot);
    auto waiting = waitingRow({ .scale = CaptionScale, .fit = 298_px, .gap = 14_px });
    // Stands at the same spot as the button, which it replaces while no video is at hand.
    m_videoButton.waiting = buttonFace(green, waiting).on(panel(), 1).at(videoSpot);

    auto level = offerRow(caption("SeaCollection_Play_Btn").scale(CaptionScale).fit(240_px), m_offer.forLevel);
    auto play = [this] { playGameItemAction(); };
    m_playButton = captionButton(blue, level, play, 40).on(menu());
}

Placed<Node> EarnMoreLayer::offerRow(Node* words, int amount) const
{
    auto pay = row(7_px, { picture(m_offer.icon), digits(std::to_string(amount), m_offer.digits, -2) });
    return readingRow(14_px, { words, pay });
}

void EarnMoreLayer::checkRefreshView(bool videoAtHand)
{
    bool offered = hasVideosLeft();
    using enum VideoButton::Look;
    // With no videos left, videoAtHand does not matter: the video button goes, and the play button
    // moves up from row 972 to 904.
    m_videoButton.show(!offered ? Gone : videoAtHand ? Ready : Waiting);
    put(m_playButton).at(belowTop(offered ? PlayRow : PlayRowAlone));
}

void EarnMoreLayer::videoItemAction()
{
    // The waiting face goes up before play(), so that whatever play() reports can still replace
    // it.
    checkRefreshView(false);
    m_video->play();
}

void EarnMoreLayer::playGameItemAction()
{
    playSound(SoundEffect::Button);
    layerIsLock();
    playLevel();
}
