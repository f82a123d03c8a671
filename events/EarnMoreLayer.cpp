#include "events/EarnMoreLayer.h"

#include "kit/Words.h"
#include "media/GameSound.h"

using namespace quorvane;
using namespace stage;

// Authored pixels below the panel's top.
static constexpr float VideoRow = 656, PlayRow = 776, PlayRowAlone = 718;

bool EarnMoreLayer::init(Offer offer, Look look)
{
    m_offer = std::move(offer);
    look.picture = "AlertLayer/ThemesLayerBG.webp";
    look.menuZ = 2;
    if (!Popup::init(std::move(look)))
        return false;
    auto [width, height] = getVisibleSize();
    Point videoSpot { width / 2, height - authored(VideoRow) };
    std::string green = m_offer.folder + "greenBtn.png";
    auto watch
        = offerRow(videoRow("Penguin_Free_Btn", { .scale = 0.93f, .fit = 121.5f, .gap = 14_px }), m_offer.forVideo);
    m_videoButton.button = captionButton(
        green, watch, [this] { videoItemAction(); }, 30)
                               .on(menu())
                               .at(videoSpot);
    m_videoButton.waiting
        = buttonFace(green, waitingRow({ .scale = 0.95f, .fit = 150.5f, .gap = 14_px })).on(panel(), 1).at(videoSpot);
    auto play = offerRow(caption("SeaCollection_Play_Btn").scale(0.93f).fit(161.3f), m_offer.forLevel);
    m_playButton = captionButton(
        m_offer.folder + "blueBtn.png", play, [this] { playGameItemAction(); }, 40)
                       .on(menu());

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
                    layerIsUnlock();
                    refresh();
                },
            .cached = refresh });
    // Until a press has shown otherwise, a video is taken to be there.
    checkRefreshView(true);
    return true;
}

Placed<Node> EarnMoreLayer::offerRow(Node* words, int amount) const
{
    auto pay = row(7_px, { picture(m_offer.icon), digits(std::to_string(amount), m_offer.digits, -2) });
    return row(14_px, { words, pay });
}

void EarnMoreLayer::checkRefreshView(bool videoAtHand)
{
    bool offered = hasVideosLeft();
    using enum VideoButton::Look;
    m_videoButton.show(!offered ? Gone : videoAtHand ? Ready : Waiting);
    auto [width, height] = getVisibleSize();
    put(m_playButton).at(width / 2, height - authored(offered ? PlayRow : PlayRowAlone));
}

void EarnMoreLayer::videoItemAction()
{
    checkRefreshView(false);
    m_video->play();
}

void EarnMoreLayer::playGameItemAction()
{
    playSound(SoundEffect::Button);
    layerIsLock();
    playLevel();
}
