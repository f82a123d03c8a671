/*
 * Turns the game's wishes for ads into calls to the Java side and reacts to what that reports.
 * initializeAds has to run first, because it sets the country and fills the lists that request()
 * draws from. A failed load comes back to one of the LoadFail methods, which steps its list on and
 * asks again until next() answers false. Interstitials and videos are started through coverGame,
 * and the cover is lifted when their closing is reported. A closed interstitial also causes the
 * next one to be loaded.
 */
#include "ads/QVAdController.h"

#include "ads/QVAdControlHelper.h"
#include "data/AppInfo.h"
#include "data/SaveNow.h"
#include "framework/bridge/QVGameCommon.h"
#include "framework/bridge/QVJniHelper.h"
#include "framework/core/QVResolutionHelper.h"
#include "stage/base/Notifications.h"
#include "stage/loop/View.h"

#include <algorithm>

namespace quorvane {

// Atomic because the Java side reads it through getInterstitialPriority at any time and on any
// thread.
std::atomic<kQVAdInterstitialPlatform> QVAdController::interstitialPlatform = kQVAdInterstitialPlatform::Admob;
float QVAdController::bannerHeight = 0;

static QVAdControlHelper* helper() { return QVAdControlHelper::sharedAdControlHelper(); }
static bool boughtOff() { return appInfo()->getDidRemoveAd(); }

// Asks for the unit whose turn it is, in the way of the player's country.
template <class Ask, class... More> static void request(QVAdKind kind, Ask* custom, Ask* standard, More... more)
{
    auto* unit = helper()->units(kind).current();
    // Nothing is sent for an empty list or a blank id. Both functions have the type Ask, so
    // whichever the country selects takes the same arguments.
    if (unit && !unit->unitId.empty())
        (helper()->checkCustomAdAvailable() ? custom : standard)(unit->platform, unit->unitId.c_str(), more...);
}

void QVAdController::initializeAds()
{
    static bool done = false;
    // The flag is set before the work begins, so every later call returns here.
    if (std::exchange(done, true))
        return;
    // The country comes first: updateAllAdsRemoteConfig returns early in countries of type 2, and
    // the choice of the Java initializer below depends on it too.
    helper()->setUserCountryType(appInfo()->getUserCountryType());
    helper()->updateAllAdsRemoteConfig();
    if (helper()->checkCustomAdAvailable())
        QVJniInitializedCustomAds();
    else
        QVJniInitializedAds();
}

void QVAdController::prepareInterstitialAd()
{
    if (!boughtOff())
        request(QVAdKind::Interstitial, QVJniPrepareInterstitialCustomAd, QVJniPrepareInterstitialAdAdmob);
}

bool QVAdController::isInterstitialAdAvailable() { return !boughtOff() && QVJniIsInterstitialAdAvailable(); }

bool QVAdController::showInterstitialAd()
{
    if (boughtOff())
        return false;
    return coverGame(Cover::Interstitial, [] {
        // In countries of type 2 an ad that is not loaded is requested now, and the answer is
        // false, so a later call may find it ready. Elsewhere the Java side is asked to show one
        // without this check.
        if (!helper()->checkCustomAdAvailable() || QVJniIsInterstitialAdAvailable())
            return QVJniShowInterstitialAd();
        prepareInterstitialAd();
        return false;
    });
}

void QVAdController::prepareVideos()
{
    request(QVAdKind::RewardVideo, QVJniPrepareVideosCustomAds, QVJniPrepareVideosAdmobAds);
}

bool QVAdController::isVideoAdAvailable() { return QVJniIsVideoAdAvailable(); }
// The matching uncoverGame is in QVVideoAdCallback::videoAdsDidDismiss.
bool QVAdController::showVideoAd() { return coverGame(Cover::Video, QVJniShowVideoAd); }
void QVAdController::prepareRewardedInterstitialAd() { QVJniPrepareRewardedInterstitial(); }
bool QVAdController::isRewardedInterstitialAdAvailable() { return QVJniIsRewardedInterstitialAdAvalable(); }
bool QVAdController::showRewardedInterstitialAd()
{
    // Uses the same cover as the plain interstitials, but does not ask whether ads were bought
    // off, since this one is rewarded.
    return coverGame(Cover::Interstitial, QVJniShowRewardedInterstitialAd);
}

void QVAdController::showBannerAd(AdAnimationType type)
{
    if (boughtOff())
        return;
    // Only BannersInTurn goes through the list of units and so takes part in the stepping after
    // failures.
    if (type != BannersInTurn)
        return QVJniShowBannerAd();
    bool reuse = helper()->checkCustomAdAvailable() ? helper()->getIsCanUseLastBanner()
                                                    : helper()->getIsCanUseLastAdmobBanner();
    request(QVAdKind::Banner, QVJniShowBannerCustomAd, QVJniShowBannerAdmobAd, reuse);
}

void QVAdController::showBannerAd()
{
    if (!boughtOff() && !helper()->checkCustomAdAvailable())
        QVJniShowBannerAd();
}

void QVAdController::showBannerAd(AdAnimationType, float y)
{
    if (!boughtOff() && !helper()->checkCustomAdAvailable())
        QVJniShowBannerAdPositionY(y);
}

void QVAdController::showBannerAd(AdAnimationType, float x, float y)
{
    if (!boughtOff() && !helper()->checkCustomAdAvailable())
        QVJniShowBannerAdPositionXY(x, y);
}

void QVAdController::dismissBannerAd() { QVJniDismissBannerAd(); }
bool QVAdController::isDisplayingBannerAd() { return QVJniIsDisplayingBannerAd(); }
// bannerHeight keeps its last value after a banner has gone, hence the question whether one is
// displayed.
float QVAdController::getBannerAdHeight() { return isDisplayingBannerAd() ? bannerHeight : 0; }

static bool isPhoneWith(QVFitResolutionType type)
{
    // Channel 0 has no room for a banner, whatever its layout.
    return QVGameCommon::getChannel() != 0
        && QVResolutionHelper::sharedResolutionHelper()->getFitResolutionType() == type;
}

bool QVAdController::getBannerEnableInGameScren() { return isPhoneWith(QVFitResolutionType::Fit480x960); }
bool QVAdController::getBannerEnableInGameScren_480x800()
{
    // The layout alone is not enough: a frame 800 high is refused, one 853 high passes.
    return isPhoneWith(QVFitResolutionType::Fit480x800) && QVResolutionHelper::getFrameSize().height >= 853;
}

void QVAdController::setBannerAdHeightInternal(float y, float height)
{
    const auto& view = stage::View::shared();
    stage::Rect area = view.viewport();
    // The overlap of banner and viewport. For a viewport from 100 to 1100 and a banner at 1050
    // that is 100 high, it is 1100 - 1050 = 50 pixels, or 25 points at 2 pixels per point. A
    // banner wholly outside gives a negative number, which becomes 0 below.
    float covered = std::min(y + height, area.y + area.height) - std::max(y, area.y);
    bannerHeight = std::max(covered, 0.0f) / view.pixelsPerPoint();
}

void QVAdController::onBannerAdLoadFail(int isCustom)
{
    // The step has to move before the new request, which reads current(). After the last unit's
    // second try next() answers false and the chain ends; the list then stands at its first unit
    // for whoever asks next.
    if (helper()->units(QVAdKind::Banner, isCustom).next())
        showBannerAd(BannersInTurn);
}

void QVAdController::onInterstitialAdLoadFail(int isCustom)
{
    if (helper()->units(QVAdKind::Interstitial, isCustom).next())
        prepareInterstitialAd();
}

void QVAdController::onRewardVideoAdLoadFail(int isCustom)
{
    if (helper()->units(QVAdKind::RewardVideo, isCustom).next())
        prepareVideos();
}

void QVAdController::onInterstitialAdDidClose(int)
{
    // The cover was taken in showInterstitialAd, which returned while the ad was still open, so
    // only this report can lift it.
    uncoverGame(Cover::Interstitial);
    prepareInterstitialAd();
}

void QVAdController::onBannerCustomAdLoadSuccess()
{
    // One report sets both flags, so showBannerAd(BannersInTurn) passes true for reuse in either
    // kind of country.
    helper()->setIsCanUseLastBanner(true);
    helper()->setIsCanUseLastAdmobBanner(true);
}

// QVAdLayer observes these two to change its layout.
void QVAdController::postWillShowBannerAdNotification() { stage::post(kNotificationWillShowBannerAd); }
void QVAdController::postWillDismissBannerAdNotification() { stage::post(kNotificationWillDismissBannerAd); }

void QVAdController::taichiUserRevenueCount(double revenue)
{
    appInfo()->addUserAdRevenue(revenue);
    markChanged();
}

}
