#include "minigames/rescue/SaveSuccessLayer.h"

#include "kit/Motions.h"
#include "media/GameAnimationHelper.h"
#include "media/GameSound.h"
#include "stage/nodes/ColorLayer.h"

using namespace quorvane;
using namespace stage;

static constexpr int BannerZ = 1, FishZ = 2, FireworksZ = 3;
// The clown floats so far above his origin.
static constexpr float ClownMiddle = 66;

bool SaveSuccessLayer::init(Point stone)
{
    if (!Popup::init({ .size = authored(Size { 650, 820 }),
            .shadow = 0,
            .blur = true,
            .z = 5,
            .animation = QVAlertAnimation::None,
            .showsLate = true }))
        return false;
    m_stone = stone;
    m_prompt = tapPrompt().on(panel()).within(0.5f, 0);
    put(backdrop()).opacity(0);
    return true;
}

void SaveSuccessLayer::showStarted()
{
    run(sequence(wait(0.2), call([this] { showFish(); }), wait(0.2), call([this] { showBanner(); }), wait(0.6),
        call([this] { showFireFlower(); }), wait(0.2), call([this] {
            m_prompt->bounceIn(1.05f, 0.97f, breathe(1, 0.95f));
            finishShow();
        })));
}

void SaveSuccessLayer::showFish()
{
    Point middle = windowCentre() + Point { 0, 5 - ClownMiddle };
    auto fish = rig(GameAnimationType::ClownGuide, "Clown_Praise").scale(0.25f).on(this, FishZ).at(m_stone);
    rig(GameAnimationType::AquariumUnlockLight).scale(0.85f).on(fish, -1).at(0, ClownMiddle);
    fish.run(sequence(
        together(jumpTo(0.6, middle, 230, 1), scaleTo(0.6, 1)), scaleTo(0.15, 1.05f, 0.95f), scaleTo(0.15, 1)));
}

void SaveSuccessLayer::showBanner()
{
    Point top = inWindow({ getVisibleSize().width / 2, getVisibleSize().height });
    rig("SaveFishEffect/SaveFish_Win/SaveFish_Win", "active", false).on(this, BannerZ).at(top);
    if (auto title = caption("SaveFish_Saved", LabelStyle::Title).scale(0.85f).fit(560_px).on(this, BannerZ).at(top))
        title.run(sequence(wait(0.15), popIn(title->getScale()))).scale(0);
    getShadowLayer()->run(fadeTo(0.4, 183));
    put(backdrop()).run(fadeIn(0.3));
    playSound(SoundEffect::GameSuccessWow);
}

void SaveSuccessLayer::showFireFlower()
{
    flash("GameEffect/MiniGameFlower/MiniGameFlower", "active", 1.6)
        .on(this, FireworksZ)
        .at(windowCentre() + Point { 0, 10 });
}

bool SaveSuccessLayer::onTouchBegan(Touch*)
{
    layerDismiss();
    return true;
}

void SaveSuccessLayer::layerDismiss()
{
    if (!canClose())
        return;
    setIsDismissing(true);
    report(Home);
}
