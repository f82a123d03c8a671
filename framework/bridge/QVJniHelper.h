/*
 * Wraps the static methods of one Java class in typed functions, so that a method's name, the
 * order of its arguments and its fallback stand in one place. A function either calls, passing its
 * arguments on, or asks, with the fallback as second argument and the method's own arguments after
 * it. Requests that stay open on the Java side are guarded by the flags in javaBusy, which saving
 * and sharing use too. Calls that need preparation, such as the banner with two coordinates, have
 * their bodies in QVJniHelper.cpp.
 */
#pragma once

#include "stage/draw/Pixels.h"
#include "stage/java/JavaClass.h"

// The calls to the app's Java side, one static method each, as plain as they are there. The game goes through the
// facades. A Java side may lack any of these methods: then nothing happens, and a question has the answer given here.
inline constexpr stage::JavaClass JavaHelper { "com/quorvane/Driftwell/QVJniHelper" };

// --- Ads. A unit is a network's number and the unit's id there.
inline void QVJniInitializedCustomAds() { JavaHelper.call("initializeCustomAds"); }
inline void QVJniInitializedAds() { JavaHelper.call("initializeAds"); }

// Uses the same Java name as QVJniPrepareInterstitialAd below; only the argument list tells the
// two apart.
inline void QVJniPrepareInterstitialAdAdmob(int platform, const char* unitId)
{
    JavaHelper.call("prepareInterstitialAd", platform, unitId);
}
inline void QVJniPrepareInterstitialCustomAd(int platform, const char* unitId)
{
    JavaHelper.call("prepareInterstitialCustomAd", platform, unitId);
}
inline void QVJniPrepareInterstitialAd() { JavaHelper.call("prepareInterstitialAd"); }
// False without an answer from Java, so a missing ad and a missing method look the same to the
// game.
inline bool QVJniIsInterstitialAdAvailable() { return JavaHelper.ask("isInterstitialAdAvailable", false); }
inline bool QVJniShowInterstitialAd() { return JavaHelper.ask("showInterstitialAd", false); }
// The Java name is spelled like this on purpose of matching: methods are found by name, so a
// respelling must happen on both sides.
inline void QVJniPrepareInsterstitialLevelBeginAd() { JavaHelper.call("prepareInsterstitialLevelBeginAd"); }
inline bool QVJniIsLevelBeginInterstitialAdAvailable()
{
    return JavaHelper.ask("isLevelBeginInterstitialAdAvailable", false);
}
inline bool QVJniShowInterstitialLevelBeginAd() { return JavaHelper.ask("showInterstitialLevelBeginAd", false); }

// One of three forms of showBannerAd: with no position, with y, and with x and y.
inline void QVJniShowBannerAd() { JavaHelper.call("showBannerAd"); }
inline void QVJniShowBannerCustomAd(int platform, const char* unitId, bool mayReuseLast)
{
    JavaHelper.call("showBannerCustomAd", platform, unitId, mayReuseLast);
}
inline void QVJniShowBannerAdmobAd(int platform, const char* unitId, bool mayReuseLast)
{
    JavaHelper.call("showAdmobBannerAd", platform, unitId, mayReuseLast);
}
// Passes y on unconverted, while QVJniShowBannerAdPositionXY turns its height from points into
// pixels first.
inline void QVJniShowBannerAdPositionY(float y) { JavaHelper.call("showBannerAd", y); }
// The height in points; Java hears it in pixels.
void QVJniShowBannerAdPositionXY(float x, float y);
inline void QVJniDismissBannerAd() { JavaHelper.call("dismissBannerAd"); }
inline bool QVJniIsDisplayingBannerAd() { return JavaHelper.ask("isDisplayingBannerAd", false); }

inline void QVJniPrepareVideosAdmobAds(int platform, const char* unitId)
{
    JavaHelper.call("prepareVideoAdmobAds", platform, unitId);
}
inline void QVJniPrepareVideosCustomAds(int platform, const char* unitId)
{
    JavaHelper.call("prepareVideoCustomAd", platform, unitId);
}
inline void QVJniPrepareVideos() { JavaHelper.call("prepareVideoAds"); }
inline bool QVJniIsVideoAdAvailable() { return JavaHelper.ask("isVideoAdAvailable", false); }
inline bool QVJniShowVideoAd() { return JavaHelper.ask("showVideoAd", false); }
inline void QVJniSetVideoAdsSoundEnable(bool on) { JavaHelper.call("setVideoAdsSoundEnable", on); }
inline void QVJniPrepareRewardedInterstitial() { JavaHelper.call("prepareRewardedInterstitial"); }
// The string differs in spelling from the function's name. It is the string that has to match the
// Java method.
inline bool QVJniIsRewardedInterstitialAdAvalable() { return JavaHelper.ask("isRewardInterstitialAdAvailble", false); }
inline bool QVJniShowRewardedInterstitialAd() { return JavaHelper.ask("showRewardedInterstitialAd", false); }

// --- Offer walls, which no screen opens
inline void QVJniInitYouMiWall() { JavaHelper.call("initYouMiWall"); }
inline void QVJniShowYouMiWall() { JavaHelper.call("showYouMiWall"); }
inline void QVJniInitTapjoy() { JavaHelper.call("initTapjoy"); }
inline void QVJniInitLiMei() { JavaHelper.call("initLiMei"); }
inline void QVJniShowInHouseAd() { JavaHelper.call("showInHouseAd"); }
inline void QVJniInitWapsAd() { JavaHelper.call("initWapsAd"); }
inline void QVJniShowWapsWall() { JavaHelper.call("showWapsWall"); }

// What Java is busy with until it says otherwise. Asking for the same again meanwhile does nothing.
struct JavaBusy {
    // Set by QVJniSaveImageToAlbumAsync from the call that reports the outcome, after a failed
    // save as well as a good one.
    bool savingImage = false;
    bool tapjoyWall = false;
    bool tapjoyVideo = false;
    bool liMeiWall = false;
    // Set by QVShareKitSharePlatform and cleared by didShowShareUI, once the platform's screen is
    // up.
    bool sharing = false;
};
// The one instance, defined in QVJniHelper.cpp. The share kit's code reads and writes it too.
extern JavaBusy javaBusy;

inline void QVJniShowTapjoyPointWall()
{
    // A flag already set ends the expression early, so Java is not called again. Otherwise the
    // flag takes the call's answer, and a call that answers false leaves the way open for another
    // try.
    javaBusy.tapjoyWall = javaBusy.tapjoyWall || JavaHelper.call("showTapjoyPointsWall");
}
inline void QVJniShowTapjoyVideoAd()
{
    javaBusy.tapjoyVideo = javaBusy.tapjoyVideo || JavaHelper.call("showTapjoyVideoAd");
}
inline void QVJniShowLiMeiPointWall()
{
    javaBusy.liMeiWall = javaBusy.liMeiWall || JavaHelper.call("showLiMeiPointWall");
}

// --- The store. Its products are asked for in the shop.
inline void QVJniInitIAP() { JavaHelper.call("initIAP"); }
inline void QVJniUmengReportEvent(const char* event) { JavaHelper.call("umengReportEvent", event); }
inline void QVAppsFlyerTrackPayEvent(const char* event, float value) { JavaHelper.call("trackPayEvnts", event, value); }

// --- The app and the device
inline std::string QVJniGetAppName() { return JavaHelper.ask("getAppName", std::string()); }
inline std::string QVJniGetAppVersion() { return JavaHelper.ask("getAppVersion", std::string()); }
inline std::string QVJniGetAppPackageName() { return JavaHelper.ask("getAppPackageName", std::string()); }
// 21 is the channel the game goes by when Java gives none.
inline int QVJniGetChannel() { return JavaHelper.ask("getChannel", 21); }
inline int QVJniGetLocalCountryCode() { return JavaHelper.ask("getCountryCode", 1); }
inline int QVJniAndroidNotchHeight() { return JavaHelper.ask("getAndroidPNotchHeight", 0); }
// Here the fallback is true: without an answer from Java, sound effects count as available.
inline bool QVJniCheckSoundEffectAvailable() { return JavaHelper.ask("checkSoundEffectAvailable", true); }
inline bool QVJniIsTraditionalChineseLanguage() { return JavaHelper.ask("isTraditionalChineseLanguage", false); }
inline bool QVJniIsInstalledApp(const char* package) { return JavaHelper.ask("isInstalledApp", false, package); }
inline void QVJniGameExit() { JavaHelper.call("gameExit"); }
inline void QVJniCheckUpdate() { JavaHelper.call("checkUpdate"); }

inline bool QVJniIsInitiativeInviteRateUs() { return JavaHelper.ask("isInitiativeInviteRateUs", false); }
// Answers through didPressRateButton and didPressRateLaterButton.
void QVJniShowRateAlert();
inline void QVJniOpenRateUrl() { JavaHelper.call("openRateUrl"); }
inline void QVJniShowMoreGamesPage() { JavaHelper.call("showMoreGamesPage"); }
inline void QVJniOpenUrl(const char* link) { JavaHelper.call("openUrl", link); }
inline void QVJniOpenAppStore(const char* appId) { JavaHelper.call("openAppStore", appId); }
void QVJniOpenSupportMail();
inline void QVJniShowAlert(const char* title, const char* message, const char* button)
{
    JavaHelper.call("showAlert", title, message, button);
}

inline bool QVJniIsGDPRCountry() { return JavaHelper.ask("isGDPRCountry", false); }
// Sends true whatever happened before, so call it only once the player has agreed.
inline void QVJniSendGDPRResult() { JavaHelper.call("sendGDPRResult", true); }
inline void QVJniOpenGDPRTermsOfServicesURL() { JavaHelper.call("openGDPRTermsOfServicesUrl"); }
inline void QVJniOpenGDPRPrivacyPolicyURL() { JavaHelper.call("openGDPRPrivacyPolicyUrl"); }
inline bool QVJniIsPrivacyOptionsRequired() { return JavaHelper.ask("isPrivacyOptionsRequired", false); }
inline void QVJniShowPrivacyOptionsForm() { JavaHelper.call("showPrivacyOptionsForm"); }

inline void QVJniCancelAllLocalNotifications() { JavaHelper.call("cancelAllLocalNotifications"); }
// The arguments change places on the way: Java takes the delay first and the text second.
inline void QVJniScheduleLocalNotification(const char* text, double secondsFromNow)
{
    JavaHelper.call("scheduleLocalNotification", secondsFromNow, text);
}

// --- Files. A path is empty when there is none.
inline std::string QVJniGetImageAlbumFolderPath() { return JavaHelper.ask("getImageAlbumFolderPath", std::string()); }
inline void QVJniDeleteFile(const char* path) { JavaHelper.call("deleteFile", path); }
// A null path answers false before Java is asked at all.
inline bool QVJniKeyedArchiverCopyFile(const char* from, const char* to)
{
    return from && to && JavaHelper.ask("keyedArchiverCopyFile", false, from, to);
}
// Java shows the outcome to the player.
void QVJniSaveImageToAlbumAsync(const stage::Pixels& image, bool showWaiting);
// Stays until QVJniDismissWaitingScreen is called, so whoever shows it has to dismiss it on each
// way out.
inline void QVJniShowWaitingScreen(const char* text) { JavaHelper.call("showWaitingScreen", text); }
inline void QVJniDismissWaitingScreen() { JavaHelper.call("dismissWaitingScreen"); }
// Returns what the call itself answers, not whether the picture was saved; the caller keeps it as
// the busy flag.
inline bool QVJniDidSaveImageToAlbum(const char* message) { return JavaHelper.call("didSaveImageToAlbum", message); }
// The same Java method as for success. Only the message tells the player that saving failed.
inline bool QVJniSaveImageToAlbumFailed(const char* message) { return QVJniDidSaveImageToAlbum(message); }
