#pragma once

#include "shell/startup/GameApplication.h"
#include "tests/support/Running.h"

// A running, empty scene for the game's own screens: their artwork is there.
class RunningGame : public stage::Running {
protected:
    // Before the members of a test load theirs.
    RunningGame() { GameApplication::fitResolution(); }
};
