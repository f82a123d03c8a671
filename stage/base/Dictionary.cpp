/*
 * Keeps entries in a vector in order of insertion and, once there are more than a few, finds them
 * through a hash table of indices into it. Lookups go through find, which rejects keys of the
 * other kind. Removal only marks an entry dead, so that indices and running walks stay valid;
 * store appends, and rebuild later drops the dead entries and makes the table anew.
 */
#include "stage/base/Dictionary.h"

#include "stage/base/Random.h"

#include <bit>
#include <functional>

namespace stage {

static constexpr size_t SmallSize = 8;

static size_t hashOf(std::string_view key) { return std::hash<std::string_view>()(key); }
// The table mask reads the low bits, so the shift brings better mixed bits of the product down to
// them.
static size_t hashOf(int key) { return size_t(uint32_t(key)) * 0x9E3779B97F4A7C15ull >> 20; }

static bool matches(const Dictionary::Entry& entry, std::string_view key) { return entry.live && entry.text == key; }
static bool matches(const Dictionary::Entry& entry, int key) { return entry.live && entry.number == key; }

template <class Key> int Dictionary::findByHash(Key key, size_t hash) const
{
    if (m_slots.empty()) {
        for (size_t i = 0; i < m_entries.size(); ++i) {
            if (matches(m_entries[i], key))
                return int(i);
        }
        return Missing;
    }
    size_t mask = m_slots.size() - 1;
    // The table is at least twice as large as m_entries, so there is always a free slot to end the
    // search. Dead entries keep their slots, or keys stored further along the same run would no
    // longer be found.
    for (size_t slot = hash & mask; m_slots[slot] != Missing; slot = (slot + 1) & mask) {
        if (matches(m_entries[m_slots[slot]], key))
            return m_slots[slot];
    }
    return Missing;
}

int Dictionary::find(std::string_view key) const
{
    return m_keys == Keys::Text ? findByHash(key, hashOf(key)) : Missing;
}
int Dictionary::find(int key) const { return m_keys == Keys::Int ? findByHash(key, hashOf(key)) : Missing; }

Object* Dictionary::get(std::string_view key) const
{
    int index = find(key);
    return index == Missing ? nullptr : m_entries[index].value.get();
}

Object* Dictionary::get(int key) const
{
    int index = find(key);
    return index == Missing ? nullptr : m_entries[index].value.get();
}

template <class Key> void Dictionary::store(Keys kind, Key key, Object* value)
{
    if (!value || (m_keys != kind && m_keys != Keys::None))
        return;
    // Must be set before rebuild, which chooses the hash function by it.
    m_keys = kind;
    if (int index = find(key); index != Missing) {
        m_entries[index].value = value;
        return;
    }
    Entry entry;
    if constexpr (std::is_same_v<Key, int>)
        entry.number = key;
    else
        entry.text = key;
    entry.value = value;
    m_entries.push_back(std::move(entry));
    ++m_count;
    // Dead entries count here too. While there is no table this is true for every new entry, so a
    // small dictionary is tidied at each addition; the ninth live entry creates a table of 64
    // slots.
    if (m_entries.size() * 2 > m_slots.size()) {
        rebuild();
        return;
    }
    size_t mask = m_slots.size() - 1, slot = hashOf(key) & mask;
    while (m_slots[slot] != Missing)
        slot = (slot + 1) & mask;
    m_slots[slot] = int32_t(m_entries.size() - 1);
}

void Dictionary::set(std::string_view key, Object* value) { store(Keys::Text, key, value); }
void Dictionary::set(int key, Object* value) { store(Keys::Int, key, value); }

void Dictionary::drop(int index)
{
    if (index == Missing)
        return;
    // Holds the value until the function ends, so that the entry is dead and the count is right by
    // the time the object may be destroyed.
    Ref<Object> leaving = std::move(m_entries[index].value);
    m_entries[index].live = false;
    // Its place stays until the next entry comes: somebody may be walking here.
    if (--m_count == 0)
        m_keys = Keys::None;
}

void Dictionary::removeAll()
{
    // As in drop, the values go only after the dictionary is empty and consistent.
    auto leaving = std::move(m_entries);
    m_entries.clear();
    m_slots.clear();
    m_count = 0;
    m_keys = Keys::None;
}

void Dictionary::rebuild()
{
    // Has to come before hashing: it moves entries to new indices, and dead ones may have keys of
    // the other kind.
    if (m_count != int(m_entries.size()))
        std::erase_if(m_entries, [](const Entry& entry) { return !entry.live; });
    if (m_entries.size() <= SmallSize) {
        m_slots.clear();
        return;
    }
    // The size must be a power of two for the mask to work. 9 entries ask for 36 and get 64 slots.
    m_slots.assign(std::bit_ceil(m_entries.size() * 4), Missing);
    size_t mask = m_slots.size() - 1;
    for (size_t i = 0; i < m_entries.size(); ++i) {
        size_t slot = (m_keys == Keys::Int ? hashOf(m_entries[i].number) : hashOf(m_entries[i].text)) & mask;
        while (m_slots[slot] != Missing)
            slot = (slot + 1) & mask;
        m_slots[slot] = int32_t(i);
    }
}

std::vector<std::string> Dictionary::textKeys() const
{
    std::vector<std::string> keys;
    if (m_keys == Keys::Text) {
        for (const Entry& entry : *this)
            keys.push_back(entry.text);
    }
    return keys;
}

std::vector<int> Dictionary::intKeys() const
{
    std::vector<int> keys;
    if (m_keys == Keys::Int) {
        for (const Entry& entry : *this)
            keys.push_back(entry.number);
    }
    return keys;
}

Object* Dictionary::random() const
{
    if (isEmpty())
        return nullptr;
    // Counts live entries, not places: with the second of three removed, left = 1 passes the first
    // and returns the third.
    int left = randomNumber() % m_count;
    for (const Entry& entry : *this) {
        if (left-- == 0)
            return entry.value.get();
    }
    return nullptr;
}

Dictionary* Dictionary::copy() const
{
    Dictionary* other = create();
    // Dead entries are copied along because m_slots refers to entries by index. The values
    // themselves are shared.
    other->m_entries = m_entries;
    other->m_slots = m_slots;
    other->m_count = m_count;
    other->m_keys = m_keys;
    return other;
}

}
