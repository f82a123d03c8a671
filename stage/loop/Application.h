#pragma once

namespace stage {

// The game as its host sees it. One object, made before the launch. The hooks run on the stage thread, outside frames.
class Application {
public:
    Application() { s_current = this; }
    virtual ~Application() { s_current = nullptr; }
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
    static inline Application* s_current = nullptr;
};

// What the host calls: they cancel open touches, stop or start the loop and run the application's hook, once for each
// departure and return.
void enterBackground();
void enterForeground();

}
