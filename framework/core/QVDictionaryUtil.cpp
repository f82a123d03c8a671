#include "framework/core/QVDictionaryUtil.h"

#include "framework/core/QVNumber.h"
#include "stage/base/Values.h"

using namespace stage;

namespace quorvane {

Object* QVDictionaryUtil::tryToGetObjectValue(const Dictionary* dictionary, const char* key)
{
    if (!dictionary || !key)
        return nullptr;
    std::string_view path = key;
    if (path.find('/') == path.npos)
        return dictionary->get(path);

    for (;;) {
        size_t slash = path.find('/');
        if (auto name = path.substr(0, slash); !name.empty()) {
            auto* value = dictionary->get(name);
            dictionary = as<Dictionary>(value);
            if (!dictionary)
                return slash == path.npos ? value : nullptr;
        }
        if (slash == path.npos)
            return const_cast<Dictionary*>(dictionary);
        path.remove_prefix(slash + 1);
    }
}

int QVDictionaryUtil::tryToGetIntValue(const Dictionary* dictionary, const char* key, int fallback)
{
    auto* value = tryToGetObjectValue(dictionary, key);
    if (auto* text = as<Text>(value))
        return QVNumber(text).intValue();
    if (auto* number = as<QVNumber>(value))
        return number->intValue();
    if (auto* number = as<IntValue>(value))
        return number->get();
    return fallback;
}

float QVDictionaryUtil::tryToGetFloatValue(const Dictionary* dictionary, const char* key)
{
    auto* value = tryToGetObjectValue(dictionary, key);
    if (auto* text = as<Text>(value))
        return float(readNumber(text->str()));
    if (auto* number = as<QVNumber>(value))
        return number->floatValue();
    if (auto* number = as<FloatValue>(value))
        return number->get();
    return 0;
}

double QVDictionaryUtil::tryToGetDoubleValue(const Dictionary* dictionary, const char* key)
{
    auto* value = tryToGetObjectValue(dictionary, key);
    if (auto* text = as<Text>(value))
        return readNumber(text->str());
    if (auto* number = as<QVNumber>(value))
        return number->doubleValue();
    if (auto* number = as<DoubleValue>(value))
        return number->get();
    if (auto* number = as<FloatValue>(value))
        return number->get();
    return 0;
}

bool QVDictionaryUtil::tryToGetBoolValue(const Dictionary* dictionary, const char* key, bool fallback)
{
    auto* value = tryToGetObjectValue(dictionary, key);
    if (auto* text = as<Text>(value))
        return text->str() == "true" || text->str() == "1" || text->str() == "TRUE";
    if (auto* number = as<QVNumber>(value))
        return number->boolValue();
    if (auto* flag = as<BoolValue>(value))
        return flag->get();
    return fallback;
}

Text* QVDictionaryUtil::tryToGetStringValue(const Dictionary* dictionary, const char* key)
{
    return tryToGetStringValue(dictionary, key, nullptr);
}

Text* QVDictionaryUtil::tryToGetStringValue(const Dictionary* dictionary, const char* key, const char* fallback)
{
    if (!dictionary || !key)
        return fallback ? Text::create(fallback) : nullptr;
    auto* text = as<Text>(tryToGetObjectValue(dictionary, key));
    return text ? text : Text::create(std::to_string(tryToGetIntValue(dictionary, key)));
}

Dictionary* QVDictionaryUtil::tryToGetDictionaryValue(const Dictionary* dictionary, const char* key)
{
    return as<Dictionary>(tryToGetObjectValue(dictionary, key));
}

Array* QVDictionaryUtil::tryToGetArrayValue(const Dictionary* dictionary, const char* key, Array* fallback)
{
    auto* array = as<Array>(tryToGetObjectValue(dictionary, key));
    return array ? array : fallback;
}

}
