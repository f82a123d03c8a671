/*
 * Fills the shared result dialog for a defeat and turns the player's choice into a code for the
 * delegate. The replay button presses one of two replay codes and goAway() reports Close; both
 * lock the layer before they do so.
 */
#include "minigames/MiniFailedLayer.h"

#include "kit/Interstitial.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"
#include "stage/loop/View.h"

using namespace quorvane;
using namespace stage;

Point miniCloseSpot() { return { windowSize().width - 64_px, windowSize().height - notched(64_px, 124_px) }; }

void MiniFailedLayer::init(MiniGameType level)
{
    auto replay = [=, this] {
        layerIsLock();
        setLayerAnimation(QVAlertAnimation::None);
        // Level 2 answers with ReplayTowers, any other with ReplayLine, for which the screen also
        // brings back its banner.
        press(level == kMiniTowerGame ? ReplayTowers : ReplayLine);
    };
    MiniResult::init({ .picture = "AlertLayer/MiniFailedLayerBG.webp",
        .titleId = "MiniFailed_Title",
        .textId = "MiniFailed_Des",
        .buttonId = "MinigGeme_Replay_Btn",
        .pressed = replay });
    auto [x, y] = inPanel(miniCloseSpot());
    closeButton(x, y, "MiniCommon/close.png");
    rig("MiniEffect/MiniBeaten/MiniBeaten").on(panel()).at(scenePlace());
    prepareInterstitial();
}

void MiniFailedLayer::goAway()
{
    layerIsLock();
    report(Close);
}
