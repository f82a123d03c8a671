#pragma once

#include "framework/core/QVLanguageType.h"

#include <string_view>
#include <vector>

namespace quorvane {

inline constexpr char kLanguageDidChangedNotification[] = "kLanguageDidChangedNotification";

// The language in force: the device's until the player picks one.
class QVLanguageHelper {
public:
    static QVLanguageType getCurrentLanguage();
    // Drops the loaded texts. Whoever lets the player pick then posts the notification.
    static void setCurrentLanguage(QVLanguageType language);
    // Screens are mirrored then.
    static bool getIsArabic();
    // The device's class of country, as the app's Java side numbers them.
    static int getCurrentCountryType();

    // The codes under which texts and pictures of a language are kept, in the order in which they are tried.
    static std::vector<std::string_view> codes(QVLanguageType language);
};

}
