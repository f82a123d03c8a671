#pragma once

#include <atomic>

namespace quorvane {

inline constexpr char kNotificationWillShowBannerAd[] = "kNotificationWillShowBannerAd";
inline constexpr char kNotificationWillDismissBannerAd[] = "kNotificationWillDismissBannerAd";

// How a banner is asked for. Any other number leaves the choice of the unit to the Java side.
using AdAnimationType = int;
inline constexpr AdAnimationType BannersInTurn = 2;

enum class kQVAdInterstitialPlatform { Admob = 1, Facebook };

// Every ad that the game shows. Once ads were bought off, banners and interstitials stay away, and rewarded videos go
// on. While an ad plays the profile says so: nothing is saved in the background then.
class QVAdController {
public:
    // Once in a run, after the configuration and the player's country are known. Before it no ad loads.
    static void initializeAds();
    static void checkRequestIDFA() { }

    static void prepareInterstitialAd();
    static bool isInterstitialAdAvailable();
    // True when one starts.
    static bool showInterstitialAd();
    static kQVAdInterstitialPlatform interstitialAdPriority() { return interstitialPlatform; }
    static void setInterstitialAdPriority(kQVAdInterstitialPlatform platform) { interstitialPlatform = platform; }

    static void prepareVideos();
    static bool isVideoAdAvailable();
    // True when one starts. Its course comes as notifications; see QVVideoAdCallback.
    static bool showVideoAd();
    static void prepareRewardedInterstitialAd();
    static bool isRewardedInterstitialAdAvailable();
    static bool showRewardedInterstitialAd();

    static void showBannerAd(AdAnimationType type);
    // The Java side's own choice, also at a height or a point of the stage; not in countries of type 2.
    static void showBannerAd();
    static void showBannerAd(AdAnimationType type, float y);
    static void showBannerAd(AdAnimationType type, float x, float y);
    static void dismissBannerAd();
    static bool isDisplayingBannerAd();
    // Of the part that covers the stage, in points; 0 without a banner.
    static float getBannerAdHeight();
    // Whether the screen leaves room for one below the cards: by the tall layout, and by the short one.
    static bool getBannerEnableInGameScren();
    static bool getBannerEnableInGameScren_480x800();

    // Native ads are not part of this edition.
    static void prepareNativeAd() { }
    static bool isNativeAdAvaiable() { return false; }

    // What the Java side reports. A unit that did not load is followed by the next one.
    static void onBannerAdLoadFail(int isCustom);
    static void onInterstitialAdLoadFail(int isCustom);
    static void onRewardVideoAdLoadFail(int isCustom);
    static void onInterstitialAdDidClose(int);
    static void onBannerCustomAdLoadSuccess();
    // In pixels of the screen.
    static void setBannerAdHeightInternal(float y, float height);
    static void postWillShowBannerAdNotification();
    static void postWillDismissBannerAdNotification();
    static void taichiUserRevenueCount(double revenue);

private:
    static std::atomic<kQVAdInterstitialPlatform> interstitialPlatform;
    static float bannerHeight;
};

}
