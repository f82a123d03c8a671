/*
 * Formats and reads numbers independently of the locale and converts text between UTF-8, code
 * points and UTF-16. formatList() does the work for both format functions, read() for both number
 * readers. toUtf16() goes through toCodepoints() and fromUtf16() through appendUtf8(), so broken
 * input becomes U+FFFD both ways.
 */
#include "stage/base/Text.h"

#include <charconv>
#include <clocale>
#include <cmath>
#include <cstdarg>
#include <cstdio>
#include <fast_float/fast_float.h>
#include <locale.h>

namespace stage {

// printf follows the thread's locale; an embedded Java machine may have brought a decimal comma with it.
static locale_t plainLocale()
{
    static locale_t locale = newlocale(LC_ALL_MASK, "C", nullptr);
    return locale;
}

std::string formatList(const char* format, va_list arguments)
{
    locale_t before = uselocale(plainLocale());
    va_list again;
    // The measuring pass uses up the arguments, so the writing pass needs a copy taken beforehand.
    va_copy(again, arguments);
    int length = vsnprintf(nullptr, 0, format, arguments);
    // A negative length reports a format error and gives an empty text.
    std::string text(length > 0 ? length : 0, '\0');
    if (length > 0)
        vsnprintf(text.data(), text.size() + 1, format, again);
    va_end(again);
    uselocale(before);
    return text;
}

std::string format(const char* format, ...)
{
    va_list arguments;
    va_start(arguments, format);
    std::string text = formatList(format, arguments);
    va_end(arguments);
    return text;
}

Text* Text::format(const char* format, ...)
{
    va_list arguments;
    va_start(arguments, format);
    Text* text = create(formatList(format, arguments));
    va_end(arguments);
    return text;
}

std::string numberText(double value, int decimals)
{
    // The largest double has 309 digits before the point; with sign and point that leaves 89
    // places for decimals.
    char buffer[400];
    auto end = std::to_chars(buffer, buffer + sizeof buffer, value, std::chars_format::fixed, decimals).ptr;
    return std::string(buffer, end);
}

template <class Number> static Number read(std::string_view text, Number missing)
{
    const char *at = text.data(), *end = at + text.size();
    while (at < end && (*at == ' ' || (*at >= '\t' && *at <= '\r')))
        ++at;
    // from_chars() accepts no leading plus.
    if (at < end && *at == '+')
        ++at;
    // The library would also read words for what is infinite or no number.
    const char* first = at + (at < end && *at == '-');
    // Letters sort after '9' and stop here, while digits and a point go on. Without a number,
    // `missing` keeps the value passed in.
    if (first < end && *first <= '9')
        fast_float::from_chars(at, end, missing);
    return missing;
}

double readNumber(std::string_view text) { return read(text, 0.0); }

float readFloat(std::string_view text, float missing)
{
    float value = read(text, missing);
    // A number too large for a float, such as 1e50, arrives as infinity.
    return std::isfinite(value) ? value : missing;
}

std::u32string toCodepoints(std::string_view text)
{
    std::u32string out;
    toCodepoints(text, out);
    return out;
}

void toCodepoints(std::string_view text, std::u32string& out)
{
    out.clear();
    out.reserve(text.size());
    for (size_t i = 0; i < text.size();) {
        unsigned char lead = text[i++];
        // The lead's top bits tell how many bytes follow: 0xE2 >> 4 is 0xE, so two. A stray
        // continuation byte gives -1.
        int more = lead < 0x80 ? 0 : lead >> 5 == 0x6 ? 1 : lead >> 4 == 0xE ? 2 : lead >> 3 == 0x1E ? 3 : -1;
        if (more < 0) {
            out += U'\uFFFD';
            continue;
        }
        // The mask keeps the lead's payload bits: 0x1F, 0x0F or 0x07.
        char32_t code = more == 0 ? lead : lead & (0x3F >> more);
        int left = more;
        // Stops at a byte that does not continue the sequence, which is then read as the next
        // lead. E2 82 AC goes from 0x2 over 0x82 to 0x20AC.
        while (left > 0 && i < text.size() && (static_cast<unsigned char>(text[i]) & 0xC0) == 0x80) {
            code = code << 6 | (static_cast<unsigned char>(text[i++]) & 0x3F);
            --left;
        }
        static const char32_t smallest[] = { 0, 0x80, 0x800, 0x10000 };
        // Refuses sequences cut short, surrogates, codes past the last one and overlong forms: C0
        // 80 gives 0, which is below 0x80.
        bool valid = left == 0 && code >= smallest[more] && code <= 0x10FFFF && (code < 0xD800 || code > 0xDFFF);
        out += valid ? code : U'\uFFFD';
    }
}

void appendUtf8(std::string& text, char32_t code)
{
    if (code > 0x10FFFF || (code >= 0xD800 && code <= 0xDFFF))
        code = 0xFFFD;
    if (code < 0x80) {
        text += char(code);
    } else if (code < 0x800) {
        text += char(0xC0 | code >> 6);
        text += char(0x80 | (code & 0x3F));
    } else if (code < 0x10000) {
        text += char(0xE0 | code >> 12);
        text += char(0x80 | (code >> 6 & 0x3F));
        text += char(0x80 | (code & 0x3F));
    } else {
        text += char(0xF0 | code >> 18);
        text += char(0x80 | (code >> 12 & 0x3F));
        text += char(0x80 | (code >> 6 & 0x3F));
        text += char(0x80 | (code & 0x3F));
    }
}

std::u16string toUtf16(std::string_view text)
{
    std::u16string out;
    for (char32_t code : toCodepoints(text)) {
        if (code >= 0x10000) {
            // Twenty bits remain, ten for each half: 0x1F600 becomes 0xF600, then D83D DE00.
            code -= 0x10000;
            out += char16_t(0xD800 | code >> 10);
            out += char16_t(0xDC00 | (code & 0x3FF));
        } else {
            out += char16_t(code);
        }
    }
    return out;
}

std::string fromUtf16(std::u16string_view units)
{
    std::string out;
    for (size_t i = 0; i < units.size(); ++i) {
        char32_t code = units[i];
        // A lone half is passed on as it is, and appendUtf8() turns it into U+FFFD.
        bool pair = code >= 0xD800 && code < 0xDC00 && i + 1 < units.size() && units[i + 1] >= 0xDC00
            && units[i + 1] < 0xE000;
        if (pair)
            code = 0x10000 + ((code & 0x3FF) << 10) + (units[++i] & 0x3FF);
        appendUtf8(out, code);
    }
    return out;
}

}
