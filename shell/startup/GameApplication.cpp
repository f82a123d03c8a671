#include "shell/startup/GameApplication.h"

#include "data/DataSource.h"
#include "data/GameUser.h"
#include "data/NotificationNames.h"
#include "data/SaveNow.h"
#include "data/shop/IAPConfig.h"
#include "editor/TestLayer.h"
#include "framework/bridge/QVLocalNotification.h"
#include "framework/core/QVResolutionHelper.h"
#include "shell/startup/SplashLayer.h"
#include "stage/base/Notifications.h"
#include "stage/files/Files.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"
#include "stage/sound/Sound.h"

using namespace quorvane;
using namespace stage;

static constexpr double FrameInterval = 1.0 / 60;

// Artwork that a resolution borrows where it has none of its own; empty when it has everything.
static std::string borrowedArtwork(QVResolutionType type)
{
    switch (type) {
    case QVResolutionType::Res480x800:
    case QVResolutionType::Res480x960:
    case QVResolutionType::Res768x1536:
        return "768x1280";
    case QVResolutionType::Res768x1024:
        return "1536x2048";
    default:
        return {};
    }
}

void GameApplication::fitResolution()
{
    auto* helper = QVResolutionHelper::sharedResolutionHelper();
    View::shared().setDesignSize(helper->getDesignResolution());
    View::shared().setContentScale(helper->getFitContentScale());
    std::vector<std::string> folders { helper->getSearchPatch(), "Sound", "Font" };
    if (auto borrowed = borrowedArtwork(helper->getResolutionType()); !borrowed.empty())
        folders.push_back(borrowed);
    Files::shared().setSearchFolders(folders);
}

Scene* GameApplication::firstScene(DeveloperSwitches on)
{
    return on.language || on.resolution ? TestLayer::scene(on.language, on.resolution, on.editor)
                                        : SplashLayer::scene();
}

bool GameApplication::launch()
{
    // All off in what ships.
    constexpr DeveloperSwitches Switches { .language = false, .resolution = false, .editor = false };
    // The screen may have changed its shape since an earlier launch.
    QVResolutionHelper::sharedResolutionHelper()->fitResolution(View::shared().getFrameSize());
    fitResolution();
    DataSource::sharedDataSource();
    // The app's store asks soon how to settle what was bought last time.
    IAPConfig::sharedIAPConfig()->getAllProductCfgs();
    Loop::shared().setFrameInterval(FrameInterval);
    Loop::shared().replaceScene(firstScene(Switches));
    return true;
}

void GameApplication::toBackground()
{
    m_wasAway = true;
    auto* user = gameUser();
    if (!isGameCovered() && user->checkSaveDataAvailabel())
        saveNow();
    QVLocalNotification::cancelAllNotifications();
    // After the save: it waits for the device.
    Sound::shared().close();
}

void GameApplication::toForeground()
{
    auto* user = gameUser();
    bool wasCovered = returnToGame();
    if (m_wasAway && !wasCovered && !user->getDidShowGamePause() && user->checkCanDisplayGamePauseAds())
        post(kDisplayGamePause);
    Sound::shared().open();
    m_wasAway = false;
}
