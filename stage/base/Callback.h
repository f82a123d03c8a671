#pragma once

#include "stage/base/Object.h"

#include <functional>
#include <type_traits>

namespace stage {

// What a button, a timer or an action step calls: any function, with or without the sender, or an object and one of
// its methods. An empty one calls nothing. The object is not kept.
class Callback {
public:
    Callback() = default;
    Callback(std::nullptr_t) { }
    template <class F>
    requires(!std::same_as<std::remove_cvref_t<F>, Callback> && (std::invocable<F&> || std::invocable<F&, Object*>))
        Callback(F function)
    {
        if constexpr (std::invocable<F&, Object*>)
            m_call = std::move(function);
        else
            m_call = [function = std::move(function)](Object*) mutable { function(); };
    }
    template <class T, class U> Callback(T* object, void (U::*method)())
    {
        if (object && method)
            m_call = [=](Object*) { (object->*method)(); };
    }
    template <class T, class U, class Sender> Callback(T* object, void (U::*method)(Sender*))
    {
        if (object && method)
            m_call = [=](Object* sender) { (object->*method)(static_cast<Sender*>(sender)); };
    }

    void operator()(Object* sender = nullptr) const
    {
        if (m_call)
            m_call(sender);
    }
    explicit operator bool() const { return bool(m_call); }

private:
    std::function<void(Object*)> m_call;
};

}
