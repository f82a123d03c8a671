#include "framework/core/QVNumber.h"

#include <limits>

namespace quorvane {

// Towards zero; what does not fit becomes the nearest value that does.
template <class Whole> static Whole truncated(double value)
{
    using Limits = std::numeric_limits<Whole>;
    constexpr double End = -double(Limits::min());
    if (value != value)
        return 0;
    return value >= End ? Limits::max() : value < -End ? Limits::min() : Whole(value);
}

void QVNumber::setValue(bool value)
{
    setValue(int(value));
    m_type = Bool;
}

void QVNumber::setValue(int value)
{
    setValue((long long)(value));
    m_type = Int;
}

void QVNumber::setValue(long long value)
{
    m_bool = value != 0;
    m_int = int(value);
    m_float = float(value);
    m_double = double(value);
    m_int64 = value;
    m_type = Int64;
}

void QVNumber::setValue(float value)
{
    setValue(double(value));
    m_type = Float;
}

void QVNumber::setValue(double value)
{
    m_bool = value != 0;
    m_int = truncated<int>(value);
    m_float = float(value);
    m_double = value;
    m_int64 = truncated<long long>(value);
    m_type = Double;
}

QVNumber::QVNumber(std::string_view text)
{
    size_t at = 0;
    while (at < text.size() && (text[at] == ' ' || (text[at] >= '\t' && text[at] <= '\r')))
        ++at;
    bool negative = at < text.size() && text[at] == '-';
    if (negative || (at < text.size() && text[at] == '+'))
        ++at;

    // Built up as a negative number, whose range reaches one further.
    using Limits = std::numeric_limits<long long>;
    long long whole = 0;
    bool fits = true;
    for (; at < text.size() && text[at] >= '0' && text[at] <= '9'; ++at)
        fits = fits && !__builtin_mul_overflow(whole, 10, &whole)
            && !__builtin_sub_overflow(whole, text[at] - '0', &whole);
    fits = fits && (negative || whole != Limits::min());
    whole = !fits ? (negative ? Limits::min() : Limits::max()) : negative ? whole : -whole;

    m_int64 = whole;
    m_int = int(whole);
    m_double = at == text.size() && fits ? double(whole) : stage::readNumber(text);
    m_float = float(m_double);
    m_bool = !text.empty() && text != "0" && text != "false";
    m_type = text == "true" || text == "false" ? Bool : m_int != whole ? Int64 : Int;
}

}
