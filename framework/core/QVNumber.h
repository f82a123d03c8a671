#pragma once

#include "stage/base/Text.h"

#include <string_view>
#include <tuple>

namespace quorvane {

// One number in five forms at once, so that every reader finds the one it needs. It remembers what it was made from.
class QVNumber final : public stage::Object {
public:
    enum Type { Bool, Int, Float, Double, Int64 };

    template <class... T> static QVNumber* create(T... value) { return stage::pooled(new QVNumber(value...)); }

    QVNumber() = default;
    template <class T>
    requires std::is_arithmetic_v<T>
    explicit QVNumber(T value) { setValue(value); }
    // Reads a number as it stands in a text. It is an Int, or an Int64 when too large for one; a fraction or an
    // exponent shows in the float and double forms only.
    explicit QVNumber(std::string_view text);
    explicit QVNumber(const stage::Text* text)
        : QVNumber(text ? std::string_view(text->str()) : "0")
    { }
    explicit QVNumber(const char*) = delete;

    Type valueType() const { return m_type; }
    template <class T> T get() const { return std::get<T>(m_forms); }
    bool boolValue() const { return get<bool>(); }
    int intValue() const { return get<int>(); }
    float floatValue() const { return get<float>(); }
    double doubleValue() const { return get<double>(); }
    long long int64Value() const { return get<long long>(); }

    void setValue(bool value);
    void setValue(int value);
    void setValue(float value);
    void setValue(double value);
    void setValue(long long value);

private:
    std::tuple<bool, int, float, double, long long> m_forms;
    Type m_type = Int;
};

}
