#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace stage {

class JsonText;

// A value inside a JsonText, which has to outlive it. What is missing or of another kind reads as nothing: it has no
// members, and its number and text are those that the caller names.
class Json {
public:
    Json() = default;

    explicit operator bool() const { return m_text; }
    bool isArray() const;
    // Of members or elements.
    int count() const;
    Json operator[](std::string_view name) const;
    float number(float missing = 0) const;
    std::string text(std::string_view missing = {}) const;

    // for (Json value : array), and for an object each value with its name().
    class Iterator;
    Iterator begin() const;
    Iterator end() const;
    std::string name() const;

private:
    friend class JsonText;
    Json(const JsonText* text, int part)
        : m_text(text)
        , m_part(part)
    { }

    const JsonText* m_text = nullptr;
    int m_part = 0;
};

class JsonText {
public:
    explicit JsonText(std::string text);
    // Nothing when the text is damaged.
    Json root() const { return m_parts.empty() ? Json() : Json(this, 0); }

private:
    friend class Json;
    struct Part {
        enum Kind { Object, Array, Text, Plain } kind;
        int start;
        int end;
        int count;
        // The part behind this one and all that it holds.
        int next;
    };
    std::string_view raw(int part) const
    {
        return std::string_view(m_text).substr(m_parts[part].start, m_parts[part].end - m_parts[part].start);
    }
    std::string unescaped(int part) const;

    std::string m_text;
    std::vector<Part> m_parts;
};

class Json::Iterator {
public:
    Json operator*() const { return { m_text, m_named ? m_part + 1 : m_part }; }
    Iterator& operator++()
    {
        m_part = m_text->m_parts[m_part].next;
        --m_left;
        return *this;
    }
    bool operator!=(const Iterator& other) const { return m_left != other.m_left; }

private:
    friend class Json;
    const JsonText* m_text = nullptr;
    int m_part = 0;
    int m_left = 0;
    bool m_named = false;
};

inline Json::Iterator Json::end() const { return {}; }

}
