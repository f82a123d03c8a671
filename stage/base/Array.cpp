/*
 * Edits and searches a list of counted references. Null objects are never stored, so a null from
 * at() means a place outside the list, and the other methods build on that. Removal first brings
 * the list into its final state and only then lets go of the objects.
 */
#include "stage/base/Array.h"

#include "stage/base/Random.h"

#include <algorithm>

namespace stage {

Array* Array::of(std::initializer_list<Object*> objects)
{
    Array* array = create();
    for (Object* object : objects)
        array->add(object);
    return array;
}

Object* Array::random() const { return isEmpty() ? nullptr : at(randomNumber() % count()); }

int Array::indexOf(const Object* object) const
{
    auto found
        = std::find_if(m_items.begin(), m_items.end(), [=](const Ref<Object>& item) { return item.get() == object; });
    return found == m_items.end() ? -1 : int(found - m_items.begin());
}

void Array::add(Object* object)
{
    if (object)
        m_items.emplace_back(object);
}

void Array::insert(Object* object, int index)
{
    // A negative place inserts at the front.
    if (object)
        m_items.insert(m_items.begin() + std::clamp(index, 0, count()), Ref<Object>(object));
}

void Array::replace(int index, Object* object)
{
    if (object && index >= 0 && index < count())
        m_items[index] = object;
}

void Array::swap(int a, int b)
{
    if (at(a) && at(b))
        std::swap(m_items[a], m_items[b]);
}

// Takes out only the first occurrence; for an absent object indexOf gives -1, which removeAt
// ignores.
void Array::remove(const Object* object) { removeAt(indexOf(object)); }

void Array::removeAt(int index)
{
    if (index < 0 || index >= count())
        return;
    // The object may reach for this array while it dies: take it out first.
    Ref<Object> leaving = std::move(m_items[index]);
    m_items.erase(m_items.begin() + index);
}

void Array::removeAll()
{
    // The objects are released at the end of the function, when the list is already empty.
    auto leaving = std::move(m_items);
    m_items.clear();
}

// The new list is separate, but it refers to the same objects.
Array* Array::copy() const
{
    Array* array = create();
    array->m_items = m_items;
    return array;
}

}
