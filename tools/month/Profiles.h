#pragma once

#include <string_view>

namespace month {

inline constexpr const char* ProfilesHelp
    = "  --profile NAME         whose save it is: new, week, month (of play), rich\n";

// Writes the save that such a player would have today, and reads it. False for a name that is none.
bool playAs(std::string_view profile);

// The player has seen every guide, and has won the rescue. Whoever has played for days has.
void skipGuides();

// For a screen that is shown without the game's start: reads the save again, and the configuration, the levels and the
// common artwork, lets the network tell the device's time, and starts the day.
void loadWithoutScreen();

}
