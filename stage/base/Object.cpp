/*
 * Collects references in a list until emptyPool() releases them.
 */
#include "stage/base/Object.h"

#include <vector>

namespace stage {

static std::vector<Object*>& waiting()
{
    static auto* objects = new std::vector<Object*>;
    return *objects;
}

void pool(Object* object)
{
    if (object)
        waiting().push_back(object);
}

void emptyPool()
{
    static auto& leaving = *new std::vector<Object*>;
    if (!leaving.empty())
        return;
    // Swapped out first, because a destructor may pool more objects while the loop runs.
    leaving.swap(waiting());
    for (Object* object : leaving)
        object->release();
    leaving.clear();
}

}
