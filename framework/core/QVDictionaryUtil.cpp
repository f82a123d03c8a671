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

template <class T> static T numberOf(const Object* value, T fallback)
{
    if (auto* text = as<Text>(value))
        return QVNumber(text).get<T>();
    if (auto* number = as<QVNumber>(value))
        return number->get<T>();
    auto* plain = as<Value<T>>(value);
    return plain ? plain->get() : fallback;
}

int QVDictionaryUtil::tryToGetIntValue(const Dictionary* dictionary, const char* key, int fallback)
{
    return numberOf(tryToGetObjectValue(dictionary, key), fallback);
}

float QVDictionaryUtil::tryToGetFloatValue(const Dictionary* dictionary, const char* key)
{
    return numberOf(tryToGetObjectValue(dictionary, key), 0.0f);
}

double QVDictionaryUtil::tryToGetDoubleValue(const Dictionary* dictionary, const char* key)
{
    return numberOf<double>(tryToGetObjectValue(dictionary, key), tryToGetFloatValue(dictionary, key));
}

bool QVDictionaryUtil::tryToGetBoolValue(const Dictionary* dictionary, const char* key, bool fallback)
{
    auto* value = tryToGetObjectValue(dictionary, key);
    if (auto* text = as<Text>(value))
        return text->str() == "true" || text->str() == "1" || text->str() == "TRUE";
    return numberOf(value, fallback);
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
