/*
 * Builds the pause popup and asks for an interstitial early, so that one can be tried when the
 * popup goes away.
 */
#include "shell/root/GamePauseLayer.h"

#include "ads/QVAdController.h"
#include "data/AppSetting.h"
#include "data/GameUser.h"
#include "kit/Interstitial.h"
#include "kit/Ribbon.h"
#include "kit/guides/ClownOnSand.h"

using namespace quorvane;
using namespace stage;

// Authored pixels, below the top.
static constexpr float TitleLine = 50, SandLine = 540;

void GamePauseLayer::init()
{
    Popup::init({ .size = authored(Size { 640, 850 }),
        .shadow = 0.25f,
        .blur = true,
        .tag = Tag,
        .z = 14000,
        .animation = QVAlertAnimation::None });
    float width = getVisibleSize().width;
    ribbonTitle("Pause_Title").on(panel(), 2).at(belowTop(TitleLine));
    clownOnSand().on(panel()).at(belowTop(SandLine));
    if (auto resume = button("GamePauseLayer/gamePause.png", [this] { layerDismiss(); }))
        resume.on(menu()).at(width / 2, resume->getContentSize().height / 2);

    prepareInterstitial();
}

void GamePauseLayer::goAway()
{
    auto* user = gameUser();
    // The checks run from left to right, so an ad is tried only when cool time and setting allow
    // it, and the cool time starts anew only if one was shown.
    if (user->checkCanDisplayGamePauseAds() && appSetting()->getIsReturnGameAdsEnable()
        && QVAdController::showInterstitialAd())
        user->setNextGamePauseAdsCoolTime();
    dismiss();
}

void GamePauseLayer::left()
{
    // While this flag is up, GameApplication::toForeground() posts no further pause.
    gameUser()->setDidShowGamePause(false);
    Popup::left();
}
