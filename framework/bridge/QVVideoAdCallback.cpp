/*
 * Turns the reports of video ads into notifications, so that the game can listen without knowing
 * the ad networks. Reports about a video carry the platform as a number, while those about
 * rewarded interstitials carry nothing. A completed video and a click on a native ad are also
 * counted as Firebase events.
 */
#include "framework/bridge/QVVideoAdCallback.h"

#include "framework/bridge/QVFirebaseHelper.h"
#include "stage/base/Notifications.h"
#include "stage/base/Values.h"

namespace quorvane {

using stage::post;

const char* QVVideoAdCallback::getVideoAdsPlatformString(QVVideoAdsPlatform platform)
{
    switch (platform) {
    case QVVideoAdsPlatform::Chartboost:
        return "Chartboost";
    case QVVideoAdsPlatform::Vungle:
        return "Vungle";
    case QVVideoAdsPlatform::Colony:
        return "Colony";
    case QVVideoAdsPlatform::Admob:
        return "Admob";
    case QVVideoAdsPlatform::Facebook:
        return "Facebook";
    case QVVideoAdsPlatform::Unity:
        return "Unity";
    }
    // Reached only by a number that is none of the enumerators, so a caller must be ready for
    // null.
    return nullptr;
}

// Overloads stage::post for a platform. The inner call passes an IntValue, which picks the stage's
// version and does not come back here.
static void post(const char* notification, QVVideoAdsPlatform platform)
{
    post(notification, stage::IntValue::create(int(platform)));
}

void QVVideoAdCallback::videoAdsDidCache(QVVideoAdsPlatform platform) { post(kNotificationVideoAdsDidCache, platform); }
void QVVideoAdCallback::videoAdsDidShow(QVVideoAdsPlatform platform) { post(kNotificationVideoAdsDidShow, platform); }
void QVVideoAdCallback::videoAdsDidDismiss(QVVideoAdsPlatform platform)
{
    post(kNotificationVideoAdsDidDismiss, platform);
}
void QVVideoAdCallback::videoAdsPlayFailed(QVVideoAdsPlatform platform)
{
    post(kNotificationVideoAdsPlayFailed, platform);
}
void QVVideoAdCallback::videoAdsCompleted(QVVideoAdsPlatform platform)
{
    // Listeners hear of it before the event is counted.
    post(kNotificationVideoAdsCompleted, platform);
    QVFirebaseHelper::firebaseEvents("VideoCompleted");
}

void QVVideoAdCallback::rewardInterstitialAdsDidCache() { post(kNotificationRewardInterstitialAdsDidCache); }
void QVVideoAdCallback::rewardInterstitialAdsDidShow() { post(kNotificationRewardInterstitialAdsDidShow); }
void QVVideoAdCallback::rewardInterstitialAdsCompleted() { post(kNotificationRewardInterstitialAdsCompleted); }
void QVVideoAdCallback::rewardInterstitialAdsDidDismiss() { post(kNotificationRewardInterstitialAdsDidDismiss); }

void QVVideoAdCallback::nativeAdDidClick() { QVFirebaseHelper::firebaseEvents("AdNative_Ad_DidClick"); }

}
