#pragma once

#include <string>

namespace quorvane {

// What the app's Java side tells about the app and the device. Without a Java side these are its answers.
class QVGameCommon {
public:
    static std::string getAppVersion() { return {}; }
    static std::string getAppName() { return {}; }
    // Where the app was got: 0 is the tablet edition.
    static int getChannel() { return 21; }
    static int getLocalCountryCode() { return 1; }
    static bool isInitiativeInviteRateUs() { return false; }
};

}
