/*
 * Passes the course of rewarded ads on to the game as notifications. For videos these carry the
 * platform's number, and showing and dismissing also change the game's cover, each time before the
 * notification is posted. A completed video is reported to Firebase as well.
 */
#include "ads/QVVideoAdCallback.h"

#include "data/SaveNow.h"
#include "framework/bridge/QVFirebaseHelper.h"
#include "stage/base/Notifications.h"
#include "stage/base/Values.h"

#include <iterator>

namespace quorvane {

using stage::post;

const char* QVVideoAdCallback::getVideoAdsPlatformString(QVVideoAdsPlatform platform)
{
    static constexpr const char* Names[]
        = { nullptr, "Chartboost", "Vungle", nullptr, "Colony", "Admob", "Facebook", "Unity" };
    // A negative number turns into a huge size_t and fails the range check like any number from 8
    // on. 0 and 3 lie within the table but hold null.
    auto number = size_t(platform);
    return number < std::size(Names) ? Names[number] : nullptr;
}

// An overload beside stage::post: a platform as second argument selects this one, which wraps the
// number and calls the other.
static void post(const char* notification, QVVideoAdsPlatform platform)
{
    post(notification, stage::IntValue::create(int(platform)));
}

void QVVideoAdCallback::videoAdsDidCache(QVVideoAdsPlatform platform) { post(kNotificationVideoAdsDidCache, platform); }
void QVVideoAdCallback::videoAdsDidShow(QVVideoAdsPlatform platform)
{
    // Comes before the post, so observers are told only after the cover has been dealt with.
    videoCoversGame();
    post(kNotificationVideoAdsDidShow, platform);
}
void QVVideoAdCallback::videoAdsDidDismiss(QVVideoAdsPlatform platform)
{
    // Ends the cover under which showVideoAd started the video, again before observers hear of it.
    uncoverGame(Cover::Video);
    post(kNotificationVideoAdsDidDismiss, platform);
}
void QVVideoAdCallback::videoAdsPlayFailed(QVVideoAdsPlatform platform)
{
    post(kNotificationVideoAdsPlayFailed, platform);
}
void QVVideoAdCallback::videoAdsCompleted(QVVideoAdsPlatform platform)
{
    post(kNotificationVideoAdsCompleted, platform);
    QVFirebaseHelper::firebaseEvents("VideoCompleted");
}

// Without a platform the name means stage::post itself, and no number is attached.
void QVVideoAdCallback::rewardInterstitialAdsDidCache() { post(kNotificationRewardInterstitialAdsDidCache); }
void QVVideoAdCallback::rewardInterstitialAdsDidShow() { post(kNotificationRewardInterstitialAdsDidShow); }
void QVVideoAdCallback::rewardInterstitialAdsCompleted() { post(kNotificationRewardInterstitialAdsCompleted); }
void QVVideoAdCallback::rewardInterstitialAdsDidDismiss() { post(kNotificationRewardInterstitialAdsDidDismiss); }

void QVVideoAdCallback::nativeAdDidClick() { QVFirebaseHelper::firebaseEvents("AdNative_Ad_DidClick"); }

}
