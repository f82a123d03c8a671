/*
 * Numbers the GL contexts as they are made and queues deletions until deleteDiscarded() runs them.
 */
#include "stage/draw/Context.h"

#include "stage/base/Notifications.h"

#include <utility>
#include <vector>

namespace stage::context {

static unsigned s_count = 0;
static bool s_current = false;
static std::vector<std::function<void()>> s_discarded;

unsigned number() { return s_current ? s_count : 0; }

void made()
{
    s_current = true;
    // What is still queued belongs to the context before this one.
    s_discarded.clear();
    if (++s_count > 1)
        post(Rebuilt);
}

void lost() { s_current = false; }

void discard(unsigned madeIn, std::function<void()> deletion)
{
    // Refuses what was made in an earlier context or while none was current.
    if (madeIn && madeIn == number())
        s_discarded.push_back(std::move(deletion));
}

void deleteDiscarded()
{
    for (auto& deletion : std::exchange(s_discarded, {}))
        deletion();
}

}
