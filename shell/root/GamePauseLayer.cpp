#include "shell/root/GamePauseLayer.h"

#include "data/AppSetting.h"
#include "data/DataSource.h"
#include "data/GameUser.h"
#include "framework/bridge/QVAdController.h"
#include "kit/Interstitial.h"
#include "media/GameAnimationHelper.h"

using namespace quorvane;
using namespace stage;

static constexpr float TitleScale = 1.25f;

bool GamePauseLayer::init()
{
    if (!Popup::init({ .size = authored(Size { 500, 885 }, Size { 500, 785 }),
            .shadow = 0.25f,
            .blur = true,
            .tag = Tag,
            .z = 14000,
            .animation = QVAlertAnimation::None }))
        return false;
    auto [width, height] = getVisibleSize();
    caption("Pause_Title", LabelStyle::Title).scale(TitleScale).on(panel(), 2).anchor(0.5f, 1).at(width / 2, height);
    rig(GameAnimationType::AquariumUnlockLight).scale(0.9f).on(panel()).at(width / 2, height - authored(415, 365));
    rig(GameAnimationType::ClownGuide, "Clown_Normal_idle").on(panel()).at(width / 2, height - authored(516, 471));
    if (auto resume = button("GamePauseLayer/gamePause.png", [this] { layerDismiss(); }))
        resume.on(menu()).at(width / 2, resume->getContentSize().height / 2);

    prepareInterstitial();
    return true;
}

void GamePauseLayer::layerDismiss()
{
    if (!canClose())
        return;
    auto* user = gameUser();
    if (user->checkCanDisplayGamePauseAds() && appSetting()->getIsReturnGameAdsEnable()
        && QVAdController::showInterstitialAd())
        user->setNextGamePauseAdsCoolTime();
    dismiss();
}

void GamePauseLayer::didDismissActionDone()
{
    gameUser()->setDidShowGamePause(false);
    Popup::didDismissActionDone();
}
