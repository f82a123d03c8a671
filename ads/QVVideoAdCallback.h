#pragma once

namespace quorvane {

// Each carries the number of the network as an IntValue.
inline constexpr char kNotificationVideoAdsDidCache[] = "kNotificationVideoAdsDidCache";
inline constexpr char kNotificationVideoAdsDidShow[] = "kNotificationVideoAdsDidShow";
inline constexpr char kNotificationVideoAdsCompleted[] = "kNotificationVideoAdsCompleted";
inline constexpr char kNotificationVideoAdsDidDismiss[] = "kNotificationVideoAdsDidDismiss";
inline constexpr char kNotificationVideoAdsPlayFailed[] = "kNotificationVideoAdsPlayFailed";

inline constexpr char kNotificationRewardInterstitialAdsDidCache[] = "kNotificationRewardInterstitialAdsDidCache";
inline constexpr char kNotificationRewardInterstitialAdsDidShow[] = "kNotificationRewardInterstitialAdsDidShow";
inline constexpr char kNotificationRewardInterstitialAdsCompleted[] = "kNotificationRewardInterstitialCompleted";
inline constexpr char kNotificationRewardInterstitialAdsDidDismiss[] = "kNotificationRewardInterstitialAdsDidDismiss";

enum class QVVideoAdsPlatform { Chartboost = 1, Vungle = 2, Colony = 4, Admob = 5, Facebook = 6, Unity = 7 };

// The course of a rewarded video, as the Java side reports it: loaded, shown, completed when it was watched to its end,
// and dismissed.
class QVVideoAdCallback {
public:
    // Null for a number without a network.
    static const char* getVideoAdsPlatformString(QVVideoAdsPlatform platform);

    static void videoAdsDidCache(QVVideoAdsPlatform platform);
    static void videoAdsDidShow(QVVideoAdsPlatform platform);
    static void videoAdsCompleted(QVVideoAdsPlatform platform);
    static void videoAdsDidDismiss(QVVideoAdsPlatform platform);
    static void videoAdsPlayFailed(QVVideoAdsPlatform platform);

    static void rewardInterstitialAdsDidCache();
    static void rewardInterstitialAdsDidShow();
    static void rewardInterstitialAdsCompleted();
    static void rewardInterstitialAdsDidDismiss();

    static void nativeAdDidClick();
};

}
