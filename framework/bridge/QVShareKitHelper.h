#pragma once

#include "stage/draw/Pixels.h"
#include "stage/java/JavaClass.h"

inline constexpr stage::JavaClass JavaShareKit { "com/quorvane/PalisadeRun/QVJniShareKitHelper" };

inline void QVShareKitInit() { JavaShareKit.call("initShareKit"); }
inline std::string QVJniShareKitGetShareImageFilePath()
{
    return JavaShareKit.ask("getShareImageFilePath", std::string());
}
// Until the Java side has shown the platform's screen, further requests are dropped. The image may be empty.
void QVShareKitSharePlatform(
    int platform, const char* title, const char* text, const stage::Pixels& image, const char* link);
inline void QVShareKitShare(const char* title, const char* text, const stage::Pixels& image, const char* link)
{
    QVShareKitSharePlatform(0, title, text, image, link);
}

namespace quorvane {

// 0 lets the player choose.
using QVShareKitPlatform = int;

// Shares texts and a picture. No screen offers it.
class QVShareKitHelper {
public:
    static void initShareKit() { QVShareKitInit(); }
    static void shareContent(
        QVShareKitPlatform platform, const char* title, const char* text, const stage::Pixels& image, const char* link)
    {
        QVShareKitSharePlatform(platform, title, text, image, link);
    }
    static void shareContent(const char* title, const char* text, const stage::Pixels& image, const char* link)
    {
        QVShareKitShare(title, text, image, link);
    }
};

}
