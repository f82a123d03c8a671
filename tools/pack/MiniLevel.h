#pragma once

class MiniLevelConfig;

namespace pack {

// Plays a line of fish as its hints say, and answers whether that leads past the goal.
bool hintsWin(const MiniLevelConfig& level);

}
