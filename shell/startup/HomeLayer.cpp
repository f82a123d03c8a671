/*
 * Puts up the loading picture, brings the saved profile and the configuration into step, and leads
 * on to the hub. The work falls into two halves. init() does the blocking reads through
 * loadData(), so they are over before entryFinished() starts a timed chain of steps that ends in a
 * scene change. Both halves work on the shared profile, configuration and app settings; the layer
 * itself keeps only the two figures that it animates.
 */
#include "shell/startup/HomeLayer.h"

#include "ads/QVAdController.h"
#include "data/AppInfo.h"
#include "data/AppSetting.h"
#include "data/GameConfig.h"
#include "data/GameUser.h"
#include "data/SaveNow.h"
#include "data/events/PenguinData.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "framework/bridge/QVGameCommon.h"
#include "framework/core/QVDateKitHelper.h"
#include "kit/SceneOf.h"
#include "kit/Words.h"
#include "media/GameAnimationHelper.h"
#include "media/GameSound.h"
#include "shell/root/GameBGLayer.h"
#include "shop/IAPHelper.h"
#include "stage/actions/Actions.h"
#include "stage/loop/Loop.h"

using namespace quorvane;
using namespace stage;

static constexpr float NotchDrop = 46;
static constexpr double FadeToGame = 0.3;
static constexpr float ServerTimeout = 20;
// The fish that the shop shows soonest; the rare ones from so many levels before they open.
static constexpr FishID LastPreloadedFish = 43, LastPreloadedRareFish = 1012;
static constexpr int RareFishAreNear = 2;

Scene* HomeLayer::scene() { return sceneOf(create()); }

void HomeLayer::init()
{
    Layer::init();
    auto [width, height] = getContentSize();
    picture("HomeLayer/HomeLayerBG.webp").scale(QVResolutionHelper::getBackgroundContentScale()).on(this).centred();
    // This figure and the fish are made with nullptr where the loading figure names "active";
    // entryFinished() starts them.
    m_logo = rig("GameEffect/Home_logo/Home_logo", nullptr)
                 .on(this)
                 .at(width / 2, height - 180_px - notched(0.0f, NotchDrop));
    m_fish = rig("GameEffect/Home_Fish/Home_Fish", nullptr).on(this).at(width / 2, height / 2 + authored(-30, -90));
    rig("GameEffect/Home_Loading/Home_Loading", "active", false).on(this).at(width / 2, authored(235, 162));

    GameSound::sharedGameSound()->preloadEffectOnEnterGame();
    loadData();
}

// loadRecords() comes here while the new-user flag is set, and clearing the flag keeps later calls
// out.
static void welcomeNewUser()
{
    appInfo()->setIsNewUser(false);
    appInfo()->setNewUserDataPost(true);
    QVFirebaseHelper::postNewUserEvents();
    appSetting()->setIsEffectSoundOn(QVGameCommon::isSoundEffectAvailable());
}

void HomeLayer::loadRecords()
{
    // The save comes first: what in it needs the configuration waits for that.
    auto* user = gameUser();
    auto* config = gameConfig();
    // The checks below look things up in the configuration, so it has to be decrypted before them.
    config->decryptGameCfg();
    // A later version may have dropped the bowl of an event.
    if (!config->getFishbowlConfigIndex(user->getFishbowlID()))
        user->setFishbowlID(1);
    config->checkNormalLevelMaxBorder(user->getPlayLevelNum());
    config->check3CardLevelMaxBorder(user->getPlayLevelNum3Cards());
    QVDateKitHelper::sharedDateKitHelper()->requestServerTime(ServerTimeout);
    if (appInfo()->getIsNewUser())
        welcomeNewUser();
    user->checkAquariumStarLevel();
    user->checkClearDailyCHSelectedDay();
    user->setUserMaxLevel(config->getLastFishUnlockLevel());
    user->checkAquariumStarLevelLawful();
}

void HomeLayer::loadData()
{
    loadRecords();
    // The mode is part of the save, so it can be asked only after loadRecords(). Just one of the
    // two level tables is decrypted.
    if (gameUser()->getIs3CardsEnable())
        gameConfig()->decrypt3CardLevelConfig();
    else
        gameConfig()->decryptLevelConfig();
    loadNormalFishData();
    loadRareFishData();
}

// Both ends are included; a first above the last loads nothing.
static void preloadFish(FishID first, FishID last)
{
    for (FishID fish = first; fish <= last; ++fish) {
        auto type = GameAnimationData::getAnimationTypeForFishType(fish);
        GameAnimationHelper::sharedInstance()->loadSpineAnimationFileInfo(type);
    }
}

void HomeLayer::loadNormalFishData() { preloadFish(1, LastPreloadedFish); }

void HomeLayer::loadRareFishData()
{
    // With three levels to go the rare fish are skipped, with two or fewer they are loaded.
    if (gameUser()->getRareFishUnlockRemainLevel() <= RareFishAreNear)
        preloadFish(RareFish, LastPreloadedRareFish);
}

void HomeLayer::entryFinished()
{
    Layer::entryFinished();
    for (auto& figure : { m_logo, m_fish })
        GameAnimationHelper::playSpineAnimation(figure, "active", false, false, 0);
    // Counted from the end of the entry: settings and day at 0.5 seconds, ads at 0.8, the change
    // of scene at 1.8. The settings go before the day.
    run(sequence(wait(0.5), call([] { askForSettings(); }), call([] { startDay(); }), wait(0.3),
        call([] { QVAdController::initializeAds(); }), wait(1), call([] { loadAndEnterGame(); })));
}

void HomeLayer::askForSettings()
{
    appInfo()->getUserCountryTypeOnlineCfg();
    // Copies the value that the app info holds at this moment.
    gameConfig()->setQVCountryType(appInfo()->getUserCountryType());
    appSetting()->checkMiniGameAdStartLevel();
    appInfo()->getTaiChiOneDayTopData();
}

void HomeLayer::startDay()
{
    auto* user = gameUser();
    // The daily counters are reset only when this check says so, and the change is marked for
    // saving. The two checks below run at each start.
    if (appInfo()->checkUserStartGameTime()) {
        penguinData()->setVideosCount(0);
        user->resetAllFeedFishData();
        markChanged();
    }
    user->checkResetAllFrogData();
    user->checkEndlessTreasureStart();
}

void HomeLayer::loadAndEnterGame()
{
    // The prices are asked for but not awaited: the scene changes in this same call.
    IAPHelper::sharedIAPHelper()->requestAllLocalizedPrice();
    // The hub tells by the deal what Play will open.
    GameBGLayer::dealToPlay();
    Loop::shared().replaceScene(GameBGLayer::scene(), FadeToGame);
}
