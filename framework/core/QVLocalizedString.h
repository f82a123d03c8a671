#pragma once

#include "stage/base/Dictionary.h"
#include "stage/base/Text.h"

#include <mutex>
#include <string>
#include <string_view>

namespace quorvane {

// String tables: text id -> language code -> text.
inline constexpr char kQVLocalizedDefaultPlist[] = "Text/QVLocalizedText.plist";
inline constexpr char kGameTexts[] = "Text/GameText.plist";
inline constexpr char kGuideTexts[] = "Text/GuideText.plist";

// The texts in the language in force. A table is read when it is first asked, and keeps only that language.
class QVLocalizedString : public stage::Object {
public:
    static QVLocalizedString* sharedInstance();

    // The table's own object; an empty text for an unknown id.
    stage::Text* getLocalizedString(std::string_view textId, std::string_view file = kQVLocalizedDefaultPlist);
    // On any thread.
    std::string getLocalizedStringThreadSafe(std::string_view textId, std::string_view file = kQVLocalizedDefaultPlist);
    static void releaseCache() { sharedInstance()->releaseCacheData(); }
    void releaseCacheData();

    // A bitmap font that exists per language: "Font/title" gives "Font/title_ru.fnt", or the English one.
    static std::string getLocalizedFntName(std::string_view fontBase);

private:
    stage::Dictionary* loadLocalziedStringFile(std::string_view file);
    stage::Text* find(std::string_view textId, std::string_view file);

    std::mutex m_lock;
    stage::Ref<stage::Dictionary> m_tables = stage::Ref<stage::Dictionary>::adopt(new stage::Dictionary);
};

// What screens show: gameText("Score_Des").
inline const std::string& gameText(std::string_view textId)
{
    return QVLocalizedString::sharedInstance()->getLocalizedString(textId, kGameTexts)->str();
}

}
