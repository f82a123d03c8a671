#pragma once

#include "framework/core/QVLanguageType.h"

#include <map>
#include <string>

namespace quorvane {

// Files that exist once per language, told apart by a suffix before the ending: ui/title.png, ui/title_ru.png.
class QVLocalizedFile {
public:
    static QVLocalizedFile* sharedInstance();

    void setSuffixForLanguage(std::string suffix, QVLanguageType language) { m_suffixes[language] = std::move(suffix); }
    // Empty for a language without one.
    std::string getSuffix(QVLanguageType language) const;
    // The file for the language in force if there is one, else the English one, else the path as it is.
    std::string getLocalizedFile(const std::string& path) const;

private:
    std::map<QVLanguageType, std::string> m_suffixes { { ChineseSimplified, "_zh" }, { ChineseTraditional, "_zht" },
        { Russian, "_ru" }, { English, "_en" } };
};

}
