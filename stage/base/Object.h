#pragma once

#include <concepts>
#include <cstddef>
#include <type_traits>
#include <typeinfo>
#include <utility>

namespace stage {

// A counted object. It is born with one reference and destroyed when the last one goes. Nobody calls retain() or
// release() by hand outside this folder: owners hold a Ref, everything else is a plain pointer that keeps nothing.
class Object {
public:
    Object() = default;
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    virtual ~Object() = default;

    void retain() { ++m_references; }
    void release()
    {
        if (--m_references == 0)
            delete this;
    }
    int references() const { return m_references; }

private:
    int m_references = 1;
};

// The owning pointer. Storing the object that is already held is safe.
template <class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) { }
    Ref(T* object)
        : m_object(object)
    {
        if (m_object)
            m_object->retain();
    }
    Ref(const Ref& other)
        : Ref(other.m_object)
    { }
    Ref(Ref&& other) noexcept
        : m_object(std::exchange(other.m_object, nullptr))
    { }
    template <class U>
    requires std::convertible_to<U*, T*> Ref(const Ref<U>& other)
        : Ref(other.get())
    { }
    ~Ref()
    {
        if (m_object)
            m_object->release();
    }
    Ref& operator=(Ref other) noexcept
    {
        std::swap(m_object, other.m_object);
        return *this;
    }

    // Takes over the reference that a fresh object is born with.
    static Ref adopt(T* object)
    {
        Ref ref;
        ref.m_object = object;
        return ref;
    }

    T* get() const { return m_object; }
    T* operator->() const { return m_object; }
    T& operator*() const { return *m_object; }
    operator T*() const { return m_object; }

private:
    T* m_object = nullptr;
};

// The object at that place of a list of Refs; null outside it.
template <class List> auto* itemAt(const List& list, int index)
{
    return index >= 0 && index < int(list.size()) ? list[size_t(index)].get() : nullptr;
}

// Hands a reference to the frame's pool, which lets go of it after the frame has been drawn.
void pool(Object* object);
// Lets go of everything pooled so far. What is pooled meanwhile stays for the next call.
void emptyPool();

template <class T> T* pooled(T* object)
{
    pool(object);
    return object;
}

// For whoever lets go of an object that others may still be looking at: it lives on until the frame has been drawn.
template <class T> T* keepForFrame(T* object)
{
    if (object)
        object->retain();
    return pooled(object);
}

// The one way in which screens, widgets and records come to life: construct, initialise, hand to the frame's pool.
// An init() that can refuse answers bool; null then.
template <class T, class... Args> T* make(Args&&... args)
{
    T* object = new T;
    bool accepted = true;
    if constexpr (std::is_void_v<decltype(object->init(std::forward<Args>(args)...))>)
        object->init(std::forward<Args>(args)...);
    else
        accepted = object->init(std::forward<Args>(args)...);
    if (accepted)
        return pooled(object);
    object->release();
    return nullptr;
}

// The object as a T, or null when it is null or of another class. Quickest for final classes.
template <class T> const T* as(const Object* object)
{
    if constexpr (std::is_final_v<T>)
        return object && typeid(*object) == typeid(T) ? static_cast<const T*>(object) : nullptr;
    else
        return dynamic_cast<const T*>(object);
}
template <class T> T* as(Object* object) { return const_cast<T*>(as<T>(static_cast<const Object*>(object))); }

}
