#pragma once

#include "stage/base/Geometry.h"

#include <string>

namespace stage {

// The game as its host sees it. One object, made before the launch. The hooks run on the stage thread, outside frames.
class Application {
public:
    Application() { s_current = this; }
    // The next one may be there already.
    virtual ~Application()
    {
        if (s_current == this)
            s_current = nullptr;
    }
    static Application* current() { return s_current; }

    struct ContextAttributes {
        int red = 8, green = 8, blue = 8, alpha = 8, depth = 24, stencil = 8;
    };
    virtual ContextAttributes contextAttributes() { return {}; }
    // False ends the program.
    virtual bool launch() = 0;
    virtual void toBackground() { }
    virtual void toForeground() { }

private:
    static Application* s_current;
};

// What a host knows of its device, and the game cannot find out.
struct Device {
    // A folder, which on a phone lies in the app package: see Files::setResourceRoot().
    std::string resources {};
    // For the player's own files: absolute, private to the app, kept across updates. The launch makes it.
    std::string folder {};
    // In pixels, as it is now; a later size goes to View::setFrameSize().
    Size screen {};
    float dotsPerInch = 160;
    // "de", also with a country behind it.
    std::string language {};
    // Among the resources or elsewhere; see Http::setCertificates(). A desktop's system has its own.
    std::string certificates {};
};

// What the host calls, on the stage thread with a current GL context.
//
// Launches the application on this device. Once in a process, and again after the game has ended.
bool launch(const Device& device);
// They cancel open touches, stop or start the loop and run the application's hook, once for each departure and return.
// Before the launch there is no hook to run.
void enterBackground();
void enterForeground();

}
