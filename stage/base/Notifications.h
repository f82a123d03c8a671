#pragma once

#include "stage/base/Callback.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace stage {

// State changes travel by name. A post calls the observers at once, in the order in which they registered; one that is
// removed meanwhile is not called any more, one that is added waits for the next post. Observers are not kept alive:
// they take themselves off before they die.
class Notifications {
public:
    static Notifications& shared();

    // The callback's sender is the object posted, or null. Observing the same name twice is being called twice.
    void observe(const void* observer, std::string_view name, Callback callback);
    template <class T, class U> void observe(T* observer, std::string_view name, void (U::*method)())
    {
        observe(observer, name, Callback(observer, method));
    }
    template <class T, class U> void observe(T* observer, std::string_view name, void (U::*method)(Object*))
    {
        observe(observer, name, Callback(observer, method));
    }

    void remove(const void* observer, std::string_view name);
    void removeAll(const void* observer);

    void post(std::string_view name, Object* object = nullptr);
    size_t observerCount() const { return m_observers.size(); }

private:
    struct Observer {
        const void* who;
        std::string name;
        Callback callback;
        bool live = true;
    };
    void sweep();

    std::vector<std::shared_ptr<Observer>> m_observers;
    int m_posting = 0;
    bool m_untidy = false;
};

inline void post(std::string_view name, Object* object = nullptr) { Notifications::shared().post(name, object); }

}
