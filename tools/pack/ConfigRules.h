#pragma once

#include <string>
#include <vector>

class GameConfig;

namespace pack {

// What the game relies on in its tables without looking, one line for each rule that they break.
std::vector<std::string> brokenRules(GameConfig& config);

}
