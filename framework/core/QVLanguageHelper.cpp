/*
 * Settles which language is in force and under which codes its resources are sought. A choice by
 * the player, held in an atomic, goes before the device's language, and a change of it drops the
 * loaded texts so that they are read anew.
 */
#include "framework/core/QVLanguageHelper.h"

#include "framework/bridge/QVGameCommon.h"
#include "framework/core/QVLocalizedString.h"
#include "stage/loop/View.h"

#include <atomic>
#include <iterator>

namespace quorvane {

// The player's choice. Java's threads ask for it, too.
static std::atomic<QVLanguageType> s_language = LanguageUnknown;

// By the view's number for the device's language, less 1.
static constexpr QVLanguageType DeviceLanguages[]
    = { ChineseTraditional, French, Italian, German, Spanish, English, Russian, Korean, Japanese, English, Portuguese,
          Arabic, English, Polish, English, English, English, English, English, Vietnamese, Thai };

// Indexed by QVLanguageType, so the order must follow that enum; both Chinese entries share Zht.
static constexpr std::string_view Codes[]
    = { "En", "En", "Zht", "Zht", "Ru", "Vi", "Th", "Pt", "De", "Fr", "Es", "Pl", "Ja", "It", "Ko", "Ar" };

QVLanguageType QVLanguageHelper::getCurrentLanguage()
{
    if (QVLanguageType chosen = s_language; chosen != LanguageUnknown)
        return chosen;
    int device = stage::View::shared().deviceLanguage();
    // Device number 7 gives Russian; 0 or 22 lies outside the table and gives English.
    return device >= 1 && device <= int(std::size(DeviceLanguages)) ? DeviceLanguages[device - 1] : English;
}

void QVLanguageHelper::setCurrentLanguage(QVLanguageType language)
{
    // The new language is stored before the cache goes, so tables loaded afterwards use it.
    if (s_language.exchange(language) != language)
        QVLocalizedString::releaseCache();
}

bool QVLanguageHelper::getIsArabic() { return getCurrentLanguage() == Arabic; }

int QVLanguageHelper::getCurrentCountryType()
{
    static int country = 0;
    // Zero counts as not yet known and is asked for again at the next call.
    if (country == 0)
        country = QVGameCommon::getLocalCountryCode();
    return country;
}

std::vector<std::string_view> QVLanguageHelper::codes(QVLanguageType language)
{
    std::string_view own = language > 0 && language < int(std::size(Codes)) ? Codes[language] : "En";
    if (own == "Zht")
        return { own, "Zh", "En" };
    if (own == "En")
        return { own };
    return { own, "En" };
}

}
