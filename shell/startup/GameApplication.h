#pragma once

#include "stage/loop/Application.h"

namespace stage {
class Scene;
}

// What a developer is asked before the splash. The way into the editor stands only beside one of the two choices.
struct DeveloperSwitches {
    bool language, resolution, editor;
};

// The game as its host starts it, sends it away and calls it back.
class GameApplication : public stage::Application {
public:
    bool launch() override;
    void toBackground() override;
    void toForeground() override;

    // Fits design, artwork and resource folders to the screen.
    static void fitResolution();
    // The splash, or the developer's start screen.
    static stage::Scene* firstScene(DeveloperSwitches on);

private:
    // The popup on return is only for those who were away.
    bool m_wasAway = false;
};
