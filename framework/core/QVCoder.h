#pragma once

#include "framework/core/QVCoding.h"
#include "framework/core/QVNumber.h"
#include "stage/base/Dictionary.h"

namespace quorvane {

// Values by key, kept in the one form that an archive can hold: texts, QVNumber, QVNull, arrays, dictionaries by text.
// A nested object becomes {"CodingClass": "QVCoder", "CodingValue": {its values}} and comes back as a coder.
class QVCoder final : public stage::Object {
public:
    using Key = std::string_view;

    static QVCoder* create(stage::Dictionary* values = nullptr) { return stage::pooled(new QVCoder(values)); }
    explicit QVCoder(stage::Dictionary* values = nullptr);

    stage::Dictionary* getEncodeDic() const { return m_values; }

    // A number of any type that QVNumber has.
    template <class T> void encode(T value, Key key) { m_values->set(key, QVNumber::create(value)); }
    void encodeIntForKey(int value, Key key) { encode(value, key); }
    void encodeInt64ForKey(long long value, Key key) { encode(value, key); }
    void encodeFloatForKey(float value, Key key) { encode(value, key); }
    void encodeDoubleForKey(double value, Key key) { encode(value, key); }
    void encodeBoolForKey(bool value, Key key) { encode(value, key); }
    // Null stores nothing, here and below.
    void encodeStringForKey(stage::Text* text, Key key) { m_values->set(key, text); }
    void encodeDictionaryForKey(const stage::Dictionary* dictionary, Key key)
    {
        encodeDictionaryForKeyTo(dictionary, key, m_values);
    }
    void encodeArrayForKey(const stage::Array* array, Key key) { encodeArrayForKeyTo(array, key, m_values); }
    void encodeObjectForKey(QVCoding* object, Key key) { m_values->set(key, getObjectDictionary(object)); }
    static void encodeDictionaryForKeyTo(const stage::Dictionary* dictionary, Key key, stage::Dictionary* target);
    static void encodeArrayForKeyTo(const stage::Array* array, Key key, stage::Dictionary* target);
    static void encodeArrayToArray(const stage::Array* array, stage::Array* target);
    static void encodeDictionaryToArray(const stage::Dictionary* dictionary, stage::Array* target);

    // The fallback answers for a missing key and for a value of another kind.
    template <class T> T decode(Key key, T fallback) const
    {
        auto* number = m_values->get<QVNumber>(key);
        return number ? number->get<T>() : fallback;
    }
    template <class T> T* decode(Key key, T* fallback) const
    {
        T* value = m_values->get<T>(key);
        return value ? value : fallback;
    }
    int decodeIntForKey(Key key, int fallback = 0) const { return decode(key, fallback); }
    long long decodeInt64ForKey(Key key, long long fallback = 0) const { return decode(key, fallback); }
    float decodeFloatForKey(Key key, float fallback = 0) const { return decode(key, fallback); }
    double decodeDoubleForKey(Key key, double fallback = 0) const { return decode(key, fallback); }
    bool decodeBoolForKey(Key key, bool fallback = false) const { return decode(key, fallback); }
    stage::Text* decodeStringForKey(Key key, stage::Text* fallback = nullptr) const { return decode(key, fallback); }
    stage::Dictionary* decodeDictionaryForKey(Key key, stage::Dictionary* fallback = nullptr) const
    {
        return decode(key, fallback);
    }
    stage::Array* decodeArrayForKey(Key key, stage::Array* fallback = nullptr) const { return decode(key, fallback); }
    QVCoder* decodeObjectForKey(Key key) const { return m_values->get<QVCoder>(key); }

    // To the archivable form. Int keys become decimal texts; what has no form is left out. Null gives null.
    static stage::Dictionary* getEncodeDictionary(const stage::Dictionary* dictionary);
    static stage::Array* getEncodeArray(const stage::Array* array);
    static stage::Dictionary* getObjectDictionary(QVCoding* object);

    // And back: nested objects become coders, text keys stay texts, int keys are left out.
    static stage::Dictionary* getDecodeDictionary(stage::Dictionary* dictionary);
    static stage::Array* getDecodeArray(stage::Array* array);
    static QVCoder* getDecodeObject(stage::Dictionary* dictionary);
    // Without a copy, for what was read only to be decoded.
    static stage::Dictionary* decodeInPlace(stage::Dictionary* dictionary);

private:
    stage::Ref<stage::Dictionary> m_values;
};

}
