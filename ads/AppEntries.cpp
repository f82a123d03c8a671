#include "ads/QVAdController.h"
#include "data/AppInfo.h"
#include "data/AppSetting.h"
#include "framework/bridge/BuildSettings.h"
#include "framework/bridge/Entry.h"
#include "framework/bridge/QVJniHelper.h"
#include "framework/core/QVLanguageHelper.h"
#include "framework/core/QVLocalizedString.h"

// What the Java side asks the game, and what it reports besides ads and purchases. It asks at any time and on any
// thread, also before the launch, and is answered at once: from what the stage thread has left for it, never from the
// records.

using namespace quorvane;
using stage::runOnStage;

ENTRY(jint, getCurrentLanguage) { return QVLanguageHelper::getCurrentLanguage(); }

// A null file means the texts of the phone's own dialogs.
ENTRY(jstring, getLocalizedString, jstring textId, jstring file)
{
    std::string table = file ? stage::fromJava(java, file) : kQVLocalizedDefaultPlist;
    return stage::toJava(
        java, QVLocalizedString::sharedInstance()->getLocalizedStringThreadSafe(stage::fromJava(java, textId), table));
}

ENTRY(jboolean, isVideoAdsSoundEnable) { return AppSetting::isMusicOn(); }
ENTRY(jint, getInterstitialPriority) { return int(QVAdController::interstitialAdPriority()); }
ENTRY(jboolean, getAppsFlyerEnable) { return true; }
ENTRY(jboolean, isChartboostEnable) { return true; }

ENTRY(void, didPressRateButton)
{
    runOnStage([] { appInfo()->setDidRate(true); });
}

ENTRY(void, didPressRateLaterButton)
{
    runOnStage([] {
        appInfo()->setShowRatePlayTimes(appInfo()->getShowRatePlayTimes() + 5);
        appInfo()->setPlayGameTimes(0);
    });
}

ENTRY(void, didSaveImageToAlbum)
{
    runOnStage([] { javaBusy.savingImage = false; });
}

#define SETTING(method, setting)                                                                                       \
    ENTRY(jstring, method) { return stage::toJava(java, setting.text()); }

SETTING(getDefaultAdmobAppID, kAdmobAppID)
SETTING(getDefaultAdmobBannerID, kAdmobDefaultBannerID)
SETTING(getDefaultAdmobInterstitialID, kAdmobDefaultInterstitialID)
SETTING(getDefaultAdmobVideoID, kAdmobDefaultVideoID)
SETTING(getAdmobRewardInterstitialID, kAdmobRewardInterstitialID)
SETTING(getAdmobLevelBeginInterstitialID, kAdmobLevelBeginInterstitialID)
SETTING(getFacebookAdInterstitialID, kFacebookAdInterstitialID)
SETTING(getFacebookAdVideoID, kFacebookAdVideoID)
SETTING(getHMSAdsBannerID, kHMSAdsBannerID)
SETTING(getHMSAdsInterstitialID, kHMSAdsInterstitialID)
SETTING(getHMSAdsInterstitialIDRG, kHMSAdsInterstitialID_RG)
SETTING(getHMSAdsRewardVideoID, kHMSAdsRewardVideoID)
SETTING(getChartboostAppID, kChartboostAppID)
SETTING(getChartboostAppSecret, kChartboostAppSecret)
SETTING(getUnityAppID, kUnityAppID)
SETTING(getAppsFlyerDEVKEY, kAppsFlyerDEVKEY)
SETTING(getGooglePlayIABBase64Key, kGooglePlayIABBase64Key)
SETTING(getGooglePlayIABPaySecretKey, kGooglePlayIABPaySecretKey)
SETTING(getHmsIAPBase64Key, kHMSIABBase64Key)
SETTING(getHmsIAPPaySecretKey, kHMSIAPPaySecretKey)
SETTING(getYouMiAppID, kYouMiAppID)
SETTING(getYouMiAppSecret, kYouMiAppSecret)
SETTING(getTapjoyAppID, kTapjoyAppID)
SETTING(getTapjoyAppSecret, kTapjoyAppSecret)
SETTING(getLiMeiWallUnitID, kLiMeiPointWallUnitId)
SETTING(getWapsAppID, kWapsAppID)
