#pragma once

#include "stage/base/Object.h"

#include <vector>

namespace stage {

// An ordered list of objects of any mix of classes. Reading outside it gives null.
class Array final : public Object {
public:
    static Array* create() { return pooled(new Array); }
    static Array* of(std::initializer_list<Object*> objects);

    int count() const { return int(m_items.size()); }
    bool isEmpty() const { return m_items.empty(); }
    Object* at(int index) const { return index >= 0 && index < count() ? m_items[index].get() : nullptr; }
    template <class T> T* at(int index) const { return as<T>(at(index)); }
    Object* first() const { return at(0); }
    Object* last() const { return at(count() - 1); }
    // A random element from the shared generator, null when empty.
    Object* random() const;
    // By identity; -1 when absent.
    int indexOf(const Object* object) const;
    bool contains(const Object* object) const { return indexOf(object) >= 0; }

    void add(Object* object);
    // Places past the end append.
    void insert(Object* object, int index);
    void replace(int index, Object* object);
    void swap(int a, int b);

    void remove(const Object* object);
    void removeAt(int index);
    void removeLast() { removeAt(count() - 1); }
    void removeAll();

    Array* copy() const;

    auto begin() const { return m_items.begin(); }
    auto end() const { return m_items.end(); }

private:
    std::vector<Ref<Object>> m_items;
};

// The elements that are a T, in order, kept alive by the result: safe to walk while the array changes.
template <class T> std::vector<Ref<T>> each(const Array* array)
{
    std::vector<Ref<T>> found;
    if (!array)
        return found;
    found.reserve(array->count());
    for (const auto& item : *array) {
        if (T* object = as<T>(item.get()))
            found.emplace_back(object);
    }
    return found;
}

}
