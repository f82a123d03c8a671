#include "minigames/rescue/SaveFishFailLayer.h"

#include "kit/Words.h"
#include "media/GameSound.h"
#include "stage/actions/Actions.h"

using namespace quorvane;
using namespace stage;

bool SaveFishFailLayer::init()
{
    if (!Popup::init(
            { .size = Size { 360, 550 }, .shadow = 0.82f, .animation = QVAlertAnimation::Fade, .showsLate = true }))
        return false;
    auto [width, height] = getVisibleSize();
    m_picture = picture("SaveLayer/failBG.png").cascadingOpacity().on(this, 2).at(windowCentre() + Point { 0, 20 });
    if (m_picture)
        wording("SaveLayer/fail").fit(420_px).on(m_picture).at(m_picture->getContentSize().centre() - Point { 0, 5 });
    closeButton(width, height, "CommonResources/closeRed.png");
    auto retry = [this] {
        layerIsLock();
        press(Retry);
    };
    captionButton("CommonResources/penguinUnlockBtn.png", "MinigGeme_Replay_Btn", retry).on(menu()).at(width / 2, 0);
    return true;
}

// The picture comes down like a stamp.
void SaveFishFailLayer::showStarted()
{
    playSound(SoundEffect::SaveFail);
    run(sequence(wait(0.9), call([this] { finishShow(); })));
    if (!m_picture)
        return;
    m_picture->setScale(10);
    m_picture->setRotation(-20);
    m_picture->run(
        sequence(together(scaleTo(0.4, 0.85f).eased(sineOut), rotateTo(0.4, 0)), scaleTo(0.2, 1.2f), scaleTo(0.3, 1)));
}

void SaveFishFailLayer::layerDismiss()
{
    if (!canClose() || !getDelegate())
        return shrinkAway();
    layerIsLock();
    setIsDismissing(true);
    report(Home);
}

void SaveFishFailLayer::shrinkAway()
{
    if (!canClose())
        return;
    put(m_picture).run(scaleTo(0.3, 0).eased(backIn));
    dismiss();
}
