/*
 * Leads from a press on the turntable through a video to multiplied items. The press stops the
 * pointer, which fixes the multiplier, and the video follows after a short pause. From there the
 * offer's callbacks take over: the reward runs multiply(), and closing early unlocks the layer.
 * The prompt appears after the multiplication, and a touch dismisses the popup only if the prompt
 * takes it.
 */
#include "events/collection/CollectionMultipleLayer.h"

#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// Long enough to see where the pointer has stopped.
static constexpr double BeforeVideo = 0.25;
// Authored pixels below the panel's top, and above its foot.
static constexpr float TitleY = 198, CloseY = 168, TurntableFoot = 66;

bool CollectionMultipleLayer::init()
{
    Popup::init({ .picture = "AlertLayer/CollectionMultipleLayerBG.webp",
        .scale = 1,
        .place = Point { windowCentre().x, 0.54f * windowSize().height } });
    auto [width, height] = getVisibleSize();
    wording("CollectionLayer/Titile").on(panel()).at(belowTop(TitleY));
    closeButton(width - 50_px, height - authored(CloseY), "CommonResources/closeRed.png");
    m_turntable = put(CollectionAdsItemSprite::create([this] { turntablePressed(); }))
                      .on(menu())
                      .at(width / 2, authored(TurntableFoot))
                      .anchor(0.5f, 0);
    m_prompt = tapPrompt().on(panel()).at(width / 2, -80_px);
    // The callbacks use m_turntable, so the turntable is created before the offer.
    m_video = VideoOffer::on(this,
        { .event = "Video_CollectionMultiple",
            .prepares = true,
            .unavailable = [this] { m_turntable->showLoadingSprite(); },
            .completed = [this] { layerIsLock(); },
            .reward = [this] { multiply(); },
            .closedEarly = [this] { layerIsUnlock(); },
            .cached = [this] { m_turntable->showVideoItemSprite(); } });
    return m_turntable;
}

void CollectionMultipleLayer::turntablePressed()
{
    m_turntable->stopPointerRotation();
    // Disabled and locked at once, because the video starts only 0.25 seconds later and another
    // press could come in between.
    m_turntable->setEnabled(false);
    layerIsLock();
    scheduleOnce("video", BeforeVideo, [this] {
        // If no video starts, the lock set by the press has to be lifted here.
        if (!m_video->play())
            layerIsUnlock();
    });
}

void CollectionMultipleLayer::multiply()
{
    m_turntable->showBonusAction();
    scheduleOnce("prompt", 0.2, [this] { m_prompt->bounceIn(); });
}

bool CollectionMultipleLayer::onTouchBegan(Touch*)
{
    if (m_prompt->take())
        dismiss();
    return true;
}
