#pragma once

#include "stage/base/Array.h"
#include "stage/base/Geometry.h"
#include "stage/base/Text.h"

#include <string>
#include <string_view>
#include <vector>

namespace quorvane {

class QVStringUtil {
public:
    // The pieces as texts, without the empty ones. Null, not an empty array, for a null or empty text.
    static stage::Array* componentsSeparatedByString(stage::Text* text, std::string_view separator);
    // Every piece, with `empty` standing in for the empty ones; none for an empty text or separator.
    static std::vector<std::string> split(
        std::string_view text, std::string_view separator, std::string_view empty = {});
    // Every piece, appended to the list.
    static void splitStr(std::string_view text, std::string_view separator, std::vector<std::string>& pieces);

    // Left to right; what was put in is not searched again.
    static void replaceStringWithString(stage::Text* text, std::string_view find, std::string_view replace);
    static stage::Text* stringByReplacingOccurrencesOfString(
        const stage::Text* text, std::string_view find, std::string_view replace);

    // {a,b} into its two pieces. False, and no pieces, for any other form.
    static bool splitWithFormString(std::string_view text, std::vector<std::string>& pieces);
    // {x,y} and {{x,y},{width,height}}; zero for any other form.
    static stage::Point Vec2FromString(std::string_view text);
    static stage::Rect RectFromString(std::string_view text);
};

}
