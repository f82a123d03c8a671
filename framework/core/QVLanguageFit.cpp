#include "framework/core/QVLanguageFit.h"

#include "stage/draw/Sheets.h"

namespace quorvane {

std::string frameFitLanguage(std::string_view prefix)
{
    std::string name;
    for (auto code : QVLanguageHelper::codes(QVLanguageHelper::getCurrentLanguage())) {
        name = std::string(prefix) + "_" + std::string(code) + ".png";
        if (stage::Sheets::shared().frame(name))
            break;
    }
    return name;
}

}
