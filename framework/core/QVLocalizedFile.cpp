/*
 * Maps a path to its variant for the current language by inserting a suffix and checking which
 * file exists.
 */
#include "framework/core/QVLocalizedFile.h"

#include "framework/core/QVLanguageHelper.h"
#include "stage/files/Files.h"

namespace quorvane {

QVLocalizedFile* QVLocalizedFile::sharedInstance()
{
    static auto* instance = new QVLocalizedFile;
    return instance;
}

std::string QVLocalizedFile::getSuffix(QVLanguageType language) const
{
    auto suffix = m_suffixes.find(language);
    return suffix != m_suffixes.end() ? suffix->second : std::string();
}

std::string QVLocalizedFile::getLocalizedFile(const std::string& path) const
{
    std::string suffix = getSuffix(QVLanguageHelper::getCurrentLanguage());
    // A path that already holds the suffix is not given a second one. A language without a suffix
    // gets the path back at once, without a try for English.
    if (suffix.empty() || path.find(suffix) != path.npos)
        return path;
    size_t dot = path.rfind('.');
    if (dot == path.npos)
        return path + suffix;
    // A packed file has a second ending before the last: title.pvr.ccz.
    auto ending = path.substr(dot);
    // The test for dot > 0 matters because dot - 1 would wrap around at 0. With _ru, title.pvr.ccz
    // becomes title_ru.pvr.ccz.
    if (size_t inner = path.rfind('.', dot - 1); dot > 0 && inner != path.npos && (ending == ".ccz" || ending == ".gz"))
        dot = inner;

    for (const auto& tried : { suffix, getSuffix(English) }) {
        std::string candidate = std::string(path).insert(dot, tried);
        if (!tried.empty() && stage::Files::shared().exists(candidate))
            return candidate;
    }
    return path;
}

}
