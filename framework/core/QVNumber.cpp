/*
 * Converts one value into all five forms when it is set or parsed, so reading needs no conversion.
 */
#include "framework/core/QVNumber.h"

#include <cstdlib>
#include <limits>

namespace quorvane {

// Towards zero; what does not fit becomes the nearest value that does.
template <class Whole> static Whole truncated(double value)
{
    using Limits = std::numeric_limits<Whole>;
    // A power of two, exact as a double; the maximum of long long would itself round up to 2^63,
    // which does not fit.
    constexpr double End = -double(Limits::min());
    if (value != value)
        return 0;
    return value >= End ? Limits::max() : value < -End ? Limits::min() : Whole(value);
}

void QVNumber::setValue(bool value)
{
    setValue(int(value));
    // Set last, because the call above has left Int.
    m_type = Bool;
}

void QVNumber::setValue(int value)
{
    setValue((long long)(value));
    m_type = Int;
}

void QVNumber::setValue(long long value)
{
    m_forms = { value != 0, int(value), float(value), double(value), value };
    m_type = Int64;
}

void QVNumber::setValue(float value)
{
    setValue(double(value));
    m_type = Float;
}

void QVNumber::setValue(double value)
{
    m_forms = { value != 0, truncated<int>(value), float(value), value, truncated<long long>(value) };
    m_type = Double;
}

QVNumber::QVNumber(std::string_view text)
{
    std::string digits(text);
    char* end;
    long long whole = std::strtoll(digits.c_str(), &end, 10);
    // What does not fit has become one of these.
    using Limits = std::numeric_limits<long long>;
    // For "2.75" the parse stops at the point, so the value comes from readNumber() while the
    // whole forms keep 2.
    bool isWhole = !*end && whole != Limits::min() && whole != Limits::max();
    double value = isWhole ? double(whole) : stage::readNumber(text);
    m_forms = { !text.empty() && text != "0" && text != "false", int(whole), float(value), value, whole };
    // 3000000000 does not survive the cast to int, so it becomes an Int64.
    m_type = text == "true" || text == "false" ? Bool : intValue() != whole ? Int64 : Int;
}

}
