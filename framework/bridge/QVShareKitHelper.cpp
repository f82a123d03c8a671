/*
 * Hands a share request to Java, with the picture passed as a file, and lets Java report back
 * through the entries below.
 */
#include "framework/bridge/QVShareKitHelper.h"

#include "framework/bridge/BuildSettings.h"
#include "framework/bridge/QVJniHelper.h"
#include "stage/files/Files.h"
#include "stage/java/JavaEntry.h"

void QVShareKitSharePlatform(
    int platform, const char* title, const char* text, const stage::Pixels& image, const char* link)
{
    if (javaBusy.sharing)
        return;
    std::string path = QVJniShareKitGetShareImageFilePath();
    // The old picture goes first, so that a failed write cannot leave it to be shared.
    if (stage::Files::shared().exists(path))
        QVJniDeleteFile(path.c_str());
    // An empty path tells Java to share the texts without a picture.
    if (path.empty() || !image || !stage::writePicture(path, image))
        path.clear();
    javaBusy.sharing = JavaShareKit.call("shareContent", platform, title, text, path, link);
}

#define SHARE_ENTRY(Result, method, ...)                                                                               \
    JAVA_ENTRY(com_quorvane_PalisadeRun_QVJniShareKitHelper, Result, method __VA_OPT__(, ) __VA_ARGS__)

SHARE_ENTRY(jstring, getWechatAppID) { return stage::toJava(java, quorvane::kWechatAppID.text()); }
SHARE_ENTRY(void, didShowShareUI)
{
    // The flag is cleared on the stage's side, not directly inside Java's call.
    stage::runOnStage([] { javaBusy.sharing = false; });
}
// Whether somebody shared in the end changes nothing in the game.
SHARE_ENTRY(void, didShare, jint) { }
SHARE_ENTRY(void, didShareFailed, jint, jstring) { }
