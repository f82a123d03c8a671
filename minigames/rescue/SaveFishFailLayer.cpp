/*
 * Shows the failure panel with a picture that drops onto it like a stamp, and offers a retry or a
 * way out. The picture hangs on the layer instead of the panel, so it is placed, animated and
 * shrunk separately. Leaving depends on the delegate: with one, Home is reported and the popup
 * stays up; without one, it closes itself.
 */
#include "minigames/rescue/SaveFishFailLayer.h"

#include "kit/Words.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

// In pixels: the panel below the window's middle; the stamp and the close button above the panel; the title above the
// stamp's foot, the button above the panel's.
static constexpr float Lowered = 130, StampAbove = 100, CloseAbove = 110, TitleY = 98, ButtonY = 104;

void SaveFishFailLayer::init()
{
    Popup::init({ .picture = "AlertLayer/SaveFishFailLayerBG.webp",
        .scale = 1,
        .place = windowCentre() - Point { 0, authored(Lowered) },
        .shadow = 0.82f,
        .animation = QVAlertAnimation::Fade,
        .showsLate = true });
    auto [width, height] = getVisibleSize();
    // The place is worked out from the panel's size, and inWindow converts it because the parent
    // is the layer.
    m_picture = picture("SaveLayer/failBG.png")
                    .cascadingOpacity()
                    .on(this, 2)
                    .at(inWindow({ width / 2, height + authored(StampAbove) }));
    if (m_picture)
        wording("SaveLayer/fail").fit(500_px).on(m_picture).at(m_picture->getContentSize().width / 2, authored(TitleY));
    closeButton(width - 20_px, height + authored(CloseAbove));
    auto retry = [this] {
        layerIsLock();
        press(Retry);
    };
    captionButton("CommonResources/collectionBtn.png", "MinigGeme_Replay_Btn", retry)
        .on(menu())
        .at(width / 2, authored(ButtonY));
}

// The picture comes down like a stamp.
void SaveFishFailLayer::showStarted()
{
    playSound(SoundEffect::SaveFail);
    // Matches the stamp's 0.4 + 0.2 + 0.3 seconds, so change them together. It is started before
    // the check below, so the show also finishes without a picture.
    run(sequence(wait(0.9), call([this] { finishShow(); })));
    if (!m_picture)
        return;
    m_picture->setScale(10);
    m_picture->setRotation(-20);
    // From ten times its size it lands a little small, overshoots to 1.2 and settles at 1.
    m_picture->run(
        sequence(together(scaleTo(0.4, 0.85f).eased(sineOut), rotateTo(0.4, 0)), scaleTo(0.2, 1.2f), scaleTo(0.3, 1)));
}

void SaveFishFailLayer::goAway()
{
    if (!getDelegate())
        return shrinkAway();
    layerIsLock();
    // Marks the popup as leaving before Home is reported, though nothing here removes it.
    setIsDismissing(true);
    report(Home);
}

void SaveFishFailLayer::shrinkAway()
{
    if (!canClose())
        return;
    // Shrinks the picture alongside the dismissal, as it is not part of the panel.
    put(m_picture).run(scaleTo(0.3, 0).eased(backIn));
    dismiss();
}
