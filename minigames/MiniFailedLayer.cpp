#include "minigames/MiniFailedLayer.h"

#include "kit/Interstitial.h"
#include "kit/Words.h"
#include "minigames/MiniAnimationHelper.h"

using namespace quorvane;
using namespace stage;

Point miniCloseSpot() { return { windowSize().width - 64_px, windowSize().height - notched(64_px, 124_px) }; }

bool MiniFailedLayer::init(MiniGameType level)
{
    if (!Popup::init({ .size = Size { 366_px, 549_px } }))
        return false;
    auto [width, height] = getVisibleSize();
    auto [x, y] = inPanel(miniCloseSpot());
    closeButton(x, y, "MiniCommon/close.png");
    picture("MiniFailedLayer/contentBG.png").on(panel()).anchor(0.5f, 1).at(width / 2, height);
    miniRig(GameAnimationType::EatFishRed, "Failed").scale(1.7f).on(panel(), 1).at(width / 2, height - 174_px);

    auto replay = [=, this] {
        layerIsLock();
        setLayerAnimation(QVAlertAnimation::None);
        press(level == kMiniTowerGame ? ReplayTowers : ReplayLine);
    };
    captionButton("CommonResources/collectionBtn.png", "MinigGeme_Replay_Btn", replay, 30)
        .on(menu())
        .at(width / 2, 54_px);

    prepareInterstitial();
    return true;
}

void MiniFailedLayer::layerDismiss()
{
    if (!canClose())
        return;
    layerIsLock();
    report(Close);
}
