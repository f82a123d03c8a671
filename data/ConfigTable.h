#pragma once

#include "stage/base/Dictionary.h"

#include <functional>

// The configuration records of one kind by their ids.
template <class T> class ConfigTable {
public:
    // Null for an unknown id.
    T* operator[](int id) const { return static_cast<T*>(m_records->get(id)); }
    int count() const { return m_records->count(); }
    // Null before the table is read.
    stage::Dictionary* all() const { return m_isRead ? m_records.get() : nullptr; }

    // Each record goes under the id that `id`, its getter, answers; a later one takes an earlier one's place.
    template <class Id> void read(const stage::Dictionary* rows, Id id)
    {
        m_records = stage::Dictionary::create();
        m_isRead = rows;
        if (!rows)
            return;
        for (const auto& entry : *rows) {
            if (T* record = T::create(stage::as<stage::Dictionary>(entry.value.get())))
                m_records->set(std::invoke(id, record), record);
        }
    }

private:
    stage::Ref<stage::Dictionary> m_records = stage::Dictionary::create();
    bool m_isRead = false;
};
