#pragma once

#include "framework/bridge/BuildSettings.h"
#include "framework/bridge/QVJniHelper.h"
#include "stage/loop/Loop.h"

namespace quorvane {

// What the app's Java side tells about the app and the device, and does for them.
class QVGameCommon {
public:
    static std::string getAppVersion() { return QVJniGetAppVersion(); }
    static std::string getAppName() { return QVJniGetAppName(); }
    static std::string getPackageName() { return QVJniGetAppPackageName(); }
    // The app's page in the store.
    static std::string getAppUrl()
    {
        return "https://" + kStoreHost.text() + "/store/apps/details?id=" + getPackageName();
    }
    // Where the app was got: 0 is the tablet edition.
    static int getChannel() { return QVJniGetChannel(); }
    static int getLocalCountryCode() { return QVJniGetLocalCountryCode(); }
    // The height of the display's notch in pixels, 0 without one.
    static float getiPhoneXFringeHeight() { return float(QVJniAndroidNotchHeight()); }
    static bool isSoundEffectAvailable() { return QVJniCheckSoundEffectAvailable(); }
    static bool isTraditionalChineseLanguage() { return QVJniIsTraditionalChineseLanguage(); }
    static bool isRunOniPad() { return false; }

    // Ends the game after the callback that asks for it.
    static void gameExit()
    {
        QVJniGameExit();
        stage::Loop::shared().end();
    }
    static void checkUpdate() { QVJniCheckUpdate(); }

    static bool isInitiativeInviteRateUs() { return QVJniIsInitiativeInviteRateUs(); }
    static void showRateAlert() { QVJniShowRateAlert(); }
    static void openRateUrl() { QVJniOpenRateUrl(); }
    static void showMoreGamesPage() { QVJniShowMoreGamesPage(); }
    // Other apps are not advertised in this edition.
    static void openAppStore(const char*) { }
    static void showGameSupport() { QVJniOpenSupportMail(); }
    static void showAlert(const char* title, const char* message, const char* button)
    {
        QVJniShowAlert(title, message, button);
    }
    static void saveImageToAlbumAsync(const stage::Pixels& image, bool showWaiting)
    {
        QVJniSaveImageToAlbumAsync(image, showWaiting);
    }
    static void setVideoAdsSoundEnable(bool on) { QVJniSetVideoAdsSoundEnable(on); }

    static bool isGDPRCountry() { return QVJniIsGDPRCountry(); }
    static void sendGDPRResult() { QVJniSendGDPRResult(); }
    static void openGDPRTermsOfServicesURL() { QVJniOpenGDPRTermsOfServicesURL(); }
    static void openGDPRPrivacyPolicyURL() { QVJniOpenGDPRPrivacyPolicyURL(); }
    static bool checkIsPrivacyOptionsRequired() { return QVJniIsPrivacyOptionsRequired(); }
    static void showPrivacyOptionsForm() { QVJniShowPrivacyOptionsForm(); }
};

}
