#pragma once

#include <string_view>

namespace gallery {

inline constexpr const char* ProfilesHelp
    = "  --profile NAME         whose save it is: new, week, month (of play), rich\n";

// Writes the save that such a player would have today, and reads it. False for a name that is none.
bool playAs(std::string_view profile);

}
