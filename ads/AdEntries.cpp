/*
 * Takes the ad events that the Java side calls in and hands each to a static handler through
 * later, with its arguments, instead of running the handler in place. The course of rewarded
 * videos goes to QVVideoAdCallback, which turns it into notifications. Failed loads, closings,
 * banner geometry and revenue go to QVAdController. The offer walls reach no handler of the game:
 * they clear a flag in javaBusy or do nothing.
 */
#include "ads/QVAdController.h"
#include "ads/QVVideoAdCallback.h"
#include "framework/bridge/Entry.h"
#include "framework/bridge/QVJniHelper.h"

// What the Java side reports about ads.

using namespace quorvane;
using stage::later;

// __VA_OPT__ writes the comma only when parameters follow, so an event without any expands to
// ENTRY(void, method) and leaves no empty argument behind.
#define EVENT(method, ...) ENTRY(void, method __VA_OPT__(, ) __VA_ARGS__)

// The cast does not check the number: one without an enumerator travels on unchanged, and
// getVideoAdsPlatformString answers null for it.
EVENT(videoAdsDidCache, jint platform) { later(QVVideoAdCallback::videoAdsDidCache, QVVideoAdsPlatform(platform)); }
EVENT(videoAdsDidShow, jint platform) { later(QVVideoAdCallback::videoAdsDidShow, QVVideoAdsPlatform(platform)); }
EVENT(videoAdsCompleted, jint platform) { later(QVVideoAdCallback::videoAdsCompleted, QVVideoAdsPlatform(platform)); }
EVENT(videoAdsDidDismiss, jint platform) { later(QVVideoAdCallback::videoAdsDidDismiss, QVVideoAdsPlatform(platform)); }
// isCustom names the list whose unit failed: nonzero for the one from the configuration, 0 for the
// other.
EVENT(onVideoAdLoadFail, jint isCustom) { later(QVAdController::onRewardVideoAdLoadFail, isCustom); }

EVENT(rewardInterstitialAdsDidCache) { later(QVVideoAdCallback::rewardInterstitialAdsDidCache); }
EVENT(rewardInterstitialAdsDidShow) { later(QVVideoAdCallback::rewardInterstitialAdsDidShow); }
EVENT(rewardInterstitialAdsCompleted) { later(QVVideoAdCallback::rewardInterstitialAdsCompleted); }
EVENT(rewardInterstitialAdsDidDismiss) { later(QVVideoAdCallback::rewardInterstitialAdsDidDismiss); }

EVENT(onInterstitialAdLoadFail, jint isCustom) { later(QVAdController::onInterstitialAdLoadFail, isCustom); }
EVENT(onInterstitialAdDidClose, jint platform) { later(QVAdController::onInterstitialAdDidClose, platform); }

EVENT(onBannerCustomAdLoadSuccess) { later(QVAdController::onBannerCustomAdLoadSuccess); }
EVENT(onBannerAdLoadFail, jint isCustom) { later(QVAdController::onBannerAdLoadFail, isCustom); }
EVENT(setBannerAdHeightInternal, jfloat y, jfloat height)
{
    later(QVAdController::setBannerAdHeightInternal, y, height);
}
EVENT(postWillShowBannerAdNotification) { later(QVAdController::postWillShowBannerAdNotification); }
EVENT(postWillDismissBannerAdNotification) { later(QVAdController::postWillDismissBannerAdNotification); }

EVENT(TaichiUserRevenue, jdouble revenue) { later(QVAdController::taichiUserRevenueCount, revenue); }

// Serves several flags: each entry passes the address of its own one, which is cleared only when
// this runs.
static void finished(bool* busy) { *busy = false; }

// Offer walls. Their points count for nothing in this edition.
EVENT(didShowTapjoyPointWall) { later(finished, &javaBusy.tapjoyWall); }
EVENT(didShowTapjoyVideoAd) { later(finished, &javaBusy.tapjoyVideo); }
EVENT(didShowLiMeiPointWall) { later(finished, &javaBusy.liMeiWall); }
// Empty, but needed as long as the Java side declares and calls them: a native method without its
// function throws UnsatisfiedLinkError.
EVENT(didGetYouMiWallPoints, jint) { }
EVENT(didGetTapjoyPoints, jint) { }
EVENT(didGetLiMeiPoints, jint) { }
EVENT(didGetWapsWallPoints, jint) { }
