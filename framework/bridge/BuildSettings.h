#pragma once

#include <string>

namespace quorvane {

// An id or a key of the services behind the Java side. They come with the build, in the property list
// "BuildSettings.plist": among the resources on a phone, in the player's folder on a desktop. The source tree holds
// none of them, so that without the list each is what stands here.
struct BuildSetting {
    const char* name;
    const char* preset = "";

    // On any thread.
    std::string text() const;
};

// Where the store shows its apps.
inline constexpr BuildSetting kStoreHost { "kStoreHost", "store.driftwell.example" };
inline constexpr BuildSetting kSupportEmail { "kSupportEmail", "support@driftwell.example" };

inline constexpr BuildSetting kAdmobAppID { "kAdmobAppID" };
inline constexpr BuildSetting kAdmobDefaultBannerID { "kAdmobDefaultBannerID", "banner" };
inline constexpr BuildSetting kAdmobDefaultInterstitialID { "kAdmobDefaultInterstitialID", "interstitial" };
inline constexpr BuildSetting kAdmobDefaultVideoID { "kAdmobDefaultVideoID", "video" };
inline constexpr BuildSetting kAdmobRewardInterstitialID { "kAdmobRewardInterstitialID" };
inline constexpr BuildSetting kAdmobLevelBeginInterstitialID = kAdmobDefaultInterstitialID;
inline constexpr BuildSetting kFacebookAdInterstitialID { "kFacebookAdInterstitialID" };
inline constexpr BuildSetting kFacebookAdVideoID { "kFacebookAdVideoID" };
inline constexpr BuildSetting kHMSAdsBannerID { "kHMSAdsBannerID" };
inline constexpr BuildSetting kHMSAdsInterstitialID { "kHMSAdsInterstitialID" };
inline constexpr BuildSetting kHMSAdsInterstitialID_RG { "kHMSAdsInterstitialID_RG" };
inline constexpr BuildSetting kHMSAdsRewardVideoID { "kHMSAdsRewardVideoID" };
inline constexpr BuildSetting kChartboostAppID { "kChartboostAppID" };
inline constexpr BuildSetting kUnityAppID { "kUnityAppID" };
inline constexpr BuildSetting kYouMiAppID { "kYouMiAppID" };
inline constexpr BuildSetting kTapjoyAppID { "kTapjoyAppID" };
inline constexpr BuildSetting kLiMeiPointWallUnitId { "kLiMeiPointWallUnitId" };
inline constexpr BuildSetting kWapsAppID { "kWapsAppID" };
inline constexpr BuildSetting kWechatAppID { "kWechatAppID" };

// The stores' public keys: their Java side checks the signature of a purchase before it reports it.
inline constexpr BuildSetting kGooglePlayIABBase64Key { "kGooglePlayIABBase64Key" };
inline constexpr BuildSetting kHMSIABBase64Key { "kHMSIABBase64Key" };

// Secrets. They are handed to the Java side and never written anywhere.
inline constexpr BuildSetting kAppsFlyerDEVKEY { "kAppsFlyerDEVKEY" };
inline constexpr BuildSetting kChartboostAppSecret { "kChartboostAppSecret" };
inline constexpr BuildSetting kGooglePlayIABPaySecretKey { "kGooglePlayIABPaySecretKey" };
inline constexpr BuildSetting kHMSIAPPaySecretKey { "kHMSIAPPaySecretKey" };
inline constexpr BuildSetting kYouMiAppSecret { "kYouMiAppSecret" };
inline constexpr BuildSetting kTapjoyAppSecret { "kTapjoyAppSecret" };

}
