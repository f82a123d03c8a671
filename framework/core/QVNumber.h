#pragma once

#include "stage/base/Text.h"

#include <string_view>

namespace quorvane {

// One number in five forms at once, so that every reader finds the one it needs. It remembers what it was made from.
class QVNumber final : public stage::Object {
public:
    enum Type { Bool, Int, Float, Double, Int64 };

    template <class... T> static QVNumber* create(T... value) { return stage::pooled(new QVNumber(value...)); }

    QVNumber() = default;
    explicit QVNumber(bool value) { setValue(value); }
    explicit QVNumber(int value) { setValue(value); }
    explicit QVNumber(float value) { setValue(value); }
    explicit QVNumber(double value) { setValue(value); }
    explicit QVNumber(long long value) { setValue(value); }
    // Reads a number as it stands in a text. It is an Int, or an Int64 when too large for one; a fraction or an
    // exponent shows in the float and double forms only.
    explicit QVNumber(std::string_view text);
    explicit QVNumber(const stage::Text* text)
        : QVNumber(text ? std::string_view(text->str()) : "0")
    { }
    explicit QVNumber(const char*) = delete;

    Type valueType() const { return m_type; }
    bool boolValue() const { return m_bool; }
    int intValue() const { return m_int; }
    float floatValue() const { return m_float; }
    double doubleValue() const { return m_double; }
    long long int64Value() const { return m_int64; }

    void setValue(bool value);
    void setValue(int value);
    void setValue(float value);
    void setValue(double value);
    void setValue(long long value);

private:
    bool m_bool = false;
    int m_int = 0;
    float m_float = 0;
    double m_double = 0;
    long long m_int64 = 0;
    Type m_type = Int;
};

}
