#include "stage/draw/Context.h"

#include "stage/base/Notifications.h"

namespace stage::context {

static unsigned s_count = 0;
static bool s_current = false;

unsigned number() { return s_current ? s_count : 0; }

void made()
{
    s_current = true;
    if (++s_count > 1)
        post(Rebuilt);
}

void lost() { s_current = false; }

}
