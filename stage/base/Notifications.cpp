/*
 * Keeps one list of observers and calls those whose name matches a post. Removal only clears an
 * entry's live flag; sweep() erases dead entries once no post is running, so callbacks may post,
 * add and remove.
 */
#include "stage/base/Notifications.h"

namespace stage {

Notifications& Notifications::shared()
{
    static auto* centre = new Notifications;
    return *centre;
}

void Notifications::observe(const void* observer, std::string_view name, Callback callback)
{
    m_observers.push_back(std::make_shared<Observer>(Observer { observer, std::string(name), std::move(callback) }));
}

void Notifications::remove(const void* observer, std::string_view name)
{
    for (auto& entry : m_observers) {
        if (entry->who == observer && entry->name == name)
            entry->live = false;
    }
    sweep();
}

void Notifications::removeAll(const void* observer)
{
    for (auto& entry : m_observers) {
        if (entry->who == observer)
            entry->live = false;
    }
    sweep();
}

void Notifications::post(std::string_view name, Object* object)
{
    Ref<Object> kept(object);
    ++m_posting;
    // By place and not by iterator: observers register while we walk. Theirs is the next post.
    size_t count = m_observers.size();
    for (size_t i = 0; i < count; ++i) {
        // A copy, since a callback that registers an observer can reallocate the vector and leave
        // a reference into it dangling.
        auto entry = m_observers[i];
        if (entry->live && entry->name == name)
            entry->callback(object);
    }
    --m_posting;
    if (m_untidy)
        sweep();
}

void Notifications::sweep()
{
    // Erasing during a walk would shift the places under it, so the outermost post sweeps on its
    // way out.
    m_untidy = m_posting > 0;
    if (!m_untidy)
        std::erase_if(m_observers, [](const auto& entry) { return !entry->live; });
}

}
