#include "stage/loop/Application.h"

#include "stage/base/Object.h"
#include "stage/files/Files.h"
#include "stage/files/Http.h"
#include "stage/loop/Loop.h"
#include "stage/loop/View.h"

#include <algorithm>

namespace stage {

Application* Application::s_current = nullptr;

// A hook asked for from within a frame leaves the pool to the frame's end.
static void settle()
{
    if (!Loop::shared().isInFrame())
        emptyPool();
}

bool launch(const Device& device)
{
    auto& view = View::shared();
    // Java's threads may be asking for texts already: the language comes before the files.
    view.setDeviceLanguage(device.language);
    view.setDotsPerInch(device.dotsPerInch);
    // An upright game may open while the phone still lies on its side.
    auto [width, height] = device.screen;
    view.setFrameSize({ std::min(width, height), std::max(width, height) });
    Files::shared().createFolder(device.folder);
    Files::shared().setWritableFolder(device.folder);
    Files::shared().setResourceRoot(device.resources);
    Http::shared().setCertificates(device.certificates);
    // Who has locked the phone meanwhile is away: the loop stays as it is.
    Loop::shared().begin();
    bool isLaunched = Application::current()->launch();
    view.setFrameSize(device.screen);
    return isLaunched;
}

void enterBackground()
{
    Loop& loop = Loop::shared();
    if (loop.isStopped())
        return;
    loop.touches().cancelAll();
    loop.stop();
    if (auto* application = Application::current(); application && loop.isLaunched())
        application->toBackground();
    settle();
}

void enterForeground()
{
    Loop& loop = Loop::shared();
    if (auto* application = Application::current(); application && loop.isLaunched())
        application->toForeground();
    if (loop.isStopped() || loop.hasEnded())
        loop.start();
    settle();
}

}
