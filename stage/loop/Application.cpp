#include "stage/loop/Application.h"

#include "stage/base/Object.h"
#include "stage/loop/Loop.h"

namespace stage {

// A hook asked for from within a frame leaves the pool to the frame's end.
static void settle()
{
    if (!Loop::shared().isInFrame())
        emptyPool();
}

void enterBackground()
{
    Loop& loop = Loop::shared();
    if (loop.isStopped())
        return;
    loop.touches().cancelAll();
    loop.stop();
    if (auto* application = Application::current())
        application->toBackground();
    settle();
}

void enterForeground()
{
    Loop& loop = Loop::shared();
    if (auto* application = Application::current())
        application->toForeground();
    if (loop.isStopped())
        loop.start();
    settle();
}

}
