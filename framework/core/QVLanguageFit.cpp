/*
 * Finds the picture frame for the current language by trying that language's codes in order.
 */
#include "framework/core/QVLanguageFit.h"

#include "stage/draw/Sheets.h"

namespace quorvane {

QVLanguageFitString* QVLanguageFitString::create(std::string_view prefix)
{
    auto language = QVLanguageHelper::getCurrentLanguage();
    std::string name;
    for (auto code : QVLanguageHelper::codes(language)) {
        name = std::string(prefix) + "_" + std::string(code) + ".png";
        if (stage::Sheets::shared().frame(name))
            break;
    }
    // If no frame was found, name still holds the last code tried, which is En.
    auto* frame = create();
    frame->setString(name, language);
    return frame;
}

}
