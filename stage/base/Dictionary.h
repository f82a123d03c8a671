#pragma once

#include "stage/base/Array.h"

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace stage {

// Objects by text or by int. The first entry decides which; an emptied dictionary is open again. It is walked in the
// order of insertion, and a replaced entry keeps its place.
class Dictionary final : public Object {
public:
    enum class Keys { None, Text, Int };

    struct Entry {
        std::string text;
        int number = 0;
        Ref<Object> value;
        bool live = true;
    };

    static Dictionary* create() { return pooled(new Dictionary); }

    Keys keys() const { return m_keys; }
    int count() const { return m_count; }
    bool isEmpty() const { return m_count == 0; }

    // Null for a missing key and for one of the other kind.
    Object* get(std::string_view key) const;
    Object* get(int key) const;
    template <class T> T* get(std::string_view key) const { return as<T>(get(key)); }
    template <class T> T* get(int key) const { return as<T>(get(key)); }

    // A null value and a key of the other kind store nothing.
    void set(std::string_view key, Object* value);
    void set(int key, Object* value);

    void remove(std::string_view key) { drop(find(key)); }
    void remove(int key) { drop(find(key)); }
    void removeAll();

    std::vector<std::string> textKeys() const;
    std::vector<int> intKeys() const;
    // A random value, every entry with the same chance; null when empty.
    Object* random() const;
    Dictionary* copy() const;

    // for (const auto& [key, number, value, live] : *dictionary); entries may be removed meanwhile, not added.
    class Iterator {
    public:
        Iterator(const Dictionary* dictionary, size_t index)
            : m_dictionary(dictionary)
            , m_index(index)
        {
            skip();
        }
        const Entry& operator*() const { return m_dictionary->m_entries[m_index]; }
        Iterator& operator++()
        {
            ++m_index;
            skip();
            return *this;
        }
        bool operator!=(const Iterator&) const { return m_index < m_dictionary->m_entries.size(); }

    private:
        void skip()
        {
            while (m_index < m_dictionary->m_entries.size() && !m_dictionary->m_entries[m_index].live)
                ++m_index;
        }
        const Dictionary* m_dictionary;
        size_t m_index;
    };
    Iterator begin() const { return { this, 0 }; }
    Iterator end() const { return { this, m_entries.size() }; }

private:
    static constexpr int Missing = -1;

    int find(std::string_view key) const;
    int find(int key) const;
    template <class Key> int findByHash(Key key, size_t hash) const;
    template <class Key> void store(Keys kind, Key key, Object* value);
    void drop(int index);
    void rebuild();

    std::vector<Entry> m_entries;
    // Open addressing: places in m_entries by hash. Small dictionaries do without.
    std::vector<int32_t> m_slots;
    int m_count = 0;
    Keys m_keys = Keys::None;
};

// The values that are a T, in order, kept alive by the result: safe to walk while the dictionary changes.
template <class T> std::vector<Ref<T>> each(const Dictionary* dictionary)
{
    std::vector<Ref<T>> found;
    if (!dictionary)
        return found;
    found.reserve(dictionary->count());
    for (const auto& entry : *dictionary) {
        if (T* object = as<T>(entry.value.get()))
            found.emplace_back(object);
    }
    return found;
}

}
