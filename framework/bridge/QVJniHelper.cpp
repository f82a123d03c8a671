/*
 * Prepares the Java calls that need more than their arguments passed on: localized texts, a
 * banner's height in pixels, a mail subject, a picture to save. The picture is written here first,
 * Java only reports the outcome, and javaBusy.savingImage keeps a second save out meanwhile.
 */
#include "framework/bridge/QVJniHelper.h"

#include "framework/bridge/BuildSettings.h"
#include "framework/core/QVLanguageHelper.h"
#include "framework/core/QVLocalizedString.h"
#include "stage/base/Clock.h"
#include "stage/loop/View.h"

using namespace quorvane;
using stage::format;

JavaBusy javaBusy;

static const char* localized(std::string_view textId)
{
    return QVLocalizedString::sharedInstance()->getLocalizedString(textId)->c_str();
}

void QVJniShowBannerAdPositionXY(float x, float y)
{
    // With a viewport that starts at 100 and 2 pixels per point, a y of 50 becomes 100 + 2 * 50 =
    // 200. x goes on as given.
    const auto& view = stage::View::shared();
    JavaHelper.call("showBannerAd", x, view.viewport().y + view.pixelsPerPoint() * y);
}

void QVJniShowRateAlert()
{
    JavaHelper.call("showAlertRate", localized("RateMessage"), localized("Rate"), localized("RateLater"));
}

void QVJniOpenSupportMail()
{
    std::string subject
        = format("%s V%s %s", QVJniGetAppName().c_str(), QVJniGetAppVersion().c_str(), localized("Support"));
    JavaHelper.call("openSupportMail", kSupportEmail.text(), subject, localized("SupportMessage"), localized("Send"));
}

static std::string savedImageMessage(const std::string& folder)
{
    auto language = QVLanguageHelper::getCurrentLanguage();
    bool chinese = language == ChineseSimplified || language == ChineseTraditional;
    return format(chinese ? "%s(%s)" : "%s(%s).", localized("ImageSavedMessage"), folder.c_str());
}

void QVJniSaveImageToAlbumAsync(const stage::Pixels& image, bool showWaiting)
{
    if (javaBusy.savingImage || !image)
        return;
    if (showWaiting)
        QVJniShowWaitingScreen(format("%s...", localized("Saving")).c_str());
    std::string folder = QVJniGetImageAlbumFolderPath();
    double now = stage::wallTime();
    // Whole seconds, then the microseconds: 1700000000.25 gives 1700000000250000.jpg.
    std::string path = format("%s/%ld%d.jpg", folder.c_str(), long(now), int((now - long(now)) * 1e6));
    // An empty folder counts as a failure, and nothing is written then.
    bool saved = !folder.empty() && stage::writePicture(path, image);
    if (showWaiting)
        QVJniDismissWaitingScreen();
    // Both outcomes go to the same Java method, and the flag takes what that call answers.
    javaBusy.savingImage = saved ? QVJniDidSaveImageToAlbum(savedImageMessage(folder).c_str())
                                 : QVJniSaveImageToAlbumFailed(localized("ImageSavedFailed"));
}
