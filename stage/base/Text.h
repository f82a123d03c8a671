#pragma once

#include "stage/base/Object.h"

#include <cstdarg>
#include <string>
#include <string_view>

namespace stage {

// A text object: UTF-8 bytes with their length, zero bytes allowed.
class Text final : public Object {
public:
    static Text* create(std::string text = {}) { return pooled(new Text(std::move(text))); }
    // Built from a C format; the result may have any length.
    static Text* format(const char* format, ...) __attribute__((format(printf, 1, 2)));

    explicit Text(std::string text = {})
        : m_text(std::move(text))
    { }

    const std::string& str() const { return m_text; }
    const char* c_str() const { return m_text.c_str(); }
    size_t length() const { return m_text.size(); }
    void set(std::string text) { m_text = std::move(text); }
    void append(std::string_view text) { m_text += text; }
    Text* copy() const { return create(m_text); }
    bool equals(const Text* other) const { return other && other->m_text == m_text; }

private:
    std::string m_text;
};

// The C format rules as they are ("%.d" prints nothing for 0), with a decimal point in every locale.
std::string format(const char* format, ...) __attribute__((format(printf, 1, 2)));
std::string formatList(const char* format, va_list arguments);

// Numbers as text and back, the same in every locale. Reading takes the longest number at the start, else 0.
std::string numberText(double value, int decimals = 6);
double readNumber(std::string_view text);
// The same for a float, which is finite or `missing`.
float readFloat(std::string_view text, float missing = 0);

std::u16string toUtf16(std::string_view text);
std::string fromUtf16(std::u16string_view units);
// Broken sequences become U+FFFD.
std::u32string toCodepoints(std::string_view text);
// Into a buffer that is used again and again.
void toCodepoints(std::string_view text, std::u32string& out);
void appendUtf8(std::string& text, char32_t codepoint);

}
