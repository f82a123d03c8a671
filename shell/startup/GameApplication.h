#pragma once

#include "stage/loop/Application.h"

// The game as its host starts it, sends it away and calls it back.
class GameApplication : public stage::Application {
public:
    bool launch() override;
    void toBackground() override;
    void toForeground() override;

    // Fits design, artwork and resource folders to the screen.
    static void fitResolution();

private:
    // The popup on return is only for those who were away.
    bool m_wasAway = false;
};
