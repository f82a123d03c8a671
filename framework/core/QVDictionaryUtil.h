#pragma once

#include "stage/base/Dictionary.h"
#include "stage/base/Text.h"

namespace quorvane {

// Lenient reading of configuration rows. Numbers may come as texts (property lists), as number objects or as QVNumber
// (archives); the fallback answers for everything else. A key such as "a/b" is a path into nested dictionaries.
class QVDictionaryUtil {
    using Dictionary = stage::Dictionary;

public:
    static stage::Object* tryToGetObjectValue(const Dictionary* dictionary, const char* key);
    static int tryToGetIntValue(const Dictionary* dictionary, const char* key, int fallback = 0);
    static float tryToGetFloatValue(const Dictionary* dictionary, const char* key);
    static double tryToGetDoubleValue(const Dictionary* dictionary, const char* key);
    // Of the texts only "true", "TRUE" and "1" are true.
    static bool tryToGetBoolValue(const Dictionary* dictionary, const char* key, bool fallback = false);
    // Without a text there: the int there as a text, so "0" for a missing key. Null only without a dictionary or key.
    static stage::Text* tryToGetStringValue(const Dictionary* dictionary, const char* key);
    // The same; the fallback answers only without a dictionary or key.
    static stage::Text* tryToGetStringValue(const Dictionary* dictionary, const char* key, const char* fallback);
    static Dictionary* tryToGetDictionaryValue(const Dictionary* dictionary, const char* key);
    static stage::Array* tryToGetArrayValue(
        const Dictionary* dictionary, const char* key, stage::Array* fallback = nullptr);
};

}
