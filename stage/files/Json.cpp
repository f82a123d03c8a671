/*
 * Turns JSON text into a flat list of parts and hands out small values that point into it. The
 * parts stand in the order of the text, a container before what it holds, and `next` leads from
 * each part over all it holds, so lookups and loops hop across whole subtrees. A Json is a pointer
 * and an index; its text is cut out and unescaped when asked for. Damaged text leaves the list
 * empty, and root() then gives an empty value.
 */
#include "stage/files/Json.h"

#include "stage/base/Text.h"

#define JSMN_STATIC
#define JSMN_STRICT
#define JSMN_PARENT_LINKS
#include <jsmn.h>

#include <charconv>
#include <cstdint>

namespace stage {

JsonText::JsonText(std::string text)
    : m_text(std::move(text))
{
    jsmn_parser parser;
    jsmn_init(&parser);
    // Without tokens jsmn just counts, so that the list can be made to size; the second pass needs
    // a fresh parser.
    int count = jsmn_parse(&parser, m_text.data(), m_text.size(), nullptr, 0);
    if (count <= 0)
        return;
    std::vector<jsmntok_t> tokens(count);
    jsmn_init(&parser);
    if (jsmn_parse(&parser, m_text.data(), m_text.size(), tokens.data(), unsigned(count)) != count)
        return;

    m_parts.resize(count);
    // From the back, since members stand behind their container and their `next` has to be known
    // first. In {"a":[1,2],"b":3} the array is part 2 with `next` 5, the name "a" takes over that
    // 5, and the object hops 1, 5, 7.
    for (int i = count - 1; i >= 0; --i) {
        const jsmntok_t& token = tokens[i];
        auto kind = token.type == JSMN_OBJECT ? Part::Object
            : token.type == JSMN_ARRAY        ? Part::Array
            : token.type == JSMN_STRING       ? Part::Text
                                              : Part::Plain;
        int next = i + 1;
        for (int member = 0; member < token.size && next < count; ++member)
            next = m_parts[next].next;
        m_parts[i] = { kind, token.start, token.end, token.size, next };
    }
    // A name without a value, or anything behind the root, is damage.
    bool valid = m_parts[0].next == count;
    for (int i = 0; i < count && valid; ++i) {
        if (m_parts[i].kind != Part::Object)
            continue;
        for (int name = i + 1; name < m_parts[i].next && valid; name = m_parts[name].next)
            valid = m_parts[name].kind == Part::Text && m_parts[name].count == 1;
    }
    if (!valid)
        m_parts.clear();
}

std::string JsonText::unescaped(int part) const
{
    std::string_view text = raw(part);
    std::string out;
    std::u16string units;
    for (size_t i = 0; i < text.size(); ++i) {
        bool escape = text[i] == '\\' && i + 1 < text.size();
        if (escape && text[i + 1] == 'u') {
            uint16_t unit = 0;
            std::from_chars(text.data() + i + 2, text.data() + std::min(i + 6, text.size()), unit, 16);
            units += char16_t(unit);
            i += 5;
            continue;
        }
        out += fromUtf16(units);
        units.clear();
        if (!escape) {
            out += text[i];
            continue;
        }
        constexpr std::string_view letters = "bfnrt", meanings = "\b\f\n\r\t";
        size_t known = letters.find(text[++i]);
        out += known == letters.npos ? text[i] : meanings[known];
    }
    return out + fromUtf16(units);
}

bool Json::isArray() const { return m_text && m_text->m_parts[m_part].kind == JsonText::Part::Array; }

int Json::count() const { return m_text ? m_text->m_parts[m_part].count : 0; }

Json Json::operator[](std::string_view name) const
{
    if (!m_text || m_text->m_parts[m_part].kind != JsonText::Part::Object)
        return {};
    // From name to name; when one is given twice, the first wins.
    for (int key = m_part + 1; key < m_text->m_parts[m_part].next; key = m_text->m_parts[key].next) {
        if (m_text->raw(key) == name)
            return { m_text, key + 1 };
    }
    return {};
}

float Json::number(float missing) const
{
    bool isPlain = m_text && m_text->m_parts[m_part].kind == JsonText::Part::Plain;
    return isPlain ? readFloat(m_text->raw(m_part), missing) : missing;
}

std::string Json::text(std::string_view missing) const
{
    bool isText = m_text && m_text->m_parts[m_part].kind == JsonText::Part::Text;
    return isText ? m_text->unescaped(m_part) : std::string(missing);
}

// For a value inside an object, where the name is the part just before it.
std::string Json::name() const { return m_text ? m_text->unescaped(m_part - 1) : std::string(); }

Json::Iterator Json::begin() const
{
    Iterator iterator;
    // Relies on Object and Array being the first two kinds. The default iterator has nothing left
    // and so equals end().
    if (!m_text || m_text->m_parts[m_part].kind > JsonText::Part::Array)
        return iterator;
    iterator.m_text = m_text;
    iterator.m_part = m_part + 1;
    iterator.m_left = count();
    iterator.m_named = !isArray();
    return iterator;
}

}
