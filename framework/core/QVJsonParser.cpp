#include "framework/core/QVJsonParser.h"

#include "framework/core/QVNull.h"
#include "framework/core/QVNumber.h"
#include "stage/base/Text.h"

#include <algorithm>
#include <charconv>

using namespace stage;

namespace quorvane {

static bool isDigit(char c) { return c >= '0' && c <= '9'; }

// What ends a run of ordinary characters in a string. Bytes from 0x80 up are UTF-8 and pass.
static bool isOrdinary(char c) { return (unsigned char)(c) >= ' ' && c != '"' && c != '\\'; }

template <class T> static Ref<Object> fresh(T* object) { return Ref<Object>::adopt(object); }

QVJsonParser::Value QVJsonParser::fail(Error code, std::string message)
{
    addError(code, std::move(message));
    return nullptr;
}

void QVJsonParser::skipSpace()
{
    while (!atEnd() && (*m_at == ' ' || (*m_at >= '\t' && *m_at <= '\r')))
        ++m_at;
}

bool QVJsonParser::next(char c)
{
    if (atEnd() || *m_at != c)
        return false;
    ++m_at;
    return true;
}

Object* QVJsonParser::objectWithString(std::string_view text)
{
    clearErrorTrace();
    if (!text.data()) {
        addError(NoInput, "Json string is NULL");
        return nullptr;
    }
    m_depth = 0;
    m_at = text.data();
    m_end = m_at + text.size();

    Value value = readValue();
    if (!value)
        return nullptr;
    skipSpace();
    if (!atEnd())
        value = fail(Garbage, "Garbage after JSON");
    else if (!as<Dictionary>(value.get()) && !as<Array>(value.get()))
        value = fail(Fragment, "Valid fragment, but not JSON");
    return keepForFrame(value.get());
}

QVJsonParser::Value QVJsonParser::readValue()
{
    skipSpace();
    if (atEnd())
        return fail(EndOfInput, "Unexpected end of string");
    switch (*m_at) {
    case '{':
        return readObject();
    case '[':
        return readArray();
    case '"': {
        auto text = readString();
        return text ? fresh(new Text(std::string(*text))) : nullptr;
    }
    case 't':
        return readWord("true", new QVNumber(true));
    case 'f':
        return readWord("false", new QVNumber(false));
    case 'n':
        return readWord("null", new QVNull);
    case '+':
        return fail(Number, "Leading + disallowed in number");
    default:
        return *m_at == '-' || isDigit(*m_at) ? readNumber() : fail(Syntax, "Unrecognised leading character");
    }
}

QVJsonParser::Value QVJsonParser::readWord(const char* word, Object* object)
{
    Value value = fresh(object);
    std::string_view expected = word;
    if (!std::string_view(m_at, m_end - m_at).starts_with(expected))
        return fail(Syntax, format("Expected '%s'", word));
    m_at += expected.size();
    return value;
}

QVJsonParser::Value QVJsonParser::readObject()
{
    ++m_at;
    if (!enter())
        return nullptr;
    auto dictionary = Ref<Dictionary>::adopt(new Dictionary);
    std::string unescapedKey;
    while (!atEnd()) {
        skipSpace();
        if (next('}')) {
            leave();
            return dictionary;
        }
        auto key = !atEnd() && *m_at == '"' ? readString() : std::nullopt;
        if (!key)
            return fail(Syntax, "Object key string expected");
        if (key->data() == m_unescaped.data())
            key = unescapedKey = *key;
        skipSpace();
        if (!next(':'))
            return fail(Syntax, "Expected ':' separating key and value");
        Value value = readValue();
        if (!value)
            return fail(Syntax, "Object value expected for key: " + std::string(*key));
        dictionary->set(*key, value);

        skipSpace();
        if (next(',')) {
            skipSpace();
            if (!atEnd() && *m_at == '}')
                return fail(TrailingComma, "Trailing comma disallowed in object");
        }
    }
    return fail(EndOfInput, "End of input while parsing object");
}

QVJsonParser::Value QVJsonParser::readArray()
{
    ++m_at;
    if (!enter())
        return nullptr;
    auto array = Ref<Array>::adopt(new Array);
    while (!atEnd()) {
        skipSpace();
        if (next(']')) {
            leave();
            return array;
        }
        Value value = readValue();
        if (!value)
            return fail(Syntax, "Expected value while parsing array");
        array->add(value);

        skipSpace();
        if (next(',')) {
            skipSpace();
            if (!atEnd() && *m_at == ']')
                return fail(TrailingComma, "Trailing comma disallowed in array");
        }
    }
    return fail(EndOfInput, "End of input while parsing array");
}

QVJsonParser::Value QVJsonParser::readNumber()
{
    const char* start = m_at;
    auto digits = [&] {
        const char* first = m_at;
        while (!atEnd() && isDigit(*m_at))
            ++m_at;
        return m_at > first;
    };
    bool negative = next('-');
    if (next('0')) {
        if (!atEnd() && isDigit(*m_at))
            return fail(Number, "Leading 0 disallowed in number");
    } else if (!digits() && negative) {
        return fail(Number, "No digits after initial minus");
    }
    if (next('.') && !digits())
        return fail(Number, "No digits after decimal point");
    if (next('e') || next('E')) {
        if (!next('+'))
            next('-');
        if (!digits())
            return fail(Number, "No digits after exponent");
    }
    return fresh(new QVNumber(std::string_view(start, m_at - start)));
}

std::optional<std::string_view> QVJsonParser::readString()
{
    const char* start = ++m_at;
    auto run = [&] {
        const char* first = m_at;
        while (!atEnd() && isOrdinary(*m_at))
            ++m_at;
        return std::string_view(first, m_at - first);
    };
    auto plain = run();
    if (next('"'))
        return plain;

    m_unescaped.assign(start, m_at);
    for (;;) {
        if (!next('\\')) {
            addError(ControlCharacter, format("Unescaped control character '0x%x'", atEnd() ? 0 : *m_at));
            return {};
        }
        if (!readEscape())
            return {};
        if (atEnd()) {
            addError(EndOfInput, "Unexpected EOF while parsing string");
            return {};
        }
        m_unescaped += run();
        if (next('"'))
            return m_unescaped;
    }
}

bool QVJsonParser::readEscape()
{
    constexpr std::string_view letters = "\"/\\bfnrt", meanings = "\"/\\\b\f\n\r\t";
    char letter = atEnd() ? '\0' : *m_at++;
    if (size_t known = letters.find(letter); known != letters.npos) {
        m_unescaped += meanings[known];
        return true;
    }
    if (letter != 'u') {
        addError(Escape, format("Illegal escape sequence '0x%x'", (unsigned char)(letter)));
        return false;
    }
    if (readUnicode())
        return true;
    addError(Unicode, "Broken unicode character");
    return false;
}

bool QVJsonParser::readUnicode()
{
    auto broken = [&](const char* message) {
        addError(Unicode, message);
        return false;
    };
    int code = readQuad();
    if (code < 0)
        return broken("Missing hex quad");
    if (code >= 0xDC00 && code < 0xE000)
        return broken("Invalid high character in surrogate pair");
    if (code >= 0xD800 && code < 0xDC00) {
        int low = next('\\') && next('u') ? readQuad() : -1;
        if (low < 0)
            return broken("Missing low character in surrogate pair");
        if (low < 0xDC00 || low >= 0xE000)
            return broken("Invalid low surrogate char");
        code = 0x10000 + ((code - 0xD800) << 10) + (low - 0xDC00);
    }
    appendUtf8(m_unescaped, char32_t(code));
    return true;
}

int QVJsonParser::readQuad()
{
    unsigned code = 0;
    const char* end = m_at + std::min<ptrdiff_t>(4, m_end - m_at);
    if (std::from_chars(m_at, end, code, 16).ptr != m_at + 4) {
        addError(Unicode, "Missing hex digit in quad");
        return -1;
    }
    m_at += 4;
    return int(code);
}

}
