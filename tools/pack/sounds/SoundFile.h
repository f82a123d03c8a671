#pragma once

#include "tools/pack/sounds/Synth.h"

namespace pack {

// The wave as the file that the name's ending asks for (.mp3 or .ogg); empty when it cannot be written.
std::string encode(const Wave& wave, const std::string& name);

}
